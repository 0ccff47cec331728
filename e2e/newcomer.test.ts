import { afterAll, beforeAll, expect, test } from "vitest";
import type { Player } from "../src/engine/player.ts";
import { closeGame, comes, confirm, fight, isShown, opened, openGame, play, reach, takeTime } from "./fights.ts";
import type { Phone, TestGame } from "./game.ts";

declare const game: Player;

let quarnel: TestGame;
beforeAll(async () => {
  quarnel = await openGame();
});
afterAll(() => closeGame(quarnel));

/**
 * Counts how long the page works from now on, in seconds. What a machine without a graphics card takes to draw isn't among
 * them.
 */
async function countWork({ page }: Phone) {
  const session = await page.context().newCDPSession(page);
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  return async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    await session.detach();
    return metrics.find(({ name }) => name === "TaskDuration")!.value;
  };
}

const tabs = "Main/center/MainPanel/fade/btn";
const bar = "Main/center/MainPanel/fade/ResUI";
const stage = "Main/background/stagePanel/content";
const result = "Main/top/FightFinish";
const loot = "Main/top/LootPanel";
/** Comes with the third level. */
const newSkill = "Main/top/SkillNew";

/** Taps what the tutorial points at. */
const follow = (phone: Phone) => reach(phone, "Main/popup/guidePanel");

/** Claims, and sees that it brought something. */
async function claim(phone: Phone, path: string) {
  await reach(phone, path);
  await reach(phone, loot);
  expect(await isShown(phone, loot)).toBe(false);
}

/** Fights until the stage is won. */
async function win(phone: Phone) {
  for (let tries = 0; tries < 5; tries++) {
    await opened(phone, "Fight");
    expect(await fight(phone, "Fight")).toBe(result);
    const isWon = await isShown(phone, `${result}/bg/title/title_win_battle_temp`);
    await confirm(phone, result);
    if (isWon) return;
    if (await comes(phone, newSkill, 3000)) await reach(phone, newSkill);
    await reach(phone, `${stage}/chapter/btn_fight`);
  }
  throw new Error("not won in five battles");
}

test("somebody new is in the first battle at once, led through the tutorial, and goes on to the third stage", async () => {
  const phone = await quarnel.phone({ width: 360, height: 640 });
  await phone.sees("Main/start/LoginPanel");
  const worked = await countWork(phone);
  await phone.logIn("anna");
  await phone.sees("Main/top/Fight");
  await phone.page.waitForFunction(() => !game.root.find("Main/top/Fight/curtain"));
  expect(await worked()).toBeLessThan(3);
  // whoever leaves it and comes back is as new as before
  await phone.page.reload();
  await phone.logIn("anna");
  await phone.sees("Main/top/Fight");
  await takeTime(phone);
  expect(await isShown(phone, "Main/top/Fight/bottom_top_battle/backBtn")).toBe(false);
  await win(phone);

  // The tutorial: a mission's reward is claimed, worn and raised, and the next battle begins.
  expect(await phone.text(`${stage}/chapter/bottom_stage/name`)).toBe("第2关");
  const power = () => phone.text(`${bar}/person/strength/power/level`);
  const before = await power();
  await follow(phone);
  await reach(phone, loot);
  await follow(phone);
  await follow(phone);
  await expect.poll(power).not.toBe(before);
  await follow(phone);
  await follow(phone);
  expect(await isShown(phone, `${tabs}/shop/not_selected/lock`)).toBe(true);
  await follow(phone);
  await win(phone);

  // What the second stage brings: an offer, the shop, stars for chests, and the next missions.
  await reach(phone, "Main/center/first_pay/bg/btn_back");
  expect(await isShown(phone, `${tabs}/shop/not_selected/lock`)).toBe(false);
  await claim(phone, `${stage}/reward`);
  await claim(phone, `${stage}/reward`);
  await reach(phone, `${stage}/chapter/shortcuts/btn_getreward`);
  await claim(phone, `${stage}/chapter/reward/stageRewarItem1`);
  await reach(phone, `${tabs}/equip`);
  const wear = "Main/background/EquipPanel/topPanel/equipWear/stage/edge";
  await reach(phone, `${wear}/btn_equip`);
  await reach(phone, `${wear}/btn_lvup`);
  await reach(phone, `${tabs}/battle`);
  await reach(phone, `${stage}/chapter/btn_fight`);
  await win(phone);
  const level = await phone.text(`${bar}/person/strength/level/level`);
  expect(level).not.toBe("Lv.1");

  // All of it is there again after a reload, and the patrol has brought something meanwhile.
  await play(phone, 600);
  await phone.page.reload();
  await phone.logIn("anna");
  await phone.sees(`${stage}/chapter/bottom_stage/name`);
  await takeTime(phone);
  expect(await phone.text(`${stage}/chapter/bottom_stage/name`)).toBe("第4关");
  expect(await phone.text(`${bar}/person/strength/level/level`)).toBe(level);
  await reach(phone, `${stage}/chapter/btn_patrol`);
  await claim(phone, "Main/top/StagePatrolGet/bg/btn_get");
  expect(phone.errors).toEqual([]);
}, 600_000);
