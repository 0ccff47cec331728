import { afterAll, beforeAll, expect, test } from "vitest";
import { elementSeason } from "../server/rules/calendar.ts";
import { today } from "../server/time.ts";
import type { Player } from "../src/engine/player.ts";
import { newPlayer, richPlayer } from "../src/state/fixtures.ts";
import {
  closeGame,
  fight,
  leave,
  main,
  openBattles,
  opened,
  openGame,
  play,
  remains,
  retreat,
  takeTime,
  tap,
} from "./fights.ts";
import type { TestGame } from "./game.ts";

declare const game: Player;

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
  });
  await quarnel.settle("rich", record);
  const phone = await quarnel.phone({ width: 360, height: 640 });
  await phone.logIn("rich");
  await openBattles(phone);
  await takeTime(phone);

  const list = `${main}/sheet/page/modes/view/content`;
  const open = async (mode: number) => {
    await phone.page.evaluate(
      ([list, mode]) => {
        game.at(list).y = mode * 214;
      },
      [list, Math.min(mode, 5)] as const,
    );
    await play(phone, 0.1);
    await tap(phone, `${list}/#${mode}/fight`);
  };
  const whole = async (screen: string) => {
    await opened(phone, screen);
    const result = await fight(phone, screen);
    await leave(phone, result ?? `${screen} came to no end`);
  };

  await tap(phone, `${main}/stage/btn_fight`);
  await whole("Fight");
  for (const [mode, screen] of [
    [0, "EpicFight"],
    [1, "GoldFight"],
    [3, "DiamondFight"],
    [4, "DragonFight"],
    [6, "ElementFight"],
  ] as const) {
    await open(mode);
    await whole(screen);
  }

  // Up the tower the next floor comes by itself. Who leaves it has lost.
  await open(2);
  await opened(phone, "TowerFight");
  const floor = () => phone.text("Main/top/TowerFight/bottom_top_battle/bg_title");
  expect(await floor()).toBe("深渊第1层");
  expect(await fight(phone, "TowerFight")).toBe("Main/top/FightFinish");
  await play(phone, 5.5);
  await expect.poll(floor, { timeout: 20000 }).toBe("深渊第2层");
  await leave(phone, (await retreat(phone, "TowerFight"))!);

  // Without end, until the player leaves and has won.
  for (const isHard of [false, true]) {
    if (isHard) await tap(phone, `${list}/#5/choice/after/btn`);
    await open(5);
    await opened(phone, "ActivityFight");
    await fight(phone, "ActivityFight", 60);
    await leave(phone, (await retreat(phone, "ActivityFight"))!);
  }

  // Duels have no way in for players yet.
  await phone.page.evaluate(`(async () => {
    const load = path => import("/src/" + path);
    const { ask } = await load("net/ask.ts");
    const { BattleManager } = await load("battle/view/BattleManager.ts");
    const { GameMainManager } = await load("core/Shell.ts");
    const { Pvp } = await load("proto/gen/pro_pvp_pb.ts");
    ask(Pvp.method.matchPvpBattle, {}, ({ opponents: [opponent] }) => {
      const { playerId: opponentId } = opponent;
      ask(Pvp.method.startPvpBattle, { opponentId }, start => {
        BattleManager.instance.initPvpFightPanel(start);
        GameMainManager.instance.showPvpFightPanel(opponent);
      });
    });
  })()`);
  await whole("PvpFight");

  // Nor does the server know of test fights.
  await tap(phone, `${main}/sheet/tabs/presets`);
  await tap(phone, `${main}/sheet/page/presets/view/content/#1/bg/btn`);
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
    // the page server's own client sends texts
    if (isCut || !ArrayBuffer.isView(data) || new DataView(data.buffer).getUint16(0, true) !== FINISH) return;
    isCut = true;
    this.close();
  };
}

test("a lost answer comes after all, and a battle that the server refuses leads back to the list", async () => {
  const stages = Object.fromEntries([1001, 1002].map(stageId => [stageId, { stageId, star: 3, rewarded: [0, 0, 0] }]));
  await quarnel.settle("carl", newPlayer({ stages }));
  const phone = await quarnel.phone({ width: 360, height: 640, before: cutAtFinish });
  await phone.logIn("carl");
  await openBattles(phone);
  await phone.page.evaluate(`import("/src/net/CNet.ts").then(({ CNet }) => { CNet.retryDelay = 50; })`);
  await takeTime(phone);
  await tap(phone, `${main}/stage/btn_fight`);
  await opened(phone, "Fight");
  await leave(phone, (await fight(phone, "Fight"))!);

  await tap(phone, `${main}/stage/btn_fight`);
  await opened(phone, "Fight");
  await fight(phone, "Fight", 20);
  await phone.page.evaluate(`import("/src/battle/view/BattleManager.ts").then(({ BattleManager }) => {
    BattleManager.instance.battle._killCount += 1000;
  })`);
  expect(await retreat(phone, "Fight")).toBe(undefined);
  await openBattles(phone);
  await play(phone, 0.5);
  expect(await remains(phone)).toEqual([]);
  expect(phone.errors).toEqual([]);
});
