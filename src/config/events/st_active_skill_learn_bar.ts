import { series } from "../table.ts";

/** A reward on the score bar of the skill-learning event. */
export interface ActiveSkillLearnBarRow {
  season_id: number;
  bar_id: number;
  score: number;
  reward: number;
}

const REWARDS = [152002, 152001, 152002, 152001, 152002, 152003];

export const st_active_skill_learn_bar = series(1, 4, season_id =>
  series<ActiveSkillLearnBarRow>(1, 6, bar_id =>
    ({ season_id, bar_id, score: 100 * bar_id, reward: REWARDS[bar_id - 1] }))).flat();
