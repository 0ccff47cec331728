import { keyed, series } from "../table.ts";

/** An entry of a season of the skill-learning event. */
export interface ActiveSkillLearnRow {
  config_id: number;
  season_id: number;
  /** 1 a daily mission, 2 a mission of the season, 3 a gift pack. */
  type: number;
  /** The mission, or the goods of the shop. */
  arg: number;
  score: number;
}

const DAILY_SCORES = [5, 10, 10, 10, 20];

export const st_active_skill_learn = keyed("config_id", series(1, 4, season_id => {
  const entries = (type: number, first: number, score: (i: number) => number) =>
    series<ActiveSkillLearnRow>(0, 4, i => ({
      config_id: 15 * (season_id - 1) + 5 * (type - 1) + i + 1,
      season_id,
      type,
      arg: first + 100 * (season_id - 1) + i,
      score: score(i),
    }));
  return [...entries(1, 4001, i => DAILY_SCORES[i]), ...entries(2, 4011, () => 60), ...entries(3, 4001, () => 0)];
}).flat());
