import { afterAll, expect, test } from "vitest";
import { GameCmd } from "../../src/proto/GameCmd.ts";
import { newPlayer } from "../../src/state/fixtures.ts";
import { TestServer } from "../fixtures.ts";
import { settings } from "../settings.ts";
import { playerCommands } from "./index.ts";

const server = await TestServer.open();
afterAll(async () => {
  settings.development = false;
  await server.close();
});

test("developers may have anything, others nothing", async () => {
  const anna = await server.enter(newPlayer());
  const cheats = playerCommands.names.map(name => GameCmd[name]).filter(name => /Cheat|Pvp/.test(name));
  expect(cheats).toHaveLength(13);
  for (const cheat of cheats) expect(await anna.asks(cheat as "CheatAddPropCmd")).toBe("ERR_SYSTEM_NOT_OPEN");

  settings.development = true;
  const props = [1, 105, 122].map(propId => ({ propId, num: 3 }));
  expect(await anna.asks("CheatAddPropCmd", { props })).toBeInstanceOf(Object);
  // the game adds the items itself
  expect(anna.told).toEqual(["GoldChangeNotifyCmd"]);
  await anna.asks("CheatSetLevelCmd", { level: 20, exp: 0 });
  expect(anna.told).toEqual(["LvExpChangeNotifyCmd", ...Array(10).fill("NewSkillNotifyCmd")]);
  await anna.asks("CheatSetStageCmd", { stageId: 1005 });
  expect(anna.told.filter(name => name === "NewUnlockNotifyCmd").length).toBeGreaterThan(8);
  await anna.asks("CheatAddPetCmd", { configId: 9007, level: 999 });
  await anna.asks("CheatAddEquipCmd", { configId: 1, grade: 3, num: 2 });
  expect(await anna.record()).toMatchObject({
    player: { gold: 3, level: 20 },
    items: [
      { itemId: 105, itemNum: 3 },
      { itemId: 122, itemNum: 3 },
    ],
    stages: { 1001: {}, 1005: {} },
    pets: { 1: { petId: 9007, level: expect.any(Number) } },
    equips: { 2: { grade: 3 }, 3: { grade: 3 } },
  });
});

test("duels last two minutes, and the stronger hero wins more lanes", async () => {
  settings.development = true;
  const hero = {
    player: { name: "ben", level: 50, createTime: 1 },
    equips: { 1: { equipId: 1, configId: 37, grade: 9, level: 90, isTake: true } },
  };
  const [weak, strong] = [await server.enter(newPlayer()), await server.enter(newPlayer(hero))];
  const { opponents } = (await strong.asks("MatchPvpBattleCmd")) as unknown as { opponents: { playerId: number }[] };
  expect(opponents).toContainEqual(expect.objectContaining({ playerId: weak.playerId, icon: 6001 }));
  const fight = () => strong.asks("StartPvpBattleCmd", { opponentId: weak.playerId });
  const duel = await fight();
  expect(duel).toMatchObject({ taticId: 1, skillResultSelf: expect.any(Array) });
  // one in fifty is decided by luck
  const duels = [duel, await fight(), await fight(), await fight(), await fight()] as unknown as { isWin: boolean }[];
  expect(duels.filter(({ isWin }) => isWin).length).toBeGreaterThan(2);
  const { posDamagesSelf, posDamagesOpp } = duel as unknown as { [side: string]: number[] } & object;
  expect([posDamagesSelf.length, posDamagesOpp.length]).toEqual([600, 600]);
  expect(await strong.asks("StartPvpBattleCmd", { opponentId: 5 })).toBe("ERR_INVALID_ARG");
});
