import { Label, type NumberFont, part } from "#engine";
import { StringUtil } from "../../../core/StringUtil.ts";
import { PassiveType } from "../../sim/enums.ts";
import { BattleManager } from "../BattleManager.ts";
import { enterView } from "../Pool.ts";
import { ABOVE, FloatingLabel } from "./FloatingLabel.ts";
import { elementFonts } from "./fonts.ts";

/** What the element passives add to a hit, in the colours of their element. */
export class NumFloatPassive extends FloatingLabel {
  fonts: readonly NumberFont[] = elementFonts;

  /** `type` is one of the five passives from `PT_HOLY_EXT_DMG` on. */
  refresh(value: number, type: number) {
    this.lab.font = this.fonts[type - PassiveType.PT_HOLY_EXT_DMG];
    this.lab.text = `:${StringUtil.fightNumStringState(Math.floor(value))}`;
    this.fly(Math.floor(180 * Math.random()), () => BattleManager.instance.collectElmPassiveNum(this));
  }
}

enterView("numFloatPassive", "NumFloatPassive", NumFloatPassive, num => (
  <node anchor={ABOVE} use={part(Label, { size: 30, spacing: -10, font: elementFonts[0] }, num.lab)} />
));
