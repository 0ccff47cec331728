import { EffectView } from "./EffectView.ts";

/** Rendered frames in which it catches up with the simulation, at normal speed. */
const CATCH_UP = 5;

/** An effect that wanders, a few frames behind the simulation. */
export abstract class Chaser extends EffectView {
  /** Pixels in a rendered frame. */
  pixelPerDtX = 0.5;
  pixelPerDtY = 0.5;

  override updatePos(x: number, y: number) {
    super.updatePos(x, y);
    const frames = CATCH_UP / this.gameRate;
    this.pixelPerDtX = Math.abs(x - this.node.x) / frames;
    this.pixelPerDtY = Math.abs(y - this.node.y) / frames;
  }

  override onUpdate() {
    const { node, ground, posX, posY } = this;
    if (node.x === posX && node.y === posY) return;
    node.place(nearer(node.x, posX, this.pixelPerDtX), nearer(node.y, posY, this.pixelPerDtY));
    ground?.place(node.x, node.y);
  }

  /** All parts of the effect show the same phase of it. */
  protected play(animation: string, loop = false) {
    for (const sp of this.skeletons) sp.play(animation, loop);
  }
}

/** One step toward a goal, which is reached when it is within one. */
const nearer = (from: number, to: number, step: number) =>
  !step || Math.abs(to - from) <= step ? to : from + Math.sign(to - from) * step;
