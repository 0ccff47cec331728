import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bundle, storage } from "#engine";
import { Battle } from "../../battle/sim/Battle.ts";
import type { PetSlot } from "../../cells/PetFrame.tsx";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { StaticPetCombineProxy } from "../../config/accessors/StaticPetCombineProxy.ts";
import { st_skill_level } from "../../config/battle/st_skill_level.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { st_shop } from "../../config/economy/st_shop.ts";
import { st_pet_level } from "../../config/followers/st_pet_level.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { ErrInfo } from "../../proto/ErrInfo.ts";
import { cardRefreshes, mainBattle } from "../../state/battleInput/index.ts";
import { CData } from "../../state/CData.ts";
import { levelPrice, newPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { PetMergePanel } from "../pet/PetMergePanel.ts";
import { PetPanel } from "../pet/PetPanel.ts";
import { PetPreview } from "../pet/PetPreview.ts";
import { petModel } from "../pet/petModel.ts";
import { EndlessDescPanel } from "../raid/EndlessDescPanel.ts";
import { GetSkillPanel } from "../shell/GetSkillPanel.ts";
import { toggleWish } from "../shell/wish.ts";
import { StageDescPanel } from "../stage/StageDescPanel.ts";
import { BookPanel } from "./BookPanel.ts";
import { SkillPanel } from "./SkillPanel.ts";

const top = "Main/top/skillPanel";
const magic = `${top}/content/magic`;
/** Skill 1001 stands at the right end of the upper shelf, 1003 below it. */
const book = (row: number, cell = 3) => `${magic}/skills/view/content/row_${row}/node/cell_${cell}`;
const lvup = "Main/top/SkillLvup/bg/btn_lvup";
const confirm = "Main/popup/Confirm/bg/btn/Button_confirm";
const player = { name: "anna", level: 30, gold: 10_000_000, diamond: 250, createTime: 1 };
const unlocks = { 37: { configId: 37 } };
const prop = (itemId: number, itemNum: number) => ({ itemId, itemType: 1, itemNum });
const skills = (count: number, level: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [1001 + i, { skillId: 1001 + i, level }]));
const input = () => mainBattle(CData.playerInfo, 1001).input;

beforeEach(() => {
  for (const key of ["NewSkill", "New_Resonance"]) storage.remove(key);
  CData.noteEgg = true;
});
afterEach(() => void vi.restoreAllMocks());

test("a skill rises with its own and universal books, once for two taps, and the next battle knows its level", async () => {
  const levels = { ...skills(5, 3), 1001: { skillId: 1001, level: 2 } };
  const game = await openScreen(
    "skillPanel/skillPanel",
    newPlayer({ player, skills: levels, items: [prop(1001, 30), prop(999, 10_000), prop(1003, 1000)] }),
  );
  const words = "Main/popup/Confirm/bg";
  expect(cardRefreshes(CData.playerInfo)).toBe(1);
  await game.press(book(1));
  await game.press(lvup);
  expect(game.root.find(words)).not.toBeNull();
  await game.press(confirm);
  expect([CData.playerInfo.skills[1001].level, game.text("Main/top/SkillLvup/bg/head/skill/lv/num")]).toEqual([
    3,
    "Lv.3",
  ]);
  expect([storage.get("New_Resonance"), cardRefreshes(CData.playerInfo)]).toEqual(["1", 2]); // resonance 1
  expect(game.at(`${magic}/cornice/btn_resonance/red`).active).toBe(true);

  await game.press("Main/top/SkillLvup/bg/Button_back");
  await game.press(book(2));
  game.hold();
  game.tap(lvup);
  game.tap(lvup);
  game.release();
  await game.rest();
  expect([1001, 1003].map(id => input().player.skillLevels[id].level)).toEqual([3, 4]);
  expect(game.asked).toEqual(["SkillLevelUpCmd", "SkillLevelUpCmd"]);
});

