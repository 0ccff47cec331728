import { bundle, Component, part, type Slot, Sprite } from "#engine";
import { whole } from "../place.ts";

/**
 * Lies over the field until its ground is here: grounds are large, and come when they are first fought on. The battle waits
 * for it.
 */
export class Lifting extends Component {
  ground = "";
  isDown = true;

  override onLoad() {
    const lift = () => {
      this.isDown = false;
      this.tween(this.node)
        .to(0.3, { opacity: 0 }, "quadIn")
        .call(() => this.node.destroy());
    };
    bundle("Battle").load(this.ground).then(lift, lift);
  }
}

export const Curtain = ({ place, ref }: { place: string; ref: Slot<Lifting> }) => (
  <node
    name="curtain"
    layout={whole}
    use={[part(Sprite, { picture: "ui/white", color: "#17122e" }), part(Lifting, { ground: `battle/${place}` }, ref)]}
  />
);
