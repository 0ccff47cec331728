import { expect, test } from "vitest";
import { st_artifact } from "../../config/gear/st_artifact.ts";
import { st_artifact_upgrade } from "../../config/gear/st_artifact_upgrade.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { heroRecord } from "../../state/rules/heroRecord.ts";
import { openScreen } from "../openScreen.ts";

const chips = (itemId: number, itemNum: number) => ({ itemId, itemType: 7, itemNum });
const screen = "Main/background/EquipPanel";
const entry = (i: number) => `${screen}/sheet/page/bagRoot/TreasureBag/ScrollView/view/content/#${i}`;
const cell = (i: number) => `${entry(i)}/cell`;
const detail = "Main/top/TreasureLvup/bg";

/** Somebody on the page of the artifacts. */
async function atArtifacts(fields: Parameters<typeof newPlayer>[0]) {
  const game = await openScreen(
    "common/Help",
    newPlayer({
      player: { name: "anna", level: 30, gold: 1_000_000, createTime: 1 },
      unlocks: { 30: { configId: 30 } },
      ...fields,
    }),
  );
  game.shell.top.empty();
  game.shell.showEquipPanel();
  await game.rest();
  await game.press(`${screen}/sheet/tabs/Toggle4`);
  return game;
}

test("an artifact is made of its chips, raised and worn, until no grid is open", async () => {
  const { quality, synthesis } = st_artifact[8009];
  const steps = st_artifact_upgrade.filter(step => step.quality === quality && step.level < 5);
  const [chipsPaid, goldPaid] = (["need_chip", "need_gold"] as const).map(price =>
    steps.reduce((sum, step) => sum + step[price], 0),
  );
  const game = await atArtifacts({
    artifacts: { 8001: { configId: 8001, level: 30 }, 8010: { configId: 8010, level: 1 } },
    items: [chips(8009, synthesis + chipsPaid), chips(8011, st_artifact[8011].synthesis - 1)],
  });
  expect([0, 1, 2, 3].map(i => game.text(`${entry(i)}/name`))).toEqual([
    "红宝石之心",
    "先锋盾",
    "霜之哀伤",
    "深渊之瞳",
  ]);
  await game.press(cell(3)); // too few chips
  expect(game.shell.top.children).toEqual([]);
  await game.press(cell(2));
  await game.press("Main/top/HeroMerge/bg/btn/btn_confirm");
  await game.press("Main/top/draw");

  await game.press(cell(0)); // now the best of those in the bag
  await game.press(`${detail}/btn/btn_lvupOnetouch`);
  const made = () => game.server.record.artifacts[8009];
  expect([made()?.level, game.server.record.player?.gold]).toEqual([5, 1_000_000 - goldPaid]);
  await game.press(`${detail}/btn/btn_lvup`);
  expect(game.text("Main/popup/Tips")).toBe("材料不足");
  game.seconds(2);
  await game.press(`${detail}/showcase/cell`); // there it only shows
  expect(game.shell.top.children.length).toBe(1);
  await game.press(`${detail}/btn/btn_wear`);
  expect([made()?.grid, CData.useArtifacts]).toEqual([1, [8009, 0, 0, 0]]);
  expect(CData.getPlayerdata()).toEqual(heroRecord(game.server.record));
  expect(CData.getPlayerdata().passiveSkills).toEqual([800901]);

  for (const i of [1, 2]) {
    await game.press(`${detail}/btn_back`);
    await game.press(cell(i));
    await game.press(`${detail}/btn/btn_wear`);
  }
  expect([game.text("Main/popup/Tips"), CData.useArtifacts]).toEqual(["已达穿戴上限", [8009, 8010, 0, 0]]);
  await game.press(`${detail}/btn_back`);
});

test("an artifact shows what became of it while the line was broken, and is raised once by two taps", async () => {
  const game = await atArtifacts({
    artifacts: { 8009: { configId: 8009, level: 1 } },
    items: [chips(8009, 70)],
  });
  await game.press(cell(0));
  for (const button of ["btn_lvup", "btn_wear"]) {
    game.hold();
    game.tap(`${detail}/btn/${button}`);
    await game.drop();
    await game.rest();
  }
  expect([game.text(`${detail}/showcase/lv`), game.text(`${detail}/btn/btn_wear`)]).toEqual(["Lv.2", "卸下"]);
  expect([CData.useArtifacts, game.at(`${cell(0)}/equip`).active]).toEqual([[8009, 0, 0, 0], true]);

  game.hold();
  game.tap(`${detail}/btn/btn_lvup`);
  game.tap(`${detail}/btn/btn_lvup`);
  game.tap(`${detail}/btn_back`);
  game.release();
  await game.rest();
  expect(CData.playerInfo.artifacts[8009].level).toBe(3);
  expect(game.asked.filter(name => name === "UpgradeArtifactCmd").length).toBe(2);
});
