import { Material, part, Sprite } from "#engine";
import { lightOf } from "../../../core/figures/effects.ts";
import { enterView } from "../Pool.ts";
import { Riser } from "./Riser.ts";

/** One of the lances that rise in a row from the wall (6002). */
export class WallMissilesItem extends Riser {}

enterView("wallMissile", "WallMissilesItem", WallMissilesItem, () => (
  <node>
    <node
      name="trail"
      width={46}
      height={230}
      anchor={[0.5, 0.9]}
      use={part(Sprite, { picture: "effect/trail", color: lightOf.arcane, material: new Material({ glow: 1 }) })}
    />
    <node name="lance" width={33} height={110} use={part(Sprite, { picture: "missile/6002" })} />
  </node>
));
