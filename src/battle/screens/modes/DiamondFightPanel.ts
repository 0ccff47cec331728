import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import type { PackageIn } from "../../../net/PackageIn.ts";
import { PackageOut } from "../../../net/PackageOut.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishDiamondStage } from "../../../state/changes/raids.ts";
import { FightScreen } from "../FightScreen.ts";
import { verifyRecord } from "../verifyRecord.ts";

/** The diamond mine. Only a victory uses up a try. */
export class DiamondFightPanel extends FightScreen {
  private level = 0;

  setData() {
    const { curStageCfg } = this.battleManger;
    this.level = curStageCfg.config_id!;
    this.chooseStartCards();
    this.present(curStageCfg.name);
  }

  protected override packFinish(sequence: number) {
    const { randomSeed: seed, battle } = this.battleManger;
    const { Level: gameLevel, KillCount: monsterCount } = battle!;
    const finish = { seed, gameLevel, monsterCount, verifyData: verifyRecord(this.battleManger), isFinish: this.isWin };
    return PackageOut.pack(Stage.method.finishDiamondStage, finish, sequence);
  }

  override onFightFinishBack(reply: PackageIn) {
    this.showResult(reply.getProtoFormatData(Stage.method.finishDiamondStage.output));
    finishDiamondStage(CData.playerInfo, { stageId: this.level, isWin: this.isWin });
    FEvent.emit(GameEvent.STAGE_BASE);
    CData.battleSendOver = false;
  }
}
