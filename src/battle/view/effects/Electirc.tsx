import { part, Skeleton } from "#engine";
import { rays } from "../../../core/figures/rays.ts";
import { Board } from "../../sim/enums.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Bolt as NetBolt } from "./contracts.ts";
import { Bolt, type Zigzag } from "./Zigzag.tsx";

/** A bolt of the electric net, across the whole field. */
export class Electirc extends OneShot implements NetBolt {
  zigzag!: Zigzag;
  private onComplete: (() => void) | null = null;

  setData(animation: string, onComplete?: () => void) {
    this.onComplete = onComplete ?? null;
    this.node.scaleX = 1;
    this.node.scaleY = Math.random() < 0.5 ? 1 : -1;
    this.zigzag.strike(Board.WIDTH);
    this.playOnce(animation, 0.5 + Math.random() / 2);
    this.sp.onComplete = () => {
      this.onComplete?.();
      this.reset();
    };
  }

  override reset(destroy = false) {
    this.onComplete = null;
    super.reset(destroy);
  }
}

enterView("electric", "Electirc", Electirc, bolt => (
  <node>
    <Bolt x={-Board.WIDTH / 2} angle={-90} width={14} way={{ stride: 45, aside: 18, bend: 0 }} zigzag={bolt.zigzag} />
    <node use={part(Skeleton, { puppet: rays.net }, bolt.sp)} />
  </node>
));
