import { type Node, part, Skeleton } from "#engine";
import { rays } from "../../../core/figures/rays.ts";
import { BattleManager } from "../BattleManager.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import { Bolt, type Zigzag } from "./Zigzag.tsx";

/** The length that its node is measured by: scaled by 2, it reaches twice as far. */
export const SEGMENT = 409;
const FADE = 0.14;

/** A segment of the chain lightning, from its node's place upward, with a flash where it strikes. */
export class Lighting extends OneShot {
  /** Its own size: however far the segment reaches, the bolt in it is not stretched. */
  plain!: Node;
  zigzag!: Zigzag;

  setData() {
    const { scaleY } = this.node;
    const length = SEGMENT * scaleY;
    this.plain.scaleY = scaleY ? 1 / scaleY : 0;
    this.plain.opacity = 255;
    this.sp.node.y = length;
    this.zigzag.strike(length);
    this.playOnce("idle1");
    const { gameRate } = BattleManager.instance;
    const seconds = this.sp.puppet!.animations.idle1.seconds;
    this.tween(this.plain)
      .wait((seconds - FADE) / gameRate)
      .to(FADE / gameRate, { opacity: 0 });
  }
}

enterView("lightItem", "Lighting", Lighting, segment => (
  <node>
    <node name="plain" node={segment.plain}>
      <Bolt width={18} zigzag={segment.zigzag} />
      <node use={part(Skeleton, { puppet: rays.struck }, segment.sp)} />
    </node>
  </node>
));
