import { type RewardChoiceRow, st_reward_choice } from "../economy/st_reward_choice.ts";
import { type Groups, group, id, whole } from "./group.ts";

/** What choice boxes offer. */
export class StaticRewardChoiceProxy {
  private static choices: Groups<RewardChoiceRow>;

  static loadData() {
    this.choices = group(st_reward_choice, id, whole);
  }

  /** The options of a box; a box that is opened without a choice has none. */
  static GetChoices(box: number): RewardChoiceRow[] | undefined {
    return this.choices[box];
  }

  static GetChoice(box: number, i: number): RewardChoiceRow | undefined {
    return this.choices[box]?.[i];
  }
}
