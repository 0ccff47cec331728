import { Label, type NumberFont, part } from "#engine";
import { StringUtil } from "../../../core/StringUtil.ts";
import { BattleManager } from "../BattleManager.ts";
import { enterView } from "../Pool.ts";
import { ABOVE, FloatingLabel, wayOf } from "./FloatingLabel.ts";
import { greenFont, redFont, whiteFont } from "./fonts.ts";

/** What a hit took, or what healed somebody. */
export class NumFloat extends FloatingLabel {
  redFontSize = 36;
  redFontSpaceX = -14;
  normalFontSize = 28;
  normalFontSpaceX = -10;
  index = 0;

  subHp(value: number, crit: boolean) {
    if (crit) this.write(value, redFont, this.redFontSize, this.redFontSpaceX);
    else this.write(value, whiteFont, this.normalFontSize, this.normalFontSpaceX);
    this.fly(wayOf(this.index), () => this.land());
  }

  /** Rises steadily, at every speed of the battle alike. */
  addHp(value: number) {
    this.write(value, greenFont, this.normalFontSize, this.normalFontSpaceX);
    const { node } = this;
    node.scale = 1;
    this.tween(node)
      .to(0.5, { y: node.y + 35 })
      .call(() => this.land());
  }

  private write(value: number, font: NumberFont, size: number, spacing: number) {
    Object.assign(this.lab, { font, size, spacing, text: StringUtil.fightNumStringState(Math.floor(value)) });
  }

  private land() {
    BattleManager.instance.collectFloatNum(this);
  }
}

enterView("numFloat", "NumFloat", NumFloat, num => (
  <node anchor={ABOVE} use={part(Label, { font: whiteFont }, num.lab)} />
));
