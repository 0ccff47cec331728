import { Material, part, Sprite } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { lightOf } from "../../../core/figures/effects.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { SkillType } from "../../sim/enums.ts";
import { enterView } from "../Pool.ts";
import { Flyer } from "./Flyer.ts";

/** Seconds in which they shoot up to their size. */
const GROWTH = 0.12;

interface Shape {
  width: number;
  height: number;
  /** What grows; the others have their size at once. */
  grows?: "height" | "both";
  /** The light that it draws behind itself. */
  trail: readonly [color: string, width: number, length: number];
}

/** By skill; those with another 1 explode, or were thrown back from the field's edge. */
const shapes: Record<string, Shape> = {
  1001: { width: 38, height: 38, trail: ["#7a4cff", 26, 130] },
  10011: { width: 38, height: 38, trail: ["#9a5cff", 30, 130] },
  1002: { width: 52, height: 105, grows: "both", trail: [lightOf.fire, 80, 170] },
  1003: { width: 56, height: 274, grows: "height", trail: [lightOf.ice, 80, 320] },
  10031: { width: 22, height: 73, grows: "height", trail: [lightOf.ice, 34, 120] },
  6004: { width: 46, height: 111, grows: "height", trail: [lightOf.thunder, 70, 190] },
};

function shapeOf(skill: number, { isRefract, range = 0 }: EffectRecord) {
  const isOther = skill === SkillType.SKILL_ARCANE ? range > 0 : skill === SkillType.SKILL_ICE && isRefract;
  return `${skill}${isOther ? 1 : ""}`;
}

/** A missile of the hero: arcane missile, fireball, icicle, and the javelins of the thunder god (1001 to 1003, 6004). */
export class MissileItem extends Flyer {
  sprite!: Sprite;
  trail!: Sprite;

  override setData(record: EffectRecord, row: SkillRow, isMain = true) {
    super.setData(record, row, isMain);
    const { sprite, trail } = this;
    const { node } = sprite;
    const shape = shapeOf(row.config_id, record);
    const { width, height, grows, trail: light } = shapes[shape];
    sprite.picture = `missile/${shape}`;
    node.width = grows === "both" ? 0 : width;
    node.height = grows ? 0 : height;
    if (grows) this.tween(node).to(GROWTH / this.gameRate, { width, height });
    [trail.color, trail.node.width, trail.node.height] = light;
    this.head(record.dir!);
    this.doFly();
  }
}

const light = new Material({ glow: 1 });
enterView("missileItem", "MissileItem", MissileItem, missile => (
  <node>
    <node
      name="trail"
      anchor={[0.5, 0.95]}
      use={part(Sprite, { picture: "effect/trail", material: light }, missile.trail)}
    />
    <node name="missile" use={part(Sprite, {}, missile.sprite)} />
  </node>
));
