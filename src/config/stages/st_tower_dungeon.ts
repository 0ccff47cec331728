import { series } from "../table.ts";

/** A floor of the abyss. */
export interface TowerDungeonRow {
  config_id: number;
  name: string;
  monster_group: number;
  /** Reward of the very first clear, and of every later one. */
  first_reward: number;
  normal_reward: number;
  /** Cards to choose when a run comes up from the floor below. */
  choice: number;
  /** Cards to choose when a run begins here: those of all floors up to this one. */
  sum_choice: number;
}

const choices: Record<number, number> = { 1: 5, 5: 1, 10: 1, 15: 1, 20: 1, 25: 1, 30: 1, 40: 1, 45: 1, 50: 1 };

let sum_choice = 0;

export const st_tower_dungeon = series<TowerDungeonRow>(1, 300, floor => {
  const choice = choices[floor] ?? 0;
  sum_choice += choice;
  return {
    config_id: floor,
    name: `深渊第${floor}层`,
    monster_group: 4000 + floor,
    first_reward: floor < 55 ? 40001 : 40002,
    normal_reward: 41001,
    choice,
    sum_choice,
  };
});
