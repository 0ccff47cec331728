import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import type { HeroStar } from "../../config/heroes/st_hero.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { HeroHelper } from "../../state/HeroHelper.ts";
import { TOP_STAR } from "../../state/rules/heroes.ts";
import { itemCount } from "../../state/rules/items.ts";
import { type Cell, type PriceTag, promise, type StarRow, showNextStep } from "../blocks/index.ts";
import { heroFace } from "../cells/faces.ts";
import { showHero } from "../cells/figures.ts";
import { showStarCards } from "./ladders.ts";

/** One hero's next star, its shards, and the card that each star brings. */
export class HeroStarUpPanel extends Component {
  ground!: Sprite;
  figure!: Skeleton;
  icon!: Cell;
  stars!: StarRow;
  nextStars!: StarRow;
  nextNode!: Node;
  surplusNode!: Node;
  surplus!: Label;
  tipNode!: Node;
  tip!: Label;
  ladder!: ScrollView;
  cost!: PriceTag;
  starUpNode!: Node;
  heroId = 0;
  /** As many as it showed last. */
  private star = 0;

  updateInfo(hero: number) {
    const { star } = CData.playerInfo.heros[hero]!;
    const row = StaticHeroProxy.getHeroById(hero);
    const isFull = star >= TOP_STAR;
    const held = itemCount(CData.playerInfo, hero, RewardType.HERO_SHARD);
    const need = isFull ? 0 : row[`star${(star + 1) as HeroStar}`];
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    this.icon.draw({ ...heroFace(hero), stars: 0 });
    this.stars.show(star);
    if (hero === this.heroId && star > this.star) this.stars.celebrate(star);
    Object.assign(this, { heroId: hero, star });
    this.nextStars.show(star + 1);
    this.nextNode.active = this.starUpNode.active = !isFull;
    this.surplusNode.active = this.tipNode.active = isFull;
    this.surplus.text = `${Text_ch.Role_Star_Max_Add}${HeroHelper.getSherdAddAtk(hero)}`;
    this.tip.text = `${Text_ch.Shard_Max_Tip}${row.piece_to_attack}${Text_ch.Attack_Text}`;
    promise(this.starUpNode, "claim", this.cost.show(held, need, `item/${hero}`));
    showStarCards(this.ladder, hero, star);
    showNextStep(this.ladder, star - 1);
  }
}
