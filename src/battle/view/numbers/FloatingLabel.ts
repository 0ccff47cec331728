import { Component, type Label } from "#engine";
import { BattleManager } from "../BattleManager.ts";

const { cos, floor, random, sin } = Math;

/** Anchor of labels that are read a little above the place that they belong to. */
export const ABOVE = [0.5, -0.6] as const;

/** A label that flies off a little, hangs there for a moment and shrinks away. */
export abstract class FloatingLabel extends Component {
  lab!: Label;

  /** `angle` in radians. */
  protected fly(angle: number, landed: () => void) {
    const { node } = this;
    const { gameRate } = BattleManager.instance;
    const way = 20 + floor(45 * random());
    const { x, y } = node;
    node.scale = 1;
    this.tween(node)
      .to(0.36 / gameRate, { x: x + way * cos(angle), y: y + way * sin(angle) }, "quartOut")
      .wait(0.1 / gameRate)
      .to(0.03 / gameRate, { scale: 0.6 })
      .call(landed);
  }
}

/** Neighbours fly different ways: the angle depends on the number of their making. */
export const wayOf = (index: number) => ((90 * index) % 4) + floor(90 * random());
