import type { Label } from "#engine";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { shell } from "../../../core/Shell.ts";
import { PackageOut } from "../../../net/PackageOut.ts";
import { Dragon } from "../../../proto/gen/pro_dragon_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishDragon } from "../../../state/changes/raids.ts";
import { isDragonGone } from "../../../state/rules/dragon.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { FightScreen } from "../FightScreen.ts";
import type { EpicFightMonsterBuffs } from "../overlays/EpicFightMonsterBuffs.tsx";
import { verifyRecord } from "../verifyRecord.ts";

const score = () => Math.floor(Math.sqrt(BattleManager.instance.battle!.TotalDamage));

/** The dragon raid: nobody wins it, all that counts is the damage until the dragon is at the wall. */
export class DragonFightPanel extends FightScreen {
  fightBuff!: EpicFightMonsterBuffs;
  scoreLab!: Label;

  override onLoad() {
    super.onLoad();
    FEvent.inst.on(BattleEvent.GAME_DRAGON_CONFIRM_BUFF, this.goStartGame, this);
  }

  setData() {
    this.fightBuff.setInfo();
    this.present();
  }

  goStartGame() {
    this.chooseStartCards();
  }

  /** The score is told anew; the segments lie as they came. */
  protected override watchField() {
    this.updateDamage();
  }
  updateDamage() {
    this.scoreLab.text = String(score());
  }

  /** Called for every new segment: the newest lies lowest, the head above all. */
  override updateSibling() {
    if (this.isGamePause) return;
    const fromTail = [...this.monsters.values()].sort((a, b) => b.id - a.id);
    for (const [i, segment] of fromTail.entries()) segment.updateSibling(i);
  }

  protected override packFinish(sequence: number) {
    const finish = { seed: this.battleManger.randomSeed, score: score(), verify: verifyRecord(this.battleManger) };
    return PackageOut.pack(Dragon.method.finishDragonBattle, finish, sequence);
  }

  override onFightFinishBack() {
    // one that has outlived its season counts for nothing, and as none of today's
    if (!CData.dragonData || !isDragonGone(CData.dragonData)) finishDragon(CData.playerInfo);
    this.battleManger.finishPanelSkillLvs = this.skillCdPanel.getSkillLvs();
    this.battleManger.dragonFinshScore = score();
    if (this.isValid) this.rampart.afterFall(() => shell.showDragonFightFinishPanel(this.isWin));
    CData.battleSendOver = false;
    FEvent.emit(GameEvent.STAGE_BASE);
  }
}
