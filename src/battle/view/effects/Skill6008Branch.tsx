import { type Node, type Point, part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { rays } from "../../../core/figures/rays.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { aim, onField } from "../onField.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The length that the ray is drawn with. */
const LENGTH = 315;

/** A ray of the mirrors of light (6008) that leaps from one monster to another, both on the move. */
export class Skill6008Branch extends EffectView {
  line!: Node;
  effect!: Node;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    for (const sp of this.skeletons) sp.play("idle1", true);
    this.setSpeed();
    this.updatePos(this.posX, this.posY, record.toPos!);
  }

  /** From a place on the field to one of the simulation. */
  override updatePos(x: number, y: number, to: Point) {
    super.updatePos(x, y);
    const target = onField(to);
    const { line, effect } = this;
    line.place(x, y);
    line.scaleY = Math.hypot(target.x - x, target.y - y) / LENGTH;
    line.angle = aim({ x, y }, target);
    effect.place(target.x, target.y);
  }

  override end() {
    this.reset();
  }
}

enterView("skill6008Branch", "Skill6008Branch", Skill6008Branch, ray => (
  <node>
    <node name="line" node={ray.line} use={part(Skeleton, { puppet: rays.refracted }, ray.skeletons[0])} />
    <node name="effect" scale={0.6} node={ray.effect} use={part(Skeleton, { puppet: rays.blaze }, ray.skeletons[1])} />
  </node>
));
