import { Label, type NumberFont, part } from "#engine";
import { StringUtil } from "../../../core/StringUtil.ts";
import { BattleManager } from "../BattleManager.ts";
import { enterView } from "../Pool.ts";
import { ABOVE, FloatingLabel, wayOf } from "./FloatingLabel.ts";
import { greenFont, redFont, whiteFont } from "./fonts.ts";

/** Two numbers whose middles are farther apart can both be read. */
const HEIGHT = 32;
/** Nearer beside each other they would read as one. */
const GAP = 12;

/** What a hit took, or what healed somebody. */
export class NumFloat extends FloatingLabel {
  redFontSize = 36;
  redFontSpaceX = -14;
  normalFontSize = 28;
  normalFontSpaceX = -10;
  index = 0;
  /** Of a hit, and where it will hang. Heals have none: they are always seen. */
  private hit: { value: number; x: number; y: number; half: number } | null = null;

  subHp(value: number, crit: boolean) {
    if (crit) this.write(value, redFont, this.redFontSize, this.redFontSpaceX);
    else this.write(value, whiteFont, this.normalFontSize, this.normalFontSpaceX);
    const place = this.fly(wayOf(this.index), () => this.land());
    this.hit = { value, ...place, half: (this.lab.text.length * (crit ? 26 : 20)) / 2 };
  }

  /** Of hits whose numbers would cover each other only the greatest is seen. */
  makeRoom(others: Iterable<NumFloat>) {
    const { hit } = this;
    if (!hit) return;
    const covered: NumFloat[] = [];
    for (const other of others) {
      if (other === this || !other.hit || !other.node.opacity) continue;
      const { value, x, y, half } = other.hit;
      if (Math.abs(x - hit.x) > half + hit.half + GAP || Math.abs(y - hit.y) > HEIGHT) continue;
      if (value >= hit.value) {
        this.node.opacity = 0;
        return;
      }
      covered.push(other);
    }
    for (const other of covered) other.node.opacity = 0;
  }

  /** Rises steadily, at every speed of the battle alike. */
  addHp(value: number) {
    this.write(value, greenFont, this.normalFontSize, this.normalFontSpaceX);
    this.hit = null;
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
