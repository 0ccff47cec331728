import { describe, expect, test } from "vitest";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, play } from "../../state/fixtures.ts";
import { heroRecord } from "../../state/rules/heroRecord.ts";
import { chooseCosts, mergePlan, mergeTest, quickMerge } from "../../state/rules/merging.ts";
import { openScreen } from "../openScreen.ts";

const piece = (equipId: number, configId: number, grade: number, level = 1, isTake = false) =>
  ({ equipId, configId, grade, level, isTake }) as EquipData;
const owning = (...pieces: EquipData[]) =>
  newPlayer({
    player: { name: "anna", level: 30, createTime: 1 },
    equips: Object.fromEntries(pieces.map(one => [one.equipId, one])),
  });

const panel = "Main/top/EquipMerge";
const cell = (i: number) => `${panel}/bag/bg/ScrollView/view/content/#${i}/EquipIcon`;
const button = (name: string) => `${panel}/merge/btn/${name}`;
const tips = "Main/popup/Tips";

test("a worn piece is merged with what the player picks, and stays worn", async () => {
  const record = owning(piece(1, 1, 4, 9, true), piece(2, 7, 4, 3), piece(3, 19, 4), piece(4, 2, 4), piece(5, 1, 11));
  const game = await openScreen("equipPanel/EquipMerge", record);
  const order = () => [0, 1, 2, 3, 4].map(i => game.at(cell(i)).at("mergechoose").active);
  await game.press(button("btn_lvup"));
  expect(game.text(tips)).toBe("没有选中装备");
  game.seconds(2);
  await game.press(cell(1)); // a plain piece at its highest grade
  expect(game.text(tips)).toBe("此装备已经达到最大强化等级");
  game.seconds(2);
  await game.press(cell(0));
  await game.press(button("btn_lvup"));
  expect(game.text(tips)).toBe("材料不足");
  await game.press(cell(4)); // greyed: a ring
  expect(order()).toEqual([true, false, false, false, false]);
  await game.press(cell(1)); // the S staff stands first, and may be picked by hand
  expect(order()).toEqual([true, true, false, false, false]);
  await game.press(`${panel}/merge/before/cell_2/cell`); // taken out again
  await game.press(cell(2));
  const { power } = CData;
  await game.press(button("btn_lvup"));
  expect(CData.power).toBeGreaterThan(power); // at once, though the player sees it last
  const { equips } = game.server.record;
  expect(Object.keys(equips)).toEqual(["1", "3", "4", "5"]);
  expect(equips[1]).toMatchObject({ grade: 5, level: 9, isTake: true });
  game.tap(`${panel}/btn_back`); // not while it is in the cauldron
  game.seconds(2);
  await game.rest();
  expect(game.text("Main/top/EquipMergeSuccess/bg/lv/layout/numadd")).toBe("60");
  const isRising = () => game.root.find("Main/top/PowerUp") !== null;
  await game.press("Main/top/EquipMergeSuccess/bg/btn_back2");
  expect(isRising()).toBe(false); // nothing tells of it before all of the merge was seen
  await game.press("Main/top/LootPanel/back"); // what the levels of the other had cost
  expect(isRising()).toBe(true);
  game.seconds(2);
  await game.press(`${panel}/btn_back`);
  expect(game.shell.top.children).toEqual([]);
  expect(CData.getPlayerdata()).toEqual(heroRecord(game.server.record));
});

test("it chooses by itself, and offers to make what is missing out of lower pieces", async () => {
  const lower = [2, 3, 4, 5].map(id => piece(id, 7, 4));
  const game = await openScreen("equipPanel/EquipMerge", owning(piece(1, 1, 5), ...lower));
  await game.press(cell(0));
  await game.press(button("btn_choose"));
  const confirm = "Main/top/ConfirmMerge/bg/btn";
  await game.press(`${confirm}/Button_cancel`);
  await game.press(button("btn_choose"));
  await game.press(`${confirm}/Button_confirm`);
  expect(game.server.record.equips).toEqual({ 1: expect.objectContaining({ grade: 6 }) });
  game.seconds(2);
  await game.rest();
  await game.press("Main/top/EquipMergeSuccess/bg/btn_back2");
  await game.press(button("btn_choose"));
  expect(game.text(tips)).toBe("没有可以合成的装备");
  expect(game.asked).toEqual(["EquipUpgradeCmd"]);
});

