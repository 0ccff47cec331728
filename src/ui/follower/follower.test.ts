import { expect, test } from "vitest";
import { Label } from "#engine";
import type { SoloGame } from "../../../tools/solo/SoloGame.ts";
import { st_follower } from "../../config/followers/st_follower.ts";
import { st_follower_extract } from "../../config/followers/st_follower_extract.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { heroRecord } from "../../state/rules/heroRecord.ts";
import { openScreen } from "../openScreen.ts";

const screen = "Main/top/EquipPanel";
const wear = `${screen}/topPanel/FollowerWear/stage`;
const bag = `${screen}/sheet/page/bagRoot/FollowerBag`;
const cell = (i: number) => `${bag}/ScrollView/view/content/#${i}/cell`;
const top = (name: string) => `Main/top/${name}/bg`;
const lastWords = (game: SoloGame) => game.text(`Main/popup/#${game.at("Main/popup").children.length - 1}`);

const archers = [7001, 7002, 7003, 7004, 7005];
const prop = (itemId: number, itemNum: number) => ({ itemId, itemType: 1, itemNum });
const shards = (itemId: number, itemNum: number) => ({ itemId, itemType: 5, itemNum });

/** Somebody on the page of the followers. */
async function atFollowers(fields: Parameters<typeof newPlayer>[0]) {
  const game = await openScreen(
    "equipPanel/EquipPanel",
    newPlayer({
      player: { name: "anna", level: 30, gold: 10_000, createTime: 1 },
      unlocks: { 15: { configId: 15 }, 31: { configId: 31 } },
      ...fields,
    }),
  );
  await game.press(`${screen}/sheet/tabs/Toggle3`);
  return game;
}

