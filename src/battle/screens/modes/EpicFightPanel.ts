import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishEliteStage } from "../../../state/changes/raids.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { ending } from "../ending.ts";
import { FightScreen } from "../FightScreen.ts";
import type { EpicFightMonsterBuffs } from "../overlays/EpicFightMonsterBuffs.tsx";

/** The elite stages: monsters of the main stages with buffs, which the player sees before the battle begins. */
export class EpicFightPanel extends FightScreen {
  fightBuff!: EpicFightMonsterBuffs;
  protected override readonly ending = ending(
    Stage.method.finishEpicStage,
    ({ star }) => ({ star }),
    (record, fought) => {
      if (!fought.isWin) return;
      finishEliteStage(record, fought);
      CData.splitEpicStages();
      FEvent.emit(GameEvent.STAGE_BASE);
    },
  );

  override onLoad() {
    super.onLoad();
    FEvent.inst.on(BattleEvent.GAME_EPIC_CONFIRM_BUFF, this.goStartGame, this);
  }

  setData() {
    this.fightBuff.setInfo();
    this.present(this.battleManger.curStageCfg.name);
  }

  goStartGame() {
    this.chooseStartCards();
  }
}
