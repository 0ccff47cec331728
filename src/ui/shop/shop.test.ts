import { create } from "@bufbuild/protobuf";
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { ProgressBar, ScrollView } from "#engine";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { CData } from "../../state/CData.ts";
import { newPlayer, richPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";
import { recruits } from "./draws.ts";
import { EquipLimitGachaCell } from "./EquipGachaCells.ts";

const DAY = 86400;
const now = () => Math.floor(Date.now() / 1000);

/** A page of the shop before a player. Taps find their way to what is further down. */
async function enter(page: "Gacha" | "Gift" | "Star", record: ReturnType<typeof newPlayer>) {
  const game = await openScreen(`shopPanel/shop${page}`, record);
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
    expect([Object.keys(equips).length, equipExtracts[2]!.extractTimes]).toEqual([6 + 10, 10]);
    expect(game.text("Main/top/LootPanel/summon")).toBe("再次购买");
    await game.press("Main/top/LootPanel/summon/#0"); // once more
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

  test("the wish pool waits for a wish, then takes diamonds where coupons are too few", async () => {
    const wish = `${content}/pools/wish`;
    const { game, press, said, text } = await enter("Gacha", richPlayer({ items: items({ 121: 9 }) }));
    await press(`${wish}/btn/btn_one`);
    expect([game.asked.length, said()]).toEqual([0, "请先选择自选装备"]);
    await press(`${wish}/window/choose`);
    const choice = "Main/top/equip_choose_window/bg";
    await game.press(`${choice}/btn_send`);
    expect(said()).toBe("没有选中装备");
    await game.press(`${choice}/grid/${content}/#3`);
    await game.press(`${choice}/btn_send`);
    expect(CData.playerInfo.equipExtracts[6]!.wishEquip).toBe(21);
    expect([text(`${wish}/btn/btn_one/price/num`), text(`${wish}/btn/btn_ten/price/num`)]).toEqual(["9/1", "1M/2680"]);
    await press(`${wish}/btn/btn_ten`);
    game.tap("Main/top/draw");
    await game.rest();
    expect(CData.playerInfo.player.diamond).toBe(1e6 - 2680);
    await game.press("Main/top/LootPanel/summon/#1"); // the same again, with diamonds
    expect(CData.playerInfo.player.diamond).toBe(1e6 - 2 * 2680);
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
    expect(limited.active ? limited.get(EquipLimitGachaCell).poolId : undefined).toBe(pool);
    expect(pools.at("wish").active).toBe(day >= 13);
  });

  test("when its time is over, a limited pool makes room for the next one", async () => {
    vi.useFakeTimers({ toFake: ["Date"] });
    onTestFinished(() => void vi.useRealTimers());
    vi.setSystemTime(new Date(2030, 5, 4, 23, 59, 50));
    const createTime = new Date(2030, 5, 1, 15).getTime() / 1000;
    const { game } = await enter("Gacha", newPlayer({ player: { level: 1, createTime } }));
    const limited = game.at(`Main/top/shopGacha/${content}/pools/limit`).get(EquipLimitGachaCell);
    expect(limited.poolId).toBe(3);
    vi.setSystemTime(new Date(2030, 5, 5, 0, 0, 1));
    game.frames(2);
    expect([limited.poolId, game.text(`Main/top/shopGacha/${content}/pools/limit/window/time`)]).toEqual([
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
    expect(text(`${follower}/btn/btn_ten/price/num`)).toBe("1M/3000");
    await press(`${follower}/btn/btn_ten`);
    game.tap("Main/top/draw");
    await game.rest();
    expect(CData.playerInfo.followerExtract.dailyTimes).toBe(10);
    await game.press("Main/top/LootPanel/summon/#1");
    expect([CData.playerInfo.player.diamond, CData.itemInfo[1141]]).toEqual([1e6 - 6000, 9]);
  });

  test("the last level of the pool has a full bar", async () => {
    const { text, game } = await enter("Gacha", richPlayer({ followerExtract: { level: 10, times: 77 } }));
    expect(text(`${follower}/level/bar`)).toBe("77");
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
    expect(CData.playerInfo.equips[2]!.configId).not.toBe(37);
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
