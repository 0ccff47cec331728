import { type Node, part, Skeleton } from "#engine";
import { gust, landing } from "../../../core/figures/snow.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Piece } from "./contracts.ts";

/** A gust of the blizzard: snow drives down aslant and bursts on the ground. */
export class Snow extends OneShot implements Piece {
  slope!: Node;
  falling!: Skeleton;

  setData() {
    this.slope.angle = -(20 + 10 * Math.random());
    this.falling.play("idle1");
    this.playOnce("idle1", 1);
  }

  override reset(destroy = false) {
    this.falling.stop();
    super.reset(destroy);
  }
}

enterView("snow", "Snow", Snow, snow => (
  <node>
    <node name="Tx_snowstorm2" use={part(Skeleton, { puppet: landing }, snow.sp)} />
    <node name="Tx_snowstorm1" node={snow.slope} use={part(Skeleton, { puppet: gust }, snow.falling)} />
  </node>
));
