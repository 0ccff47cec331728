import { create, type DescMessage, type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { st_pet_level } from "../../config/followers/st_pet_level.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { runAction } from "../../core/Handler.ts";
import { recordingShell } from "../../core/recordingShell.ts";
import { setShell } from "../../core/Shell.ts";
import { CNet } from "../../net/CNet.ts";
import { frame } from "../../net/fakeServer.ts";
import { PackageIn } from "../../net/PackageIn.ts";
import { GameCmd } from "../../proto/GameCmd.ts";
import { SPetCombineQuickSchema, SPetCombineSchema } from "../../proto/gen/pro_pet_pb.ts";
import { SBuyShopItemSchema } from "../../proto/gen/pro_shop_pb.ts";
import { CData } from "../../state/CData.ts";
import { levelPrice, newPlayer, play } from "../../state/fixtures.ts";
import { petModel } from "./petModel.ts";

let shell: ReturnType<typeof recordingShell>;
let sent: Parameters<typeof CNet.call>[];
let events: string[];

/** Pets in a bag or a team, numbered from 1. */
const pets = (...list: [petId: number, grid?: number, level?: number][]) =>
  Object.fromEntries(list.map(([petId, grid, level = 1], i) => [i + 1, { uniId: i + 1, petId, grid, level }]));
const kept = () => Object.values(CData.playerInfo.pets).map(({ uniId, petId, level }) => [uniId, petId, level]);
const item = (itemId: number, itemNum: number) => ({ itemId, itemType: 1, itemNum });

/** Answers the oldest request that waits. */
function answer<M extends DescMessage>(message?: M, fields?: MessageInitShape<M>) {
  const [request, callBack] = sent.shift()!;
  const body = message ? toBinary(message, create(message, fields)) : undefined;
  runAction(callBack, PackageIn.parse(frame(request.rpcName, body))!);
  return GameCmd[request.rpcName];
}

beforeEach(() => {
  shell = setShell(recordingShell());
  sent = [];
  events = [];
  vi.spyOn(console, "debug").mockImplementation(() => {});
  vi.spyOn(CNet, "call").mockImplementation((...call) => void sent.push(call));
  vi.spyOn(AudioManager.inst, "playOneShot").mockImplementation(() => {});
  vi.spyOn(FEvent.inst, "emit").mockImplementation((...[name]) => void events.push(name));
});
afterEach(() => {
  vi.restoreAllMocks();
  GameConfig.isDev = false;
});

describe("merging", () => {
  test.each([
    [
      "keeps the main pet, one colour higher",
      true,
      1,
      [
        [1, 9004, 5],
        [3, 9013, 1],
      ],
      "Success",
    ],
    [
      "may keep the second one",
      true,
      2,
      [
        [2, 9014, 1],
        [3, 9013, 1],
      ],
      "Success",
    ],
    [
      "can fail, and take the second one all the same",
      false,
      0,
      [
        [1, 9003, 5],
        [3, 9013, 1],
      ],
      "Failed",
    ],
  ])("%s", (_, success, uniId, left, screen) => {
    play(newPlayer({ pets: pets([9003, 0, 5], [9013], [9013]) }));
    petModel.mergePet(1, 2);
    answer(SPetCombineSchema, { success, uniId, items: [{ rewardId: 125 }] });
    expect(kept()).toEqual(left);
    const refresh = vi.fn();
    const [, path, opened] = shell.calls.at(-1)!;
    (opened as (panel: object) => void)({ refresh });
    expect([path, events]).toEqual([`skillPanel/PetMerge${screen}`, ["pet_update"]]);
    expect(refresh).toHaveBeenCalledWith(success ? uniId : [expect.objectContaining({ rewardId: 125 })]);
  });

  test("isn't asked for what can't merge", () => {
    play(newPlayer({ pets: pets([9003], [9004], [9007], [9017]) }));
    petModel.mergePet(1, 2);
    petModel.mergePet(3, 4);
    petModel.mergePet(1, 9);
    petModel.autoMerge();
    expect([sent, shell.texts]).toEqual([[], ["没有可以合成的宠物，只可以一键合成蓝色品质及以下的宠物"]]);
  });

  test.each([
    ["of a high colour", pets([9004], [9014]), false],
    ["one of them in the team", pets([9002, 2], [9012]), false],
    ["in the bag", pets([9002], [9003], [9012]), true],
  ])("in pairs needs two of a colour: %s", (_, owned, expected) => {
    play(newPlayer({ pets: owned }));
    expect([petModel.enableMerge(), petModel.enableRedpoint()]).toEqual([expected, expected]);
  });

  test("in pairs takes over what the server made of them, and shows each kind once", () => {
    play(newPlayer({ pets: pets([9001], [9001], [9002], [9001], [9001]) }));
    petModel.autoMerge();
    const petUpdated = [1, 4].map(uniId => ({ uniId, petId: 9002, level: 1 }));
    answer(SPetCombineQuickSchema, { petUpdated, petRemoved: [2, 5] });
    expect(kept()).toEqual([
      [1, 9002, 1],
      [3, 9002, 1],
      [4, 9002, 1],
    ]);
    const line = expect.objectContaining({ rewardType: 8, rewardId: 9002, rewardNum: 2 });
    expect(shell.calls).toEqual([["showLoopPanel", [line]]]);
  });
});

describe("levels", () => {
  const withFood = (gold: number, food: number, level = 1) =>
    play(newPlayer({ player: { gold }, items: [item(125, food)], pets: pets([9001, 1, level]) }));

  test.each([
    ["one step", 1e9, 1e9, 1, false, 2],
    ["as far as both reach", ...levelPrice(st_pet_level, 1, 4), 1, true, 4],
    ["to the top", 1e9, 1e9, 1, true, 50],
  ])("rise %s", (_, gold, food, level, toMaximum, expected) => {
    withFood(gold, food, level);
    const before = CData.power;
    petModel.levelUpPet(1, toMaximum);
    expect(answer()).toBe("PetLevelUpCmd");
    expect(kept()).toEqual([[1, 9001, expected]]);
    expect(events).toEqual(["refresh_pet_preview", "power_refresh"]);
    expect(shell.calls).toEqual([["showPowerUpPanel", before]]);
  });

  test("say what is missing, gold first, and stop at the top", () => {
    withFood(0, 0);
    petModel.levelUpPet(1);
    const [gold, food] = levelPrice(st_pet_level, 1, 2);
    withFood(gold, food - 1);
    petModel.levelUpPet(1, true);
    withFood(1e9, 1e9, 50);
    petModel.levelUpPet(1);
    expect([sent, shell.texts]).toEqual([[], ["金币不足", "宠物经验不足"]]);
  });

  test("taken back lower the combat power", () => {
    withFood(0, 0, 30);
    const before = CData.power;
    petModel.ClearPet(1);
    answer();
    expect(CData.power).toBeLessThan(before);
    expect(events).toContain("power_refresh");
  });
});

test("the team takes a pet in place of another, and lets it go", () => {
  play(newPlayer({ pets: pets([9007, 1], [9002], [9003], [9004]) }));
  const team = () => [CData.petOne, CData.petTwo, CData.petThree];
  const put = (uniId: number, grid?: number) => {
    petModel.equipPet(uniId, grid);
    answer();
    return team();
  };
  expect(put(2, 1)).toEqual([2, 0, 0]);
  expect(CData.playerInfo.pets[1].grid).toBe(0);
  expect(put(3, petModel.getCurrGrid())).toEqual([2, 3, 0]);
  expect(put(4, petModel.getCurrGrid())).toEqual([2, 3, 4]);
  expect(petModel.getCurrGrid()).toBe(2);
  expect(put(2)).toEqual([0, 3, 4]);
});

describe("eggs", () => {
  test("are free some times a day, for an advertisement", () => {
    play(
      newPlayer({
        shops: { 30017: { configId: 30017, buyTime: DateManager.instance.nowTimestamp - 2 * 86400, buyTimes: 9 } },
      }),
    );
    expect(petModel.BuyPetEgg(30017)).toBe(true);
    const [name, watched] = shell.calls.at(-1)!;
    expect([name, sent]).toEqual(["showVirtualAdv", []]);
    runAction(watched as () => void);
    expect(answer(SBuyShopItemSchema, { buyTime: DateManager.instance.nowTimestamp })).toBe("BuyShopItemCmd");
    expect([petModel.todayShopBuyTime(30017), events]).toEqual([1, ["refresh_egg"]]);
    CData.playerInfo.shops[30017].buyTimes = StaticShopProxy.getDataById(30017).limit_arg;
    expect(petModel.BuyPetEgg(30017)).toBe(false);
    expect(shell.texts).toEqual(["今日看广告已达上限"]);
  });

  test("cost what they cost, and hatch by their own goods", () => {
    play(newPlayer());
    expect(petModel.BuyPetEgg(30019)).toBe(false);
    expect(shell.texts).toEqual([expect.stringMatching(/.+不足$/)]);
    petModel.UseEgg(125);
    petModel.UseEgg(129);
    expect(sent.length).toBe(1);
    answer();
    expect(events).toEqual(["refresh_egg", "refresh_petPanel"]);
  });
});

test("vouchers are counted against the first pet that they buy", () => {
  const answers = [11, 12].map(count => {
    play(newPlayer({ items: [item(131, count)] }));
    return petModel.canExchange();
  });
  expect(answers).toEqual([false, true]);
});

test("only developers get pets for nothing", () => {
  petModel.CheatGetPet(9007);
  expect(sent).toEqual([]);
  GameConfig.isDev = true;
  petModel.CheatGetPet(9007);
  expect(sent.length).toBe(1);
});
