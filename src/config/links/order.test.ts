/*
 * Guards the order and numbering of table rows, which the link checks don't look at. The first
 * three tests share one pattern: they collect a text for each row that breaks the rule and expect
 * the collection to be empty, so a failure names all offending rows at once. The last test
 * compares the bounds of ranking brackets directly. Each test covers the tables listed in it, so a
 * new table with the same needs must be added by hand.
 */
import { expect, test } from "vitest";
import { st_skill_level } from "../battle/st_skill_level.ts";
import { st_diamond_get } from "../economy/st_diamond_get.ts";
import { st_active_skill_learn_bar } from "../events/st_active_skill_learn_bar.ts";
import { st_passport } from "../events/st_passport.ts";
import { st_permant_passport } from "../events/st_permant_passport.ts";
import { st_follower_extract } from "../followers/st_follower_extract.ts";
import { st_follower_friendship } from "../followers/st_follower_friendship.ts";
import { st_follower_level } from "../followers/st_follower_level.ts";
import { st_follower_passive } from "../followers/st_follower_passive.ts";
import { st_pet_level } from "../followers/st_pet_level.ts";
import { st_pet_passive } from "../followers/st_pet_passive.ts";
import { st_artifact_effect } from "../gear/st_artifact_effect.ts";
import { st_artifact_extract } from "../gear/st_artifact_extract.ts";
import { st_artifact_passport } from "../gear/st_artifact_passport.ts";
import { st_artifact_upgrade } from "../gear/st_artifact_upgrade.ts";
import { st_equip_level } from "../gear/st_equip_level.ts";
import { st_player_level } from "../general/st_player_level.ts";
import { st_unlock } from "../general/st_unlock.ts";
import { st_hero_level } from "../heroes/st_hero_level.ts";
import { st_hero_level_effect } from "../heroes/st_hero_level_effect.ts";
import { st_active_dragoncave } from "../seasonal/st_active_dragoncave.ts";
import { st_dragon_body } from "../seasonal/st_dragon_body.ts";
import { st_dragon_champion } from "../seasonal/st_dragon_champion.ts";
import { st_element_chapter } from "../seasonal/st_element_chapter.ts";
import { st_element_effect } from "../seasonal/st_element_effect.ts";
import { st_element_rank } from "../seasonal/st_element_rank.ts";
import { st_infinity_battle_rank } from "../seasonal/st_infinity_battle_rank.ts";
import { st_infinity_battle_reward } from "../seasonal/st_infinity_battle_reward.ts";
import { st_cost_bonus } from "../shop/st_cost_bonus.ts";
import { st_extract } from "../shop/st_extract.ts";
import { st_pay } from "../shop/st_pay.ts";
import { st_recharge_bonus } from "../shop/st_recharge_bonus.ts";
import { st_diamond_dungeon } from "../stages/st_diamond_dungeon.ts";
import { st_gold_dungeon } from "../stages/st_gold_dungeon.ts";
import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";

// Code that finds level 5 at index 4 gets the wrong row, without any error, once a row is
// inserted, removed or moved.
test("rows that are found by their position stand at their number", () => {
  // For each table, the column whose value must be the row's index plus one.
  const numbers = {
    st_skill_level: st_skill_level.map(row => row.level),
    st_diamond_get: st_diamond_get.map(row => row.config_id),
    st_follower_friendship: st_follower_friendship.map(row => row.config_id),
    st_equip_level: st_equip_level.map(row => row.level),
    st_player_level: st_player_level.map(row => row.level),
    st_hero_level: st_hero_level.map(row => row.level),
    st_active_dragoncave: st_active_dragoncave.map(row => row.config_id),
    st_dragon_body: st_dragon_body.map(row => row.config_id),
    st_infinity_battle_reward: st_infinity_battle_reward.map(row => row.wave),
    st_infinity_battle_rank: st_infinity_battle_rank.map(row => row.config_id),
    st_tower_dungeon: st_tower_dungeon.map(row => row.config_id),
  };
  // The position in the text counts from 0 while the ids count from 1: if the fifth row has id 6,
  // it says "position 4: 6". One row left out shifts all that follow, so the first text of a table
  // points at the cause.
  const misplaced = Object.entries(numbers).flatMap(([table, ids]) =>
    ids.flatMap((id, i) => (id === i + 1 ? [] : [`${table} position ${i}: ${id}`])),
  );
  expect(misplaced).toEqual([]);
});

