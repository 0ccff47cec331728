import { st_skill_level } from "../battle/st_skill_level.ts";
import { st_follower_level } from "../followers/st_follower_level.ts";
import { st_equip_level } from "../gear/st_equip_level.ts";
import { st_hero_level } from "../heroes/st_hero_level.ts";
import { grid } from "../table.ts";

/*
 * What the rewards of stages and patrols are sized by: the levels that a hero should have at each main stage, and what
 * these cost. Whether players get on as they should is shown by `npm run bench journey`.
 */

/** New stages a day that a player who never pays should win there: 14 on the first day, 37 in a week, 77 in a month. */
export const stagesADay = (stage: number) => 98 / Math.max(stage, 7);

/** Minutes of patrol income in a day: round the clock, and four quick patrols of three hours. */
export const PATROL_MINUTES = 24 * 60 + 4 * 180;

interface Levels {
  weapon: number;
  armour: number;
  hero: number;
  /** Of an archer and a wizard. */
  follower: number;
  /** Of six favourite skills. */
  skill: number;
}

// biome-ignore format: a table
const levels = grid<Levels & { stage: number }>()(
  ["stage", "weapon", "armour", "hero", "follower", "skill"], [
  [  1,  1,  1,   1,  1,  1],
  [  5,  4,  4,   4,  1,  1],
  [ 10,  9,  9,   9,  1,  1],
  [ 15, 12, 11,  12,  1,  2],
  [ 20, 14, 13,  16,  2,  3],
  [ 30, 19, 15,  22,  5,  6],
  [ 40, 30, 21,  30, 14,  9],
  [ 50, 46, 30,  40, 30, 13],
  [ 60, 50, 33,  45, 34, 15],
  [ 80, 55, 37,  53, 39, 18],
  [100, 59, 41,  60, 44, 21],
  [130, 64, 46,  70, 45, 24],
  [163, 69, 51,  80, 50, 27],
  [300, 90, 72, 120, 75, 38],
]);

/** Followers are there from stage 15 on, and are raised from here on. */
const FIRST_RAISED = 20;

/** The levels at a main stage: they rise evenly between the rows above. */
function levelsAt(stage: number): Levels {
  const next = levels.find(row => row.stage > stage) ?? levels[levels.length - 1];
  const row = levels.filter(row => row.stage <= stage).pop() ?? levels[0]; // older browsers learn findLast later
  const way = next === row ? 0 : (stage - row.stage) / (next.stage - row.stage);
  const between = (level: keyof Levels) => row[level] + way * (next[level] - row[level]);
  return {
    weapon: between("weapon"),
    armour: between("armour"),
    hero: between("hero"),
    follower: stage < FIRST_RAISED ? 1 : between("follower"),
    skill: between("skill"),
  };
}

/** What levels cost. */
export interface Bill {
  gold: number;
  /** Upgrade stones of all six parts. They come evenly, so armour has enough when weapons have. */
  stones: number;
  heroPotions: number;
  followerPotions: number;
  /** Skill books of all kinds. */
  books: number;
}

/** The price of all steps up to a level, which may lie between two. */
function ladder<Row>(rows: readonly Row[], price: (row: Row) => number) {
  const sums = [0];
  for (const row of rows) sums.push(sums[sums.length - 1] + price(row));
  return (level: number) => {
    const whole = Math.floor(level - 1);
    return sums[whole] + (level - 1 - whole) * (sums[whole + 1] - sums[whole]);
  };
}

const followerLevels = Object.values(st_follower_level);
const gearGold = ladder(st_equip_level, row => row.next_level_gold);
const gearStones = ladder(st_equip_level, row => row.next_level_map);
const heroGold = ladder(st_hero_level, row => row.next_level_gold);
const heroPotions = ladder(st_hero_level, row => row.next_level_item);
const followerGold = ladder(followerLevels, row => row.next_level_gold);
const followerPotions = ladder(followerLevels, row => row.next_level_item);
const skillGold = ladder(st_skill_level, row => row.next_level_gold);
const skillBooks = ladder(st_skill_level, row => row.next_level_scroll);

const PARTS = 6;
const FOLLOWERS = 2;
const SKILLS = 6;

/** What all levels at a main stage have cost from the very first step on. */
function billFor(stage: number): Bill {
  const { weapon, armour, hero, follower, skill } = levelsAt(stage);
  return {
    gold:
      3 * gearGold(weapon) +
      3 * gearGold(armour) +
      heroGold(hero) +
      FOLLOWERS * followerGold(follower) +
      SKILLS * skillGold(skill),
    stones: PARTS * gearStones(weapon),
    heroPotions: heroPotions(hero),
    followerPotions: FOLLOWERS * followerPotions(follower),
    books: SKILLS * skillBooks(skill),
  };
}

/** What the step from a main stage to the next costs. */
export function stepFrom(stage: number): Bill {
  const [now, step] = [billFor(stage), billFor(stage + 1)];
  for (const item of Object.keys(step) as (keyof Bill)[]) step[item] -= now[item];
  return step;
}
