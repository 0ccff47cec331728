import { expect, test } from "vitest";
import { bundle } from "#engine";
import { st_equip_level } from "../../config/gear/st_equip_level.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { CData } from "../../state/CData.ts";
import { levelPrice, newPlayer, richPlayer } from "../../state/fixtures.ts";
import { gradeRow } from "../../state/rules/equipment.ts";
import { heroRecord } from "../../state/rules/heroRecord.ts";
import { openScreen } from "../openScreen.ts";
import { EquipPanel } from "./EquipPanel.ts";

const piece = (equipId: number, configId: number, grade: number, level = 1, isTake = false) => ({
  equipId,
  configId,
  grade,
  level,
  isTake,
});
const equips = (...pieces: ReturnType<typeof piece>[]) => Object.fromEntries(pieces.map(one => [one.equipId, one]));

const screen = "Main/background/EquipPanel";
const bag = `${screen}/sheet/page/bagRoot/equpBag`;
const edge = `${screen}/topPanel/equipWear/stage/edge`;
const cell = (i: number) => `${bag}/ScrollView/view/content/#${i}/EquipIcon`;
const detail = "Main/top/EquipLvup/bg";
const tips = "Main/popup/Tips";

/** A player who looks at the character. */
async function openCharacter(record: Parameters<typeof openScreen>[1]) {
  const game = await openScreen("common/Help", record);
  game.shell.top.empty();
  game.shell.showEquipPanel();
  await game.rest();
  return game;
}

test("a piece from the bag is raised, reset and worn; the battle's hero has it on both sides", async () => {
  const [gold, stones] = levelPrice(st_equip_level, 1, 4);
  const game = await openCharacter(
    newPlayer({
      player: { name: "anna", level: 30, gold, createTime: 1 },
      items: [{ itemId: 106, itemType: 1, itemNum: stones }],
      equips: equips(piece(1, 1, 2, 1, true), piece(2, 1, 4), piece(3, 3, 1)),
    }),
  );
  const { server, asked } = game;
  expect([0, 1].map(i => game.at(`${cell(i)}/redPoint`).active)).toEqual([true, true]);
  await game.press(cell(0));
  await game.press(`${detail}/showcase/btn_merge`);
  expect(game.text(tips)).toBe("1级装备没法重置");
  await game.press(`${detail}/attr/btn/btn_lvup`);
  expect(game.text(`${detail}/worth/lv/num`)).toBe("2/50");
  await game.press(`${detail}/attr/btn/btn_lvupOnetouch`);
  expect([server.record.equips[2]?.level, game.text(`${detail}/worth/lv/num`)]).toEqual([4, "4/50"]);
  game.seconds(2);
  await game.press(`${detail}/attr/btn/btn_lvup`);
  expect(game.text(tips)).toBe("不能升级");
  await game.press(`${detail}/showcase/btn_merge`);
  await game.press("Main/top/LootPanel/back");
  expect([server.record.equips[2]?.level, server.record.player?.gold]).toEqual([1, gold]);

  const before = CData.power;
  await game.press(`${detail}/attr/btn/btn_equip`);
  expect([CData.equiptake[1], game.root.find(detail)]).toEqual([2, null]);
  expect(CData.power).toBeGreaterThan(before);
  expect(CData.getPlayerdata()).toEqual(heroRecord(server.record));
  expect(asked).toEqual(["EquipLevelUpCmd", "EquipLevelUpCmd", "RecoverEquipCmd", "PutonEquipCmd"]);
});

test("one tap wears the best pieces and resets those that were replaced, another raises all from one purse", async () => {
  const gold = (from: number, to: number) => levelPrice(st_equip_level, from, to)[0];
  const purse = gold(1, 2) + gold(1, 4) + 500;
  const game = await openCharacter(
    newPlayer({
      player: { name: "anna", level: 30, gold: purse - gold(1, 3), createTime: 1 },
      items: [106, 107, 108].map(itemId => ({ itemId, itemType: 1, itemNum: 9 })),
      equips: equips(
        piece(1, 1, 2, 3, true),
        piece(2, 2, 2, 4, true), // stays: the other ring is as good
        piece(3, 21, 4, 1, true), // stays: an S piece never gives way to a plain one
        piece(4, 1, 3),
        piece(5, 7, 4),
        piece(6, 8, 2, 4),
        piece(7, 3, 9),
        piece(8, 4, 1), // the first of two equal hoods
        piece(9, 10, 1),
      ),
    }),
  );
  const { record } = game.server;
  const worn = () =>
    Object.values(record.equips).flatMap(({ isTake, equipId, level }) => (isTake ? [[equipId, level]] : []));
  const press = async (button: string) => {
    game.tap(`${edge}/${button}`);
    game.tap(`${edge}/${button}`);
    await game.rest();
  };
  await press("btn_equip");
  expect(worn()).toEqual([
    [2, 4],
    [3, 1],
    [5, 1],
    [8, 1],
  ]);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  await game.press("Main/top/LootPanel/back");
  expect([record.equips[1].level, record.player.gold]).toEqual([1, purse]);

  await press("btn_lvup");
  expect(worn()).toEqual([
    [2, 4],
    [3, 2],
    [5, 4],
    [8, 1],
  ]);
  expect(record.player.gold).toBe(500);
  await press("btn_lvup");
  expect(game.text(tips)).toBe("没有可以强化的装备");
  game.seconds(2);
  await press("btn_equip");
  expect(game.text(tips)).toBe("没有可以穿戴的装备");
  expect(["btn_lvup", "btn_equip"].map(button => game.at(`${edge}/${button}/redpoint`).active)).toEqual([false, false]);
  expect(game.asked).toEqual(["PutonEquipCmd", "RecoverEquipCmd", "EquipLevelUpCmd"]);
});