test("wishes fill the first free place, go back by a tap on it, and are in the next battle", async () => {
  const game = await openScreen("skillPanel/skillPanel", newPlayer({ player, skills: skills(7, 10) }));
  const star = (row: number) => `${book(row)}/wish`;
  const isWish = () => [1001, 1003].map(id => input().player.skillLevels[id].isWish);
  await game.press(star(1));
  expect(isWish()).toEqual([true, false]);
  await game.press(star(2)); // the only place is taken
  expect(isWish()).toEqual([true, false]);
  await game.press(`${magic}/wish/wish_1`);
  await game.press(star(2));
  expect(isWish()).toEqual([false, true]);
  expect(game.asked).toEqual(["SetWishSkillCmd", "SetWishSkillCmd", "SetWishSkillCmd"]);
});

test("eggs are bought and hatched, and a pet that is raised and sent out fights in the next battle", async () => {
  const game = await openScreen(
    "skillPanel/skillPanel",
    newPlayer({
      player: { ...player, diamond: st_shop[30019].cost_num + 50 },
      unlocks,
      skills: skills(5, 1),
      items: [prop(125, levelPrice(st_pet_level, 1, 2)[1])],
      pets: { 1: { uniId: 1, petId: 9005, level: 1 } },
    }),
  );
  await game.press(`${top}/tabs/tab_pet`);
  const loft = `${top}/content/skill_pet`;
  await game.press(`${loft}/egg/egg_3/Button_buy`);
  await game.press(confirm);
  expect([game.text(`${loft}/egg/egg_3/count`), CData.playerInfo.player.diamond]).toEqual(["x1", 50]);
  await game.press(`${loft}/egg/egg_3/Button_buy`); // 50 diamonds don't reach
  await game.press(`${loft}/egg/egg_3/egg`);
  expect(Object.keys(CData.playerInfo.pets)).toHaveLength(2);
  await game.press("Main/top/LootPanel"); // shows who has hatched

  const detail = "Main/top/PetPreview/bg";
  await game.press(`${loft}/bag/ScrollView/view/content/#0`);
  await game.press(`${detail}/layout/btn_lvupOnetouch`);
  await game.press(`${detail}/equip/btn_equip_1`);
  expect(game.text(`${loft}/team_pet/pet_main/pet/lv`)).toBe("LV.2");
  const battle = new Battle(1001, mainBattle(game.server.record, 1001).input, 7);
  battle.SetAuto(true);
  battle.Start();
  for (let i = 0; i < 4000 && !battle.IsFinish && !battle.SkillDamages.get(9001); i++) {
    battle.Run();
    while (battle.IsWaitChoose) {
      battle.RandomCards();
      battle.ChooseCards([1]);
    }
  }
  expect(battle.SkillDamages.get(9001)).toBeGreaterThan(0);

  await game.press(`${detail}/layout/btn_clear`);
  await game.press(`${detail}/remove/btn_remove`);
  expect(input().player.pet).toBeUndefined();
  expect(game.asked).toEqual([
    "BuyShopItemCmd",
    "BuyShopItemCmd",
    "PetLevelUpCmd",
    "UsePetCmd",
    "RecoverPetCmd",
    "UsePetCmd",
  ]);
});

test("pets are chosen for a merge, and vouchers buy one", async () => {
  const pet = (uniId: number, petId: number, grid = 0) => ({ uniId, petId, level: 1, grid });
  const pets = [pet(1, 9001), pet(2, 9011), pet(3, 9021), pet(4, 9002, 1), pet(5, 9007)];
  const game = await openScreen(
    "skillPanel/PetMerge",
    newPlayer({ player, unlocks, items: [prop(130, 12)], pets: Object.fromEntries(pets.map(p => [p.uniId, p])) }),
  );
  const merge = "Main/top/PetMerge/merge";
  const chosen = () => [1, 2].map(i => game.at(`${merge}/before/layout/equip_icon_${i}/EquipPut`).active);
  const cell = (i: number) => `Main/top/PetMerge/bag/bg/ScrollView/view/content/#${i}`;
  await game.press(cell(0)); // in the team
  await game.press(cell(4)); // can't rise any further
  expect(chosen()).toEqual([false, false]);
  await game.press(cell(1));
  expect(chosen()).toEqual([true, false]);
  await game.press(`${merge}/btn_choose`);
  expect([chosen(), game.text(`${merge}/after/rate/num`)]).toEqual([[true, true], "100.0%"]);
  await game.press(`${merge}/btn_cancel`);

  await game.press(`${merge}/Button_change`);
  await game.press("Main/top/PetExchange/bg/ScrollView/view/content/#1/BtnBuy");
  expect(game.text("Main/top/PetMergeSuccess/bg/text")).toBe("兑换成功");
  expect(game.asked).toEqual(["BuyShopItemCmd"]);
});

