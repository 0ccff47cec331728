import { Component, type Label, type Node } from "#engine";
import type { VistaView } from "../../blocks/index.ts";
import type { MonstersView } from "../../cells/Monsters.tsx";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import type { StageDescCell, Winner } from "./StageDescCell.ts";

/** For so many monsters of their own size there is room. The fewer they are, the larger they stand. */
const ROOM = 5.7;

/** Who comes in a stage, and who has won it of late. */
export class StageDescPanel extends Component {
  vista!: VistaView;
  titleLabel!: Label;
  monsters!: MonstersView;
  cells: StageDescCell[] = [];
  tip!: Node;

  /** Without `data` nobody knows yet who has won. */
  updateInfo(stageId: number, data?: readonly Winner[]) {
    const { chapter_name, monster_group, island } = StaticMainChapterProxy.getStagesById(stageId);
    this.titleLabel.text = chapter_name;
    this.vista.show(island);
    this.monsters.createMonster(monster_group);
    this.monsters.node.scale = Math.min(1.7, ROOM / this.monsters.monsterIds.length);
    this.cells.forEach((cell, i) => {
      const winner = data?.[i];
      cell.node.active = !!winner;
      if (winner) cell.updateInfo(winner);
    });
    this.tip.active = data?.length === 0;
  }
}
