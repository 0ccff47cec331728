import { Component } from "#engine";
import type { Cell } from "../../blocks/index.ts";
import { equipFace, type Piece } from "../../cells/faces.ts";
import { shell } from "../../core/Shell.ts";

/** A piece in the bag: a tap tells all about it. */
export class EquipItem extends Component {
  icon!: Cell;
  equipData!: Piece;

  updataInfo(piece: Piece, isBest: boolean) {
    this.equipData = piece;
    this.icon.draw(equipFace(piece));
    this.icon.red.active = isBest;
  }

  showDetail() {
    shell.showEquipLvUp(this.equipData);
  }
}
