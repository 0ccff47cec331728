import { Component, type Node, part, type Slot, Sprite } from "#engine";

/** The seal on the vault's floor, seen from the side: it turns, and followers step out of it. */
export class Seal extends Component {
  rune!: Node;
  /** Degrees a second. */
  speed = 14;

  override onLoad() {
    this.node.scaleY = 0.29;
  }

  override onUpdate(dt: number) {
    this.rune.angle += this.speed * dt;
  }
}

export const FloorSeal = ({ y, size = 430, ref }: { y: number; size?: number; ref?: Slot<Seal> }) => {
  const seal = part(Seal, {}, ref);
  return (
    <node name="circle" x={0} y={y} use={seal}>
      <node
        width={size}
        height={size}
        node={seal.rune}
        use={part(Sprite, { picture: "effect/seal", color: "#ffe9b8" })}
      />
    </node>
  );
};
