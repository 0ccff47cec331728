import { Component, type Node, part, type Slot, Sparks, Sprite } from "#engine";
import { type Common, outer } from "./parts.ts";

/** Turns its runes, and lets motes rise from them. */
export class Circle extends Component {
  runes!: Node;
  ring!: Sprite;
  glow!: Sprite;
  motes!: Sparks;
  /** Degrees a second, and what is added while it flares. */
  speed = 9;
  haste = 0;
  private tint = "#b48cff";

  get color() {
    return this.tint;
  }
  set color(color) {
    this.tint = color;
    if (!this.ring) return;
    this.ring.color = color;
    this.glow.color = `${color}90`;
  }

  override onLoad() {
    this.color = this.tint;
    this.every(0.28, () => {
      const reach = this.node.width * 0.42;
      this.motes.burst({
        picture: "magic/mote",
        count: 1,
        seconds: [1.4, 2.4],
        speed: [20, 50],
        direction: [80, 100],
        gravity: -24,
        spread: reach,
        scale: [0.4, 1],
        scaleTo: 0.1,
        spin: [-60, 60],
        colors: [this.tint, "#fff6d8"],
        glow: true,
      });
    });
  }

  override onUpdate(dt: number) {
    this.runes.angle += (this.speed + this.haste) * dt;
  }

  /** Something has come of it: light and motes burst out, and it calms down again. */
  flare(count = 44) {
    const { width } = this.node;
    this.motes.burst({
      picture: "magic/mote",
      count,
      seconds: [0.6, 1.6],
      speed: [width * 0.4, width * 1.5],
      gravity: 180,
      spread: width * 0.1,
      scale: [0.7, 1.9],
      scaleTo: 0.2,
      spin: [-180, 180],
      colors: [this.tint, "#fff6d8", "#ffd76a"],
      glow: true,
    });
    this.haste = 500;
    this.glow.node.scale = 1.7;
    this.runes.scale = 1.25;
    this.tween(this as Circle).to(1.2, { haste: 0 }, "quadOut");
    for (const node of [this.glow.node, this.runes]) this.tween(node).to(0.7, { scale: 1 }, "quartOut");
  }
}

/** The sign of all that has to do with magic: it lies behind a skill, a hero, a pet that is being changed. */
export const MagicCircle = ({
  size = 320,
  color = "#b48cff",
  ref,
  ...rest
}: Common & { size?: number; color?: string; ref?: Slot<Circle> }) => {
  const circle = part(Circle, { color }, ref);
  return (
    <node {...outer(rest, "circle", { width: size, height: size }, circle)}>
      <node
        name="glow"
        x={0}
        y={0}
        width={size * 1.25}
        height={size * 1.25}
        use={part(Sprite, { picture: "ui/glow" }, circle.glow)}
      />
      <node
        name="runes"
        x={0}
        y={0}
        width={size}
        height={size}
        node={circle.runes}
        use={part(Sprite, { picture: "magic/circle" }, circle.ring)}
      />
      <node name="motes" x={0} y={0} use={part(Sparks, {}, circle.motes)} />
    </node>
  );
};