test("the best are sent out, the levels of whom they replace come back, and the purse raises the lower one first", async () => {
  const game = await atFollowers({
    items: [prop(115, 300)],
    followers: {
      7001: { followerId: 7001, isUse: true, level: 5 },
      7041: { followerId: 7041, level: 3 },
      7046: { followerId: 7046, level: 1 },
    },
  });
  await game.press(`${wear}/edge/btn_wear`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  await game.press("Main/top/LootPanel/back");
  const { hp_basic, hp_per_level, atk_basic, atk_per_level } = st_follower[7041];
  expect([game.text(`${wear}/total/atk`), game.text(`${wear}/total/hp`)]).toEqual([
    `${2 * atk_basic + 2 * atk_per_level}`, // they stand at the levels 3 and 1
    StringUtil.numStringState(2 * hp_basic + 2 * hp_per_level),
  ]);
  await game.press(`${wear}/edge/btn_upgrade`);
  const { followers } = game.server.record;
  expect([7001, 7041, 7046].map(id => followers[id].level)).toEqual([1, 3, 6]);
  expect(game.asked).toEqual(["UseFollowerCmd", "FollowerRecoverCmd", "FollowerAddLevelCmd"]);
});

test("a full roster grows by taps, and the next battle is fought with exactly that", async () => {
  const game = await atFollowers({
    items: [prop(115, 100), prop(117, 1600), shards(7041, 25), shards(7001, 60)],
    followers: Object.fromEntries([
      ...archers.map(followerId => [followerId, { followerId, level: 1, star: followerId === 7001 ? 10 : 1 }]),
      [7041, { followerId: 7041, level: 1, isUse: true, passives: [5, 1, 1, 1, 1] }],
    ]),
  });
  const detail = top("Mercenary");
  await game.press(cell(0));
  await game.press(`${detail}/btn/btn_starup`);
  await game.press(`${detail}/btn/btn_lvup`);
  await game.press(`${top("MercenaryUp")}/btn/btn_lvup`);
  await game.press(`${top("MercenaryUp")}/btn/btn_lvupOnetouch`);
  expect(lastWords(game)).toBe("材料不足");
  await game.press(`${top("MercenaryUp")}/btn_back`);

  // a locked passive stays; one that is precious is asked for
  const refine = top("MercenaryCharacristic");
  const lock = `${refine}/ScrollView/view/content/cell_1/btn_lock`;
  await game.press(`${detail}/ScrollView/view/content/passive/head/btn_passive`);
  await game.press(lock);
  expect(game.text(`${refine}/consume/item`)).toBe("1.6K/1K");
  await game.press(`${refine}/btn_wash`);
  await game.press(`${refine}/btn_confirm`);
  expect(game.server.record.followers[7041]?.passives[0]).toBe(5);
  await game.press(lock);
  await game.press(`${refine}/btn_wash`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  await game.press(`${refine}/btn_confirm`);
  await game.press(`${refine}/btn_wash`);
  expect(lastWords(game)).toBe("隐秘之尘不足");
  await game.press(`${refine}/btn_back`);
  await game.press(`${detail}/btn_back`);

  await game.press(`${bag}/head/btn_group`);
  const bond = `${top("MercenaryGroup")}/ScrollView/view/content/#1/foot`;
  await game.press(`${bond}/btn_active`);
  expect([game.text(`${bond}/count`), game.at(`${bond}/btn_lvup`).active]).toEqual(["(1/5)", false]);
  await game.press(`${top("MercenaryGroup")}/btn_back`);

  await game.press(`${bag}/head/btn_sherd`);
  await game.press(`${top("MercenaryPiece")}/quantity/line/more`);
  await game.press(`${top("MercenaryPiece")}/btn/btn_sold`);
  await game.press("Main/top/LootPanel/back");
  await game.press(`${top("MercenaryPiece")}/btn/btn_soldall`);
  await game.press(`${top("MercenaryOnetouchSell")}/btn_sold`);
  await game.press("Main/top/LootPanel/back");
  expect(game.root.find("Main/top/MercenaryPiece")).toBeNull(); // nothing is left to sell
  await game.press(`${bag}/head/btn_sherd`);
  expect(lastWords(game)).toBe("没有多余碎片可以出售");

  expect(game.asked).toEqual([
    "FollowerAddStarCmd",
    "FollowerAddLevelCmd",
    "LockFollowerPassiveCmd",
    "RefineFollowerCmd",
    "LockFollowerPassiveCmd",
    "RefineFollowerCmd",
    "ActiveFollowerFriendShipCmd",
    "SaleFollowerChipCmd",
    "SaleFollowerChipCmd",
  ]);
  const hero = CData.getPlayerdata();
  expect(hero).toEqual(heroRecord(game.server.record));
  const alone = heroRecord(newPlayer()).attrs;
  const { hp_basic, hp_per_level, atk_basic, atk_per_level, prop_basic } = st_follower[7041];
  expect([hero.attrs[0], hero.attrs[1], hero.attrs[15]]).toEqual([
    alone[0] + hp_basic + hp_per_level + 20, // and the bond's
    alone[1] + atk_basic + atk_per_level,
    prop_basic,
  ]);
});

test("a line that breaks while passives are refined costs nothing but the comparison", async () => {
  const game = await atFollowers({
    items: [prop(117, 1600)],
    followers: { 7041: { followerId: 7041, level: 1, isUse: true } },
  });
  const refine = top("MercenaryCharacristic");
  await game.press(cell(0));
  await game.press(`${top("Mercenary")}/ScrollView/view/content/passive/head/btn_passive`);
  game.hold();
  game.tap(`${refine}/btn_wash`);
  await game.drop();
  await game.rest();
  await game.press(`${refine}/ScrollView/view/content/cell_1/btn_lock`);
  expect(CData.playerInfo.followers[7041]).toMatchObject({ passives: { length: 5 }, locks: [1, 0, 0, 0, 0] });
});

test.each([
  ["a grain too little", -1],
  ["enough", 0],
])("refining asks to be looked at when there is dust for it: %s", async (_, more) => {
  const record = newPlayer({
    unlocks: { 31: { configId: 31 } },
    items: [prop(117, st_follower[7041].passive_dust + more)],
    followers: { 7041: { followerId: 7041 } },
  });
  const game = await openScreen("equipPanel/Mercenary", record, panel => panel.updateInfo(7041));
  expect(game.at(`${top("Mercenary")}/ScrollView/view/content/passive/head/btn_passive/redpoint`).live).toBe(more >= 0);
});

test("the dialog that raises a level can ask for a star as well", async () => {
  const record = newPlayer({ items: [shards(7041, 12)], followers: { 7041: { followerId: 7041, level: 3 } } });
  const game = await openScreen("equipPanel/MercenaryUp", record, panel => panel.updateInfo(7041, false));
  expect([game.text(`${top("MercenaryUp")}/consume/item`), game.at(`${top("MercenaryUp")}/btn/btn_lvup`).live]).toEqual(
    ["12/10", false],
  );
  await game.press(`${top("MercenaryUp")}/btn/btn_starup`);
  expect([game.server.record.followers[7041].star, game.shell.top.children]).toEqual([1, []]);
});

test.each([
  [undefined, 1, 0],
  [{ level: 4, times: 100 }, 4, 100],
  [{ level: 10, times: 7 }, 10, 7],
])("chances of recruits at %o", async (followerExtract, level, times) => {
  const { next_level: next, weight1, weight2, weight3, weight4, weight5 } = st_follower_extract[level];
  const rates = [weight1, weight2, weight3, weight4, weight5].map(weight => `${weight / 100}%`);
  const [progress, value] = next ? [`${times}/${next}`, times / next] : ["max", 1];
  await openScreen("shopPanel/mercenary_gacha_rate", newPlayer(followerExtract && { followerExtract }), panel => {
    expect(panel.rates.map(({ text }) => text)).toEqual(rates);
    expect([panel.progress.node.at("label").get(Label).text, panel.progress.value]).toEqual([progress, value]);
  });
});
