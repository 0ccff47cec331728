import { Component, type Label, type Node, type Sparks, type Sprite, storage, tween } from "#engine";
import { type Circle, type Element, elementColours } from "../../blocks/index.ts";
import type { SkillCell } from "../../cells/SkillBook.tsx";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { toggleWish } from "./wish.ts";

/** The hero's own skills; those of heroes, followers and pets have higher ids. */
const isSpell = (skillId: number) => skillId < 3000;

/** A skill that the player has just got: its spell book comes down through the circle. */
export class GetSkillPanel extends Component {
  skillCell!: SkillCell;
  descLabel!: Label;
  circle!: Circle;
  rays!: Sprite;
  book!: Node;
  sparks!: Sparks;
  skillId = 0;
  private time = 0;

  override onLoad() {
    this.skillCell.onWish = toggleWish;
    FEvent.inst.on(GameEvent.SKILL_UPDATE, () => this.skillId && this.skillCell.updateData(), this);
  }

  override onUpdate(dt: number) {
    this.time += dt;
    this.book.angle = 2.5 * Math.sin(this.time * 1.3);
  }

  updateInfo(skillId: number) {
    this.skillId = skillId;
    if (isSpell(skillId)) {
      storage.set("NewSkill", "1");
      FEvent.emit("record_change");
    }
    const { skill_desc, hurt_type } = StaticSkillProxy.getSkillById(skillId);
    const { light } = elementColours[hurt_type as Element];
    this.circle.color = light;
    this.rays.color = `${light}90`;
    this.descLabel.text = skill_desc;
    this.skillCell.setSkillConf(skillId);
    this.skillCell.updateData();
    this.descend(light);
  }

  private descend(light: string) {
    AudioManager.inst.playOneShot("sound/merge_success"); // it rings when the book has come
    this.book.y = 460;
    this.book.scale = 0.5;
    tween(this.book)
      .to(0.45, { y: 0, scale: 1.5 }, "quartOut")
      .call(() =>
        this.sparks.burst({
          picture: "magic/mote",
          count: 46,
          seconds: [0.7, 1.8],
          speed: [160, 520],
          gravity: 260,
          scale: [0.7, 1.9],
          scaleTo: 0.2,
          spin: [-180, 180],
          colors: [light, "#fff6d8", "#ffd76a"],
          glow: true,
        }),
      );
  }
}
