import { Component } from "#engine";
import { UITool } from "../../core/UITool.ts";
import type { Cell } from "../blocks/index.ts";
import { equipFace, type Piece } from "../cells/faces.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** An owned piece: a tap tells all about it. */
export class EquipItem extends Component {
  icon!: Cell;
  equipData?: Piece;

  override onLoad() {
    UITool.SetButton(this.icon.node, "", () => {
      if (this.equipData) GameMainManager.instance.showEquipLvUp(this.equipData);
    });
  }

  updataInfo(piece: Piece, isBest = false) {
    this.equipData = piece;
    this.icon.draw(equipFace(piece));
    this.icon.red.active = isBest;
  }
}
