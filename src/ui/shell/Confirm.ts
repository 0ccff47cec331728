import { Component, type Label, type Node, type Skeleton, type Toggle } from "#engine";
import { showHero } from "../../cells/figures.ts";
import { type Action, runAction } from "../../core/Handler.ts";
import { CData } from "../../state/CData.ts";

/** A question with two answers. Both close it. */
export class Confirm extends Component {
  text!: Label;
  /** The box to tick, where the question has one. */
  onceShowNode!: Node;
  tick!: Toggle;
  tickLabel!: Label;
  yes!: Node;
  no!: Node;
  hero!: Skeleton;

  override onLoad() {
    showHero(this.hero, CData.useHero);
  }

  /** A confirm with a box to tick: `ticked` runs after `ok` when it is. */
  setConfirm2(text: string, ok?: Action, cancel?: Action, tick = "", ticked?: Action) {
    this.text.text = text;
    this.onceShowNode.active = ticked !== undefined;
    this.tickLabel.text = tick;
    this.yes.onTap(() => this.answer(ok, this.tick.isChecked ? ticked : undefined));
    this.no.onTap(() => this.answer(cancel));
  }

  setConfirm(text: string, ok?: Action, cancel?: Action) {
    this.setConfirm2(text, ok, cancel);
  }

  private answer(...handlers: (Action | undefined)[]) {
    try {
      for (const handler of handlers) runAction(handler);
    } finally {
      this.node.destroy();
    }
  }
}
