import { StringUtil } from "../core/StringUtil.ts";

/** An amount as screens write it: 950, 12.4K. */
export const short = (amount = 0) => StringUtil.numStringState(amount);
