import { Component, type Label } from "#engine";
import { Board } from "../../sim/enums.ts";
import { BattleManager } from "../BattleManager.ts";

const { cos, floor, max, min, random, sin } = Math;
/** None flies nearer to the sides of the field or to its top, where the bar would cover it. */
const [EDGE, TOP] = [55, 47];

/** Anchor of labels that are read a little above the place that they belong to. */
export const ABOVE = [0.5, -0.6] as const;

/** A label that flies off a little, hangs there for a moment and shrinks away. */
export abstract class FloatingLabel extends Component {
  lab!: Label;

  /** `angle` in radians. Returns where it will hang. */
  protected fly(angle: number, landed: () => void) {
    const { node } = this;
    const { gameRate } = BattleManager.instance;
    const way = 20 + floor(45 * random());
    const x = min(max(node.x + way * cos(angle), EDGE), Board.WIDTH - EDGE);
    const y = min(node.y + way * sin(angle), -TOP);
    node.scale = 1;
    this.tween(node)
      .to(0.36 / gameRate, { x, y }, "quartOut")
      .wait(0.1 / gameRate)
      .to(0.03 / gameRate, { scale: 0.6 })
      .call(landed);
    return { x, y };
  }
}

/** Neighbours fly different ways: the angle depends on the number of their making. */
export const wayOf = (index: number) => ((90 * index) % 4) + floor(90 * random());
