import { Component, type Label, type Node } from "#engine";
import { CData } from "../../state/CData.ts";

/** How many floors each choice goes up. */
export const jumps = [1, 5, 10, 50];

/** How many floors the next fight leaps over. */
export class ElementChoosePanel extends Component {
  rows: Node[] = [];
  floors: Label[] = [];
  checkmarks: Node[] = [];
  locks: Node[] = [];
  chosen = 0;

  override onLoad() {
    const { chapter = 0, maxChapter = 0 } = CData.playerInfo.element ?? {};
    const isAllowed = (i: number) => i === 0 || chapter + jumps[i]! <= maxChapter;
    this.rows.forEach((row, i) => {
      this.floors[i]!.text = `${chapter + jumps[i]!}层`;
      this.locks[i]!.active = !isAllowed(i);
      row.opacity = isAllowed(i) ? 255 : 150;
      row.on("touchEnd", () => isAllowed(i) && this.choose(i));
    });
    this.choose(1);
  }

  private choose(step: number) {
    this.chosen = step;
    this.checkmarks.forEach((mark, i) => {
      mark.active = i === step;
    });
  }
}
