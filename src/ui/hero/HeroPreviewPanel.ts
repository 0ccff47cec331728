import {
  Component,
  type Label,
  type Node,
  type ScrollView,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { StaticHeroLevelProxy } from "../../config/accessors/StaticHeroLevelProxy.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { HeroHelper } from "../../state/HeroHelper.ts";
import type { Cell, StarRow } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { showLevelEffects, showStarCards } from "./ladders.ts";

const TOP_STAR = 10;

/** What a hero becomes at his highest level, with all stars. */
export class HeroPreviewPanel extends Component {
  ground!: Sprite;
  figure!: Skeleton;
  icon!: Cell;
  level!: Label;
  stars!: StarRow;
  attack!: Label;
  health!: Label;
  nexts: Node[] = [];
  toggles!: ToggleGroup;
  /** Of the stars, and of the levels. */
  panels: ScrollView[] = [];

  override onLoad() {
    for (const next of this.nexts) next.active = false;
    this.toggles.onCheck = () => this.switchTo(this.toggles.index);
    this.switchTo(0);
  }

  private switchTo(index: number) {
    this.panels.forEach((panel, i) => {
      panel.node.active = i === index;
    });
  }

  updateInfo(hero: number) {
    const top = StaticHeroLevelProxy.getData().length;
    const row = StaticHeroProxy.getHeroById(hero);
    UITool.SetLable(this.node, "bg/title/text", row.name);
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    this.icon.draw({ quality: row.quality, icon: `hero_icon/${hero}` });
    this.level.text = `Lv.${top}`;
    this.stars.show(TOP_STAR);
    this.attack.text = String(HeroHelper.attrCal(row.start_atk, row.level_up_atk, top));
    this.health.text = String(HeroHelper.attrCal(row.start_hp, row.level_up_hp, top));
    showStarCards(this.panels[0]!, hero, TOP_STAR);
    showLevelEffects(this.panels[1]!, hero, top);
  }
}
