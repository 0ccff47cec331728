import { Component, type Label, part, Skeleton, type Slot, Sparks, Sprite } from "#engine";
import { places, sizes, Text, Vista } from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { podium, steps } from "../../blocks/pictures/steps.ts";
import { showHero } from "../../cells/figures.ts";
import { fitName } from "../../cells/fitName.ts";
import type { RankData } from "../../proto/gen/pro_rank_pb.ts";

/** Lets the three best of a ranking stand on their steps, in falling paper. */
export class WinnersView extends Component {
  heroes: Skeleton[] = [];
  names: Label[] = [];
  paper!: Sparks;

  override onLoad() {
    this.every(0.35, () =>
      this.paper.burst({
        picture: "ui/white",
        count: 3,
        seconds: [2.6, 3.4],
        speed: [10, 40],
        direction: [230, 310],
        spread: 300,
        gravity: 46,
        spin: [-220, 220],
        scale: [0.9, 1.7],
        colors: ["#ffd23e", "#ff6b8a", "#71c6ff", "#8be07c", "#c79aff"],
      }),
    );
  }

  show(best: readonly RankData[]) {
    steps.forEach(({ rank }, i) => {
      const entry = best[rank - 1];
      this.heroes[i].node.active = !!entry;
      fitName(this.names[i], entry?.name ?? "");
      if (entry) showHero(this.heroes[i], entry.icon || 6001);
    });
  }
}

const FLOOR = -208;

/** The head of every ranking. */
export const Winners = ({ ref, ...rest }: Common & { ref?: Slot<WinnersView> }) => {
  const view = part(WinnersView, {}, ref);
  return (
    <Vista place={places.hall} {...rest} use={view}>
      <node name="steps" x={0} y={FLOOR + 95} width={560} height={190} use={part(Sprite, { picture: podium })} />
      {steps.map(({ rank, x, height }, i) => (
        <node name={`place_${rank}`} x={x} y={FLOOR + height}>
          <node name="hero" x={0} y={-4} scale={rank === 1 ? 0.58 : 0.5} use={part(Skeleton, {}, view.heroes[i])} />
          <Text name="rank" text={String(rank)} size={sizes.title} x={0} y={-36} />
          <node name="plate" x={0} y={-68} width={172} height={32} layout={{ align: "center" }}>
            <Text name="name" size={sizes.least} ref={view.names[i]} />
          </node>
        </node>
      ))}
      <node name="paper" x={0} y={250} use={part(Sparks, {}, view.paper)} />
    </Vista>
  );
};
