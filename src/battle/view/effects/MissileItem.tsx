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
  picture: string;
  width: number;
  height: number;
  /** What grows; the others have their size at once. */
  grows?: "height" | "both";
  /** The light that it draws behind itself, and how long that is. */
  tail: string;
  length: number;
}

function shapeOf({ config_id: skill }: SkillRow, { isRefract, range = 0 }: EffectRecord): Shape {
  const picture = `missile/${skill}`;
  switch (skill) {
    case SkillType.SKILL_FIRE_BALL:
      return { picture, width: 52, height: 105, grows: "both", tail: lightOf.fire, length: 170 };
    case SkillType.SKILL_ICE:
      return isRefract
        ? { picture: `${picture}1`, width: 22, height: 73, grows: "height", tail: lightOf.ice, length: 120 }
        : { picture, width: 56, height: 274, grows: "height", tail: lightOf.ice, length: 320 };
    case SkillType.SKILL_ZEUS:
      return { picture, width: 46, height: 111, grows: "height", tail: lightOf.thunder, length: 190 };
  }
  return { picture: range > 0 ? `${picture}1` : picture, width: 38, height: 38, tail: lightOf.arcane, length: 130 };
}

/** A missile of the hero: arcane missile, fireball, icicle, and the javelins of the thunder god (1001 to 1003, 6004). */
export class MissileItem extends Flyer {
  sprite!: Sprite;
  trail!: Sprite;

  override setData(record: EffectRecord, row: SkillRow, isMain = true) {
    super.setData(record, row, isMain);
    const { sprite, trail } = this;
    const { node } = sprite;
    const { picture, width, height, grows, tail, length } = shapeOf(row, record);
    sprite.picture = picture;
    node.width = grows === "both" ? 0 : width;
    node.height = grows ? 0 : height;
    if (grows) this.tween(node).to(GROWTH / this.gameRate, grows === "both" ? { width, height } : { height });
    trail.color = tail;
    trail.node.width = 1.6 * Math.min(width, 52);
    trail.node.height = length;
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
