import { expect, onTestFinished, test, vi } from "vitest";
import { clock } from "../../server/fixtures.ts";
import { CData } from "../../src/state/CData.ts";
import { enterBattle, fighter, type Mode, roads, screenOf, sees } from "./roads.ts";
import { SoloGame } from "./SoloGame.ts";
import "../../src/battle/prefabs.ts";

test.each(Object.keys(roads) as Mode[])(
  "whoever leaves a %s while the line breaks sees its result, and nothing counts twice",
  async mode => {
    clock.set("2026-05-13T12:00:00+08:00");
    const game = new SoloGame(fighter(), { arrives: true });
    onTestFinished(() => {
      game.close();
      clock.release();
    });
    await enterBattle(game, mode);
    const screen = screenOf(mode);
    const buffs = `${screen}/FightBuff/bg/Button`;
    if (await sees(game, buffs)) await game.press(buffs);
    await game.press(`${screen}/bottom_top_battle/backBtn`);
    game.hold();
    await game.press("Main/popup/FightPause/bg/buttons/Button_exit");
    await game.drop();
    await vi.waitFor(() => {
      game.frames();
      expect(CData.battleSendOver).toBe(false);
    }, 60_000); // the server fights it again
    expect(await sees(game, `Main/top/${mode === "DragonFight" ? "FightDragon" : "FightFinish"}`)).toBe(true);
    expect(game.differences).toEqual([]);
  },
);
