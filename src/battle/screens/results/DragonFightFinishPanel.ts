import { Component, type Label, type Node, type ScrollView } from "#engine";
import { FEvent } from "../../../core/FEvent.ts";
import { GameEvent } from "../../../core/GameEvent.ts";
import { CData } from "../../../state/CData.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import { listSkills, tellNewDay } from "./FightFinishPanel.ts";
import type { Podium } from "./Podium.tsx";

/** How the dragon raid ended: the score, and what each skill has done for it. */
export class DragonFightFinishPanel extends Component {
  podium!: Podium;
  skill!: Node;
  skillList!: ScrollView;
  scoreLab!: Label;
  confirmBtn!: Node;
  iswin = false;

  override onLoad() {
    this.confirmBtn.on("touchEnd", this.onConfirmBtnClick, this);
  }

  setData(isWin: boolean) {
    this.iswin = isWin;
    this.scoreLab.text = String(BattleManager.instance.dragonFinshScore);
    this.skill.active = listSkills(this.skillList);
    this.podium.show(true); // nobody beats the dragon: whoever has fought it is cheered
    tellNewDay();
  }

  onConfirmBtnClick() {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    FEvent.emit(BattleEvent.GAME_EXIT);
    this.node.destroy();
  }

  override onDestroy() {
    CData.isBattle = false;
  }
}
