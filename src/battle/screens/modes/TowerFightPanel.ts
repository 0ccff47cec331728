import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { finishTowerFloor } from "../../../state/changes/raids.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { ending } from "../ending.ts";
import { FightScreen } from "../FightScreen.ts";

/** A floor of the abyss. Nothing stops it: all cards come before it. A victory leads to the next floor. */
export class TowerFightPanel extends FightScreen {
  protected override readonly exitEvent = BattleEvent.TOWER_GAME_EXIT;
  protected override readonly ending = ending(
    Stage.method.finishTowerStage,
    ({ isWin, battle }) => ({ isWin, cards: battle.Cards }),
    (record, fought) => {
      finishTowerFloor(record, fought);
      if (!fought.isWin) FEvent.emitAll([GameEvent.STAGE_BASE, GameEvent.TOWER_DUNGEON_FINISH]);
    },
  );

  setData() {
    const { curStageCfg, battle } = this.battleManger;
    this.chooseStartCards();
    this.present(curStageCfg.name, battle!.player.hp);
  }

  protected override release() {
    this.cmdsTemp.push(...this.cmdsQue.splice(0));
    return false;
  }

  protected override get reachedLevel() {
    return this.battleManger.battle!.Level;
  }
}
