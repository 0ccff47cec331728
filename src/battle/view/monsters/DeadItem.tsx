import { part, Skeleton } from "#engine";
import type { MonsterRow } from "../../../config/battle/st_monster.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import { deaths } from "../../../core/figures/effects.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";

/** How a monster dies. */
export class DeadItem extends OneShot {
  setData({ dead, model_size_w }: MonsterRow) {
    const { node, sp } = this;
    AudioManager.inst.playOneShot(`sound/dead_${1 + Math.floor(Math.random() * 4)}`);
    node.scale = model_size_w / (dead === 1 ? 120 : 100);
    node.angle = dead === 1 ? 45 + 90 * Math.random() : 0;
    sp.puppet = dead === 0 ? deaths.dead0 : dead === 1 ? deaths.dead2 : deaths.dead3;
    this.playOnce(dead === 0 ? "dead1" : dead === 1 ? "idle3" : `${dead}`);
  }
}

enterView("deadEffct", "DeadItem", DeadItem, death => <node use={part(Skeleton, {}, death.sp)} />);
