import { create } from "@bufbuild/protobuf";
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { type Node, ProgressBar, ScrollView } from "#engine";
import { held } from "../../../server/fixtures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { st_shop } from "../../config/economy/st_shop.ts";
import { st_extract } from "../../config/shop/st_extract.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { VirtualAdvertisingPanel } from "../shell/VirtualAdvertisingPanel.ts";
import { recruits } from "./draws.ts";
import { EquipLimitGachaCell } from "./EquipGachaCells.ts";
import { ShopStarPanel } from "./ShopStarPanel.ts";

const DAY = 86400;
const now = () => Math.floor(Date.now() / 1000);

function setTime(time: Date) {
  vi.useFakeTimers({ toFake: ["Date"], now: time });
  onTestFinished(() => void vi.useRealTimers());
}

/** A page of the shop before a player. Taps find their way to what is further down. */
async function enter(page: "Gacha" | "Gift" | "Star", record: ReturnType<typeof newPlayer>, setUp?: () => void) {
  const game = await openScreen(`shopPanel/shop${page}`, record, setUp);
  const shop = game.at(`Main/top/shop${page}`);
  const press = async (path: string) => {
    let scroll: ScrollView | undefined;
    for (let node = shop.at(path); node !== shop; node = node.parent!) scroll ??= node.seek(ScrollView);
    scroll?.reveal(shop.at(path));
    game.frames();
    await game.press(`Main/top/shop${page}/${path}`);
  };
  /** The last line that has floated up. */
  const said = () =>
    game.text(`Main/popup/#${game.at("Main/popup").children.findLastIndex(({ name }) => name === "Tips")}`);
  return { game, press, said, text: (path: string) => game.text(`Main/top/shop${page}/${path}`) };
}

const content = "ScrollView/view/content";
const box = `${content}/boxes/small_2`;
const path = (node: Node) => node.path.replace("stage/", "");
const noAds = { monthCard1FirstTime: 1 };
const items = (counts: Record<number, number>) =>
  Object.entries(counts).map(([itemId, itemNum]) => ({ itemId: Number(itemId), itemType: 1, itemNum }));