test.each([
  ["one has risen, the other goes with it no more", [1, 2], [1, undefined]],
  ["one has gone", [3, 2], [undefined, undefined]],
])("a quick merge while two pets are chosen: %s", async (_, chosen, left) => {
  // the first one takes the third
  const pets = Object.fromEntries([1, 2, 3].map(i => [i, { uniId: i, petId: 9001, level: 4 - i }]));
  const game = await openScreen("skillPanel/PetMerge", newPlayer({ player, unlocks, pets }));
  const panel = game.at("Main/top/PetMerge").get(PetMergePanel);
  for (const id of chosen) {
    const place = panel.allPets.findIndex(({ uniId }) => uniId === id);
    await game.press(`Main/top/PetMerge/bag/bg/ScrollView/view/content/#${place}`);
  }
  const shown = () => [panel.leftPet?.uniId, panel.rightPet?.uniId];
  expect(shown()).toEqual(chosen);
  await game.press("Main/top/PetMerge/bag/bg/btn_merge");
  expect(shown()).toEqual(left);
  expect(Object.values(CData.playerInfo.pets).map(({ petId }) => petId)).toEqual([9002, 9001]);
});

test("a place in the team shows its last pet, however late the replies; eggs are counted after a broken line", async () => {
  const pets = Object.fromEntries([9001, 9015, 9027].map((petId, i) => [i + 1, { uniId: i + 1, petId, level: 1 }]));
  const items = [{ itemId: Prop.FINE_EGG, itemType: RewardType.PROP, itemNum: 1 }];
  const game = await openScreen("skillPanel/skillPanel", newPlayer({ player, unlocks, pets, items }));
  await game.press(`${top}/tabs/tab_pet`);
  const loft = game.at(`${top}/content/skill_pet`).get(PetPanel);
  for (const uniId of [2, 3]) {
    game.hold();
    petModel.equipPet(uniId, 1);
    game.release();
    await game.rest();
  }
  const [{ figure }] = loft.team as [PetSlot];
  expect(figure.puppet).toBe(bundle("GameUI").puppet("assets/pet_spine/pet3/pet_fire3"));

  game.server.record.items[0].itemNum = 3; // more have come while the line was broken
  await game.drop();
  await game.rest();
  expect(game.text(`${top}/content/skill_pet/egg/egg_3/count`)).toBe("x3");
});

test.each([
  ["has been given a hero's skill", 6001],
  ["doesn't have the skill yet", 1015],
])("nobody can wish for what he can't choose: a player %s", async (_, skillId) => {
  const game = await openScreen("skillPanel/SkillNew", newPlayer({ player, skills: skills(7, 10) }), panel =>
    panel.updateInfo(skillId),
  );
  const star = game.at("Main/top/SkillNew").get(GetSkillPanel).skillCell.wishBtn;
  expect(star.active).toBe(false);
  toggleWish(skillId);
  expect(game.asked).toEqual([]);
});

test("pages are made once, follow the last tap, and are there only for whom they are open", async () => {
  const game = await openScreen("skillPanel/skillPanel", newPlayer({ player }));
  const pages = () => game.at(`${top}/content`).children.map(({ name, active }) => [name, active]);
  expect(game.at(`${top}/tabs/tab_pet`).active).toBe(false);
  game.tap(`${top}/tabs/tab_book`);
  FEvent.emit(GameEvent.SKILL_UPDATE);
  game.tap(`${top}/tabs/tab_magic`);
  game.tap(`${top}/tabs/tab_book`);
  await game.rest();
  expect(pages()).toEqual([
    ["magic", false],
    ["skill_handbook", true],
  ]);
  game.at(top).get(SkillPanel).hideHandbook();
  game.frames();
  expect(pages()).toEqual([["magic", false]]);
});

