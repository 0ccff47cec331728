import { Component, type ScrollView, type Skeleton, type Sprite } from "#engine";
import type { Cell, CostTag, RaiseTag, RisingTag, WorthTag } from "../../blocks/index.ts";
import { heroFace } from "../../cells/faces.ts";
import { showHero } from "../../cells/figures.ts";
import { showCost } from "../../cells/showCost.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Hero } from "../../proto/gen/pro_hero_pb.ts";
import { CData } from "../../state/CData.ts";
import { levelHero } from "../../state/changes/heroes.ts";
import { heroLadder, payableLevel, purse } from "../../state/rules/growth.ts";
import { heroValue } from "../../state/rules/heroes.ts";
import { request } from "../shell/request.ts";
import { heroesChanged } from "./heroesChanged.ts";
import { showLevelEffects } from "./ladders.ts";

/** One hero's next level, what it costs, and what the levels bring. */
export class HeroLvUpPanel extends Component {
  ground!: Sprite;
  figure!: Skeleton;
  icon!: Cell;
  level!: RisingTag;
  worth!: WorthTag;
  ladder!: ScrollView;
  cost!: CostTag;
  ways!: RaiseTag;
  heroId = 0;

  override onLoad() {
    FEvent.inst.on(GameEvent.HERO_UPDATE, () => this.updateInfo(this.heroId), this);
  }

  updateInfo(hero: number) {
    this.heroId = hero;
    const { level } = CData.playerInfo.heros[hero];
    const steps = heroLadder();
    const canRise = level < steps.top;
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(hero).hurt_type}`;
    showHero(this.figure, hero);
    this.icon.draw({ ...heroFace(hero), level: 0 });
    const at = (level: number) => heroValue(CData.playerInfo, hero, level);
    this.worth.show(at(level), canRise ? at(level + 1) : undefined);
    if (this.level.show(level, canRise)) this.worth.celebrate();
    this.ways.show(canRise, showCost(this.cost, steps, level));
    showLevelEffects(this.ladder, hero, level);
  }

  lvUpClick() {
    this.raise(false);
  }

  lvAllClick() {
    this.raise(true);
  }

  private raise(isAll: boolean) {
    const { heroId } = this;
    const { level: from } = CData.playerInfo.heros[heroId];
    const steps = heroLadder();
    const level = payableLevel(CData.playerInfo, steps, from, isAll);
    if (level === from) {
      const lacking = purse(CData.playerInfo, steps).gold < steps.price(from).gold ? Prop.GOLD : steps.item;
      return shell.showMsgLabel(StaticPropProxy.getPropById(lacking).name + Text_ch.Lack_Text);
    }
    request(Hero.method.heroLevelUp, { heroId, level }, levelHero, heroesChanged);
  }
}