describe("draws", () => {
  test("a supply box is opened ten times with ten keys, then once with what is left, then not at all", async () => {
    const { game, press, said, text } = await enter("Gacha", richPlayer({ items: items({ 105: 11 }) }));
    expect(text(`${box}/btn/btn_buy/price/num`)).toBe("11/10");
    await press(`${box}/btn/btn_buy`);
    game.tap("Main/top/draw"); // the moment can be skipped
    await game.rest();
    const { equips, equipExtracts } = CData.playerInfo;
    expect([Object.keys(equips).length, equipExtracts[2].extractTimes]).toEqual([6 + 10, 10]);
    expect(game.text("Main/top/LootPanel/summon")).toBe("再次购买");
    game.tap("Main/top/LootPanel/summon/#0"); // once more
    expect(game.root.find("Main/top/LootPanel")).not.toBeNull(); // until the next draw lies over it
    await game.rest();
    game.tap("Main/top/draw");
    await game.rest();
    await game.press("Main/top/LootPanel/summon/#0");
    expect([game.asked.length, said()]).toEqual([2, "金钥匙不足"]);
    expect(text(`${box}/btn/btn_buy/price/num`)).toBe("0/1");
  });

  test("a box is free once a day, for an advertisement", async () => {
    const extract = { configId: 2, adExtractTime: now() - DAY };
    const { game, press, said, text } = await enter(
      "Gacha",
      richPlayer({ equipExtracts: { 2: extract }, monthCard: noAds }),
    );
    expect(text(`${box}/btn/btn_free`)).toBe("免费(1)");
    await press(`${box}/btn/btn_free`); // a month card spares the advertisement
    game.tap("Main/top/draw");
    await game.rest();
    expect(game.at("Main/top/LootPanel/summon").live).toBe(false);
    await game.press("Main/top/LootPanel");
    await press(`${box}/btn/btn_free`);
    expect([game.asked.length, said()]).toEqual([1, "今日看广告已达上限"]);
  });

  test("who has no month card is told of it once a day, and then watches", async () => {
    const { game, press } = await enter("Gacha", richPlayer());
    await press(`${box}/btn/btn_free`);
    await game.press("Main/top/ad_tips/bg/page/btn/btn_ad");
    expect(game.root.find("Main/top/ad_tips")).toBe(null);
    const ad = game.at("Main/top/ad").get(VirtualAdvertisingPanel);
    game.seconds(13);
    await game.press(path(ad.pauseNode));
    await game.press(path(ad.closeTip.at("btn/cancel")));
    expect(game.asked).toEqual([]);
    await press(`${box}/btn/btn_free`);
    game.seconds(16);
    await game.press(path(game.at("Main/top/ad").get(VirtualAdvertisingPanel).closeNode));
    await game.rest();
    expect([game.asked, !!game.root.find("Main/top/draw")]).toEqual([["ExtractEquipCmd"], true]);
  });

  test("a slow reply, a double tap and a closed shop do no harm", async () => {
    const { game, press } = await enter("Gacha", richPlayer());
    game.hold();
    for (let i = 0; i < 3; i++) await press(`${box}/btn/btn_buy`);
    expect(game.asked).toEqual(["ExtractEquipCmd"]);
    game.at("Main/top/shopGacha").destroy();
    game.release();
    await game.rest();
    expect(CData.playerInfo.equipExtracts[2].extractTimes).toBe(10);
    await game.press("Main/top/draw");
    expect(!!game.root.find("Main/top/LootPanel")).toBe(true);
  });

  test("the wish pool waits for a wish, then takes diamonds where coupons are too few", async () => {
    const wish = `${content}/pools/wish`;
    const ten = st_extract[6].diamond_10_num;
    const gone = { configId: 6, wishEquip: 1 }; // this piece has left the pool
    const player = richPlayer({ items: items({ 121: 9 }), equipExtracts: { 6: gone } });
    const { game, press, said, text } = await enter("Gacha", player);
    await press(`${wish}/btn/btn_one`);
    expect([game.asked.length, said()]).toEqual([0, "请先选择自选装备"]);
    await press(`${wish}/window/choose`);
    const choice = "Main/top/equip_choose_window/bg";
    await game.press(`${choice}/btn_send`);
    expect(said()).toBe("没有选中装备");
    await game.press(`${choice}/grid/${content}/#3`);
    await game.press(`${choice}/btn_send`);
    expect(CData.playerInfo.equipExtracts[6].wishEquip).toBe(21);
    expect([text(`${wish}/btn/btn_one/price/num`), text(`${wish}/btn/btn_ten/price/num`)]).toEqual([
      "9/1",
      `1M/${ten}`,
    ]);
    await press(`${wish}/btn/btn_ten`);
    game.tap("Main/top/draw");
    await game.rest();
    expect(CData.playerInfo.player.diamond).toBe(1e6 - ten);
    await game.press("Main/top/LootPanel/summon/#1"); // the same again, with diamonds
    expect(CData.playerInfo.player.diamond).toBe(1e6 - 2 * ten);
  });

  test.each([
    [1, 3],
    [5, 4],
    [12, 5],
    [13, undefined],
  ])("on day %i the limited pool is %s", async (day, pool) => {
    const createTime = now() - (day - 1) * DAY;
    const { game } = await enter("Gacha", newPlayer({ player: { level: 1, createTime } }));
    const pools = game.at(`Main/top/shopGacha/${content}/pools`);
    const limited = pools.at("limit");
    expect(limited.active ? limited.at("pool").get(EquipLimitGachaCell).poolId : undefined).toBe(pool);
    expect(pools.at("wish").active).toBe(day >= 13);
  });

  test("when its time is over, a limited pool makes room for the next one", async () => {
    setTime(new Date(2030, 5, 4, 23, 59, 50));
    const createTime = new Date(2030, 5, 1, 15).getTime() / 1000;
    const { game } = await enter("Gacha", newPlayer({ player: { level: 1, createTime } }));
    const limited = game.at(`Main/top/shopGacha/${content}/pools/limit/pool`).get(EquipLimitGachaCell);
    expect(limited.poolId).toBe(3);
    setTime(new Date(2030, 5, 5, 0, 0, 1));
    game.frames(2);
    expect([limited.poolId, game.text(`Main/top/shopGacha/${content}/pools/limit/pool/window/time`)]).toEqual([
      4,
      "3天23小时",
    ]);
  });
});

describe("followers", () => {
  const follower = `${content}/follower/box`;

  test("who is there already comes as shards; the best first, and of equals the last", () => {
    const line = (rewardId: number) => create(RewardInfoSchema, { rewardType: 2, rewardId, rewardNum: 1 });
    const won = recruits([7001, 7041, 7002, 7041, 7003].map(line), new Set([7002]));
    const chip = StaticFollowerProxy.getDataById(7041).chip;
    expect(won.slice(0, 2).map(({ rewardId, rewardNum, isSherd }) => [rewardId, rewardNum, isSherd])).toEqual([
      [7041, chip, true],
      [7041, 1, undefined],
    ]);
  });

  test("ten cost tickets or else diamonds, and the repetition keeps to what it was", async () => {
    const { game, press, text } = await enter("Gacha", richPlayer({ items: items({ 114: 9 }) }));
    const ten = 10 * constant("follower_diamond_num");
    expect(text(`${follower}/btn/btn_ten/price/num`)).toBe(`1M/${ten}`);
    await press(`${follower}/btn/btn_ten`);
    game.tap("Main/top/draw");
    await game.rest();
    expect(CData.playerInfo.followerExtract.dailyTimes).toBe(10);
    await game.press("Main/top/LootPanel/summon/#1");
    expect([CData.playerInfo.player.diamond, CData.itemInfo[1141]]).toEqual([1e6 - 2 * ten, 9]);
  });

  test("the last level of the pool has a full bar", async () => {
    const { text, game } = await enter("Gacha", richPlayer({ followerExtract: { level: 10, times: 77 } }));
    expect(text(`${follower}/level/bar`)).toBe("max");
    expect(game.at(`Main/top/shopGacha/${follower}/level/bar`).get(ProgressBar).value).toBe(1);
  });
});

