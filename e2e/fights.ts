import { settings } from "../server/settings.ts";
import type { Player } from "../src/engine/player.ts";
import { type Phone, TestGame } from "./game.ts";

/** Battles as players fight them, much faster than a clock goes. */

declare const game: Player;
declare const inside: typeof import("../src/devtools/inside.ts");
/** Lets so many seconds pass, but stops when one of the paths is seen. Returns it, and the seconds that have passed. */
declare const pass: (seconds: number, paths: readonly string[]) => [seen: string | undefined, seconds: number];

const realNow = Date.now;
/** Milliseconds. Battles are played faster than the clock runs: for the server they must have taken their time. */
let ahead = Date.parse("2026-05-13T12:00:00+08:00") - realNow();

/** The whole game, with a server whose clock goes with the battles. */
export async function openGame() {
  Date.now = () => realNow() + ahead;
  settings.development = true;
  return TestGame.open();
}
export async function closeGame(game?: TestGame) {
  await game?.close();
  settings.development = false;
  Date.now = realNow;
}

/** Time passes in the game only when the test lets it. */
export const takeTime = (phone: Phone) =>
  phone.page.evaluate(`(() => {
    const { stage } = inside;
    const frame = stage.frame.bind(stage);
    stage.frame = () => frame(0);
    window.pass = (seconds, paths) => {
      for (let passed = 0; ; passed += 1 / 20) {
        const seen = paths.find(path => game.root.find(path)?.live);
        if (seen || passed >= seconds) return [seen, passed];
        frame(1 / 20);
      }
    };
  })()`);

export async function play(phone: Phone, seconds: number, ...until: string[]) {
  const [seen, passed] = await phone.page.evaluate(([seconds, until]) => pass(seconds, until), [
    seconds,
    until,
  ] as const);
  ahead += 1000 * passed;
  return seen;
}

export const isShown = (phone: Phone, path: string) =>
  phone.page.evaluate(path => game.root.find(path)?.live ?? false, path);

/** Taps, and lets what comes of it come. */
export async function tap(phone: Phone, path: string) {
  while (!(await phone.tapNow(path))) await play(phone, 0.1);
  await play(phone, 0.4);
}

/** The stage that the battle tab shows. */
export const stage = "Main/background/stagePanel/content/chapter";

/** Logs in. No offer comes up over the battle tab. */
export async function enter(phone: Phone, name: string) {
  await phone.sees("Main/start/LoginPanel");
  await phone.page.evaluate(() => {
    inside.CData.showActiveBanner = true;
    inside.PushFaceHelper.instance.getData = () => [];
  });
  await phone.logIn(name);
}
const results = ["FightFinish", "FightDragon", "FightPvpFinish"].map(name => `Main/top/${name}`);

/** Lets time pass until something is there: servers and pictures take theirs. Returns whether it came. */
export async function comes(phone: Phone, path: string, patience = 15_000) {
  for (const end = realNow() + patience; realNow() < end; await phone.page.waitForTimeout(20))
    if (await play(phone, 0.1, path)) return true;
  return false;
}

/** While the server answers and screens open, these take all touches. */
const overlays = ["Main/popup/waiting", "Main/popup/mask"];

/** Taps as soon as there is something to tap, and nothing in the way. */
export async function reach(phone: Phone, path: string) {
  if (!(await comes(phone, path))) throw new Error(`${path} doesn't come`);
  while ((await Promise.all(overlays.map(overlay => isShown(phone, overlay)))).includes(true)) await play(phone, 0.1);
  await tap(phone, path);
}

/** Waits until the server has answered and the fight is there. */
export async function opened(phone: Phone, screen: string) {
  if (!(await comes(phone, `Main/top/${screen}`))) throw new Error(`${screen} doesn't open`);
}

/**
 * Plays as players do: reads, chooses and confirms, until the result is there, the screen is gone or so many seconds
 * are over. `moment` is a part of the screen that ends it, too, as soon as it is seen.
 */
export async function fight(phone: Phone, screen: string, seconds = Number.POSITIVE_INFINITY, moment?: string) {
  const at = `Main/top/${screen}`;
  const [offer, story, given, buffs] = ["skillChoosePanel", "story", "skill_get", "FightBuff"].map(
    name => `${at}/${name}`,
  ) as [string, string, string, string];
  const ends = [...results, ...(moment ? [`${at}/${moment}`] : [])];
  const end = ahead + 1000 * seconds;
  for (let heard = realNow(); realNow() - heard < 60_000 && ahead < end; ) {
    const seen = await play(phone, Math.min(10, (end - ahead) / 1000), ...ends, buffs, story, given, offer);
    if (!seen) {
      if (!(await isShown(phone, at))) return;
      await phone.page.waitForTimeout(20); // the server may be thinking
      continue;
    }
    heard = realNow();
    if (ends.includes(seen)) return seen;
    await play(phone, 0.5);
    if (seen === buffs) await tap(phone, `${buffs}/bg/Button`);
    else if (seen === story) await tap(phone, `${story}/bg`);
    else if (seen === given) await tap(phone, `${given}/btn_confirm`);
    else {
      await tap(phone, `${offer}/skills/chooseSkillItem0`);
      if (await isShown(phone, `${offer}/buttons/confirm`)) {
        await tap(phone, `${offer}/skills/chooseSkillItem1`);
        await tap(phone, `${offer}/buttons/confirm`);
      }
      await play(phone, 0.6);
    }
  }
}

export async function retreat(phone: Phone, screen: string) {
  const exit = "Main/popup/FightPause/bg/buttons/Button_exit";
  // What has just come up takes no touch yet: then players tap again.
  do await tap(phone, `Main/top/${screen}/bottom_top_battle/backBtn`);
  while (!(await comes(phone, exit, 2000)));
  await tap(phone, exit);
  return fight(phone, screen);
}

/** Confirms the result, and is back on the main screen. */
export async function confirm(phone: Phone, result: string) {
  const button = `${result}/${result.endsWith("FightPvpFinish") ? "" : "layout/"}Button`;
  for (; await isShown(phone, button); await play(phone, 0.4)) await phone.tapNow(button);
  if (!(await comes(phone, "Main/center/MainPanel"))) throw new Error("The main screen doesn't come back");
}

/** Leaves the result. The main screen must be there again, and nothing of the battle. */
export async function leave(phone: Phone, result: string) {
  await confirm(phone, result);
  await play(phone, 0.5);
  // the last answer may still be on its way
  for (const end = realNow() + 5000; ; await phone.page.waitForTimeout(20)) {
    const left = await remains(phone);
    if (!left.length) return;
    if (realNow() > end) throw new Error(`left behind: ${left}`);
  }
}

export const remains = (phone: Phone) => phone.page.evaluate(() => inside.remains(game.root));
