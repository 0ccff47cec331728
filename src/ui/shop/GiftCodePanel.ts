import { Component, type EditBox, type Node, type Skeleton } from "#engine";
import { UITool } from "../../core/UITool.ts";
import { showFigure } from "../blocks/index.ts";

/** A code is typed in, and a present comes out. */
export class GiftCodePanel extends Component {
  closeBtns!: Node[];
  sendNode!: Node;
  nameInput!: EditBox;
  light!: Skeleton;

  override onLoad() {
    for (const node of this.closeBtns) UITool.SetButton(node, "", () => this.node.destroy());
    showFigure(this.light, "light/shine5");
  }
}
