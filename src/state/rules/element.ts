import { constant } from "../../config/accessors/constant.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add } from "./bonus.ts";

const DAY = 86400;
const ATTRIBUTE = 1;

/** When the element tower's season begins and ends, in seconds. Without one both are long gone. */
export function elementSeason({ element }: SPlayerInfo) {
  const end = element?.endTime ?? 0;
  return { begin: end - constant("element_last_day") * DAY, end };
}

/**
 * What the levels of the element resonance give, and how many levels gave it: amounts by attribute, and by the number
 * of its family, always above 1000, the best passive skill.
 */
export function elementEffects({ element }: SPlayerInfo): [values: Attributes, counts: Attributes] {
  const values: Attributes = {};
  const counts: Attributes = {};
  for (let level = 1; level <= (element?.elementEffect || 1); level++) {
    const row = StaticElementProxy.getEff(level);
    if (!row) {
      console.error("等级不在配置表中", level - 1);
      break;
    }
    const { effect, arg1, arg2 } = row;
    const key = effect === ATTRIBUTE ? arg1 : arg2;
    if (effect === ATTRIBUTE) add(values, key, arg2);
    else values[key] = Math.max(values[key] ?? 0, arg1);
    add(counts, key, 1);
  }
  return [values, counts];
}