test("a piece shows what became of it while the line was broken", async () => {
  const game = await openCharacter(
    newPlayer({
      player: { name: "anna", level: 30, gold: 10_000, createTime: 1 },
      items: [{ itemId: 106, itemType: 1, itemNum: 9 }],
      equips: equips(piece(1, 1, 4, 1, true), piece(2, 7, 4)),
    }),
  );
  await game.press(cell(0));
  for (const [button, place, text] of [
    ["btn_lvup", "worth/lv/num", "2/50"],
    ["btn_equip", "attr/btn/btn_equip", "卸 下"],
  ]) {
    game.hold();
    game.tap(`${detail}/attr/btn/${button}`);
    await game.drop();
    await game.rest();
    expect(game.text(`${detail}/${place}`)).toBe(text);
  }
  expect(CData.equiptake).toEqual({ 1: 2 });
  await game.press(`${detail}/attr/btn/btn_lvup`);
  expect(game.server.record.equips[2].level).toBe(3);

  game.refuse(ErrInfo.ERR_EQUIP_INFO);
  await game.press(`${detail}/attr/btn/btn_equip`);
  expect([game.at(detail).live, CData.equiptake]).toEqual([true, { 1: 2 }]);
});

test("whoever is tapped last stands on the stage, however quickly", async () => {
  const game = await openCharacter(richPlayer());
  await game.press(`${screen}/sheet/tabs/Toggle2`);
  const hero = (i: number) => `${screen}/RoleBag/sheet/ScrollView/view/content/#${i}`;
  game.tap(`${hero(1)}/cell`);
  game.tap(`${hero(2)}/cell`);
  await game.rest();
  const { heroId, heroSp } = game.at(screen).get(EquipPanel);
  expect(heroSp.puppet).toBe(bundle("GameUI").puppet(`assets/hero/${heroId}/${heroId}`));
  expect(game.text(`${screen}/stage/name`)).toBe(game.text(`${hero(2)}/name`));
});

test.each([
  ["but says what it will cost", 5, true],
  ["nor a price when there is no higher grade", 15, false],
])("at the top of its grade a piece has no further level, %s", async (_, grade, isPriced) => {
  const own = piece(1, 37, grade, gradeRow(37, grade)!.max_level);
  const record = richPlayer({ equips: equips(own) });
  const game = await openScreen("equipPanel/EquipLvup", record, panel => panel.setEquip(own));
  const parts = ["attr/btn/btn_lvup", "attr/btn/btn_lvupOnetouch", "worth/atk/numadd", "attr/consume"];
  expect(parts.map(path => game.at(`${detail}/${path}`).live)).toEqual([false, false, false, isPriced]);
});

test("somebody else's piece, or a promised one, is only shown", async () => {
  const promised = { configId: 37, grade: 13, level: 1, isTake: false };
  const game = await openScreen("equipPanel/EquipLvup", richPlayer(), panel => panel.setEquip(promised));
  const lines = game.at(`${detail}/attr/ScrollView/view/content`).children.filter(line => line.active);
  const locks = lines.map(line => line.at("lock").active);
  expect(locks).toEqual([false, false, false, false, false, false, false, true, true]);
  expect(["showcase/btn_merge", "attr/btn", "worth/atk/numadd"].map(path => game.at(`${detail}/${path}`).live)).toEqual(
    [false, false, false],
  );
  expect(game.text(`${detail}/attr/consume/gold/text`)).toBe(
    `100.0M/${StringUtil.numStringState(st_equip_level[0].next_level_gold)}`,
  );
});
