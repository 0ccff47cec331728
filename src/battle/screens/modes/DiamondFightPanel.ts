import { GameEvent } from "../../../core/GameEvent.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { finishDiamondStage } from "../../../state/changes/raids.ts";
import { ending } from "../ending.ts";
import { FightScreen } from "../FightScreen.ts";

/** The diamond mine. Only a victory uses up a try. */
export class DiamondFightPanel extends FightScreen {
  protected override readonly ending = ending(
    Stage.method.finishDiamondStage,
    ({ isWin }) => ({ isFinish: isWin }),
    finishDiamondStage,
    GameEvent.STAGE_BASE,
  );

  setData() {
    this.chooseStartCards();
    this.present(this.battleManger.curStageCfg.name);
  }
}
