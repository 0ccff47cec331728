import { StringUtil } from "../../src/core/StringUtil.ts";

const longest = 32;

/** Whether a player may be called so: not too long, not blank, and nothing in it that screens would take for markup. */
export const isName = (name: string) =>
  name.trim() !== "" &&
  StringUtil.calculateByteLength(name) <= longest &&
  !StringUtil.checkStringHasSpecialKey(name) &&
  !/[\p{Cc}\p{Cf}\p{Co}\p{Cs}]/u.test(name);
