import { expect, test } from "vitest";
import { Player } from "#engine";
import { loadTables } from "../../../config/accessors/loadTables.ts";
import { st_skill_card } from "../../../config/battle/st_skill_card.ts";
import { getSkillItem } from "./BossSkillGetPanel.tsx";
import { CardFace } from "./CardFace.tsx";
import { typeset } from "./typeset.ts";

loadTables();

test.each([
  ["one line when it fits", "召唤四处游走的旋涡", 300, ["召唤四处游走的旋涡"]],
  ["how much it is by itself", "发射数量+1", 166, ["发射数量", "+1"]],
  ["a part of the sentence a line", "掷出火球，命中后爆炸", 166, ["掷出火球，", "命中后爆炸"]],
  ["words and amounts whole", "命中后多分裂出2枚小飞弹", 166, ["命中后多分裂", "出2枚小飞弹"]],
])("a card's words: %s", (_, text, width, lines) => {
  expect(typeset(text, width, 148).lines).toEqual(lines);
});

test.each([
  ["an offer's", 218, 416],
  ["two rows of them", 218, 368],
  ["two rows of four", 168, 392],
  ["a large one", 300, 540],
])("the words of all cards stay on them, in whole words: %s", (_, width, height) => {
  const card = new Player().root.add(getSkillItem.create()).layout({ width, height });
  const face = card.at("normal").get(CardFace);
  face.node.active = true;
  const bad: string[] = [];
  for (const row of Object.values(st_skill_card)) {
    face.show(row);
    const { desc, sheet } = face;
    const lines = desc.plain.split("\n");
    const isWhole = lines.join("").replace("−", "-") === row.card_desc;
    const isTorn = lines.some(line => /^[，%秒倍]/.test(line) || line.length < 2);
    const { width: wide, height: high } = desc.written;
    const isSqueezed = wide > sheet.node.width - 10 || high > sheet.node.height;
    if (!isWhole || isTorn || isSqueezed) bad.push(`${wide} x ${high}: ${lines.join(" / ")}`);
  }
  expect(bad).toEqual([]);
});
