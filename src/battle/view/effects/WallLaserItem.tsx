import { Material, part, Sprite } from "#engine";
import { lightOf } from "../../../core/figures/effects.ts";
import { enterView } from "../Pool.ts";
import { Riser } from "./Riser.ts";

/** The arcane counter-attack (6001): a tide as wide as the field. */
export class WallLaserItem extends Riser {}

const WIDTH = 720;
const flowing = (speed: number) => new Material({ scroll: [speed, 0] });

enterView("wallLaser", "WallLaserItem", WallLaserItem, () => (
  <node>
    <node
      name="light"
      width={240}
      height={WIDTH}
      angle={90}
      use={part(Sprite, { picture: "effect/halo", color: lightOf.arcane, material: new Material({ glow: 1 }) })}
    />
    <node
      name="rear"
      width={WIDTH}
      height={190}
      y={14}
      anchor={[0.5, 0.6]}
      opacity={170}
      use={part(Sprite, { picture: "missile/6001", material: flowing(0.35) })}
    />
    <node
      name="crest"
      width={WIDTH}
      height={170}
      y={-18}
      anchor={[0.5, 0.6]}
      use={part(Sprite, { picture: "missile/6001", material: flowing(-0.5) })}
    />
  </node>
));
