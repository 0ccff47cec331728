import { type Children, Component, type Node, part, Skeleton, type Slot, Sparks, Sprite } from "#engine";
import { Figure, whole } from "../../../blocks/index.ts";
import { showHero } from "../../../cells/figures.ts";
import { words } from "../../../core/figures/effects.ts";
import { BEATEN } from "../../../core/figures/people.ts";
import { CData } from "../../../state/CData.ts";

/** How far a beaten hero sinks behind the ribbon, in pixels. */
const SUNK = 46;
/** Where the ribbon begins, below the upper edge. */
export const RIBBON = 244;
/** Leaves room over hats and crowns for a jump. */
const SIZE = 0.7;
/** How much larger a star is where its fall begins. */
const NEAR = 2.6;

/** The hero looks over the ribbon of a result: cheering in the light, or weeping in the rain. */
export class Podium extends Component {
  hero!: Skeleton;
  light!: Node;
  scraps!: Sparks;

  show(isWin: boolean) {
    const { hero, light } = this;
    const { useHero } = CData;
    showHero(hero, useHero);
    hero.skin = isWin ? "" : BEATEN;
    hero.onComplete = () => hero.animation ?? hero.play("idle1", true);
    hero.color = isWin ? "#ffffff" : "#b4b8dc";
    light.active = isWin;
    const screen = this.node.parent!;
    screen.opacity = 0;
    this.tween(screen).to(0.25, { opacity: 255 });
    const { y } = hero.node;
    hero.node.y = y - 260;
    const rise = this.tween(hero.node).wait(0.15); // not before the ribbon hides him
    if (!isWin) {
      rise.to(0.8, { y: y - SUNK }, "quadOut");
      this.every(0.07, this.rain);
      return;
    }
    rise.to(0.4, { y }, "backOut").call(() => this.cheer());
    this.every(2.6, () => this.hop());
  }

  private rain = () => {
    this.scraps.burst({
      picture: "effect/streak",
      count: 2,
      x: 40,
      y: 330,
      spread: 420,
      seconds: [0.7, 1],
      speed: [620, 800],
      direction: 262,
      scale: [0.4, 0.8],
      colors: ["#9fb4ff66", "#c4d0ff55"],
    });
  };

  /** Torn paper in all colours, from both ends of the ribbon. */
  private cheer() {
    this.hop();
    for (const side of [-1, 1])
      for (const word of words)
        this.scraps.burst({
          picture: `effect/${word}/scrap`,
          count: 9,
          x: side * 230,
          gravity: 620,
          seconds: [1.4, 2.6],
          speed: [340, 860],
          scale: [0.7, 1.5],
          spin: [-420, 420],
          direction: side < 0 ? [50, 110] : [70, 130],
        });
  }

  private hop() {
    const { hero } = this;
    hero.play("cast1");
    const { y } = hero.node;
    this.tween(hero.node)
      .to(0.18, { y: y + 28 }, "quadOut")
      .to(0.2, { y }, "quadIn");
  }

  /** A star falls into its place from above, and sparks fly. */
  drop(star: Node, delay: number) {
    star.scale = 0;
    const land = () =>
      this.scraps.burst({
        picture: "effect/holy/spark",
        count: 12,
        ...star.pointTo(this.scraps.node),
        glow: true,
        seconds: [0.3, 0.7],
        speed: [140, 360],
        scale: [0.6, 1.3],
        scaleTo: 0.2,
      });
    this.tween(star)
      .wait(delay)
      .call(() => {
        const { y, height } = star;
        star.scale = NEAR;
        star.y = y + ((NEAR - 1) / 2) * height;
        this.tween(star).to(0.2, { scale: 1, y }, "quadIn").call(land);
      });
  }
}

/** The night over the land, behind every result. */
export const Sky = () => (
  <node name="sky" layout={whole} use={part(Sprite, { picture: "main/BG2", color: "#8a7fb8" })} />
);

/** Names the children of a result's head: the ribbon, behind which the hero stands, and what hangs below it. */
export const HeroHead = ({ ref, height, children }: { ref: Slot<Podium>; height: number; children: Children }) => {
  const podium = part(Podium, {}, ref);
  return (
    <node name="bg" layout={{ self: "stretch", height }} use={podium}>
      <Figure name="light" path="light/shine5" y={height / 2 - 130} scale={1.7} node={podium.light} />
      <node name="stand" layout={{ pin: { left: -40, right: -40, top: -100 }, height: 100 + RIBBON + 60 }} clips>
        <node name="hero" x={0} y={-(160 + RIBBON) / 2} scale={SIZE} use={part(Skeleton, {}, podium.hero)} />
      </node>
      {children}
      <node name="scraps" x={0} y={height / 2 - RIBBON - 40} use={part(Sparks, {}, podium.scraps)} />
    </node>
  );
};
