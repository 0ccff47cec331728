import { expect, test } from "vitest";
import { CData } from "../../state/CData.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";

const piece = (equipId: number, configId: number, grade: number, level = 1, isTake = false) => ({
  equipId,
  configId,
  grade,
  level,
  isTake,
});

test("a better piece is worn, raised as far as the purse goes, and reset; plain ones are merged", async () => {
  const record = newPlayer({
    player: { name: "anna", level: 30, gold: 10_000, createTime: 1 },
    items: [{ itemId: 106, itemType: 1, itemNum: 3 }],
    equips: { 1: piece(1, 1, 2, 1, true), 2: piece(2, 1, 4), 3: piece(3, 3, 1), 4: piece(4, 3, 1), 5: piece(5, 3, 1) },
  });
  const game = await openScreen("common/Help", record);
  const { shell, server, asked } = game;
  shell.top.empty();
  shell.showEquipPanel();
  await game.loads();
  const bag = "Main/background/EquipPanel/sheet/page/bagRoot/equpBag";
  const cell = (i: number) => `${bag}/ScrollView/view/content/#${i}/EquipIcon`;
  expect(game.at(`${cell(0)}/redPoint`).active).toBe(true);
  const open = async (path: string) => {
    game.tap(path);
    await game.loads();
    game.seconds(0.5);
  };
  const panel = "Main/top/EquipLvup/bg";
  await open(cell(0));
  game.tap(`${panel}/attr/btn_lvupOnetouch`);
  expect([server.record.equips[2]?.level, game.text(`${panel}/lv/layout/num`)]).toEqual([4, "4/50"]);
  game.tap(`${panel}/btn_merge`);
  await game.loads();
  game.tap("Main/top/LootPanel/back");
  expect([server.record.equips[2]?.level, server.record.player?.gold]).toEqual([1, 10_000]);
  game.tap(`${panel}/attr/btn_equip`);
  game.frames();
  expect([CData.equiptake[1], game.root.find(panel)]).toEqual([2, null]);

  await open(`${bag}/head/btn_mergeall`);
  expect(Object.keys(server.record.equips)).toEqual(["1", "2", "3"]);
  expect(CData.playerInfo.equips).toEqual(server.record.equips);
  expect(asked).toEqual(["EquipLevelUpCmd", "RecoverEquipCmd", "PutonEquipCmd", "EquipUpgradeQuickCmd"]);
});
