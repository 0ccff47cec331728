import { part, Skeleton } from "#engine";
import { explosions } from "../../../core/figures/explosions.ts";
import { SkillType } from "../../sim/enums.ts";
import { findRoom } from "../crowd.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Moment } from "./contracts.ts";

/** An explosion. Each skill has its own; they keep their pace at every speed of the battle. */
export class BoomItem extends OneShot implements Moment {
  setData(skill: number) {
    const { node, sp } = this;
    findRoom(node, 2, 50);
    node.angle = skill === SkillType.SKILL_METEOR ? 0 : Math.random() * 360;
    sp.puppet = explosions[skill]!;
    this.playOnce(skill === SkillType.SKILL_FIRE_BALL ? "animation" : "idle1", 1);
  }
}

enterView("boomItem", "BoomItem", BoomItem, boom => <node use={part(Skeleton, {}, boom.sp)} />);