describe("the exchange", () => {
  const replace = `${content}/pools/replace`;
  const choice = "Main/top/equip_choose_window/bg";
  const piece = (equipId: number, configId: number, isTake = false) => ({
    equipId,
    configId,
    grade: 5,
    level: 3,
    isTake,
  });

  test("a staff becomes another piece at the price that is shown", async () => {
    const equips = { 1: piece(1, 37, true), 2: piece(2, 37) };
    const { game, press, said, text } = await enter("Gacha", richPlayer({ equips }));
    await press(`${replace}/node/need`);
    expect(said()).toBe("请先设置替换装备");
    await press(`${replace}/node/has`);
    await game.press(`${choice}/btn_send`);
    expect(said()).toBe("当前使用中的装备不可以被置换");
    await game.press(`${choice}/grid/${content}/#2`);
    await game.press(`${choice}/btn_send`);
    expect(text(`${replace}/btn/btn_ticket/price/num`)).toBe("100.0K/200");
    await press(`${replace}/node/need`);
    await game.press(`${choice}/btn_send`);
    await press(`${replace}/btn/btn_ticket`);
    await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
    expect(CData.playerInfo.equips[2]).toMatchObject({ grade: 5, level: 3 });
    expect(CData.playerInfo.equips[2].configId).not.toBe(37);
  });

  test("a chosen piece that is merged away is forgotten", async () => {
    const { game, press, said } = await enter("Gacha", richPlayer({ equips: { 1: piece(1, 37), 2: piece(2, 37) } }));
    FEvent.emit(GameEvent.Exchange_Cost_EquipId, 2);
    FEvent.emit(GameEvent.Exchange_Need_EquipId, 38);
    for (const { equips } of [CData.playerInfo, game.server.record]) delete equips[2];
    FEvent.emit(GameEvent.PROP_UPDATE);
    await press(`${replace}/btn/btn_diamond`);
    expect([game.asked, said()]).toEqual([[], "请先选择装备"]);
  });
});

