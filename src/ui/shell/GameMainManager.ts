import { bundle, type Component, type Node } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import type { Action } from "../../core/Handler.ts";
import { type Shell, shell } from "../../core/Shell.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import type { MainPanel } from "../main/MainPanel.ts";
import type { Screens } from "../screens.ts";
import { FightPanels } from "./FightPanels.ts";
import type { Won } from "./LoopPanel.ts";
import type { PowerUpPanel } from "./PowerUpPanel.ts";

/**
 * The panel manager: knows in which layer every screen opens. Everything opens after the call has returned.
 * Its other members stand in Layers, TabPanels and FightPanels.
 */
export class GameMainManager extends FightPanels implements Shell {
  /** For the few who need more than `shell` has. */
  static get instance() {
    return shell as GameMainManager;
  }

  /** The main screen, once it has opened. */
  mainPanel: MainPanel | null = null;
  /** The counter of combat power that runs at the moment. */
  powerPanel: PowerUpPanel | null = null;
  cheatPanel: Node | null = null;
  private newSkills: number[] = [];

  init(scene: Component) {
    this.takeScene(scene);
    this.hearFights();
  }

  initBattleManger() {
    this.gameM.node.add(bundle("Battle").prefab("BattleManager")!.create());
  }

  openGuide() {
    this.popup.at("guidePanel").active = true;
  }

  showMainPanel() {
    this.open(this.center, "MainPanel", {
      setUp: panel => {
        this.mainPanel = panel;
        if (!this.isFighting) this.resetBgMusic();
      },
    });
  }

  resetBgMusic() {
    AudioManager.inst.play(this.isFighting ? "sound/bgm_battle" : "sound/bgm_main");
  }

  // ---- Panels of the game's own

  showTopPanel<Path extends keyof Screens>(path: Path, setUp?: (panel: Screens[Path]) => void) {
    this.open(this.top, path, { isMasked: true, setUp });
  }
  showCenterPanel<Path extends keyof Screens>(path: Path, setUp?: (panel: Screens[Path]) => void) {
    this.open(this.center, path, { isMasked: true, setUp });
  }
  showBuyEnergyPanel() {
    this.showTopPanel("BuyEnergy");
  }
  showStagePatrolGetPanel() {
    this.showTopPanel("stagePanel/StagePatrolGet");
  }
  /** In place of all that is open; whoever comes from the patrol finds it there again. */
  showMonthCards() {
    const patrol = this.top.find("StagePatrolGet");
    this.jumpClear();
    this.showTopPanel("monthCardPanel/MonthcardPanel", cards => {
      if (patrol) cards.afterwards = () => this.showStagePatrolGetPanel();
    });
  }

  // ---- Dialogs that everybody uses

  showConfirmPanel(text: string, ok?: Action, cancel?: Action) {
    this.hideLoading();
    this.open(this.popup, "common/Confirm", { setUp: dialog => dialog.setConfirm(text, ok, cancel) });
  }
  showConfirmPanel2(text: string, ok?: Action, cancel?: Action, tick?: string, ticked?: Action) {
    this.hideLoading();
    this.open(this.popup, "common/Confirm", { setUp: dialog => dialog.setConfirm2(text, ok, cancel, tick, ticked) });
  }
  showItemDescTip(rewardType: number, id: number, amount?: number) {
    this.open(this.popup, "common/ItemTips", { setUp: tip => tip.setData(rewardType, id, amount) });
  }
  showLoopPanel(
    rewards: readonly Won[],
    again?: Action,
    cost?: { isOne: boolean; costId: number; costNum: number },
    offersMonthCard = false,
  ) {
    this.open(this.top, "common/LootPanel", { setUp: loot => loot.setData(rewards, again, cost, offersMonthCard) });
  }

  showHelp(helpId: number) {
    this.showTopPanel("common/Help", help => help.updateInfo(helpId));
  }
  /** Shows new spells one after the other, when a battle's result or the reward that came with them has been seen. */
  showNewSkill(skillId: number) {
    if (this.newSkills.push(skillId) > 1) return;
    const looking = this.gameM.every(0.2, () => {
      if (this.isFightOpen || this.mask.active || this.top.find("LootPanel") || this.top.find("SkillNew")) return;
      const next = this.newSkills.shift()!;
      this.showTopPanel("skillPanel/SkillNew", panel => panel.updateInfo(next));
      if (!this.newSkills.length) looking.stop();
    });
  }
  showPayPanel(shortfall: number) {
    this.showTopPanel("shopPanel/pay", panel => panel.updateInfo(shortfall));
    return true;
  }
  showVirtualAdv(ok?: Action, fail?: Action) {
    this.showTopPanel("shopPanel/ad", ad => ad.setHandler(ok, fail));
  }
  /** A piece of equipment, owned or only promised. */
  showEquipLvUp(piece: Pick<EquipData, "configId" | "grade" | "level" | "isTake"> & { equipId?: number }) {
    this.showTopPanel("equipPanel/EquipLvup", panel => panel.setEquip(piece));
  }

  showPowerUpPanel(before: number) {
    if (this.powerPanel?.isValid) return this.powerPanel.updateInfo(before);
    this.open(this.top, "common/PowerUp", {
      setUp: panel => {
        this.powerPanel = panel;
        panel.updateInfo(before);
      },
    });
  }

  /** Shows or hides the panel for developers, above everything of its layer. */
  refreshCheap() {
    if (!GameConfig.isDev) return;
    const { cheatPanel } = this;
    if (cheatPanel?.isValid && cheatPanel.parent) {
      cheatPanel.siblingIndex = 999;
      cheatPanel.active = !cheatPanel.active;
    } else
      this.showTopPanel("cheatPanel/CheatPanel", ({ node }) => {
        this.cheatPanel = node;
        node.siblingIndex = 999;
      });
  }

  // ---- Back to the beginning

  /** Leaves the main screen with its tab; before every jump to another one. */
  jumpClear() {
    const others = [
      ...this.center.children.slice(1),
      ...this.top.children,
      ...this.popup.children.slice(this.popupLen),
    ];
    for (const node of others) node.destroy();
  }

  /** Takes everything away, the main screen too. Whoever calls opens it again. */
  closeAllPanel() {
    FEvent.emit(GameEvent.GUIDE_CLOSE);
    this.closeTabs();
    this.jumpClear();
    for (const node of this.center.children) node.destroy();
    this.mainPanel = null;
  }
}