// These tables are asked by key instead of by index. A loop that counts up until a number is
// missing would end early at a gap.
test("rows that are counted through or known by number run from 1 without a gap", () => {
  // The short form makes each table's name the key, which then appears in the text of a fault.
  const tables = {
    st_artifact_extract,
    st_artifact_passport,
    st_diamond_dungeon,
    st_dragon_champion,
    st_element_chapter,
    st_element_effect,
    st_extract,
    st_follower_extract,
    st_follower_level,
    st_follower_passive,
    st_gold_dungeon,
    st_pay,
    st_pet_level,
    st_unlock,
  };
  // The number of rows sets how far to count. With the keys 1, 2 and 4 there are three rows, so 1,
  // 2 and 3 are sought and 3 is told as missing. If all are found, there is no room for a stray
  // key such as 0 either. An empty table passes.
  const missing = Object.entries(tables).flatMap(([table, rows]) =>
    Object.keys(rows).flatMap((_, i) => (i + 1 in rows ? [] : [`${table} ${i + 1}`])),
  );
  expect(missing).toEqual([]);
});

/** Screens and rules walk these groups and stop at the first row that is not reached. */
test("the steps of a ladder rise", () => {
  // Each row becomes a pair: the group it belongs to and the threshold that must rise within that
  // group. The order of the rows is kept, as it is the thing under test.
  const ladders: Record<string, (readonly [group: number, step: number])[]> = {
    st_hero_level_effect: st_hero_level_effect.map(row => [row.hero_id, row.level]),
    st_pet_passive: st_pet_passive.map(row => [row.passive_id, row.need_pet_level]),
    st_artifact_effect: st_artifact_effect.map(row => [row.artifact_id, row.level]),
    st_artifact_upgrade: st_artifact_upgrade.map(row => [row.quality, row.level]),
    st_passport: Object.values(st_passport).map(row => [row.season_id, row.energy_cost]),
    st_permant_passport: st_permant_passport.map(row => [row.passport_id, row.arg]),
    st_active_skill_learn_bar: st_active_skill_learn_bar.map(row => [row.season_id, row.score]),
    st_cost_bonus: st_cost_bonus.map(row => [row.bonus_type, row.recharge_num]),
    // the daily ladder asks for the same on each of its days
    st_recharge_bonus: st_recharge_bonus
      .filter(row => row.bonus_type !== 2)
      .map(row => [row.bonus_type, row.recharge_num]),
  };
  // Each row is compared with the one right before it, and just if both are in the same group, so
  // a new group may start low again. Equal steps count as a fault too: 10, 20, 20 tells the second
  // 20. Rows of one group must stand together for this to compare them.
  const sinking = Object.entries(ladders).flatMap(([table, steps]) =>
    steps.flatMap(([group, step], i) =>
      i > 0 && steps[i - 1][0] === group && steps[i - 1][1] >= step ? [`${table} ${group}: ${step}`] : [],
    ),
  );
  expect(sinking).toEqual([]);
});

// The name in each pair fills the `%s` of the title. `Object.values` turns the first table into a
// list, as the test needs `slice` and `at`.
test.each([
  ["element tower", Object.values(st_element_rank)],
  ["infinity mode", st_infinity_battle_rank],
])("no place of the %s's ranking is left out", (_, brackets) => {
  // The first bracket must start at 1 and each later one right after the end of the one before.
  // Brackets 1 to 1, 2 to 3 and 4 to 10 give the starts 1, 2 and 4; a gap or an overlap breaks the
  // equality. The last end is cut off because no bracket follows it. An empty table fails, since 1
  // is still expected.
  expect(brackets.map(row => row.start_rank)).toEqual([1, ...brackets.slice(0, -1).map(row => row.end_rank + 1)]);
  // The last bracket must end at exactly 99999, so that late places still find a row.
  expect(brackets.at(-1)?.end_rank).toBe(99999);
});
