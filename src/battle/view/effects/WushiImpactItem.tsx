import { part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { impacts } from "../../../core/figures/impacts.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The radius that it is drawn with. */
const RADIUS = 150;

/** What a wizard calls down on his target (7006 to 7010). */
export class WushiImpactItem extends EffectView {
  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.skeletons[0].puppet = impacts[row.config_id];
    this.lay(this.range / RADIUS);
    this.playOnce(`${row.config_id}`);
  }
}

enterView("wushiImpactItem", "WushiImpactItem", WushiImpactItem, impact => (
  <node use={part(Skeleton, {}, impact.skeletons[0])} />
));