const [first, last] = [st_skill_level[0], st_skill_level[48]];
/** Skill 1001 has books of its own; prop 999 are those for all skills. */
test.each([
  ["gold first", { level: 1, gold: 0, own: 0, any: 0 }, "金币不足", 1],
  [
    "books of both kinds",
    { level: 1, gold: first.next_level_gold, own: first.next_level_scroll - 11, any: 10 },
    "奥术飞弹魔法书不足",
    1,
  ],
  ["nothing", { level: 49, gold: last.next_level_gold, own: last.next_level_scroll, any: 0 }, undefined, 50],
])("a skill needs gold and books; missing: %s", async (_, { level, gold, own, any }, told, reached) => {
  const record = newPlayer({
    player: { ...player, gold },
    skills: { 1001: { skillId: 1001, level } },
    items: [prop(1001, own), prop(999, any)],
  });
  const game = await openScreen("skillPanel/SkillLvup", record, panel => panel.updateInfo(1001));
  await game.press(lvup);
  expect(CData.playerInfo.skills[1001].level).toBe(reached);
  if (told) expect(game.text("Main/popup/Tips")).toBe(told);
  else expect(game.at(lvup).active).toBe(false); // at the top
});

test.each([
  ["succeeds", 1000, "PetMergeSuccess", [[2, 9015]]],
  ["fails", 0, "PetMergeFailed", [[2, 9014]]],
])("a merge that %s, after one that was refused", async (_, upgrade_color_rate, result, left) => {
  const row = StaticPetCombineProxy.get(4);
  vi.spyOn(StaticPetCombineProxy, "get").mockReturnValue({ ...row, upgrade_color_rate });
  const pets = { 1: { uniId: 1, petId: 9004, level: 1 }, 2: { uniId: 2, petId: 9014, level: 1 } };
  const game = await openScreen("skillPanel/PetMerge", newPlayer({ player, unlocks, pets }));
  const screen = "Main/top/PetMerge";
  const kept = () => Object.values(CData.playerInfo.pets).map(({ uniId, petId }) => [uniId, petId]);
  const merge = async () => {
    await game.press(`${screen}/merge/btn_choose`);
    game.tap(`${screen}/merge/btn_lvup`);
    game.tap(`${screen}/merge/btn_lvup`);
    await game.rest();
  };
  game.refuse(ErrInfo.ERR_INVALID_ARG);
  await merge();
  expect(kept()).toHaveLength(2);
  await merge();
  expect(kept()).toEqual(left);
  expect(game.root.find(`Main/top/${result}`)).toBeNull(); // the two still fly into the circle
  game.seconds(0.1);
  await game.rest();
  expect(game.root.find(`Main/top/${result}`)).not.toBeNull();
  expect(game.asked).toEqual(["PetCombineCmd", "PetCombineCmd"]);
});

test("after a merge what the levels of the pet that went had cost is shown, too", async () => {
  const row = StaticPetCombineProxy.get(4);
  vi.spyOn(StaticPetCombineProxy, "get").mockReturnValue({ ...row, upgrade_color_rate: 1000 });
  const pets = { 1: { uniId: 1, petId: 9004, level: 9 }, 2: { uniId: 2, petId: 9014, level: 5 } };
  const game = await openScreen("skillPanel/PetMerge", newPlayer({ player, unlocks, pets }));
  await game.press("Main/top/PetMerge/merge/btn_choose");
  await game.press("Main/top/PetMerge/merge/btn_lvup");
  game.seconds(0.1); // the two fly into the circle
  await game.rest();
  await game.press("Main/top/PetMergeSuccess/bg/btn_back2");
  expect(game.at("Main/top/LootPanel/icon/ScrollView/view/content").children).toHaveLength(2);
});

