import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { CData } from "../../state/CData.ts";
import { HeroHelper } from "../../state/HeroHelper.ts";
import { heroLadder } from "../../state/rules/growth.ts";
import { type Cell, type CostTag, promise, showNextStep } from "../blocks/index.ts";
import { heroFace } from "../cells/faces.ts";
import { showHero } from "../cells/figures.ts";
import { showCost } from "../cells/showCost.ts";
import { showLevelEffects } from "./ladders.ts";

const ATTACK = 102;
const HEALTH = 101;

/** One hero's next level, what it costs, and what the levels bring. */
export class HeroLvUpPanel extends Component {
  ground!: Sprite;
  figure!: Skeleton;
  icon!: Cell;
  level!: Label;
  nextLevel!: Label;
  nextNodes: Node[] = [];
  attack!: Label;
  nextAttack!: Label;
  health!: Label;
  nextHealth!: Label;
  ladder!: ScrollView;
  cost!: CostTag;
  oneNode!: Node;
  allNode!: Node;

  updateInfo(hero: number) {
    const { level } = CData.playerInfo.heros[hero]!;
    const row = StaticHeroProxy.getHeroById(hero);
    const { [hero]: own = {}, 0: all = {} } = CData.heroLevelBuff;
    const bonus = (attribute: number) => (own[attribute] ?? 0) + (all[attribute] ?? 0);
    const attack = (at: number) => HeroHelper.attrCal(row.start_atk, row.level_up_atk, at) + bonus(ATTACK);
    const health = (at: number) => HeroHelper.attrCal(row.start_hp, row.level_up_hp, at) + bonus(HEALTH);
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    this.icon.draw({ ...heroFace(hero), level: 0 });
    this.level.text = `Lv.${level}`;
    this.nextLevel.text = `Lv.${level + 1}`;
    this.attack.text = String(attack(level));
    this.nextAttack.text = String(attack(level + 1));
    this.health.text = String(health(level));
    this.nextHealth.text = String(health(level + 1));
    const steps = heroLadder();
    const canRise = level < steps.top;
    for (const node of [...this.nextNodes, this.oneNode, this.allNode]) node.active = canRise;
    const canPay = showCost(this.cost, steps, level);
    promise(this.oneNode, "go", canPay);
    promise(this.allNode, "quiet", canPay);
    this.showLadder(hero, level);
  }

  private showLadder(hero: number, level: number) {
    const rows = showLevelEffects(this.ladder, hero, level);
    showNextStep(this.ladder, rows.filter(row => level >= row.level).length);
  }
}
