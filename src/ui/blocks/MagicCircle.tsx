import { Component, type Node, paint, part, type Slot, Sparks, Sprite } from "#engine";
import { type Common, outer } from "./parts.ts";
import type { Pen } from "./pen.ts";

const TURN = Math.PI * 2;

/** Strokes round the rim that look like writing, and are none. */
function runes(pen: Pen, radius: number, count: number) {
  let seed = 7;
  const random = () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  for (let i = 0; i < count; i++) {
    pen.save();
    pen.rotate((i / count) * TURN);
    pen.translate(0, -radius);
    pen.beginPath();
    pen.moveTo(random() < 0.5 ? -7 : 0, -11);
    for (let stroke = 0; stroke < 3; stroke++) pen.lineTo(-8 + random() * 16, -6 + stroke * 8);
    if (random() < 0.5) {
      pen.moveTo(-8, 2);
      pen.lineTo(8, -3);
    }
    pen.stroke();
    pen.restore();
  }
}

/** White, to be tinted: two rings with runes between them, a star of eight points and a ring in its middle. */
paint("magic/circle", 480, 480, pen => {
  const ring = (radius: number, width: number) => {
    pen.lineWidth = width;
    pen.beginPath();
    pen.arc(0, 0, radius, 0, TURN);
    pen.stroke();
  };
  pen.translate(240, 240);
  pen.strokeStyle = "#ffffff";
  pen.lineJoin = pen.lineCap = "round";
  pen.shadowColor = "#ffffff";
  pen.shadowBlur = 14;
  ring(226, 5);
  ring(214, 2);
  ring(168, 4);
  ring(92, 3);
  ring(82, 2);
  pen.lineWidth = 4;
  runes(pen, 191, 26);
  for (const turn of [0, TURN / 8]) {
    pen.beginPath();
    for (let i = 0; i < 4; i++)
      pen.lineTo(168 * Math.sin(turn + (i * TURN) / 4), 168 * Math.cos(turn + (i * TURN) / 4));
    pen.closePath();
    pen.lineWidth = 3;
    pen.stroke();
  }
  pen.fillStyle = "#ffffff";
  for (let i = 0; i < 8; i++) {
    pen.beginPath();
    pen.arc(168 * Math.sin((i * TURN) / 8), 168 * Math.cos((i * TURN) / 8), 9, 0, TURN);
    pen.fill();
  }
});

paint("magic/mote", 28, 28, pen => {
  pen.fillStyle = "#ffffff";
  pen.beginPath();
  for (let corner = 0; corner < 8; corner++) {
    const reach = corner % 2 ? 3 : 13;
    pen.lineTo(14 + Math.sin((corner * TURN) / 8) * reach, 14 + Math.cos((corner * TURN) / 8) * reach);
  }
  pen.fill();
});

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
