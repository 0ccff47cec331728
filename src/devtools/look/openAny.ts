import type { Player } from "#engine";
import { CData } from "../../state/CData.ts";
import { PushFaceHelper } from "../../state/PushFaceHelper.ts";
import type { MainPanel } from "../../ui/main/MainPanel.ts";
import type { Screens } from "../../ui/screens.ts";
import type { GameMainManager } from "../../ui/shell/GameMainManager.ts";
import { samples } from "./samples.ts";

/** The screens behind the main tab bar, from the left. */
const tabs = [
  "shopPanel/shopPanel",
  "equipPanel/EquipPanel",
  "stagePanel/stagePanel",
  "raidPanel/raidPanel",
  "skillPanel/skillPanel",
];

/** The season's banner and new offers show themselves only once. */
function seeOffers() {
  CData.showActiveBanner = true;
  PushFaceHelper.instance.refreshData();
  PushFaceHelper.instance.markSeen();
  PushFaceHelper.instance.refreshData();
}

/**
 * Opens any screen over the main one, as a player would see it, and nothing else. "common/Help~7" is the screen in
 * another state; what a screen is told to show stands in samples.ts.
 */
export async function openAny(game: Player, shell: GameMainManager, screen: string) {
  seeOffers();
  shell.closeAllPanel();
  shell.showMainPanel();
  await game.loads();
  for (const offer of shell.top.children) offer.destroy(); // those that show themselves
  const path = screen.split("~")[0];
  const main = shell.mainPanel as MainPanel;
  const tab = tabs.indexOf(path);
  if (tab >= 0) {
    [shell.showShopPanel, shell.showEquipPanel, shell.showStagePanel, shell.showRaidPanel, shell.showSkillPanel][
      tab
    ].call(shell);
    main.changeBtnState(tab);
  } else if (path !== "MainPanel")
    shell.showTopPanel(path as keyof Screens, panel => samples[screen]?.(panel as never));
  await game.loads();
}
