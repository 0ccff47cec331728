import { Component, type Label, type ScrollView, type Skeleton, type Sprite, type ToggleGroup } from "#engine";
import type { Cell, StarRow, WorthTag } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticHeroLevelProxy } from "../../config/accessors/StaticHeroLevelProxy.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { HeroHelper } from "../../state/HeroHelper.ts";
import { TOP_STAR } from "../../state/rules/heroes.ts";
import { showLevelEffects, showStarCards } from "./ladders.ts";

/** What a hero becomes at his highest level, with all stars. */
export class HeroPreviewPanel extends Component {
  title!: Label;
  ground!: Sprite;
  figure!: Skeleton;
  icon!: Cell;
  level!: Label;
  stars!: StarRow;
  worth!: WorthTag;
  toggles!: ToggleGroup;
  caption!: Label;
  /** Of the stars, and of the levels. */
  panels: ScrollView[] = [];

  override onLoad() {
    this.toggles.onCheck = () => this.switchTo(this.toggles.index);
    this.switchTo(0);
  }

  private switchTo(index: number) {
    this.caption.text = index ? "等级效果" : "星级效果";
    this.panels.forEach((panel, i) => {
      panel.node.active = i === index;
    });
  }

  updateInfo(hero: number) {
    const top = StaticHeroLevelProxy.getData().length;
    const row = StaticHeroProxy.getHeroById(hero);
    this.title.text = row.name;
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    this.icon.draw({ quality: row.quality, icon: `hero_icon/${hero}` });
    this.level.text = `Lv.${top}`;
    this.stars.show(TOP_STAR);
    this.worth.show({
      atk: HeroHelper.attrCal(row.start_atk, row.level_up_atk, top),
      hp: HeroHelper.attrCal(row.start_hp, row.level_up_hp, top),
    });
    showStarCards(this.panels[0], hero, TOP_STAR);
    showLevelEffects(this.panels[1], hero, top);
  }
}
