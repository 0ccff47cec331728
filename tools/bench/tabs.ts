import { TestGame } from "../../e2e/game.ts";
import { readyPlayers } from "../../src/devtools/look/players.ts";
import type { Player } from "../../src/engine/player.ts";

declare const game: Player;

const screens = {
  shop: "shopPanel",
  equip: "EquipPanel",
  raid: "raidPanel",
  skill: "skillPanel",
  battle: "stagePanel",
};

/**
 * Milliseconds of script: from the tap until a tab is seen for the first time, and for the tap that brings it back. The
 * frames that are drawn while pictures return don't count there.
 */
const LIMITS = { first: 500, again: 100 };

/** How long the page's own code keeps a player waiting who taps the tabs of the main screen. */
export async function tabs() {
  const quarnel = await TestGame.open();
  try {
    await quarnel.settle("anna", readyPlayers.rich());
    const phone = await quarnel.phone();
    await phone.logIn("anna");
    await phone.sees(`Main/background/${screens.battle}`);
    const session = await phone.page.context().newCDPSession(phone.page);
    await session.send("Performance.enable", { timeDomain: "threadTicks" }); // other programs don't count
    const script = async () => {
      const { metrics } = await session.send("Performance.getMetrics");
      return 1000 * metrics.find(({ name }) => name === "ScriptDuration")!.value;
    };
    const open = async (tab: keyof typeof screens, isBack: boolean) => {
      await phone.page.waitForTimeout(1000); // the last tab still loads pictures
      const before = await script();
      const tapped = await phone.page.evaluate(tab => {
        for (const offer of game.at("Main/top").children) offer.destroy();
        game.frames();
        const start = performance.now();
        game.tap(`Main/center/MainPanel/fade/btn/${tab}`);
        return performance.now() - start;
      }, tab);
      await phone.page.waitForFunction(
        screen => game.root.find(`Main/background/${screen}`)?.view.renderable,
        screens[tab],
      );
      return isBack ? tapped : tapped + (await script()) - before;
    };

    const rounds: number[][] = [];
    const names = Object.keys(screens) as (keyof typeof screens)[];
    for (let round = 0; round < 6; round++) {
      const times: number[] = [];
      for (const tab of names) times.push(await open(tab, round > 0));
      rounds.push(times);
    }
    const [first = [], ...later] = rounds;
    const again = names.map((_, i) => later.map(times => times[i]).sort((a, b) => a - b)[2]); // the middle one
    const list = (times: readonly number[]) => names.map((tab, i) => `${tab} ${times[i].toFixed(0)}`).join(", ");
    console.log(`Tabs, ms of script: at first ${list(first)}; later ${list(again)}`);
    if (Math.max(...first) > LIMITS.first || Math.max(...again) > LIMITS.again)
      throw new Error("a tab opens too slowly");
  } finally {
    await quarnel.close();
  }
}
