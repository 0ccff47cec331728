import { Label, part } from "#engine";
import { BattleManager } from "../BattleManager.ts";
import { enterView } from "../Pool.ts";
import { ABOVE, FloatingLabel, wayOf } from "./FloatingLabel.ts";
import { messageFont } from "./fonts.ts";

/** "Miss" and "Block". */
export class MessageFloat extends FloatingLabel {
  index = 0;

  setInfo(text: string) {
    this.lab.text = text;
    this.fly(wayOf(this.index), () => BattleManager.instance.collectMsgNum(this));
  }
}

enterView("messageFloat", "MessageFloat", MessageFloat, message => (
  <node anchor={ABOVE} use={part(Label, { font: messageFont, size: 27, spacing: -9 }, message.lab)} />
));
