import { afterEach, expect, test, vi } from "vitest";
import { bundle } from "#engine";
import "../../battle/view/BattleManager.prefab.tsx";
import { clock } from "../../../server/fixtures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { endBattle } from "../../state/changes/battles.ts";
import { finishDragon } from "../../state/changes/raids.ts";
import { richPlayer } from "../../state/fixtures.ts";
import type { PlayerRecord } from "../../state/PlayerRecord.ts";
import { dragonOrder, tierAfter } from "../../state/rules/dragon.ts";
import { MissionStatus } from "../../state/rules/missions.ts";
import { openScreen } from "../openScreen.ts";

const DAY = 86400;
const screen = "Main/top/DragonStagePanel";
const sheet = `${screen}/sheet`;

afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
});

/** Somebody before the dragon, on the first day of a season. */
async function meet(fields: Parameters<typeof richPlayer>[0] = {}) {
  clock.set("2026-05-13T12:00:00+08:00");
  const game = await openScreen("raidPanel/DragonStagePanel", richPlayer(fields), panel => panel.reloadPanel());
  game.root.add(bundle("Battle").prefab("BattleManager")!.create());
  const fight = vi.spyOn(game.shell, "showDragonFightPanel").mockImplementation(() => {});
  const asked = () => game.asked.splice(0);
  const isShown = (path: string) => game.at(`${screen}/${path}`).live;
  asked();
  return { game, fight, asked, isShown };
}

test("the day's first battle is free, and then there is a gift", async () => {
  const { game, fight, asked, isShown } = await meet({ dragon: { dan: 4 } });
  const { server } = game;
  expect([game.text(`${screen}/top/season/time`), game.text(`${screen}/rank/name`)]).toEqual(["2天12小时", "铂金组"]);
  expect([1, 2, 3].map(i => isShown(`sheet/facts/buffs/list/buff${i}`))).toEqual([true, true, false]);
  expect([isShown("sheet/btn_battle/cost"), isShown("sheet/facts/daily/prize/btn_get")]).toEqual([false, false]);
  game.hold();
  for (let i = 0; i < 2; i++) game.tap(`${sheet}/btn_battle`);
  game.release();
  await game.rest();
  expect([asked(), fight.mock.calls.length]).toEqual([["StartDragonBattleCmd"], 1]);

  // it ends
  server.ledger.battle = null;
  for (const record of [server.record, CData.playerInfo] as PlayerRecord[]) {
    endBattle(record);
    finishDragon(record);
  }
  FEvent.emit(GameEvent.STAGE_BASE);
  await game.rest();
  const price = constant("st_dragon_cost");
  expect([asked(), game.text(`${sheet}/btn_battle/cost`)]).toEqual([["DragonInfoCmd"], `x${price}`]);
  await game.press(`${sheet}/facts/daily/prize/btn_get`);
  expect([asked(), isShown("sheet/facts/daily")]).toEqual([["ClaimDragonDailyRewardCmd"], false]);
  await game.press("Main/top/LootPanel/back");

  const { diamond } = server.record.player;
  await game.press(`${sheet}/btn_battle`);
  await game.press("Main/popup/Confirm/bg/btn/Button_cancel");
  expect(asked()).toEqual([]);
  await game.press(`${sheet}/btn_battle`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([asked(), server.record.player.diamond]).toEqual([["StartDragonBattleCmd"], diamond - price]);
  // whoever has left it comes back for nothing
  await game.press(`${sheet}/btn_battle`);
  expect([asked(), server.record.player.diamond]).toEqual([["StartDragonBattleCmd"], diamond - price]);
});

test.each([
  ["before the tap", []],
  ["while the request is on its way", ["StartDragonBattleCmd"]],
])("a dragon that has gone %s isn't fought: the game goes on to the next one", async (_, begun) => {
  const { game, fight, asked } = await meet();
  game.hold();
  if (begun.length) game.tap(`${sheet}/btn_battle`);
  clock.skip(3 * DAY);
  if (!begun.length) game.tap(`${sheet}/btn_battle`);
  game.release();
  await game.rest();
  expect([asked(), fight.mock.calls.length]).toEqual([[...begun, "DragonInfoCmd"], 0]);
  expect(game.text("Main/popup/Tips")).toBe("巨龙入侵挑战本轮已结束，无法发起挑战");
  expect(game.text(`${screen}/top/season/time`)).toBe("2天12小时");
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm"); // a new day
  expect(asked()).toEqual(["PlayerInfoCmd"]);
});

test("another battle needs diamonds", async () => {
  const battleTime = Date.parse("2026-05-13T09:00:00+08:00") / 1000;
  const { game, fight } = await meet({
    dragon: { battleTime },
    player: { name: "poor", icon: 6001, level: 90, diamond: constant("st_dragon_cost") - 1 },
  });
  await game.press(`${sheet}/btn_battle`);
  await game.press("Main/popup/Confirm/bg/btn/Button_confirm");
  expect([game.text("Main/popup/Tips"), fight.mock.calls.length]).toEqual(["钻石不足", 0]);
});

test("the group is asked for once, and shows the player, who has no score yet", async () => {
  const { game, asked } = await meet();
  await game.press(`${screen}/sides/btn_rank`);
  expect(game.text("Main/top/DragonRank/bg/own/RankItem_2/bg/rank")).toBe("--");
  await game.press("Main/top/DragonRank/bg/btn_back");
  await game.press(`${screen}/sides/btn_reward`);
  expect([asked(), game.at("Main/top/DragonReward").isValid]).toEqual([["DragonRankCmd"], true]);
});

test("a claimed task goes to the end of the list, and its dot goes out", async () => {
  const mission = (configId: number, status: number) => [configId, { configId, status }];
  const { game, asked, isShown } = await meet({
    missions: Object.fromEntries([mission(5001, MissionStatus.RUNNING), mission(5002, MissionStatus.DONE)]),
  });
  expect(isShown("sides/btn_mission/redpoint")).toBe(true);
  await game.press(`${screen}/sides/btn_mission`);
  await game.press("Main/top/DragonMission/bg/ScrollView/view/content/#0/bg/btn/btn_get");
  expect([asked(), isShown("sides/btn_mission/redpoint")]).toEqual([["ClaimMissionRewardCmd"], false]);
});

test("the best come first, then whoever has no score; places lead up, down or nowhere", () => {
  const scores = [0, 500, 0, 900, 500];
  const group = scores.map((score, i) => ({ playerId: 9 - i, score })).sort(dragonOrder);
  expect(group.map(({ playerId }) => playerId)).toEqual([6, 8, 5, 7, 9]);
  const tiers = (tier: number) => Array.from({ length: 15 }, (_, i) => tierAfter(tier, i + 1) - tier).join("");
  expect([1, 3, 7].map(tiers)).toEqual(["111111111100000", "1111111100000-1-1", "0000000000-1-1-1-1-1"]);
});
