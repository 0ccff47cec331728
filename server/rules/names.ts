import { StringUtil } from "../../src/core/StringUtil.ts";

/** Whether a player may be called so: not too long, not blank, and nothing in it that screens would take for markup. */
export const isName = (name: string) =>
  name.trim() !== "" &&
  !StringUtil.isTooLong(name) &&
  !StringUtil.checkStringHasSpecialKey(name) &&
  !/[\p{Cc}\p{Cf}\p{Co}\p{Cs}]/u.test(name);
