/*
 * Holds fixed skill and buff numbers, and lays them over the game's tables while a test file runs.
 * keepNumbers registers the Vitest hooks that swap them in and out, so it must be called while
 * tests are being collected, not from inside a test. Both tables are shared module state: whatever
 * reads them between the two hooks sees the numbers from here.
 */
import { afterAll, beforeAll } from "vitest";
import { type BuffRow, st_buff } from "../../../config/battle/st_buff.ts";
import { type SkillRow, st_skill } from "../../../config/battle/st_skill.ts";
import { grid } from "../../../config/table.ts";

/** What the skills of these tests can do, whatever those of the game can. */
// biome-ignore format: a table
const skills = grid<SkillRow>()(
  ["config_id", "base_damage_rate", "level_damage_rate", "explode_area", "explode_rate", "range", "interval", "times", "speed",
   "cooldown", "special_param1", "special_param2", "special_param3"], [
  [1001,  1000,    20,  35,  25,  900,  150,  1, 1200,   1500,   40,     8,  0],
  [1002,  2500,    25,  50,  80,  900,  200,  1,  800,   4000,   20,     0,  0],
  [1003,  2000,    40,   0,   0,  900,  150,  1, 1000,   2500,    4,     0,  0],
  [1004,  1500,    30, 120,   0,  800,  400,  1,  450,  11000,    0,     0,  0],
  [1005,   800,    16,  20, 100,  800,  300,  8,    0,   8500,    0,     0,  0],
  [1006,  2100,    42,  70,  35,  750,  300,  1,    0,   6000,    3,     0,  0],
  [1007,  2300,    46, 150, 100,  700, 1000,  1,    0,  12000, 1008,     0,  0],
  [1008,   700,    14,  80, 100,  650,  300, 24,  100,  18000,    3,     0,  0],
  [1009,  2200,    44,  80, 100,  750, 1000,  1,    0,   8000,   10,   500,  0],
  [1010,  1100,    22, 120, 100,  750,   50,  1,    0,   8500,   40,     0,  0],
  [1011,  3500,    70, 100, 100,  350, 1500,  1,    0,  14000,    0,     0,  0],
  [1012,   550,    11,  35, 100,  700,  300, 24,  100,   9000,    0,     0,  0],
  [1013,  3600,    72,  40,  50,  800,  300,  1,    0,   4000,    0,     0,  0],
  [1014,   450,     9, 360, 100,  800, 1000,  5,    0,  24000,    0,     0,  0],
  [1015,   600,    12,  60, 100, 1000,  300, 80,  300,  10000,    0,     0,  0],
  [6001,  1500,   450, 720,   0,  800,  300,  1,  300,  60000,    1,     0,  0],
  [6002,  1500,   450,  30,   0,  400,  150,  1, 1000,  10000,    3,    20, 12],
  [6003,  2800,   840, 120, 100,  700, 1500,  1,    0,  18000,    0,     0,  0],
  [6004,  3500,  1050,  90,  75,  350,  150, 10,  800,  20000,   10,     0,  0],
  [6005,   700,   210, 100, 100, 1000, 2000, 10,    0,   1000,   40, 60000,  2],
  [6006,  3500,  1050, 150, 100,  700,  300,  5,    0,   8000,  200,     0,  0],
  [6007,  4500,  1350, 150, 100,  750,  300,  3,    0,  16000, 2000,    10,  0],
  [6008,   500,   150, 150,  50,  700,  300, 24,  100,  18000,    4,   100, 30],
  [9001, 20000, 10000, 720,   0, 1200,  500,  1,  600, 120000,    0,     0,  0],
]);

/** What they leave on a monster. */
// biome-ignore format: a table
const buffs = grid<BuffRow>()(["config_id", "arg1", "arg2", "arg3"], [
  [ 101,    0,    1000,    0],
  [1001, 2000,    8000,    0],
  [1002, 1500,   12000,    0],
  [1003,   30,    2000,    0],
  [1004,   20,    5000,    0],
  [1007,    0,    1500,    0],
  [1008,    0,    2000,    0],
  [1015,    0,    1000,    0],
  [1019,  500,    2000,    7],
  [1028,  209,    5000, -100],
  [1033,  209,    5000, -250],
  [1041,    0,    1500,    0],
]);

/** For a test file that reckons with numbers: battles have these skills until it is done. */
export function keepNumbers() {
  // Copied as soon as keepNumbers is called, before either hook runs, so the game's rows are still
  // in place. The copies are shallow, which is enough because the hooks put new row objects into
  // the tables and leave the old ones untouched.
  const game = [{ ...st_skill }, { ...st_buff }] as const;
  beforeAll(() => {
    // Columns that the table above doesn't name keep the game's values. Skill 1001 gets a cooldown
    // of 1500 and a range of 900, for example, and the rest of its row stays. Code that took hold
    // of a row before this point still has the old object.
    for (const row of skills) st_skill[row.config_id] = { ...st_skill[row.config_id], ...row };
    for (const row of buffs) st_buff[row.config_id] = { ...st_buff[row.config_id], ...row };
  });
  // Without this, later code that shares the same module instances would go on with the test
  // numbers.
  afterAll(() => {
    // Assigns into the existing table object, since modules that import it hold that very object.
    Object.assign(st_skill, game[0]);
    Object.assign(st_buff, game[1]);
  });
}
