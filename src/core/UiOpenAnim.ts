import { Component, type Node, tween } from "#engine";

/** Lets a dialog pop up. Its backdrop and what must keep its size stand outside it meanwhile. */
export class UiOpenAnim extends Component {
  /** Seconds until everything is in its place. */
  static readonly duration = 0.35;

  /** What grows: the child "bg" unless it is set, or else the dialog itself. */
  targetNode: Node | null = null;
  back: Node | null = null;
  notScale: Node | null = null;
  complete = false;
  private backParent: Node | null = null;
  private notScaleParent: Node | null = null;

  override onLoad() {
    const { node, back, notScale } = this;
    const outside = node.parent!;
    const target = this.targetNode ?? node.find("bg") ?? node;
    if (notScale) {
      this.notScaleParent = notScale.parent;
      outside.add(notScale);
    }
    target.scale = 0.5;
    if (back) {
      this.backParent = back.parent;
      outside.add(back, node.siblingIndex);
    }
    tween(target)
      .to(0.1, { scale: 1.1 })
      .to(0.2, { scale: 1 })
      .call(() => this.finish());
  }

  private finish() {
    if (this.notScale) this.notScaleParent!.add(this.notScale);
    if (this.back) this.backParent!.add(this.back, 0);
    this.complete = true;
  }

  override onDestroy() {
    if (this.complete) return;
    this.notScale?.destroy();
    this.back?.destroy();
  }
}
