import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { type ByteDance, host, type WeChat } from "../../core/host.ts";
import { CData } from "../../state/CData.ts";
import { now } from "../../state/clock.ts";
import { newPlayer } from "../../state/fixtures.ts";
import { openScreen } from "../openScreen.ts";

const unlocks = { 27: { configId: 27, unlockTime: 1 }, 28: { configId: 28, unlockTime: 1 } };
const button = { show: vi.fn(), hide: vi.fn(), destroy: vi.fn() };
const clubButton = vi.fn(() => button);
const invite = vi.fn();
const openSideBar = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  host.wechat = { clubButton, invite } as unknown as WeChat;
});
afterEach(() => {
  delete host.wechat;
  delete host.bytedance;
});

test("whoever follows the game club is rewarded, and the runtime's button goes with the screen", async () => {
  const game = await openScreen("stagePanel/wechat_1", newPlayer({ unlocks }));
  const claim = "Main/top/wechat_1/bg/page/btn_get";
  game.seconds(1);
  expect([game.at(claim).active, clubButton.mock.calls.length]).toEqual([false, 1]);
  for (const record of [game.server.record, CData.playerInfo]) record.wxYxq.followTime = now();
  FEvent.emit(GameEvent.WX_CLUB_REFRESH);
  expect(button.hide).toHaveBeenCalledOnce();
  await game.press(claim);
  expect(game.asked).toEqual(["ClaimWxYxqRewardCmd"]);
  expect(game.root.find("Main/top/LootPanel")).toBeTruthy();
  expect(button.destroy).toHaveBeenCalledOnce();
});

test("a visit and two likes pay once a day", async () => {
  const game = await openScreen(
    "stagePanel/wechat_2",
    newPlayer({ unlocks, wxYxq: { followRewardTime: 1, visitTime: now(), likeDailyTimes: 1 } }),
  );
  const [visit, likes] = [1, 2].map(i => `Main/top/wechat_2/bg/page/task${i}/btn_get`);
  await game.press(likes);
  expect(game.asked).toEqual([]);
  await game.press(visit);
  expect(button.hide).toHaveBeenCalledOnce(); // it would lie above the reward
  button.show.mockClear();
  await game.press("Main/top/LootPanel/back");
  expect(button.show).toHaveBeenCalledOnce();
  await game.press(visit);
  expect(game.asked).toEqual(["ClaimWxYxqRewardCmd"]);
  expect(game.text(`${visit}/label`)).toBe("已领取");
});

test("one tap on the bar of visits claims every step that was reached, once", async () => {
  const game = await openScreen("stagePanel/wechat_2", newPlayer({ unlocks, wxYxq: { barTimes: 10 } }));
  const step = (i: number) => `Main/top/wechat_2/bg/page/steps/way/${i}/step/prize/tap`;
  const open = () => [1, 2, 3].map(i => game.at(step(i)).live);
  expect(open()).toEqual([true, true, false]);
  game.hold();
  game.tap(step(2));
  game.tap(step(1));
  game.release();
  await game.rest();
  expect([game.asked, CData.playerInfo.wxYxq.barReward]).toEqual([["ClaimWxYxqBarRewardCmd"], 2]);
  expect(open()).toEqual([false, false, false]);
});

test("seven friends pay three steps at once, and the next one wants three more", async () => {
  const game = await openScreen("stagePanel/WeGame", newPlayer({ unlocks, wxInvite: { inviteNum: 7 } }));
  const screen = "Main/top/WeGame/bg/page";
  await game.press(`${screen}/btn/btn_share`);
  expect(invite).toHaveBeenCalledOnce();
  await game.press(`${screen}/btn/btn_get`);
  expect([CData.playerInfo.wxInvite.reward, game.text(`${screen}/title`)]).toEqual([3, "累计邀约·4"]);
  expect(game.text(`${screen}/desc`)).toContain("3");
  await game.press("Main/top/LootPanel/back");
  await game.press(`${screen}/btn/btn_get`);
  expect(game.asked).toEqual(["ClaimWxInviteRewardCmd"]);
});

test("the side bar is opened from here", async () => {
  host.bytedance = { openSideBar } as unknown as ByteDance;
  const leaving = await openScreen("stagePanel/DouyinGift", newPlayer());
  await leaving.press("Main/top/DouyinGift/bg/page/btn_go");
  expect(openSideBar).toHaveBeenCalledOnce();
  expect(leaving.root.find("Main/top/DouyinGift")).toBeFalsy();
});

test("whoever has come through the side bar is rewarded once", async () => {
  const game = await openScreen("common/Help", newPlayer());
  CData.ttSldOpen = true;
  await game.open("stagePanel/DouyinGift");
  await game.press("Main/top/DouyinGift/bg/page/btn_get");
  expect(game.root.find("Main/top/DouyinGift")).toBeFalsy();
  expect(game.root.find("Main/top/LootPanel")).toBeTruthy();
  expect(CData.playerInfo.playerExt.claimSideReward).toBe(true);
});
