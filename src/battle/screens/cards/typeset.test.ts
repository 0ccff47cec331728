import { expect, test } from "vitest";
import { st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { typeset } from "./typeset.ts";

test.each([
  ["one line when it fits", "召唤四处游走的旋涡", 300, ["召唤四处游走的旋涡"]],
  ["how much it is by itself", "发射数量+1", 166, ["发射数量", "+1"]],
  ["a part of the sentence a line", "掷出火球，命中后爆炸", 166, ["掷出火球，", "命中后爆炸"]],
  ["lines of equal length, amounts whole", "命中后多分裂出2枚小飞弹", 166, ["命中后多", "分裂出2枚", "小飞弹"]],
])("a card's words: %s", (_, text, width, lines) => {
  expect(typeset(text, width, 148).lines).toEqual(lines);
});

test("the words of all cards stay on them", () => {
  for (const { card_desc } of Object.values(st_skill_card))
    for (const [width, height] of [
      [166, 148],
      [166, 117],
      [248, 109],
    ] as const) {
      const { size, lines } = typeset(card_desc, width, height);
      expect([card_desc, lines.join("")]).toEqual([card_desc, card_desc]);
      expect([card_desc, lines.length * size * 1.3 <= height]).toEqual([card_desc, true]);
    }
});
