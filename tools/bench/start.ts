import { TestGame } from "../../e2e/game.ts";
import type { Player } from "../../src/engine/player.ts";

declare const game: Player;

/** Seconds that somebody new may wait, by the clock. */
const LIMITS = { form: 2.5, battle: 5 };

/** How long somebody new waits for the login form, and from the name to the first battle. */
export async function start() {
  const quarnel = await TestGame.open();
  try {
    const opened = performance.now();
    const phone = await quarnel.phone();
    await phone.sees("Main/start/LoginPanel", 60_000);
    const named = performance.now();
    await phone.logIn("anna");
    await phone.sees("Main/top/Fight", 60_000);
    await phone.page.waitForFunction(() => !game.root.find("Main/top/Fight/curtain"));
    const waits = { form: (named - opened) / 1000, battle: (performance.now() - named) / 1000 };
    console.log(
      `${waits.form.toFixed(1)} s to the login form, ${waits.battle.toFixed(1)} s from there to the first battle`,
    );
    if (waits.form > LIMITS.form || waits.battle > LIMITS.battle) throw new Error("somebody new waits too long");
  } finally {
    await quarnel.close();
  }
}
