import { st_hero_property } from "../battle/st_hero_property.ts";

/** What a hero gains at a level, and keeps from then on. */
export interface HeroLevelEffectRow {
  hero_id: number;
  level: number;
  /** 1 raises an attribute of this hero, 2 of every hero, 3 the level of the hero's own skill. */
  effect: number;
  /** The attribute, or the skill levels. */
  arg1: number;
  arg2: number;
  desc: string;
}

type Gain = readonly [effect: number, arg1: number, arg2: number];

const HEROES = [6001, 6002, 6003, 6004, 6005, 6006, 6007, 6008];

const skill: Gain[] = HEROES.map(() => [3, 1, 0]);

/** One column a hero, from 6001 to 6008. */
const gains: readonly (readonly [level: number, ...Gain[]])[] = [
  [ 10, [1, 102,  50], [1, 102,  60], [1, 107, 100], [1, 111, 150], [1, 109, 150], [1, 110, 150], [1, 108, 150], [1, 107, 150]],
  [ 20, [1, 101, 100], [1, 101, 120], [1, 102, 120], [1, 102, 200], [1, 102, 200], [1, 102, 200], [1, 102, 200], [1, 102, 200]],
  [ 30, [3,   1,  50], [3,   1,  50], [3,   1,  50], [3,   1,  50], [3,   1,  50], [3,   1,  50], [3,   1,  50], [3,   1,  50]],
  [ 40, [2, 102,  50], [2, 103, 100], [2, 102, 100], [1, 113,  10], [1, 113,  10], [1, 113,  10], [1, 113,  10], [1, 113,  10]],
  [ 50, [1, 104,  80], [1, 104, 100], [1, 104, 100], [1, 104, 120], [1, 104, 120], [1, 104, 120], [1, 104, 120], [1, 104, 120]],
  [ 60, ...skill],
  [ 70, [1, 113,   8], [1, 102, 120], [1, 105, 200], [1, 105, 250], [1, 105, 250], [1, 105, 250], [1, 105, 250], [1, 105, 250]],
  [ 80, [2, 104,  20], [2, 104,  30], [2, 104,  20], [2, 105,  50], [2, 105,  50], [2, 105,  50], [2, 105,  50], [2, 105,  50]],
  [ 90, ...skill],
  [100, [1, 101, 200], [1, 101, 500], [1, 107, 120], [1, 111, 200], [1, 109, 200], [1, 110, 200], [1, 108, 200], [1, 107, 200]],
  [110, [2, 101, 200], [2, 108,  50], [2, 107,  50], [2, 111,  60], [2, 109,  60], [2, 110,  60], [2, 108,  60], [2, 107,  60]],
  [120, ...skill],
  [140, ...skill],
  [160, ...skill],
  [180, ...skill],
  [200, ...skill],
];

const describe = ([effect, arg1, arg2]: Gain) => {
  if (effect === 3) return `技能等级+${arg1}`;
  // an attribute that isn't there is named by the test of all links
  const attribute = st_hero_property[arg1];
  // in the unit in which players read it
  const amount = attribute?.show_player === 1000 ? `${arg2 / 10}%` : attribute?.show_player === 100 ? `${arg2}%` : arg2;
  return `${effect === 1 ? "自身" : "全体英雄"}${attribute?.name}+${amount}`;
};

export const st_hero_level_effect: HeroLevelEffectRow[] = HEROES.flatMap((hero_id, i) =>
  gains.map(([level, ...heroes]) => {
    const gain = heroes[i];
    const [effect, arg1, arg2] = gain;
    return { hero_id, level, effect, arg1, arg2, desc: describe(gain) };
  }));
