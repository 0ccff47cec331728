import { Component, type Node, type Sparks, tween } from "#engine";

/** Seconds that a piece is in the air. */
const FLIGHT = 0.55;
const BETWEEN = 0.12;
/** How high over the mouth it turns. */
const ARC = 60;

/** The cauldron's mouth: it bubbles, and swallows what flies into it. */
export class Cauldron extends Component {
  sparks!: Sparks;

  override onLoad() {
    this.every(0.22, () => this.bubble());
  }

  private bubble() {
    this.sparks.burst({
      picture: "ui/bubble",
      count: 1,
      seconds: [0.5, 0.9],
      speed: [40, 80],
      direction: [75, 105],
      x: 90 * (Math.random() - 0.5),
      scale: [0.25, 0.7],
      scaleTo: 1.3,
      colors: ["#ffd76a", "#ffb04a", "#fff0a8"],
    });
  }

  /** Copies of these nodes leave their places and dive into the mouth, one after the other. */
  swallow(pieces: readonly Node[], done?: () => void) {
    pieces.forEach((piece, i) => {
      const { x, y } = piece.pointTo(this.node);
      const flying = this.node.add(piece.clone());
      flying.place(x, y);
      tween(flying)
        .wait(i * BETWEEN)
        .to(FLIGHT * 0.5, { x: x * 1.25, y: Math.max(y, 0) + ARC, scale: 0.8, angle: x > 0 ? 120 : -120 }, "quadOut")
        .to(FLIGHT * 0.5, { x: 0, y: 0, scale: 0.3, angle: x > 0 ? 300 : -300 }, "quadIn")
        .call(() => {
          flying.destroy();
          this.splash();
        });
    });
    if (done) this.after((pieces.length - 1) * BETWEEN + FLIGHT + 0.25, done);
  }

  splash() {
    this.sparks.burst({
      picture: "ui/spark",
      count: 14,
      seconds: [0.35, 0.7],
      speed: [160, 420],
      direction: [40, 140],
      gravity: 700,
      scale: [0.4, 1],
      scaleTo: 0.2,
      spin: [-300, 300],
      colors: ["#ffd76a", "#ff9a2e", "#fff0a8"],
      glow: true,
    });
  }
}
