import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import type { PackageIn } from "../../../net/PackageIn.ts";
import { PackageOut } from "../../../net/PackageOut.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishEliteStage } from "../../../state/changes/raids.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { FightScreen } from "../FightScreen.ts";
import type { EpicFightMonsterBuffs } from "../overlays/EpicFightMonsterBuffs.tsx";
import { verifyRecord } from "../verifyRecord.ts";

/** The elite stages: monsters of the main stages with buffs, which the player sees before the battle begins. */
export class EpicFightPanel extends FightScreen {
  fightBuff!: EpicFightMonsterBuffs;
  private stageId = 0;

  override onLoad() {
    super.onLoad();
    FEvent.inst.on(BattleEvent.GAME_EPIC_CONFIRM_BUFF, this.goStartGame, this);
  }

  setData() {
    const { curStageCfg } = this.battleManger;
    this.stageId = curStageCfg.config_id!;
    this.fightBuff.setInfo();
    this.present(curStageCfg.name);
  }

  goStartGame() {
    this.chooseStartCards();
  }

  protected override packFinish(sequence: number) {
    const { randomSeed: seed, star, battle } = this.battleManger;
    const { Level: gameLevel, KillCount: monsterCount } = battle!;
    const finish = { seed, gameLevel, star, monsterCount, verifyData: verifyRecord(this.battleManger) };
    return PackageOut.pack(Stage.method.finishEpicStage, finish, sequence);
  }

  override onFightFinishBack(reply: PackageIn) {
    this.showResult(reply.getProtoFormatData(Stage.method.finishEpicStage.output));
    if (this.isWin) {
      finishEliteStage(CData.playerInfo, { stageId: this.stageId, isWin: true });
      CData.splitEpicStages();
      FEvent.emit(GameEvent.STAGE_BASE);
    }
    CData.battleSendOver = false;
  }
}
