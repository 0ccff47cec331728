import { bundle, type Component, type Node } from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import type { Action } from "../../core/Handler.ts";
import { type Shell, shell } from "../../core/Shell.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import type { PvpOpponent } from "../../proto/gen/pro_pvp_pb.ts";
import type { MainPanel } from "../main/MainPanel.ts";
import type { Screens } from "../screens.ts";
import { FightPanels } from "./FightPanels.ts";
import { driverOf, Layers } from "./Layers.ts";
import type { Won } from "./LoopPanel.ts";
import type { PowerUpPanel } from "./PowerUpPanel.ts";
import { TabPanels } from "./TabPanels.ts";
import { type Turn, Turns } from "./Turns.ts";

/**
 * The panel manager: knows in which layer every screen opens. Everything opens after the call has returned. How it does
 * stands in Layers; TabPanels and FightPanels know what tabs and fights do besides, Turns when something comes up by itself.
 */
export class GameMainManager extends Layers implements Shell {
  /** For the few who need more than `shell` has. */
  static get instance() {
    return shell as GameMainManager;
  }

  readonly tabs = new TabPanels(this);
  readonly fights = new FightPanels(this, this.tabs);
  readonly mainPanels = this.tabs.mainPanels;
  private turns!: Turns;
  /** The main screen, once it has opened. */
  mainPanel: MainPanel | null = null;
  /** The counter of combat power that runs at the moment. */
  powerPanel: PowerUpPanel | null = null;
  cheatPanel: Node | null = null;

  override init(scene: Component) {
    super.init(scene);
    this.turns = scene.node.use(Turns, { shell: this });
    FEvent.inst.on(GameEvent.START_FIGHT, this.startFight, this);
    FEvent.inst.on(GameEvent.END_FIGHT, this.endFight, this);
  }

  initBattleManger() {
    this.gameM.node.add(bundle("Battle").prefab("BattleManager")!.create());
  }

  openGuide() {
    this.popup.at("guidePanel").active = true;
  }

  showMainPanel() {
    if (this.mainPanel) return; // a new day began while the first battle was still coming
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

  // ---- The screens of the tab bar

  get curTabPanel() {
    return this.tabs.curTabPanel;
  }
  /** The code is a page of the shop, which turns to it also when it is there already. */
  showShopPanel(code?: number) {
    const turn = (shop: Screens["shopPanel/shopPanel"]) => {
      if (code) shop.goShop(code);
    };
    if (this.curTabPanel?.name === "shopPanel") turn(driverOf<"shopPanel/shopPanel">(this.curTabPanel));
    return this.tabs.show("shopPanel", turn);
  }
  showEquipPanel() {
    return this.tabs.show("equipPanel");
  }
  showStagePanel() {
    return this.tabs.show("stagePanel");
  }
  showSkillPanel() {
    return this.tabs.show("skillPanel");
  }
  /** The target is the mode to open there. */
  showRaidPanel(target?: { levelType?: number }) {
    return this.tabs.show("raidPanel", raid => {
      if (target?.levelType) raid.btnClick(target.levelType);
    });
  }
  closeMainPanel() {
    this.tabs.closeMainPanel();
  }

  // ---- Battles: one opener a mode, pause, results

  showFight() {
    this.fights.open("Fight", screen => screen.setData(), { keepsTabs: false });
  }
  showGoldFightPanel() {
    this.fights.open("GoldFight", screen => screen.setData());
  }
  showEpicFightPanel() {
    this.fights.open("EpicFight", screen => screen.setData());
  }
  showDiamondFightPanel() {
    this.fights.open("DiamondFight", screen => screen.setData());
  }
  showTowerFightPanel() {
    this.fights.open("TowerFight", screen => screen.setData());
  }
  showDragonFightPanel() {
    this.fights.open("DragonFight", screen => screen.setData());
  }
  showElementFight() {
    this.fights.open("ElementFight", screen => screen.setData(), { keepsTabs: false });
  }
  showEndlessFightPanel(isHard: boolean) {
    this.fights.open("ActivityFight", screen => screen.setData(isHard), { keepsTabs: false });
  }
  showPvpFightPanel(opponent: PvpOpponent) {
    this.fights.open("PvpFight", screen => screen.setData(opponent));
  }
  /** A battle against any monsters, without the server. */
  showCheatFightPanel() {
    this.fights.open("CheatFightPanel", screen => screen.setData(), { keepsTabs: false });
  }

  showFightPausePanel() {
    this.openFrom("Battle", this.popup, "FightPause", { failed: () => FEvent.emit(BattleEvent.GAME_CONTINUE) });
  }
  showFightFinishPanel(isWin: boolean) {
    this.fights.finish("FightFinish", isWin, result => result.setData(isWin));
  }
  showDragonFightFinishPanel(isWin: boolean) {
    this.fights.finish("FightDragon", isWin, result => result.setData(isWin));
  }
  showPvpFightFinishPanel(isWin: boolean, opponent: PvpOpponent) {
    this.fights.finish("FightPvpFinish", isWin, result => result.setData(opponent));
  }

  get isFighting() {
    return this.fights.isFighting;
  }
  startFight() {
    this.fights.startFight();
  }
  endFight() {
    this.fights.endFight();
  }
  clearFightPanels() {
    this.fights.clear();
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

  override showMsgLabel(text: string, kind?: "news") {
    if (!kind) AudioManager.inst.playOneShot("sound/refusal");
    super.showMsgLabel(text);
  }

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

  inTurn(turn: Turn, show: () => void) {
    this.turns.take(turn, show);
  }
  showNewSkill(skillId: number) {
    this.turns.take("spell", () => this.showTopPanel("skillPanel/SkillNew", panel => panel.updateInfo(skillId)));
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
    if (this.turns.has("power")) return; // that one will count this rise, too
    const setUp = (panel: PowerUpPanel) => {
      this.powerPanel = panel;
      panel.updateInfo(before);
    };
    this.turns.take("power", () => this.open(this.top, "common/PowerUp", { setUp }));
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
    for (const node of [...this.windows, ...this.popup.children.slice(this.popupLen)]) node.destroy();
  }

  /** Takes everything away, the main screen too. Whoever calls opens it again. */
  closeAllPanel() {
    FEvent.emit(GameEvent.GUIDE_CLOSE);
    this.setMask(false);
    this.tabs.close();
    this.jumpClear();
    for (const node of this.center.children) node.destroy();
    this.mainPanel = null;
  }
}
