import { Component, Label } from "#engine";

/** A line of text that rises and vanishes. */
export class Tips extends Component {
  msgLab!: Label;
  upTimes = 0;
  readonly maxTimes = 80;

  override onLoad() {
    this.msgLab = this.node.at("bg/text").get(Label);
  }

  showMsg(text: string) {
    this.msgLab.text = text;
    this.upTimes = 0;
    this.every(0.03, this.rise);
  }

  private rise = () => {
    this.node.y += 1;
    if (++this.upTimes < this.maxTimes) return;
    this.stopTimers();
    this.node.destroy();
  };
}
