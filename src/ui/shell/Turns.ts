import { Component, type Node } from "#engine";
import { CNet } from "../../net/CNet.ts";
import { CData } from "../../state/CData.ts";
import type { GameMainManager } from "./GameMainManager.ts";

/** What comes up by itself, in the order in which players see it. Whatever ends a battle or answers a tap opens at once. */
const order = ["reward", "spell", "offer", "power", "opened"] as const;
export type Turn = (typeof order)[number];

/** Knows whose turn it is: whatever comes up by itself is seen and heard, one after the other, and none beneath another. */
export class Turns extends Component {
  shell!: GameMainManager;
  private waiting: { turn: Turn; show: () => void; over: Node[] }[] = [];

  /** It may lie over windows that are there already. Those that come later are seen first, and before an offer all of them. */
  take(turn: Turn, show: () => void) {
    this.waiting.push({ turn, show, over: turn === "offer" ? [] : this.shell.windows });
    this.waiting.sort((a, b) => order.indexOf(a.turn) - order.indexOf(b.turn));
  }

  has(turn: Turn) {
    return this.waiting.some(one => one.turn === turn);
  }

  /** Shows the first that may come now. A reply may still bring rewards, which come before. */
  override onUpdate() {
    const { opening, popup, windows } = this.shell;
    if (!this.waiting.length || CData.isBattle || opening || CNet.isBusy) return;
    const dialogs = popup.children.filter(({ touchable }) => touchable); // no passing line of text
    const there = [...windows, ...dialogs].filter(({ isValid, live }) => isValid && live);
    const i = this.waiting.findIndex(({ over }) => there.every(node => over.includes(node)));
    if (i >= 0) this.waiting.splice(i, 1)[0].show();
  }
}
