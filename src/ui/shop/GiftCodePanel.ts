import { Component, type EditBox, type Node, type Skeleton } from "#engine";
import { showFigure } from "../blocks/index.ts";

/** A code is typed in, and a present comes out. */
export class GiftCodePanel extends Component {
  sendNode!: Node;
  nameInput!: EditBox;
  light!: Skeleton;

  override onLoad() {
    showFigure(this.light, "light/shine5");
  }
}
