import { Component, type Node, type ScrollView, type Skeleton } from "#engine";
import type { Cell } from "../../blocks/index.ts";
import { showFigure } from "../../blocks/index.ts";
import { equipFace } from "../../cells/faces.ts";
import { UITool } from "../../core/UITool.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";

export class ConfirmMergeCell extends Component {
  icon!: Cell;
  sparkle!: Node;
  shine!: Skeleton;

  /** Pieces of one kind and grade, and how many. */
  show(piece: EquipData, count: number) {
    const face = equipFace(piece);
    this.icon.draw(face);
    this.icon.lv.text = String(count);
    this.sparkle.active = !!face.s;
    showFigure(this.shine, "light/UI_chua1");
  }
}

/** Asks whether all these pieces may go into the cauldron. */
export class ConfirmMergePanel extends Component {
  list!: ScrollView;
  private confirmed: () => void = () => {};

  confirm() {
    this.confirmed();
    this.node.destroy();
  }

  refresh(onConfirm: () => void, pieces: readonly EquipData[]) {
    this.confirmed = onConfirm;
    const byKind = new Map<string, EquipData[]>();
    for (const piece of pieces) {
      const key = `${piece.configId}-${piece.grade}`;
      byKind.set(key, [...(byKind.get(key) ?? []), piece]);
    }
    const groups = [...byKind.values()];
    UITool.RefreshScrollView(
      this.list.content,
      (cell, i) => cell.get(ConfirmMergeCell).show(groups[i][0], groups[i].length),
      groups.length,
    );
  }
}
