import { part, Skeleton } from "#engine";
import { marks } from "../../../core/figures/effects.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";

/** The stroke that punishes a monster for a critical hit. */
export class CritStrokeItem extends OneShot {
  setData() {
    this.playOnce("idle1");
  }
}

enterView("critStroke", "CritStrokeItem", CritStrokeItem, stroke => (
  <node use={part(Skeleton, { puppet: marks.critStroke }, stroke.sp)} />
));
