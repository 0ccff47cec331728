import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { bossOf, monstersOf } from "../../state/rules/waves.ts";
import type { VistaView } from "../blocks/index.ts";
import { showMonster } from "../cells/figures.ts";
import { openTop } from "../shell/dialog.ts";
import type { StageDescCell, Winner } from "./StageDescCell.ts";

const SLOTS = 5;

/** Who comes in a stage, and who has won it of late. */
export class StageDescPanel extends Component {
  vista!: VistaView;
  titleLabel!: Label;
  monster: Skeleton[] = [];
  cells: StageDescCell[] = [];
  tip!: Node;
  monsterIds: number[] = [];

  updateInfo(stageId: number, data: Winner[]) {
    const { chapter_name, monster_group, island } = StaticMainChapterProxy.getStagesById(stageId)!;
    this.titleLabel.text = chapter_name;
    this.vista.show(island);
    this.createMonster(monster_group);
    this.cells.forEach((cell, i) => {
      cell.node.active = i < data.length;
      if (data[i]) cell.updateInfo(data[i]);
    });
    this.tip.active = !data.length;
  }

  /** The boss first, in the middle; the others to its right and left in turn. */
  createMonster(group: number) {
    this.monsterIds = monstersOf(group).slice(0, bossOf(group) ? SLOTS : SLOTS - 1);
    const isEven = this.monsterIds.length % 2 === 0;
    this.monster.forEach((view, i) => {
      const id = this.monsterIds[i];
      view.node.active = id !== undefined;
      if (!id) return;
      showMonster(view, id);
      view.node.onTap(() => openTop("common/MonsterDesc", panel => panel.updateInfo(id)));
      const step = isEven ? 50 + 100 * Math.floor(i / 2) : 100 * Math.ceil(i / 2);
      view.node.place(i % 2 === (isEven ? 0 : 1) ? step : -step, -45);
    });
  }
}
