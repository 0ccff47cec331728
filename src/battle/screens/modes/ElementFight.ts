import { Node } from "#engine";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { ElementTower } from "../../../proto/gen/pro_element_pb.ts";
import { CData } from "../../../state/CData.ts";
import { finishElementFloor } from "../../../state/changes/raids.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { ending } from "../ending.ts";
import { FightScreen } from "../FightScreen.ts";
import type { EpicFightMonsterBuffs } from "../overlays/EpicFightMonsterBuffs.tsx";

/** A floor of the element tower. There are no levels in it, and the elements' extra damage has numbers of its own. */
export class ElementFight extends FightScreen {
  fightBuff!: EpicFightMonsterBuffs;
  /** The season in which the battle began, by its end. */
  private season = 0;
  protected override readonly ending = ending(
    ElementTower.method.finishElementStage,
    ({ isWin }) => ({ isFinish: isWin }),
    (record, fought) => {
      // a floor of the last season is no step up in this one
      if (fought.isWin && this.season === record.element.endTime) finishElementFloor(record, fought);
    },
    GameEvent.ELEMENT_REFRESH,
  );

  override onLoad() {
    super.onLoad();
    this.battleManger.initNumFloatPassive(this.numbers.add(new Node("passiveC")));
    FEvent.inst.on(BattleEvent.GAME_EPIC_CONFIRM_BUFF, this.goStartGame, this);
  }

  setData() {
    this.season = CData.playerInfo.element.endTime;
    this.fightBuff.setInfo();
    this.present(`第${this.battleManger.curStageCfg.chapter_id}层`);
  }

  goStartGame() {
    this.chooseStartCards();
  }
}
