import type { Component } from "#engine";
import type { StaticShopProxy } from "../config/accessors/StaticShopProxy.ts";
import type { RewardInfo } from "../proto/gen/common_pb.ts";
import type { EquipData } from "../proto/gen/pro_player_pb.ts";
import type { PvpOpponent } from "../proto/gen/pro_pvp_pb.ts";
import type { CData } from "../state/CData.ts";
import type { Screens } from "../ui/screens.ts";
import type { Turn } from "../ui/shell/Turns.ts";
import type { Action } from "./Handler.ts";

/**
 * What the layers below the screens ask of the shell: messages, dialogs, panels, fight screens. Everything opens after
 * the call has returned. The waiting overlay and the input mask are on or off; nobody counts who asked.
 */
export interface Shell {
  /** Takes over the start scene, with the layers for everything that opens. Before anything else. */
  init(scene: Component): void;
  showLoading(): void;
  hideLoading(): void;
  /** The input mask: while it is on, nothing beneath it can be touched. */
  setMask(on: boolean): void;

  /** A passing line of text: what can't be done, which is heard, too, or news. */
  showMsgLabel(text: string, kind?: "news"): void;
  /** Opening a confirm hides the waiting overlay. */
  showConfirmPanel(text: string, ok?: Action, cancel?: Action): void;
  /** A confirm with a box to tick; `ticked` runs after `ok` when it is. */
  showConfirmPanel2(text: string, ok?: Action, cancel?: Action, tick?: string, ticked?: Action): void;
  showHelp(helpId: number): void;
  showItemDescTip(rewardType: number, id: number, amount?: number): void;
  /** A piece of equipment, owned or only promised. */
  showEquipLvUp(piece: Pick<EquipData, "configId" | "grade" | "level" | "isTake"> & { equipId?: number }): void;
  /** The rewards of a reply. `again` repeats the draw that gave them, for `costNum` of prop `costId`. */
  showLoopPanel(
    rewards: readonly RewardInfo[],
    again?: Action,
    cost?: { isOne: boolean; costId: number; costNum: number },
    offersMonthCard?: boolean,
  ): void;
  /** Shows what comes up by itself when its turn has come. */
  inTurn(turn: Turn, show: () => void): void;
  showNewSkill(skillId: number): void;
  /** The rise of combat power since `before`. */
  showPowerUpPanel(before: number): void;

  /** `opened` gets the component that drives the screen. */
  showTopPanel<Path extends keyof Screens>(path: Path, opened?: (panel: Screens[Path]) => void): void;
  showCenterPanel<Path extends keyof Screens>(path: Path, opened?: (panel: Screens[Path]) => void): void;
  /** Closes whatever asked for a month card, and offers them. */
  showMonthCards(): void;
  /** How many tickets are missing. */
  showPayPanel(shortfall: number): boolean;
  /** The advertisement that the game plays itself where no host has one. */
  showVirtualAdv(ok?: Action, fail?: Action): void;

  showMainPanel(): void;
  openGuide(): void;
  resetBgMusic(): void;
  /** Puts the battle view controller into the scene; its bundle is loaded by then. */
  initBattleManger(): void;
  /** Back to the bare main screen, as before a jump. */
  jumpClear(): void;
  /** Shows or hides the panel for developers. */
  refreshCheap(): void;
  /** Takes away every panel, the main screen too. */
  closeAllPanel(): void;

  showFight(): void;
  showGoldFightPanel(): void;
  showEpicFightPanel(): void;
  showDiamondFightPanel(): void;
  showTowerFightPanel(): void;
  showDragonFightPanel(): void;
  showElementFight(): void;
  showEndlessFightPanel(isHard: boolean): void;
  showPvpFightPanel(opponent: PvpOpponent): void;
  showFightPausePanel(): void;
  showFightFinishPanel(isWin: boolean): void;
  showDragonFightFinishPanel(isWin: boolean): void;
  showPvpFightFinishPanel(isWin: boolean, opponent: PvpOpponent): void;
  /** Closes a battle whose end the server refused. */
  clearFightPanels(): void;
}

/** The one shell: `shell.showMsgLabel("背包已满")`, `shell.showTopPanel("mailPanel/Email")`. */
export let shell: Shell;

/** At start-up the real one; a test sets one that records its calls. */
export function setShell<Kind extends Shell>(next: Kind) {
  shell = next;
  return next;
}

/**
 * Parts of upper layers that lower ones must call. Each sets itself here at start-up; where it doesn't run, as on the
 * server, it is not called.
 */
export interface Above {
  /** What is sold. */
  StaticShopProxy?: typeof StaticShopProxy;
  /** What the client knows of its player. */
  CData?: typeof CData;
  /** The battle view controller. */
  BattleManager?: {
    battle: { readonly IsFinish: boolean } | null;
    hasRetreated: boolean;
    curStageInfo: { seed: number } | undefined;
    isReconnect: boolean;
    initGoldFight(seed: number, stageId: number): void;
    initDiamondFight(seed: number, stageId: number): void;
  };
}

export const above: Above = {};
