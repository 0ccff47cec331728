import { TestGame } from "../../e2e/game.ts";
import type { Player } from "../../src/engine/player.ts";

declare const game: Player;

/** Seconds that somebody new may wait, by the clock. */
const LIMITS = { form: 2.5, battle: 5 };

/** How long somebody new waits for the login form, and from the name to the first battle. */
export async function start() {
  const quarnel = await TestGame.open();
  try {
    const forms: number[] = [];
    const battles: number[] = [];
    // The first of them also waits for the browser's own first scene, which takes a second without a graphics card.
    for (const name of ["anna", "bert", "carl"]) {
      const opened = performance.now();
      const phone = await quarnel.phone();
      await phone.sees("Main/start/LoginPanel", 60_000);
      const named = performance.now();
      await phone.logIn(name);
      await phone.sees("Main/top/Fight", 60_000);
      await phone.page.waitForFunction(() => !game.root.find("Main/top/Fight/curtain"));
      forms.push((named - opened) / 1000);
      battles.push((performance.now() - named) / 1000);
      await phone.page.close();
    }
    // whatever else this machine does can only make it slower
    const waits = { form: Math.min(...forms), battle: Math.min(...battles) };
    console.log(
      `${waits.form.toFixed(1)} s to the login form, ${waits.battle.toFixed(1)} s from there to the first battle`,
    );
    if (waits.form > LIMITS.form || waits.battle > LIMITS.battle) throw new Error("somebody new waits too long");
  } finally {
    await quarnel.close();
  }
}
