import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { type Cell, hasRisen, type PriceTag, promise, type StarRow } from "../../blocks/index.ts";
import { heroFace } from "../../cells/faces.ts";
import { showHero } from "../../cells/figures.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Hero } from "../../proto/gen/pro_hero_pb.ts";
import { CData } from "../../state/CData.ts";
import { addHeroStar } from "../../state/changes/heroes.ts";
import { HeroHelper } from "../../state/HeroHelper.ts";
import { heroStarPrice, TOP_STAR } from "../../state/rules/heroes.ts";
import { itemCount } from "../../state/rules/items.ts";
import { request } from "../shell/request.ts";
import { heroesChanged } from "./heroesChanged.ts";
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
  costNode!: Node;
  starUpNode!: Node;
  heroId = 0;
  /** His own skill has come while this was open. */
  private hasNewSkill = false;

  override onLoad() {
    FEvent.inst.on(GameEvent.HERO_UPDATE, () => this.updateInfo(this.heroId), this);
  }

  override onDestroy() {
    if (this.hasNewSkill) FEvent.emit(GameEvent.HERO_SKILL_UNLOCK);
  }

  updateInfo(hero: number) {
    const { star } = CData.playerInfo.heros[hero];
    const { piece_to_attack } = StaticHeroProxy.getHeroById(hero);
    const isFull = star >= TOP_STAR;
    const held = itemCount(CData.playerInfo, hero, RewardType.HERO_SHARD);
    const need = heroStarPrice(hero, star);
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    this.icon.draw({ ...heroFace(hero), stars: 0 });
    this.stars.show(star);
    if (hasRisen(this, star, hero)) this.stars.celebrate(star);
    this.heroId = hero;
    this.nextStars.show(star + 1);
    this.nextNode.active = this.costNode.active = this.starUpNode.active = !isFull;
    this.surplusNode.active = this.tipNode.active = isFull;
    this.surplus.text = `${Text_ch.Role_Star_Max_Add}${HeroHelper.getSherdAddAtk(hero)}`;
    this.tip.text = `${Text_ch.Shard_Max_Tip}${piece_to_attack}${Text_ch.Attack_Text}`;
    promise(this.starUpNode, "claim", this.cost.show(held, need, `item/${hero}`));
    showStarCards(this.ladder, hero, star);
  }

  starUpClick() {
    const { heroId } = this;
    if (!HeroHelper.canStarUp(heroId)) return shell.showMsgLabel(Text_ch.Sherd_Lack);
    request(Hero.method.heroAddStar, { heroId }, addHeroStar, heroesChanged, () => {
      const isNewSkill = CData.playerInfo.heros[heroId].star === 2;
      if (this.isValid) this.hasNewSkill ||= isNewSkill;
      else if (isNewSkill) FEvent.emit(GameEvent.HERO_SKILL_UNLOCK);
    });
  }
}
