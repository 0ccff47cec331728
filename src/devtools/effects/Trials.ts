import { Component, type Label, type Node, type Point, type ToggleGroup } from "#engine";
import jumpingNumber, { jumps, LabelTestCell } from "./LabelTestCell.tsx";
import lightning, { LightenItem, type LightenItemTest } from "./LightenItem.tsx";
import beam, { RollLaserItem } from "./RollLaserItem.tsx";

/** Shows what is tried out for battles, one kind behind each tab. */
export class Trials extends Component {
  tabs!: ToggleGroup;
  pages: Node[] = [];
  bolts!: Node;
  steady!: LightenItemTest;
  beams: Node[] = [];
  numbers: Node[] = [];
  names: Label[] = [];

  override onLoad() {
    this.tabs.onCheck = (_, index) => this.show(index);
    this.strike();
    this.roll();
    this.jump();
  }

  private show(index: number) {
    for (const [i, page] of this.pages.entries()) page.active = i === index;
  }

  /** Above one bolt after the other, below one that burns on. */
  private strike() {
    const bolt = this.bolts.add(lightning.create()).get(LightenItem);
    this.every(0.8, () => bolt.doShine(path(-80, 400)));
    this.steady.doShine(path(-480, -160));
  }

  /** Beams of several widths and paces. */
  private roll() {
    const looks = [{}, { minScale: 0.3, maxScale: 2, step: 0.05 }, { minScale: 0.9, maxScale: 1.5, step: 0.01 }];
    for (const [i, look] of looks.entries()) Object.assign(this.beams[i].add(beam.create()).get(RollLaserItem), look);
  }

  private jump() {
    for (const [i, name] of Object.keys(jumps.animations).entries()) {
      this.numbers[i].add(jumpingNumber.create()).get(LabelTestCell).sp.play(name, true);
      this.names[i].text = name;
    }
  }
}

/** From above downward, with a few corners. */
const path = (bottom: number, top: number): Point[] =>
  Array.from({ length: 6 }, (_, i) => ({ x: 400 * Math.random() - 200, y: top + ((bottom - top) * i) / 5 }));
