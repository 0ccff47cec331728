import { bundle, Component, part, type Slot, Sprite } from "#engine";
import { whole } from "../../../blocks/index.ts";

/** Seconds after which a battle begins without its ground, which then comes when it comes. */
const PATIENCE = 5;

/**
 * Lies over the field until its ground is here: grounds are large, and come when they are first fought on. The battle waits
 * for it.
 */
export class Lifting extends Component {
  ground = "";
  isDown = true;

  override onLoad() {
    const lift = () => {
      if (!this.isDown) return;
      this.isDown = false;
      this.tween(this.node)
        .to(0.3, { opacity: 0 }, "quadIn")
        .call(() => this.node.destroy());
    };
    bundle("Battle")
      .load(this.ground)
      .then(lift, () => {}); // the field itself asks for it again
    this.after(PATIENCE, lift);
  }
}

export const Curtain = ({ place, ref }: { place: string; ref: Slot<Lifting> }) => (
  <node
    name="curtain"
    layout={whole}
    use={[part(Sprite, { picture: "ui/white", color: "#17122e" }), part(Lifting, { ground: `battle/${place}` }, ref)]}
  />
);
