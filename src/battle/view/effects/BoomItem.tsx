import { part, Skeleton } from "#engine";
import { crater, explosions } from "../../../core/figures/explosions.ts";
import { SkillType } from "../../sim/enums.ts";
import { findRoom } from "../crowd.ts";
import { OneShot } from "../OneShot.ts";
import { enterView } from "../Pool.ts";
import type { Moment } from "./contracts.ts";

/** An explosion. Each skill has its own; they keep their pace at every speed of the battle. */
export class BoomItem extends OneShot implements Moment {
  crater!: Skeleton;

  setData(skill: number) {
    const { node, sp, crater } = this;
    findRoom(node, 2, 50);
    const isMeteor = skill === SkillType.SKILL_METEOR;
    node.angle = isMeteor ? 0 : Math.random() * 360;
    crater.node.active = isMeteor;
    if (isMeteor) {
      this.lay(node.scale);
      crater.play("idle1");
    }
    sp.puppet = explosions[skill];
    this.playOnce(skill === SkillType.SKILL_FIRE_BALL ? "animation" : "idle1", 1);
  }
}

enterView("boomItem", "BoomItem", BoomItem, boom => (
  <node use={part(Skeleton, {}, boom.sp)}>
    <node name="crater" node={boom.ground} use={part(Skeleton, { puppet: crater }, boom.crater)} />
  </node>
));
