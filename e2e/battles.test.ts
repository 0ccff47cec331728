import { afterAll, beforeAll, expect, test } from "vitest";
import { elementSeason } from "../server/rules/calendar.ts";
import { today } from "../server/time.ts";
import type { Player } from "../src/engine/player.ts";
import { newPlayer, richPlayer } from "../src/state/fixtures.ts";
import {
  closeGame,
  enter,
  fight,
  leave,
  opened,
  openGame,
  play,
  reach,
  remains,
  retreat,
  stage,
  takeTime,
  tap,
} from "./fights.ts";
import type { TestGame } from "./game.ts";
import { missing } from "./oldest.ts";

declare const game: Player;
declare const inside: typeof import("../src/devtools/inside.ts");

let quarnel: TestGame;
beforeAll(async () => {
  quarnel = await openGame();
});
afterAll(() => closeGame(quarnel));

test("battles of all modes, one after another: the server fights each again and agrees", async () => {
  const { end } = elementSeason(today());
  const record = richPlayer({
    element: { endTime: end, chapter: 30, maxChapter: 200, elementEffect: 20, elementEnergy: 10 },
    monthCard: { monthCard1FirstTime: 1 },
    stageBase: { completeTowerLayer: 4 },
  });
  await quarnel.settle("rich", record);
  const phone = await quarnel.phone({ width: 360, height: 640, lacks: missing });
  await enter(phone, "rich");
  await phone.sees(stage);
  await takeTime(phone);

  /** Taps its way to a battle. */
  const go = async (...path: string[]) => {
    for (const button of path) await reach(phone, button);
  };
  const whole = async (screen: string) => {
    await opened(phone, screen);
    const result = await fight(phone, screen);
    await leave(phone, result ?? `${screen} came to no end`);
  };

  await go(`${stage}/btn_fight`);
  await whole("Fight");

  const raids = "Main/background/raidPanel/safearea/ScrollView/view/content";
  const enterRaid = (number: number) => go(`${raids}/raid_${number}/unlock/Button_fight`);
  const mine = "bg/sheet/ways/fight/Button_fight";
  await go("Main/center/MainPanel/fade/btn/raid");
  await enterRaid(1);
  await go("Main/center/EliteStagePanel/ScrollView/view/content/#0/land/cells/difficulty1/lootIcon/ItemIcon1");
  await go("Main/center/EliteStageDesc/bg/prize/Button_fight");
  await whole("EpicFight");
  await go("Main/center/EliteStagePanel/Button_back");
  await enterRaid(2);
  await go(`Main/center/GoldStageDesc/${mine}`);
  await whole("GoldFight");
  await go("Main/center/GoldStageDesc/bg/Button_back");
  await enterRaid(4);
  await go(`Main/center/DiamondStageDesc/${mine}`);
  await whole("DiamondFight");
  await enterRaid(5);
  await go("Main/center/DragonStagePanel/sheet/btn_battle");
  await whole("DragonFight");
  await go("Main/center/DragonStagePanel/Button_back");

  // Up the tower the next floor comes by itself. Who leaves it has lost.
  await enterRaid(3);
  await go("Main/center/EndlessStageDesc/bg/sheet/Button_fight");
  await opened(phone, "TowerFight");
  const floor = () => phone.text("Main/top/TowerFight/bottom_top_battle/bg_title");
  expect(await floor()).toBe("深渊第1层");
  expect(await fight(phone, "TowerFight")).toBe("Main/top/FightFinish");
  await play(phone, 5.5);
  await opened(phone, "TowerFight");
  await expect.poll(floor).toBe("深渊第2层");
  await leave(phone, (await retreat(phone, "TowerFight"))!);

  // Without end, until the player leaves and has won.
  await phone.drag(`${raids}/raid_3`, 0, -250);
  await play(phone, 1);
  await go(`${raids}/raid_fire/unlock/Button_fight`);
  const infinity = "Main/top/Fire/par/fight/sheet";
  await go(`${infinity}/page/btn/btn_fight`);
  await opened(phone, "ActivityFight");
  await fight(phone, "ActivityFight", 60);
  await leave(phone, (await retreat(phone, "ActivityFight"))!);
  await go(`${infinity}/tabs/hard`, `${infinity}/page/btn/btn_ad`);
  await opened(phone, "ActivityFight");
  await fight(phone, "ActivityFight", 60);
  await leave(phone, (await retreat(phone, "ActivityFight"))!);

  await go("Main/top/Fire/btn_back", "Main/center/MainPanel/fade/btn/battle");
  await go("Main/background/stagePanel/content/ways/btn_element");
  await go("Main/top/ElementStagePanel/uiRoot/ElementFight/sheet/fight/Button_fight");
  await whole("ElementFight");

  // Developers have battles that players have no way into.
  const panel = "Main/top/CheatPanel/bg/ScrollView/view/content";
  const openPanel = async () => {
    await phone.page.evaluate(() => {
      inside.GameConfig.isDev = true;
      inside.shell.refreshCheap();
    });
    await reach(phone, `${panel}/level`);
    await phone.drag(`${panel}/stage`, 0, -280);
    await play(phone, 1);
  };
  await openPanel();
  await go(`${panel}/more/openTest`);
  await whole("PvpFight");

  await openPanel();
  await phone.type(`${panel}/mainStage/id`, "1003");
  await go(`${panel}/mainStage/send`);
  await opened(phone, "CheatFightPanel");
  await fight(phone, "CheatFightPanel", 30);
  await leave(phone, (await retreat(phone, "CheatFightPanel"))!);
  expect(phone.errors).toEqual([]);
}, 400_000);

/** Cuts the line as soon as the first finish request is out: the server has it, but its answer gets lost. */
function cutAtFinish() {
  const FINISH = 1202;
  const { send } = WebSocket.prototype;
  let isCut = false;
  WebSocket.prototype.send = function (this: WebSocket, data: ArrayBufferView<ArrayBuffer>) {
    send.call(this, data);
    if (isCut || new DataView(data.buffer).getUint16(0, true) !== FINISH) return;
    isCut = true;
    this.close();
  };
}

test("a lost answer comes after all, and a battle that the server refuses leads back to its stage", async () => {
  const stages = Object.fromEntries([1001, 1002].map(stageId => [stageId, { stageId, star: 3, rewarded: [0, 0, 0] }]));
  await quarnel.settle("carl", newPlayer({ stages }));
  const phone = await quarnel.phone({ width: 360, height: 640, before: cutAtFinish });
  await enter(phone, "carl");
  await phone.sees(stage);
  await phone.page.evaluate(() => {
    inside.CNet.retryDelay = 50;
  });
  await takeTime(phone);
  await tap(phone, `${stage}/btn_fight`);
  await opened(phone, "Fight");
  await leave(phone, (await fight(phone, "Fight"))!);

  await tap(phone, `${stage}/btn_fight`);
  await opened(phone, "Fight");
  await fight(phone, "Fight", 20);
  await phone.page.evaluate("inside.above.BattleManager.battle._killCount += 1000");
  expect(await retreat(phone, "Fight")).toBe(undefined);
  await phone.sees(stage);
  await play(phone, 0.5);
  expect(await remains(phone)).toEqual([]);
  expect(phone.errors).toEqual([]);
});
