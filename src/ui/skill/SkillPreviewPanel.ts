import { Component, type Label, type Skeleton, type Sprite } from "#engine";
import { type Circle, type Element, elementColours } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { CData } from "../../state/CData.ts";
import type { SkillAttributes } from "./Attributes.tsx";

/** A hero shows the skill that is his alone. */
export class SkillPreviewPanel extends Component {
  title!: Label;
  circle!: Circle;
  hero!: Skeleton;
  icon!: Sprite;
  element!: Sprite;
  level!: Label;
  attrs!: SkillAttributes;
  desc!: Label;

  override onLoad() {
    this.every(3.2, () => this.cast());
    this.after(0.5, () => this.cast());
  }

  updateInfo(hero: number) {
    const { skill_name, skill_desc, hurt_type } = StaticSkillProxy.getSkillById(hero);
    const level = 1 + (CData.heroLevelBuff[hero]?.[0] ?? 0);
    this.title.text = skill_name;
    this.circle.color = elementColours[hurt_type as Element].light;
    this.element.picture = `skill/skill_${hurt_type}`;
    this.level.text = `Lv.${level}`;
    GameAssetManager.setSprite(this.icon, "resources", `skillIcon/${hero}`);
    this.attrs.draw(hero, level);
    this.desc.text = skill_desc;
    showHero(this.hero, hero);
  }

  private cast() {
    if (!this.hero.has("cast1")) return;
    this.hero.play("cast1");
    this.circle.flare(24);
    this.hero.onComplete = () => {
      this.hero.onComplete = null;
      this.hero.play("idle1", true);
    };
  }
}
