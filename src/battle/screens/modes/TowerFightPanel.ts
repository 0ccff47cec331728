import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import type { PackageIn } from "../../../net/PackageIn.ts";
import { PackageOut } from "../../../net/PackageOut.ts";
import { Stage } from "../../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishTowerFloor } from "../../../state/changes/raids.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { FightScreen } from "../FightScreen.ts";
import { verifyRecord } from "../verifyRecord.ts";

/** A floor of the abyss. Nothing stops it: all cards come before it. A victory leads to the next floor. */
export class TowerFightPanel extends FightScreen {
  protected override readonly exitEvent = BattleEvent.TOWER_GAME_EXIT;
  private floor = 0;

  setData() {
    const { curStageCfg, battle } = this.battleManger;
    this.floor = curStageCfg.config_id!;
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

  protected override packFinish(sequence: number) {
    const { randomSeed: seed, battle } = this.battleManger;
    const { Level: gameLevel, KillCount: monsterCount, Cards: cards } = battle!;
    const verifyData = verifyRecord(this.battleManger);
    const finish = { seed, verifyData, gameLevel, isWin: this.isWin, monsterCount, cards };
    return PackageOut.pack(Stage.method.finishTowerStage, finish, sequence);
  }

  override onFightFinishBack(reply: PackageIn) {
    finishTowerFloor(CData.playerInfo, { stageId: this.floor, isWin: this.isWin });
    if (!this.isWin) {
      FEvent.emit(GameEvent.STAGE_BASE);
      FEvent.emit(GameEvent.TOWER_DUNGEON_FINISH);
    }
    this.showResult(reply.getProtoFormatData(Stage.method.finishTowerStage.output));
    CData.battleSendOver = false;
  }
}
