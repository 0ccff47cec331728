import { bundle, Component, type Node, part, Skeleton, type Slot } from "#engine";

class Turning extends Component {
  override onLoad() {
    this.node.get(Skeleton).play("animation", true);
  }
}

/** Light that turns slowly behind cards. */
export const Rays = ({ node }: { node?: Slot<Node> }) => (
  <node
    name="rays"
    x={0}
    y={40}
    node={node}
    use={[part(Skeleton, { puppet: bundle("GameUI").puppet("light/offer") ?? null }), part(Turning)]}
  />
);
