import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { CData } from "../../state/CData.ts";
import type { FightScreens } from "../screens.ts";
import type { Layers } from "./Layers.ts";
import type { TabPanels } from "./TabPanels.ts";

/** The screens of a battle whose end the server may refuse. All others close themselves when they hear of it. */
const refusable = ["Fight", "GoldFight", "DragonFight", "EpicFight", "TowerFight", "DiamondFight", "FightFinish"];

/** Puts fights on the screen and takes the main screens away meanwhile. The battle itself has been prepared before. */
export class FightPanels {
  isFighting = false;

  constructor(
    private readonly layers: Layers,
    private readonly tabs: TabPanels,
  ) {}

  /** Opens the screen of a battle, which then begins. Its pictures may take their time: nobody begins another meanwhile. */
  open<Path extends keyof FightScreens>(
    path: Path,
    begin: (screen: FightScreens[Path]) => void,
    { keepsTabs = true } = {},
  ) {
    this.layers.openFrom("Battle", this.layers.top, path, {
      isMasked: true,
      setUp: screen => {
        if (!keepsTabs) this.tabs.closeMainPanel();
        begin(screen);
        AudioManager.inst.play("sound/bgm_battle");
        FEvent.emit(GameEvent.START_FIGHT);
      },
      failed: () => this.clear(),
    });
  }

  /** Opens a result, over the last look at the field. */
  finish<Path extends keyof FightScreens>(path: Path, isWin: boolean, show: (result: FightScreens[Path]) => void) {
    AudioManager.inst.playOneShot(isWin ? "sound/victory" : "sound/defeat");
    this.layers.openFrom("Battle", this.layers.top, path, {
      setUp: result => {
        show(result);
        FEvent.emit(GameEvent.END_FIGHT);
      },
      failed: () => this.clear(),
    });
  }

  // ---- The main screens rest while a fight covers them

  startFight() {
    this.cover(true);
  }
  endFight() {
    this.cover(false);
  }
  private cover(on: boolean) {
    this.layers.background.active = this.layers.center.active = !on;
    this.isFighting = on;
    host.wechat?.doWxGc();
  }

  /** Closes a battle that can't go on or whose end the server refused, and brings the main screens back. */
  clear() {
    for (const child of this.layers.top.children) if (refusable.includes(child.name)) child.destroy();
    for (const child of this.layers.popup.children) if (child.name === "FightFinish") child.destroy();
    CData.isBattle = false;
    this.endFight();
    FEvent.emit(BattleEvent.GAME_EXIT);
    // The tower's screen listens to an exit of its own: its views and the music go the same way.
    FEvent.emit(BattleEvent.TOWER_GAME_EXIT);
    this.layers.hideLoading();
  }
}
