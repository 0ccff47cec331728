import { Component, part, Skeleton, type Slot } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { type Common, outer } from "../../blocks/parts.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";

const MOST = 9;

/** Monsters that come down a path, from the horizon towards whoever looks at them, one after the other. */
export class Horde extends Component {
  figures: Skeleton[] = [];
  private monsters: readonly number[] = [];
  private next = 0;
  /** How far each one has come: 0 at the horizon, 1 where it leaves the scene. */
  private ways: number[] = [];
  private pace = 0;
  private size = 1;

  /** `count` of them at a time; each takes so many seconds. */
  march(monsters: readonly number[], count: number, seconds: number, size: number) {
    Object.assign(this, { monsters, pace: 1 / seconds, size, next: 0 });
    this.ways = this.figures.map((_, i) => (count - 1 - i + 0.5) / count);
    this.figures.forEach((figure, i) => {
      figure.node.active = i < count;
      if (i < count) this.dress(figure);
    });
    this.onUpdate(0);
    [...this.figures]
      .sort((a, b) => b.node.y - a.node.y)
      .forEach(({ node }, i) => {
        node.siblingIndex = i;
      });
  }

  private dress(figure: Skeleton) {
    const { model } = StaticMonsterProxy.getMonsterById(this.monsters[this.next++ % this.monsters.length]);
    showFigure(figure, `assets/spine/${model}/${model}`, "move1");
    figure.advance(Math.random());
  }

  override onUpdate(dt: number) {
    const { height } = this.node;
    this.figures.forEach((figure, i) => {
      const { node } = figure;
      if (!node.active) return;
      let way = this.ways[i] + this.pace * dt;
      if (way > 1) {
        way -= 1;
        this.dress(figure);
        node.siblingIndex = 0;
      }
      this.ways[i] = way;
      const near = 0.45 + 0.75 * way;
      node.place(Math.sin(i * 2.2) * 290 * near, height * (0.02 - 0.66 * way ** 1.6));
      node.scale = this.size * near;
      node.opacity = 255 * Math.min(1, way * 12);
    });
  }
}

export const Path = ({ ref, ...rest }: Common & { ref?: Slot<Horde> }) => {
  const horde = part(Horde, {}, ref);
  return (
    <node {...outer(rest, "horde", {}, horde)}>
      {Array.from({ length: MOST }, (_, i) => (
        <node x={0} y={0} use={part(Skeleton, {}, horde.figures[i])} />
      ))}
    </node>
  );
};
