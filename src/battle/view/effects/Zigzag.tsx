import { Component, type Point, part, Ribbon, type Slot } from "#engine";

/** Seconds until a bolt takes another way. */
const FLICKER = 0.07;
/** Its soft light is so much wider than itself. */
const LIGHT = 3;

/** A bolt of lightning, from its node's place upward. It takes another way every moment. */
export class Zigzag extends Component {
  /** Pixels between two corners, and how far they lie aside. */
  stride = 34;
  aside = 15;
  /** Part of its length that it strays from the straight way at most. */
  bend = 0.035;
  light!: Ribbon;
  bolt!: Ribbon;
  private length = 0;
  private age = 0;

  strike(length: number) {
    this.length = length;
    this.age = 0;
    this.lay();
  }

  override onUpdate(dt: number) {
    this.age += dt;
    if (this.age < FLICKER) return;
    this.age %= FLICKER;
    this.lay();
  }

  private lay() {
    const { length, aside } = this;
    const stray = this.bend * length;
    const steps = Math.max(2, Math.round(length / this.stride));
    const side = Math.random() < 0.5 ? -1 : 1;
    /** The whole bolt leans out, and swings back on its way. */
    const [lean, swing] = [any(-stray, stray), any(-stray, stray)];
    const middle = (t: number) => lean * Math.sin(Math.PI * t) + swing * Math.sin(2 * Math.PI * t);
    const way = Array.from({ length: steps + 1 }, (_, i): Point => {
      if (i === 0 || i === steps) return { x: 0, y: i && length };
      const t = (i + any(-0.35, 0.35)) / steps;
      return { x: middle(t) + (i % 2 ? side : -side) * aside * any(0.4, 1.4), y: t * length };
    });
    this.light.lay([0, 0.25, 0.5, 0.75, 1].map(t => ({ x: middle(t), y: t * length })));
    this.bolt.lay(way);
  }
}

const any = (from: number, to: number) => from + Math.random() * (to - from);

interface BoltProps {
  zigzag: Slot<Zigzag>;
  width: number;
  /** How its way looks, where it isn't that of the chain lightning. */
  way?: Partial<Pick<Zigzag, "stride" | "aside" | "bend">>;
  x?: number;
  angle?: number;
}

/** The node of a bolt: its light, and the bolt itself with its dark edge and white core. */
export const Bolt = ({ zigzag: slot, width, way, ...place }: BoltProps) => {
  const zigzag = part(Zigzag, way, slot);
  const light = { picture: "effect/halo", width: width * LIGHT, color: "#ffb347a0", glow: true } as const;
  return (
    <node name="bolt" {...place} use={zigzag}>
      <node use={part(Ribbon, light, zigzag.light)} />
      <node use={part(Ribbon, { picture: "effect/thunder/strand", width }, zigzag.bolt)} />
    </node>
  );
};
