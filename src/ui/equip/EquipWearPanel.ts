import { Component, type Node } from "#engine";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import type { Cell } from "../blocks/index.ts";
import { equipFace } from "../cells/faces.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** The worn pieces, one a part, and what can be done for all of them at once. */
export class EquipWearPanel extends Component {
  wearCells: Cell[] = [];
  equipNode!: Node;
  lvupNode!: Node;
  equipRedPoint!: Node;
  lvUpRedPoint!: Node;

  updateInfo() {
    this.wearCells.forEach((cell, i) => {
      const piece = CData.playerInfo.equips[CData.equiptake[i + 1]!];
      cell.node.active = piece !== undefined;
      if (!piece) return;
      cell.draw(equipFace(piece, 1));
      cell.lvup.active = EquipHelper.isCanLvUp(piece.configId, piece.grade, piece.level);
      UITool.SetButton(cell.node, "", () => GameMainManager.instance.showEquipLvUp(piece));
    });
    this.equipRedPoint.active = EquipHelper.ShowEquipStrong();
    this.lvUpRedPoint.active = EquipHelper.ShowWearRedPoint();
  }
}
