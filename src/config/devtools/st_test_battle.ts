import { grid, series } from "../table.ts";

/** Attributes of the hero in the order of their ids, hit points first. */
type TestProp = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16 | 17 | 18;

/** A whole battle set up for a test: the hero, the followers, the monsters and the seed. */
export interface TestBattleRow extends Record<`prop${TestProp}`, number> {
  config_id: number;
  monster_group: number;
  start_skill: number;
  all_skill_level: number;
  follower_id1: number;
  follower_skill1: number;
  follower_id2: number;
  follower_skill2: number;
  hero_skill: number;
  hero_star: number;
  hero_skill_level: number;
  seed: number;
  skill_choose: number;
  /** Group of presets. */
  julong: number;
}

const common = {
  prop1: 520000, prop3: 1200, prop4: 200, prop5: 2000, prop6: 300,
  prop7: 500, prop8: 500, prop9: 500, prop10: 500, prop11: 500, prop12: 200, prop13: 10, prop14: 200, prop15: 200, prop18: 0,
  hero_star: 2, hero_skill_level: 1, seed: 722342333, skill_choose: 0,
};

/** Five heroes, each stronger than the one before. */
const heroes = grid<TestBattleRow>()(
  ["start_skill", "all_skill_level", "prop16", "prop17",
   "follower_id1", "follower_skill1", "follower_id2", "follower_skill2", "hero_skill"], [
  [1001, 10,  200,  200, 7001, 1, 7006, 1, 6003],
  [1002, 20,  400,  400, 7012, 2, 7017, 2, 6004],
  [1003, 30,  600,  600, 7023, 3, 7028, 3, 6005],
  [1010, 30,  900,  900, 7034, 4, 7039, 4, 6006],
  [1005, 30, 1200, 1200, 7045, 5, 7050, 5, 6007],
]);

const MAIN = [1030, 1040, 1050, 1060, 1070];
const FIRST = [1, 2, 4, 6, 10];
const ENDLESS = [6001, 6001, 6001, 6001, 6001];

const ATTACK = [1200, 2400, 3600, 4800, 6000];
const ENDLESS_ATTACK = [3600, 4800, 6000, 12000, 24000];

const presets = (julong: number, groups: readonly number[], attack: readonly number[]) =>
  series(0, 4, (i): TestBattleRow =>
    Object.assign({ config_id: 5 * (julong - 1) + i + 1, monster_group: groups[i], prop2: attack[i], julong }, common, heroes[i]));

export const st_test_battle = [
  ...presets(1, MAIN, ATTACK),
  ...presets(2, FIRST, ATTACK),
  ...presets(3, ENDLESS, ENDLESS_ATTACK),
];
