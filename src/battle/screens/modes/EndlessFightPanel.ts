import type { Label } from "#engine";
import { StaticConstDataProxy } from "../../../config/accessors/StaticConstDataProxy.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { InfinityMode } from "../../../proto/gen/pro_infinity_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishInfinity } from "../../../state/changes/raids.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { ending } from "../ending.ts";
import type { EpicFightMonsterBuffs } from "../overlays/EpicFightMonsterBuffs.tsx";
import { EndlessScreen } from "./EndlessScreen.ts";

/** The infinity mode: wave after wave, for a score. The hard one begins with buffs for the monsters and cards for the hero. */
export class EndlessFightPanel extends EndlessScreen {
  fightBuff!: EpicFightMonsterBuffs;
  scoreLab!: Label;
  isHard = false;
  protected override readonly ending = ending(
    InfinityMode.method.finishInfinityBattle,
    () => ({ score: this.score }),
    finishInfinity,
    GameEvent.INFINITY_BATTLE_OVER,
  );

  override onLoad() {
    super.onLoad();
    FEvent.inst.on(BattleEvent.GAME_EPIC_CONFIRM_BUFF, this.goStartGame, this);
  }

  setData(isHard: boolean) {
    this.isHard = isHard;
    this.battleManger.initEndlessFightPanel(isHard);
    this.present("第1波");
    if (isHard) this.fightBuff.setInfo();
    else this.goStartGame();
  }

  goStartGame() {
    if (!this.isHard) return this.chooseStartCards();
    this.pauseGame();
    this.bossSkillGetPanel!.show(this.battleManger.battle!.PassiveAddCards);
  }

  /** No boss leaves cards in this mode: these are the ones before the battle. */
  override bossSkillGetted(cards: number[]) {
    super.bossSkillGetted(cards);
    if (!this.isStart) this.chooseStartCards();
  }

  private get score() {
    const percent = this.isHard ? Number(StaticConstDataProxy.getValueByKey("st_infinite_battle_hard_multi")) : 100;
    return Math.floor((Math.sqrt(this.battleManger.battle!.TotalDamage) * percent) / 100);
  }

  protected override watchField() {
    super.watchField();
    this.scoreLab.text = `${this.score} `;
  }

  /** The server may refuse the end without closing the screen: retreating is the way out then. */
  protected override get isOver() {
    return this.isTelling || !CData.battleSendOver;
  }

  /** Nobody wins here, and whoever has fought until the wall fell has come furthest: every end is a feat. */
  protected override showResult(result: unknown) {
    this.battleManger.endlessScore = this.score;
    this.isWin = true;
    super.showResult(result);
  }
}
