import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import type { StageFinishData } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { bossOf, monstersOf } from "../../state/rules/waves.ts";
import type { VistaView } from "../blocks/index.ts";
import { showMonster } from "../cells/figures.ts";
import type { StageDescCell } from "./StageDescCell.ts";

const SLOTS = 5;

/** Who comes in a stage, and who has won it of late. */
export class StageDescPanel extends Component {
  vista!: VistaView;
  titleLabel!: Label;
  monster: Skeleton[] = [];
  cells: StageDescCell[] = [];
  tip!: Node;
  monsterIds: number[] = [];

  override onLoad() {
    this.updateInfo(
      (CData.lastPassStage?.stageCfg.config_id ?? 1000) + 1,
      Object.keys(CData.playerInfo.stages).length > 1 ? lately : [],
    );
  }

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
      const step = isEven ? 50 + 100 * Math.floor(i / 2) : 100 * Math.ceil(i / 2);
      view.node.place(i % 2 === (isEven ? 0 : 1) ? step : -step, -45);
    });
  }
}

type Winner = Pick<StageFinishData, "heroId" | "name" | "level" | "skillCards">;

/** Until the server is asked. */
const lately: Winner[] = [
  { heroId: 6006, name: "冰雪奇缘", level: 38, skillCards: { 1004: 5, 1008: 4, 1001: 3, 1011: 3, 1013: 1 } },
  { heroId: 6002, name: "不会魔法的大魔法师", level: 35, skillCards: { 1001: 5, 1003: 3, 1006: 2, 1010: 2 } },
  { heroId: 6005, name: "小火龙", level: 41, skillCards: { 1002: 5, 1005: 4, 1007: 4, 1012: 2, 1014: 1 } },
];
