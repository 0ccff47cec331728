import { afterAll, beforeAll, expect, test } from "vitest";
import { richPlayer } from "../src/state/fixtures.ts";
import { closeGame, isShown, openGame, stage } from "./fights.ts";
import type { TestGame } from "./game.ts";

let quarnel: TestGame;
beforeAll(async () => {
  quarnel = await openGame();
});
afterAll(() => closeGame(quarnel));

/** Shown while the day's gift waits. */
const gift = "Main/background/stagePanel/content/StageRBtnPanel/bg/btn_gacha1000";

test.each(["Europe/Berlin", "America/New_York"])(
  "on a phone in %s a new day begins when the server's does, and not before",
  async timezoneId => {
    const midnight = Date.parse("2026-05-13T00:00:00+08:00") / 1000;
    for (const [when, waits] of [
      [midnight + 1, false],
      [midnight - 1, true],
    ] as const) {
      const name = `${timezoneId} ${waits}`;
      await quarnel.settle(name, richPlayer({ playerExt: { loginReward: 5, lastLoginRewardTime: when } }));
      const phone = await quarnel.phone({ timezoneId });
      await phone.logIn(name);
      await phone.sees(stage);
      expect(await isShown(phone, gift)).toBe(waits);
      await phone.page.close();
    }
  },
);
