import { part, Skeleton } from "#engine";
import { marks } from "../../../core/figures/effects.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";

/** Coins that spring from the gold mine's boss at every hit. */
export class GoldDeadItem extends OneShot {
  setData() {
    this.playOnce(Math.random() < 0.5 ? "idle1" : "idle2");
  }
}

enterView("goledDeadEffct", "GoldDeadItem", GoldDeadItem, coins => (
  <node use={part(Skeleton, { puppet: marks.gold }, coins.sp)} />
));