test("a merge that is granted after the smithy was left still shows what comes back", async () => {
  const game = await openScreen("equipPanel/EquipMerge", owning(piece(1, 1, 4, 9), piece(2, 7, 4, 3)));
  await game.press(button("btn_choose"));
  game.hold();
  game.tap(button("btn_lvup"));
  game.tap(button("btn_lvup"));
  game.at(panel).destroy();
  game.release();
  await game.rest();
  await game.press("Main/top/LootPanel/back");
  expect([game.asked, game.shell.top.children]).toEqual([["EquipUpgradeCmd"], []]);
  expect(CData.playerInfo.equips).toEqual({ 1: expect.objectContaining({ grade: 5 }) });
});

test("all low pieces are merged at once; copies of what is worn go into it", async () => {
  const low = [piece(1, 1, 2, 5, true), piece(2, 1, 2), piece(3, 1, 2), piece(4, 3, 1), piece(5, 3, 1), piece(6, 3, 4)];
  const game = await openScreen("equipPanel/EquipMerge", owning(...low));
  await game.press(cell(1)); // too good for it
  await game.press(`${panel}/bag/bg/btn_merge`);
  await game.press("Main/top/LootPanel/back");
  await game.press(button("btn_lvup"));
  expect(game.text(tips)).toBe("没有选中装备");
  game.seconds(2);
  expect(Object.keys(game.server.record.equips)).toEqual(["1", "4", "5", "6"]);
  await game.press(`${panel}/bag/bg/btn_merge`);
  expect(game.text(tips)).toBe("没有可以合成的装备，只可以一键合成蓝色品质及以下的装备");
});

describe("the plan", () => {
  const none = { ofKind: [], ofPart: [] };
  test.each([
    [
      "four of the grade below for two",
      piece(1, 1, 5),
      [4, 4, 4, 4].map((grade, i) => piece(i + 2, 7, grade)),
      [2, 3, 4, 5],
    ],
    ["never pieces below purple", piece(1, 1, 5), [4, 4, 4, 3, 3, 3].map((grade, i) => piece(i + 2, 7, grade)), null],
    ["no S piece, and its own kind last", piece(1, 1, 4), [piece(2, 1, 4), piece(3, 19, 4), piece(4, 13, 4)], [4]],
    [
      "a copy, and what makes another one",
      piece(1, 19, 10),
      [piece(2, 19, 10), piece(3, 19, 9), piece(4, 1, 9)],
      [2, 3, 4],
    ],
    ["copies of an S piece one grade lower", piece(1, 19, 7), [piece(2, 7, 6), piece(3, 1, 6)], [2, 3]],
    ["nothing above the first red grade", piece(1, 19, 12), [11, 11].map((grade, i) => piece(i + 2, 7, grade)), null],
  ])("takes %s", (_, target, list, plan) => {
    play(newPlayer());
    expect(
      mergePlan(target, none, list)
        ?.map(({ equipId }) => equipId)
        .sort() ?? null,
    ).toEqual(plan);
  });

  test("spends no S piece on a plain one by itself", () => {
    const list = [piece(1, 1, 4), piece(2, 19, 4)];
    expect(chooseCosts(list[0], none, list)).toBeNull();
  });

  test("is there at once with five hundred pieces", () => {
    const bag = Array.from({ length: 500 }, (_, i) => piece(i + 2, 1 + 6 * (i % 3), 1 + (i % 9)));
    const record = play(owning(piece(1, 1, 10), ...bag));
    const began = performance.now();
    expect(mergePlan(record.equips[1], none, Object.values(record.equips))).not.toBeNull();
    quickMerge(record);
    expect(bag.filter(mergeTest(record)).length).toBeGreaterThan(100);
    expect(performance.now() - began).toBeLessThan(1000);
  });
});
