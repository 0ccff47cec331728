import { expect, test } from "vitest";
import { StringUtil } from "./StringUtil.ts";

test.each([
  [-5, "-5", "-5"],
  [999, "999", "999"],
  [1000, "1K", "1<"],
  [1999, "1.9K", "1<"],
  [2000, "2.0K", "2<"],
  [999999, "999.9K", "999<"],
  [1e6, "1M", "1="],
  [1000999, "1.0M", "1="],
  [1e13, "10.0T", "10000>"],
  [1e14, "100.0T", "100?"],
  [2.5e15, "2Q", "2500?"],
])("%d reads %s, and %s in a battle", (value, text, inBattle) => {
  expect([StringUtil.numStringState(value), StringUtil.fightNumStringState(value)]).toEqual([text, inBattle]);
});

test.each([
  ["ten characters fit", "一二三四五六七八九十", 30, "一二三四五六七八九十"],
  ["eleven don't", "一二三四五六七八九十一", 33, "一二三四..."],
  ["an emoji is never cut in half", "一二三🐉五六七八九十", 33, "一二三..."],
])("names: %s", (_, name, bytes, shown) => {
  expect([StringUtil.calculateByteLength(name), StringUtil.playerName(name)]).toEqual([bytes, shown]);
});

test("attributes, colours, digests", () => {
  expect(
    [
      [5, 1000],
      [120, 1000],
      [30, 100],
      [7, 1],
    ].map(([v, unit]) => StringUtil.heroPropValue(v, unit)),
  ).toEqual(["0.5%", "12%", "30%", "7"]);
  expect(StringUtil.colorExpression("FF003300")).toEqual({ r: 1, g: 0, b: 0.2, a: 0 });
  expect(StringUtil.md5Str("魔法")).toBe(StringUtil.hex_md5("\u00e9\u00ad\u0094\u00e6\u00b3\u0095"));
  expect(StringUtil.md5Str("")).toBe("d41d8cd98f00b204e9800998ecf8427e");
  expect(StringUtil.paramFormat("{0}和{1}", "$&", 2)).toBe("$&和2");
  expect(StringUtil.numStringState(1002, false)).toBe("1,002");
});
