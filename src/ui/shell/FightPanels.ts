import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import type { PvpOpponent } from "../../proto/gen/pro_pvp_pb.ts";
import { CData } from "../../state/CData.ts";
import type { FightScreens } from "../screens.ts";
import { TabPanels } from "./TabPanels.ts";

/** The screens of a battle whose end the server may refuse. All others close themselves when they hear of it. */
const refusable = ["Fight", "GoldFight", "DragonFight", "EpicFight", "TowerFight", "DiamondFight", "FightFinish"];

/** Puts fights on the screen and takes the main screens away meanwhile. The battle itself has been prepared before. */
export class FightPanels extends TabPanels {
  isFighting = false;
  /** What opens when the fight and its result have gone. */
  private later: (() => void)[] = [];

  protected hearFights() {
    FEvent.inst.on(GameEvent.START_FIGHT, this.startFight, this);
    FEvent.inst.on(GameEvent.END_FIGHT, this.endFight, this);
  }

  // ---- One opener a mode

  showFight() {
    this.fight("Fight", screen => screen.setData(), { keepsTabs: false });
  }
  showGoldFightPanel() {
    this.fight("GoldFight", screen => screen.setData());
  }
  showEpicFightPanel() {
    this.fight("EpicFight", screen => screen.setData());
  }
  showDiamondFightPanel() {
    this.fight("DiamondFight", screen => screen.setData());
  }
  showTowerFightPanel() {
    this.fight("TowerFight", screen => screen.setData());
  }
  showDragonFightPanel() {
    this.fight("DragonFight", screen => screen.setData());
  }
  showElementFight() {
    this.fight("ElementFight", screen => screen.setData(), { keepsTabs: false });
  }
  showEndlessFightPanel(isHard: boolean) {
    this.fight("ActivityFight", screen => screen.setData(isHard), { keepsTabs: false, isMasked: true });
  }
  showPvpFightPanel(opponent: PvpOpponent) {
    this.fight("PvpFight", screen => screen.setData(opponent));
  }
  /** A battle against any monsters, without the server. */
  showCheatFightPanel() {
    this.fight("CheatFightPanel", screen => screen.setData(), { keepsTabs: false });
  }

  private fight<Path extends keyof FightScreens>(
    path: Path,
    begin: (screen: FightScreens[Path]) => void,
    { keepsTabs = true, isMasked = false } = {},
  ) {
    this.openFrom("Battle", this.top, path, {
      isMasked,
      setUp: screen => {
        if (!keepsTabs) this.closeMainPanel();
        begin(screen);
        AudioManager.inst.play("sound/bgm_battle");
        FEvent.emit(GameEvent.START_FIGHT);
      },
      failed: () => this.clearFightPanels(),
    });
  }

  // ---- Pause and results

  showFightPausePanel() {
    this.openFrom("Battle", this.popup, "FightPause", { failed: () => FEvent.emit(BattleEvent.GAME_CONTINUE) });
  }
  showFightFinishPanel(isWin: boolean) {
    this.finish("FightFinish", isWin, result => result.setData(isWin));
  }
  showDragonFightFinishPanel(isWin: boolean) {
    this.finish("FightDragon", isWin, result => result.setData(isWin));
  }
  showPvpFightFinishPanel(isWin: boolean, opponent: PvpOpponent) {
    this.finish("FightPvpFinish", isWin, result => result.setData(opponent));
  }

  private finish<Path extends keyof FightScreens>(
    path: Path,
    isWin: boolean,
    show: (result: FightScreens[Path]) => void,
  ) {
    AudioManager.inst.playOneShot(isWin ? "sound/victory" : "sound/defeat");
    this.openFrom("Battle", this.top, path, {
      setUp: result => {
        show(result);
        FEvent.emit(GameEvent.END_FIGHT);
      },
      failed: () => this.clearFightPanels(),
    });
  }

  // ---- The main screens rest while a fight covers them

  startFight() {
    this.cover(true);
  }
  endFight() {
    this.cover(false);
    if (!this.isFightOpen) for (const open of this.later.splice(0)) open();
  }
  protected get isFightOpen() {
    return this.top.children.some(({ isValid, name }) => isValid && refusable.includes(name));
  }
  /** News of a battle's end would hide the last look at the field, and lie over the result. */
  afterFight(open: () => void) {
    if (this.isFightOpen) this.later.push(open);
    else open();
  }
  private cover(on: boolean) {
    this.background.active = this.center.active = !on;
    this.isFighting = on;
    host.wechat?.collectGarbage();
  }

  /** Closes a battle that can't go on or whose end the server refused, and brings the main screens back. */
  clearFightPanels() {
    for (const child of this.top.children) if (refusable.includes(child.name)) child.destroy();
    for (const child of this.popup.children) if (child.name === "FightFinish") child.destroy();
    CData.isBattle = false;
    this.endFight();
    FEvent.emit(BattleEvent.GAME_EXIT);
    // The tower's screen listens to an exit of its own: its views and the music go the same way.
    FEvent.emit(BattleEvent.TOWER_GAME_EXIT);
    this.hideLoading();
  }
}
