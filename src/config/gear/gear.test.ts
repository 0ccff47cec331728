/*
 * Checks the gear tables by their rules and by sample rows: the merge ladder, the texts built for
 * equipment, the levels at which artifacts gain effects, and the cards that gear unlocks. The last
 * test crosses into the battle tables, because an unlock text and the card's own condition are
 * stored separately. The tests only read the tables, so their order doesn't matter.
 */
import { expect, test } from "vitest";
import { st_skill_card } from "../battle/st_skill_card.ts";
import { st_artifact_effect } from "./st_artifact_effect.ts";
import { st_equip } from "./st_equip.ts";
import { st_equip_grade } from "./st_equip_grade.ts";

test("a merge always makes a piece better and never takes two kinds of pieces", () => {
  for (let i = 1; i < st_equip_grade.length; i++) {
    const [before, after] = [st_equip_grade[i - 1], st_equip_grade[i]];
    // Grade 1 begins another ladder, so it must not be compared with the top of the one before.
    if (after.equip_grade === 1) continue;
    expect(after.start_num).toBeGreaterThan(before.start_num);
    expect(after.upgrade_num).toBeGreaterThanOrEqual(before.upgrade_num);
    // A zero product with a positive sum means that exactly one of the two demands is set.
    expect(before.same_equip * before.same_party).toBe(0);
    expect(before.same_equip + before.same_party).toBeGreaterThan(0);
  }
});

test("the lines of a piece read as they work", () => {
  // This staff has five lines, for quality 2 to 6, so quality 7 shows the empty filling.
  expect(st_equip[31]).toMatchObject({
    equip_desc: "S级法杖，初始技能为火球术，最高可升至红色+3品质",
    quality_skill_desc4: "初始随机获得2次火球术升级",
    quality_skill_desc6: "在学会[#100207]之后，解锁[#100209]",
    quality_skill7: 0,
    quality_skill_desc7: "0",
  });
  expect(st_equip[38]).toMatchObject({
    quality_skill_desc2: "最终冰系伤害+20%",
    quality_skill_arg_red3: 3803,
    quality_skill_desc_red1: "进入战斗后，冰锥等级额外提升10级",
  });
  expect(st_equip[47]).toMatchObject({
    quality_skill4: 1,
    quality_skill_arg4: 5,
    quality_skill_desc4: "装备生命值+5%",
  });
});

test("artifacts gain something at the same levels", () => {
  const effects = (id: number) =>
    st_artifact_effect.filter(row => row.artifact_id === id).map(row => [row.level, row.effect, row.arg1]);
  expect(effects(8009)).toEqual([
    [1, 1, 800901],
    [5, 2, 100708],
    [10, 1, 800902],
    [15, 2, 100709],
    [20, 1, 800903],
    [25, 3, 104],
    [30, 1, 800904],
    [35, 3, 105],
    [40, 1, 800905],
    [45, 3, 110],
    [50, 1, 800906],
  ]);
  // 8001 has eleven passives; the other two have eight passives and three attributes.
  expect([8001, 8016, 8024].map(id => effects(id).length)).toEqual([11, 11, 11]);
});

test("cards that gear opens wait for the card that the text names", () => {
  const texts = [
    ...Object.values(st_equip).map(row => row.quality_skill_desc6),
    ...st_artifact_effect.map(row => row.desc),
  ].filter(text => text.includes("解锁"));
  // An empty list would let the loop below pass without checking anything.
  expect(texts.length).toBeGreaterThan(0);
  for (const text of texts) {
    // Both kinds of text name the required card first and the opened one second, and this relies
    // on that order.
    const [after, opened] = [...text.matchAll(/\[#(\d+)\]/g)].map(([, id]) => Number(id));
    // Card 100709 is looked up under key 1007091.
    expect(st_skill_card[10 * opened + 1]).toMatchObject({
      is_basic: 0,
      available_args: expect.arrayContaining([after]),
    });
  }
});
