import { Component, type Label } from "#engine";

/** A value of a piece, before and after it rises by a grade. */
export class Growth extends Component {
  nameLab!: Label;
  now!: Label;
  next!: Label;

  show(name: string, now: number, next: number) {
    this.nameLab.text = name;
    this.now.text = String(now);
    this.next.text = String(next);
  }
}