test("what happens to pets while another page is open doesn't bring theirs back", async () => {
  const game = await openScreen("skillPanel/skillPanel", newPlayer({ player, unlocks }));
  await game.press(`${top}/tabs/tab_pet`);
  await game.press(`${top}/tabs/tab_magic`);
  FEvent.emit("refresh_petPanel");
  await game.rest();
  expect([magic, `${top}/content/skill_pet`].map(page => game.at(page).active)).toEqual([true, false]);
});

test("a free egg comes once its advertisement is over, as often as the day allows", async () => {
  const game = await openScreen("skillPanel/skillPanel", newPlayer({ player, unlocks }));
  const nest = `${top}/content/skill_pet/egg/egg_2`;
  await game.press(`${top}/tabs/tab_pet`);
  for (const left of [1, 0]) {
    await game.press(`${nest}/BtnBuy`);
    game.seconds(16);
    await game.press("Main/top/ad/window/head/close");
    expect(game.text(`${nest}/BtnBuy/label`)).toBe(`免费(${left})`);
  }
  await game.press(`${nest}/BtnBuy`);
  expect([game.root.find("Main/top/ad"), game.text(`${nest}/count/num`)]).toEqual([null, "x2"]);
});

test("pets to merge are listed by element, and what may come of two can be looked at", async () => {
  const ids = [9001, 9011, 9021];
  const pets = Object.fromEntries(ids.map((petId, i) => [i + 1, { uniId: i + 1, petId, level: 1 }]));
  const game = await openScreen("skillPanel/PetMerge", newPlayer({ player, unlocks, pets }));
  const panel = game.at("Main/top/PetMerge").get(PetMergePanel);
  const tab = (i: number) => `Main/top/PetMerge/bag/bg/Toggle/#${i}`;
  const listed: number[][] = [];
  for (let i = 0; i < 6; i++) {
    await game.press(tab(i));
    listed.push(panel.allPets.map(({ petId }) => petId));
  }
  expect(listed[0]).toHaveLength(3);
  expect(listed.slice(1).flat().sort()).toEqual(ids);
  await game.press(tab(0));
  await game.press("Main/top/PetMerge/merge/btn_choose");
  await game.press("Main/top/PetMerge/merge/after/layout/pet_1/EquipIcon");
  expect(game.at("Main/top/PetPreview").get(PetPreview).petId).toBe(panel.leftPet!.petId + 1);
});

test("monsters tell of themselves in the handbook, the stage's description and the tower", async () => {
  const game = await openScreen("skillPanel/skillPanel", newPlayer({ player, stageBase: { towerLayer: 1 } }));
  const tellsOf = async (path: string, monster: number) => {
    await game.press(path);
    const { monster_name } = StaticMonsterProxy.getMonsterById(monster);
    expect(game.text("Main/top/MonsterDesc/bg/title/text")).toBe(monster_name);
    await game.press("Main/top/MonsterDesc/bg/btn_back");
  };
  await game.press(`${top}/tabs/tab_book`);
  const handbook = game.at(`${top}/content/skill_handbook`).get(BookPanel);
  for (const type of ["monster", "boss"]) {
    await game.press(`${top}/content/skill_handbook/Toggle/${type}`);
    await tellsOf(`${top}/content/skill_handbook/cabinet/ScrollView/view/content/#1`, handbook.monsters[1]);
  }
  const winner = { name: "bert", level: 9, heroId: 6001, atk: 1, hp: 1, equips: [], followers: [], skillCards: {} };
  await game.open("stagePanel/StageDesc", panel => panel.updateInfo(1010, [winner]));
  const stage = game.at("Main/top/StageDesc").get(StageDescPanel);
  await tellsOf("Main/top/StageDesc/bg/vista/window/land/monster/2", stage.monsters.monsterIds[1]);
  await game.press("Main/top/StageDesc/bg/cells/row/bg/head");
  expect(game.root.find("Main/top/PlayerDesc")).not.toBeNull();
  game.at("Main/top/PlayerDesc").destroy();
  await game.open("raidPanel/EndlessStageDesc");
  const tower = game.at("Main/top/EndlessStageDesc").get(EndlessDescPanel);
  await tellsOf("Main/top/EndlessStageDesc/bg/tower/now/monster/1", tower.monsters.monsterIds[0]);
});
