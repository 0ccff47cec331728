import { Component, Node, part, type Slot, Sparks, type Sprite, tween } from "#engine";
import { Icon } from "./Picture.tsx";
import { type Common, outer } from "./parts.ts";

const PLACES = 5;

/** Up to ten stars in five places: from the sixth on they turn to the higher kind, one by one. */
export class StarRow extends Component {
  stars: Sprite[] = [];

  /** Empty places are shown dark, or left out. */
  show(count: number, showsEmpty = true) {
    this.stars.forEach((star, i) => {
      star.picture = `ui/${count > i + PLACES ? "star-high" : count > i ? "star" : "star-off"}`;
      star.node.active = showsEmpty || count > i;
    });
  }

  /** The last of so many stars has just been won: it falls into its place and bursts. */
  celebrate(count: number) {
    const { node } = this.stars[(count - 1) % PLACES];
    const sparks = node.add(new Node("sparks")).use(Sparks);
    const colors = count > PLACES ? ["#ff9ae6", "#ffe4fa", "#c02ee0"] : ["#ffe88a", "#ffffff", "#ffc02e"];
    node.scale = 3;
    tween(node)
      .to(0.22, { scale: 0.8 }, "quadIn")
      .call(() => {
        const burst = { picture: "ui/spark", colors, scaleTo: 0.1, spin: [-260, 260] } as const;
        sparks.burst({ ...burst, count: 34, seconds: [0.5, 1.1], speed: [120, 520], scale: [0.5, 1.5], gravity: 320 });
        sparks.burst({ ...burst, count: 1, seconds: 0.4, scale: 9, glow: true });
      })
      .to(0.3, { scale: 1 }, "backOut")
      .wait(0.8)
      .call(() => sparks.node.destroy());
  }
}

export const Stars = ({
  size = 32,
  prefix = "star",
  ref,
  ...rest
}: Common & {
  size?: number;
  /** Of the names of the five places. */
  prefix?: string;
  ref?: Slot<StarRow>;
}) => {
  const row = part(StarRow, {}, ref);
  return (
    <node {...outer(rest, "stars", { row: true, justify: "center", gap: -Math.round(size * 0.08) }, row)}>
      {Array.from({ length: PLACES }, (_, i) => (
        <Icon name={`${prefix}${i + 1}`} picture="ui/star" size={size} ref={row.stars[i]} />
      ))}
    </node>
  );
};
