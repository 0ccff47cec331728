import type { Toggle } from "#engine";
import { GameConfig } from "../../../core/GameConfig.ts";
import { CmdType } from "../../sim/enums.ts";
import { FightScreen, isStop } from "../FightScreen.ts";

/** Fights without an end: the player wins by leaving. Developers can have the first cards chosen automatically. */
export abstract class EndlessScreen extends FightScreen {
  autoChooseCard!: Toggle;
  isAutoChooseCard = false;
  protected override readonly starsOfRetreat = 3;

  override onLoad() {
    super.onLoad();
    this.autoChooseCard.node.active = GameConfig.isDev;
    this.autoChooseCard.onToggle = isChecked => this.onAutoChooseCard(isChecked);
  }

  onAutoChooseCard(isChecked: boolean) {
    this.isAutoChooseCard = isChecked;
  }

  /** A level behind a new monster doesn't end the frame's steps: its cards come with the playback. */
  protected override release() {
    const first = this.cmdsQue.find(cmd => cmd.cmd === CmdType.CMD_CREATE_ENEMY || isStop(cmd));
    if (first && isStop(first)) return super.release();
    this.cmdsTemp.push(...this.cmdsQue.splice(0));
    return false;
  }

  override chooseStartCards() {
    if (this.isAutoChooseCard && this.battleManger.battle!.WaitTimes > 0) this.doAutoChooseCard();
    else super.chooseStartCards();
  }

  /** Takes any cards of every offer that is due. */
  doAutoChooseCard() {
    const battle = this.battleManger.battle!;
    this.battleManger.maxChoosedCardsTimes = battle.WaitTimes;
    while (battle.WaitTimes > 0) {
      const count = battle.RandomCards().length;
      const first = Math.floor(Math.random() * count);
      const positions = Array.from({ length: battle.GetChooseCount() }, (_, i) => ((first + i) % count) + 1);
      this.addSkillCards(battle.ChooseCards(positions));
    }
    this.startBattle();
  }
}
