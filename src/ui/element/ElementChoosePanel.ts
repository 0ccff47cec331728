import { Component, type Label, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { leaps } from "../../state/rules/element.ts";
import { ElmSystem } from "./ElmSystem.ts";

/** How many floors the next fight leaps over. */
export class ElementChoosePanel extends Component {
  rows: Node[] = [];
  floors: Label[] = [];
  checkmarks: Node[] = [];
  locks: Node[] = [];
  chosen = 0;

  override onLoad() {
    this.rows.forEach((row, i) => {
      const isAllowed = ElmSystem.instance.enableSkip(i);
      this.floors[i].text = `${CData.playerInfo.element.chapter + leaps[i]}层`;
      this.locks[i].active = !isAllowed;
      row.opacity = isAllowed ? 255 : 150;
      if (isAllowed) row.onTap(() => this.choose(i));
    });
    this.choose(ElmSystem.instance.getChallengeSkip());
  }

  private choose(step: number) {
    this.chosen = step;
    this.checkmarks.forEach((mark, i) => {
      mark.active = i === step;
    });
  }

  confirm() {
    ElmSystem.instance.setChallengeSkip(this.chosen);
    FEvent.emit(GameEvent.ELEMENT_REFRESH);
    this.node.destroy();
  }
}
