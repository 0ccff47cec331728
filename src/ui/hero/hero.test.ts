import { expect, test } from "vitest";
import type { SoloGame } from "../../../tools/solo/SoloGame.ts";
import { st_hero } from "../../config/heroes/st_hero.ts";
import { st_hero_level } from "../../config/heroes/st_hero_level.ts";
import { CData } from "../../state/CData.ts";
import { levelPrice, newPlayer } from "../../state/fixtures.ts";
import { heroRecord } from "../../state/rules/heroRecord.ts";
import { openScreen } from "../openScreen.ts";

const screen = "Main/top/EquipPanel";
const desc = `${screen}/topPanel/RoleDesc`;
const card = (i: number) => `${screen}/RoleBag/sheet/ScrollView/view/content/#${i}`;
const lvup = "Main/top/RoleLvup/bg";
const starup = "Main/top/RoleStarup/bg";

const lastWords = (game: SoloGame) => game.text(`Main/popup/#${game.at("Main/popup").children.length - 1}`);

/** Somebody on the page of the heroes, with shards by hero. */
async function atHeroes(gold: number, potions: number, shards: Record<number, number>, heros = newPlayer().heros) {
  const game = await openScreen(
    "equipPanel/EquipPanel",
    newPlayer({
      player: { name: "anna", level: 30, gold, createTime: 1 },
      unlocks: { 5: { configId: 5 } },
      items: [
        { itemId: 112, itemType: 1, itemNum: potions },
        ...Object.entries(shards).map(([id, itemNum]) => ({ itemId: Number(id), itemType: 4, itemNum })),
      ],
      heros,
    }),
  );
  await game.press(`${screen}/sheet/tabs/Toggle2`);
  return game;
}

test("a hero is unlocked with his shards, raised, and goes into battle as he is shown", async () => {
  const { unlock_piece, star2, start_hp, level_up_hp, start_atk, level_up_atk } = st_hero[6002];
  const [gold, potions] = levelPrice(st_hero_level, 1, 9);
  const shards = { 6002: unlock_piece + star2, 6003: st_hero[6003].unlock_piece - 1 };
  const game = await atHeroes(gold + 500, 2 * potions, shards);
  expect([0, 1, 2].map(i => game.text(`${card(i)}/name`))).toEqual(["魔法学徒", "光辉圣女", "奥术先知"]);
  await game.press(`${card(1)}/cell`);
  expect(game.root.find("Main/top/HeroMerge")).toBeNull(); // a shard is missing
  await game.press(`${card(2)}/cell`);
  await game.press("Main/top/HeroMerge/bg/btn/btn_confirm");
  expect(game.text("Main/top/draw/name")).toBe("奥术先知");
  await game.press("Main/top/draw");
  await game.press(`${card(0)}/cell`);
  expect(game.text(`${desc}/below/skill/icon/lock`)).toBe("2星解锁");

  await game.press(`${desc}/stage/edge/btn_lvup`);
  await game.press(`${lvup}/btn/btn_lvupOnetouch`);
  expect(game.text(`${lvup}/showcase/lv`)).toBe("Lv.9");
  await game.press(`${lvup}/btn/btn_lvup`);
  expect(lastWords(game)).toBe("金币不足");
  await game.press(`${lvup}/btn_back`);

  await game.press(`${desc}/stage/edge/btn_starup`);
  await game.press(`${starup}/btn_starup`);
  await game.press(`${starup}/btn_starup`);
  expect(lastWords(game)).toBe("碎片不足");
  await game.press(`${starup}/btn_back`);
  await game.rest();
  await game.press("Main/top/SkillNew/bg/lines"); // his own skill

  await game.press(`${desc}/stage/use/btn_use`);
  expect(game.asked).toEqual(["UnLockHeroCmd", "HeroLevelUpCmd", "HeroAddStarCmd", "UseHeroCmd"]);
  const hero = CData.getPlayerdata();
  expect(hero).toEqual(heroRecord(game.server.record));
  expect([hero.attrs[0], hero.attrs[1]]).toEqual([start_hp + 8 * level_up_hp, start_atk + 8 * level_up_atk]);
  expect(hero.roleSkills).toEqual({ 6002: { level: 1, cards: [6002011] } });
});

test("a second tap and a slow reply raise a hero once, even when its dialog has gone", async () => {
  const game = await atHeroes(39_500, 1000, { 6001: 500 });
  for (const [button, dialog, raise] of [
    ["btn_lvup", lvup, "btn/btn_lvup"],
    ["btn_starup", starup, "btn_starup"],
  ] as const) {
    await game.press(`${desc}/stage/edge/${button}`);
    game.hold();
    game.tap(`${dialog}/${raise}`);
    game.tap(`${dialog}/${raise}`);
    game.at(dialog).parent!.destroy();
    game.release();
    await game.rest();
  }
  await game.rest();
  expect(game.asked).toEqual(["HeroLevelUpCmd", "HeroAddStarCmd"]);
  expect([game.text(`${desc}/stage/numbers/lv`), game.at("Main/top/SkillNew").live]).toEqual(["Lv.2", true]);
});

test("a hero with all stars costs no more shards: those that are left make him stronger", async () => {
  const { heros } = newPlayer({ heros: { 6001: { heroId: 6001, isUse: true, level: 1, star: 9 } } });
  const game = await atHeroes(0, 0, { 6001: 5000 }, heros);
  await game.press(`${desc}/stage/edge/btn_starup`);
  expect(game.at(`${starup}/consume`).live).toBe(true);
  await game.press(`${starup}/btn_starup`);
  expect(game.at(`${starup}/consume`).live).toBe(false);
});
