import { Component, type Label, type RecyclingList } from "#engine";
import type { Cell } from "../../blocks/index.ts";
import { heroFace } from "../../cells/faces.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { HeroHelper } from "../../state/HeroHelper.ts";
import { itemCount } from "../../state/rules/items.ts";
import { heroHost } from "./heroHost.ts";

/** A hero in the list: a tap shows him on the stage, or unlocks him when all his shards are there. */
export class HeroBagCell extends Component {
  icon!: Cell;
  nameLab!: Label;

  updateInfo(hero: number, selected: number) {
    const { icon } = this;
    const owned = CData.playerInfo.heros[hero];
    const face = heroFace(hero);
    icon.draw(face);
    icon.chosen.active = hero === selected;
    icon.worn.active = hero === CData.useHero;
    const canUnlock = !!face.pieces && face.pieces[0] >= face.pieces[1];
    icon.red.active = canUnlock || HeroHelper.canLvUp(hero) || HeroHelper.canStarUp(hero);
    this.nameLab.text = StaticHeroProxy.getHeroById(hero).name;
    icon.node.onTap(() => {
      if (owned) heroHost(this.node).setHeroId(hero);
      else if (canUnlock) shell.showTopPanel("equipPanel/HeroMerge", panel => panel.updateInfo(hero));
    });
  }
}

/** All heroes that the player has, or has shards of: the best first. */
export class HeroBagPanel extends Component {
  content!: RecyclingList;

  updateInfo() {
    const { heros } = CData.playerInfo;
    const { heroId } = heroHost(this.node);
    const shards = (hero: number) => itemCount(CData.playerInfo, hero, RewardType.HERO_SHARD);
    const listed = Object.values(StaticHeroProxy.getAllHero())
      .map(({ config_id: id }) => ({ id, star: heros[id]?.star ?? 0, level: heros[id]?.level ?? 0 }))
      .filter(({ id }) => heros[id] || shards(id))
      .sort((a, b) => b.star - a.star || b.level - a.level || b.id - a.id);
    this.content.show(listed.length, (cell, i) => cell.get(HeroBagCell).updateInfo(listed[i].id, heroId));
  }
}
