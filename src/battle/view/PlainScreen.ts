import { Battleground } from "./Battleground.ts";
import type { BattleScreen } from "./BattleScreen.ts";

/** The simplest screen that can show a battle, for tests and developers: no controls, no choices, no pause. */
export class PlainScreen extends Battleground implements BattleScreen {
  wallHp = 0;
  isLogicBattleRunning = true;
  curLevelTemp = 1;
  curExprienceLv = 1;
  storyIdx = 1;
  round = 1;
  currentRound = 1;

  override onLoad() {
    super.onLoad();
    this.battleManger.initNumFloatPassive(this.numC);
    this.every(0.3, () => this.updateSibling());
  }

  updateWallHp() {}
  pauseGame() {
    this.isLogicBattleRunning = false;
  }
}
