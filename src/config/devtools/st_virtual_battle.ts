import type { TestBattleRow } from "./st_test_battle.ts";

/** A test battle in the infinity mode. */
export interface VirtualBattleRow extends TestBattleRow {
  /** Damage of the hero's own skill. */
  prop19: number;
  pet_skill: number;
  pet_skill_level: number;
  pet_card_sort: number;
  passive_skill: readonly number[];
  force_card: readonly number[];
}

const common = {
  monster_group: 6001, start_skill: 1001, all_skill_level: 1,
  prop1: 300000, prop2: 10000, prop3: 600, prop4: 500, prop5: 3000, prop6: 300,
  prop7: 30, prop8: 30, prop9: 30, prop10: 30, prop11: 30, prop12: 30, prop13: 10, prop14: 600, prop15: 600,
  prop16: 1200, prop17: 1200, prop18: 800, prop19: 600,
  follower_id1: 7001, follower_skill1: 1, follower_id2: 7006, follower_skill2: 1,
  hero_star: 10, hero_skill_level: 10, pet_skill: 0, pet_skill_level: 0, pet_card_sort: 0,
  seed: 722342634, skill_choose: 0, force_card: [], julong: 3,
};

const HEROES = [6008, 6007, 6005, 6006, 6004];

/** Each hero without passives, then with the element passive of the own kind. */
export const st_virtual_battle: VirtualBattleRow[] = [
  ...HEROES.map((hero_skill, i) => ({ config_id: i + 1, ...common, hero_skill, passive_skill: [] })),
  ...HEROES.map((hero_skill, i) => ({ config_id: i + 1, ...common, hero_skill, passive_skill: [200203 + 100 * i] })),
];