describe("goods", () => {
  const shelf = (name: string, i: number) => `${content}/${name}/cells/${i}`;
  const confirm = "Main/popup/Confirm/bg/btn/Button_confirm";

  test("diamonds cost tickets, after a question, and once a day", async () => {
    const shops = { 2: { configId: 2, buyTimes: 1, buyTime: now() - DAY } };
    const { game, press, said, text } = await enter("Gift", richPlayer({ shops }));
    expect(text(`${shelf("diamond", 1)}/limit/layout/num`)).toBe("1次");
    await press(shelf("diamond", 1));
    await game.press(confirm);
    expect(CData.playerInfo.player).toMatchObject({
      ticket: 1e5 - st_shop[2].cost_num,
      diamond: 1e6 + held(st_shop[2].get_reward)[0].rewardNum,
    });
    await game.press("Main/top/LootPanel");
    await press(shelf("diamond", 1));
    expect([game.asked.length, said()]).toEqual([1, "今日购买已达上限"]);
  });

  test("gold costs diamonds at once, and as much comes as is promised", async () => {
    const { game, press, text } = await enter("Gift", richPlayer(), () => {
      CData.lastPassStage = { stageCfg: StaticMainChapterProxy.getStagesById(1120) };
    });
    const { gold } = CData.playerInfo.player;
    await press(shelf("gold", 1));
    const { player } = CData.playerInfo;
    expect([game.asked.length, player.diamond]).toEqual([1, 1e6 - st_shop[12].cost_num]);
    expect(text(`${shelf("gold", 1)}/item/amount`)).toBe(`x${StringUtil.numStringState(player.gold - gold)}`);
  });

  test.each([
    [10, 5],
    [4.5, 4],
    [0.9, 0],
  ])("for %d times the price and with 5 left today, up to %i goods are bought at once", async (times, most) => {
    const { cost_num: price, limit_arg: limit } = st_shop[103];
    const diamond = Math.floor(times * price);
    const player = { ...richPlayer().player!, diamond };
    const shops = { 103: { configId: 103, buyTimes: limit - 5, buyTime: now() } };
    const { game, press, said } = await enter("Gift", richPlayer({ player, shops }));
    await press(`${shelf("daily", 2)}/Button_buy`);
    if (!most) return expect([game.asked.length, said()]).toEqual([0, "钻石不足"]);
    const choice = "Main/top/ItemBuy/bg/page";
    expect(game.text(`${choice}/quantity/count/most`)).toBe(`/${most}`);
    await game.press(`${choice}/quantity/line/more`);
    await game.press(`${choice}/btn_buy`);
    expect([CData.playerInfo.player.diamond, CData.playerInfo.shops[103].buyTimes]).toEqual([
      diamond - 2 * price,
      limit - 3,
    ]);
  });

  test("free diamonds come for an advertisement, and the tab's dot goes out with the last free goods", async () => {
    const game = await openScreen("shopPanel/shopPanel", richPlayer({ monthCard: noAds }));
    const dot = () => game.at("Main/top/shopPanel/switch/gift/red").active;
    expect(dot()).toBe(true);
    await game.press("Main/top/shopPanel/switch/gift");
    const gifts = `Main/top/shopPanel/content/shopGift/${content}`;
    for (const path of ["daily/cells/0/Button_buy", "gold/cells/0/Button_buy"]) {
      game
        .at(`Main/top/shopPanel/content/shopGift/ScrollView`)
        .get(ScrollView)
        .reveal(game.at(`${gifts}/${path}`));
      game.frames();
      await game.press(`${gifts}/${path}`);
      await game.press("Main/top/LootPanel");
    }
    await game.press("Main/top/shopPanel/switch/pay");
    expect([game.asked.length, dot()]).toEqual([2, false]);
  });

  test("the gifts of cleared stages stand one beside the other, each to be had once", async () => {
    const stages = Object.fromEntries([1001, 1002, 1003, 1005].map(stageId => [stageId, { stageId, star: 3 }]));
    const { game, press, text } = await enter("Gift", richPlayer({ stages }));
    const gift = `${content}/chapterGift/item/ChaptergiftItem`;
    const seen = async (button: string) => {
      await press(`${gift}/${button}`);
      return text(`${gift}/title`);
    };
    expect([text(`${gift}/title`), await seen("btn_left"), await seen("btn_left"), await seen("btn_right")]).toEqual(
      [1, 3, 2, 3].map(n => `第${n}关礼包`),
    );
    await press(`${gift}/buy/Button_buy`);
    await game.press(confirm);
    await game.press("Main/top/LootPanel");
    expect(text(`${gift}/title`)).toBe("第2关礼包");
    game.shell.showTopPanel("stagePanel/chapter_gift", panel => panel.RefreshFromStage(1002));
    await game.rest();
    await game.press("Main/top/chapter_gift/item/ChaptergiftItem/sheet/Button_buy");
    await game.press(confirm);
    expect([game.root.find("Main/top/chapter_gift"), text(`${gift}/title`)]).toEqual([null, "第1关礼包"]);
    expect(game.at(`Main/top/shopGift/${gift}/btn_left`).active).toBe(false);
  });

  test.each([
    ["this week", "本周限购", true, 6006, new Date(2030, 5, 4)],
    ["last week", "本周限购", false, 6006, new Date(2030, 5, 2)],
    ["this month", "本月限购", true, 6008, new Date(2030, 5, 1)],
    ["last month", "本月限购", false, 6008, new Date(2030, 4, 31)],
  ])("all star goods but one bought %s: %s, counted: %s", async (_, period, isCounted, configId, bought) => {
    setTime(new Date(2030, 5, 5, 12)); // a Wednesday
    const { limit_arg: most } = st_shop[configId];
    const left = isCounted ? 1 : most;
    const shops = { [configId]: { configId, buyTimes: most - 1, buyTime: bought.getTime() / 1000 } };
    const { game, press, said, text } = await enter("Star", richPlayer({ shops }));
    const shown = game.at("Main/top/shopStar").get(ShopStarPanel).shops;
    const cell = `pay/item/content/${shown.indexOf(configId)}`;
    const limit = () => [text(`${cell}/limit/layout/text`), text(`${cell}/limit/layout/num`)];
    expect(limit()).toEqual([period, `${left}次`]);
    await press(`${cell}/Button_buy`);
    await game.press(confirm);
    await game.press("Main/top/LootPanel");
    expect(limit()).toEqual([period, `${left - 1}次`]);
    await press(`${cell}/Button_buy`);
    if (isCounted) expect([game.asked.length, said()]).toEqual([1, "今日购买已达上限"]);
  });
});
