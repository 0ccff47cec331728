import { bundle, Component, show } from "#engine";
import { furnishBundles } from "../../bundles.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { GameMainManager as Access } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { play } from "../../state/fixtures.ts";
import type { MainPanel } from "../../ui/main/MainPanel.ts";
import type { Screens } from "../../ui/screens.ts";
import { GameMainManager } from "../../ui/shell/GameMainManager.ts";
import scene from "../../ui/start/Main.prefab.tsx";
import { readyPlayers } from "./players.ts";
import { samples } from "./samples.ts";

/**
 * One screen with a ready player, without login and server: page.html?player=gear&open=tab:showEquipPanel. `look(player,
 * screen)` opens the next one in the same page; "tab:showNewSkill:1005" gives the method a number,
 * and samples.ts what other screens are opened with.
 */
furnishBundles();
const game = await show();
CData.loginInfo = { ...CData.loginInfo!, playerId: 10086521 };
await bundle("GameUI").open();
AudioManager.inst.init();
const shell = new GameMainManager();
Access.instance = shell;
const main = scene.create();
main.components.length = 0; // the scene without what leads through the start
shell.init(game.root.add(main).use(Component as new () => Component));
for (const name of ["start", "version"]) main.at(name).destroy();
for (const child of shell.top.children) child.destroy();

const tabs = ["showShopPanel", "showEquipPanel", "showStagePanel", "showRaidPanel", "showSkillPanel"];
async function look(player: string, screen: string) {
  shell.closeAllPanel();
  play(readyPlayers[player]!());
  const cleared = Math.max(...Object.keys(CData.playerInfo.stages).map(Number));
  CData.lastPassStage = { stageCfg: StaticMainChapterProxy.getStagesById(cleared)! };
  shell.showMainPanel();
  while (!shell.mainPanel) await new Promise(resolve => setTimeout(resolve, 20));
  const [method = "", ...given] = screen.slice(4).split(":");
  if (screen.startsWith("tab:")) {
    Reflect.get(shell, method).call(shell, ...given.map(Number));
    if (tabs.includes(method)) (shell.mainPanel as MainPanel).changeBtnState(tabs.indexOf(method));
  } else
    await new Promise(done =>
      shell.showTopPanel(screen.split("~")[0] as keyof Screens, panel => done(samples[screen]?.(panel as never))),
    );
}
Object.assign(globalThis, { look });

const asked = new URLSearchParams(location.search);
await look(asked.get("player")!, asked.get("open")!);
document.title = "ready";
