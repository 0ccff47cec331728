import { StaticPropProxy } from "../../src/config/accessors/StaticPropProxy.ts";
import { StaticRewardChoiceProxy } from "../../src/config/accessors/StaticRewardChoiceProxy.ts";
import { PropFunc } from "../../src/config/general/PropFunc.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { MOST_BOXES } from "../../src/state/rules/boxes.ts";
import { known, refuse } from "../command.ts";
import { drawFrom } from "../draws.ts";
import { line, type RewardLine, repeat } from "./rewards.ts";

interface Pick {
  /** The option's place in its set. */
  itemId: number;
  num: number;
}

/** What some boxes of the bag bring: drawn, or picked by the player, one option for each box. */
export function openBoxes(box: number, count: number, picks: readonly Pick[]): RewardLine[] {
  if (count < 1 || count > MOST_BOXES) refuse(ErrInfo.ERR_INVALID_ARG);
  const { func, arg1 } = known(StaticPropProxy.getPropById(box));
  if (func === PropFunc.BOX && !picks.length) return Array.from({ length: count }, () => drawFrom(arg1));
  if (func !== PropFunc.CHOICE) refuse(ErrInfo.ERR_INVALID_ARG);
  const total = picks.reduce((sum, pick) => sum + pick.num, 0);
  if (total !== count || picks.some(pick => pick.num < 1)) refuse(ErrInfo.ERR_INVALID_ARG);
  const options = known(StaticRewardChoiceProxy.GetChoices(box));
  return picks.flatMap(({ itemId, num }) => {
    const { type, prop_id, arg1 } = known(options.find(option => option.order === itemId));
    return repeat(line(type, prop_id, arg1), num);
  });
}
