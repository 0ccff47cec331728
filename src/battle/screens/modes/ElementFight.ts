import { Node } from "#engine";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import type { PackageIn } from "../../../net/PackageIn.ts";
import { PackageOut } from "../../../net/PackageOut.ts";
import { ElementTower } from "../../../proto/gen/pro_element_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishElementFloor } from "../../../state/changes/raids.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { FightScreen } from "../FightScreen.ts";
import type { EpicFightMonsterBuffs } from "../overlays/EpicFightMonsterBuffs.tsx";
import { verifyRecord } from "../verifyRecord.ts";

/** A floor of the element tower. There are no levels in it, and the elements' extra damage has numbers of its own. */
export class ElementFight extends FightScreen {
  fightBuff!: EpicFightMonsterBuffs;
  private floor = 0;
  /** The season in which the battle began, by its end. */
  private season = 0;

  override onLoad() {
    super.onLoad();
    this.battleManger.initNumFloatPassive(this.numbers.add(new Node("passiveC")));
    FEvent.inst.on(BattleEvent.GAME_EPIC_CONFIRM_BUFF, this.goStartGame, this);
  }

  setData() {
    this.floor = this.battleManger.curStageCfg.chapter_id!;
    this.season = CData.playerInfo.element.endTime;
    this.fightBuff.setInfo();
    this.present(`第${this.floor}层`);
  }

  goStartGame() {
    this.chooseStartCards();
  }

  protected override packFinish(sequence: number) {
    const { randomSeed: seed, battle } = this.battleManger;
    const { Level: gameLevel, KillCount: monsterCount } = battle!;
    const finish = { seed, verifyData: verifyRecord(this.battleManger), gameLevel, monsterCount, isFinish: this.isWin };
    return PackageOut.pack(ElementTower.method.finishElementStage, finish, sequence);
  }

  override onFightFinishBack(reply: PackageIn) {
    this.showResult(reply.getProtoFormatData(ElementTower.method.finishElementStage.output));
    // a floor of the last season is no step up in this one
    if (this.isWin && this.season === CData.playerInfo.element.endTime)
      finishElementFloor(CData.playerInfo, { stageId: this.floor });
    CData.battleSendOver = false;
    FEvent.emit(GameEvent.ELEMENT_REFRESH);
  }
}
