import { Material, part, Sprite } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { lightOf, words } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { Flyer } from "./Flyer.ts";

/** Their pictures lean to the left by so many degrees. */
const LEAN = 20;

/** An archer's arrow (7001 to 7005). */
export class WushiMissibleItem extends Flyer {
  sprite!: Sprite;
  trail!: Sprite;

  override setData(record: EffectRecord, row: SkillRow, isMain = true) {
    super.setData(record, row, isMain);
    this.sprite.picture = `missile/${row.config_id}`;
    this.sprite.fit();
    this.trail.color = lightOf[words[row.hurt_type - 1]];
    this.head(record.dir!, LEAN);
    this.doFly();
  }
}

const light = new Material({ glow: 1 });
enterView("wushiMissibleItem", "WushiMissibleItem", WushiMissibleItem, arrow => (
  <node>
    <node
      name="trail"
      angle={LEAN}
      width={44}
      height={190}
      anchor={[0.5, 0.95]}
      use={part(Sprite, { picture: "effect/trail", material: light }, arrow.trail)}
    />
    <node name="arrow" use={part(Sprite, {}, arrow.sprite)} />
  </node>
));
