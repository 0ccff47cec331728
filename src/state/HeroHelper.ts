import { StaticHeroProxy } from "../config/accessors/StaticHeroProxy.ts";
import { RewardType } from "../config/economy/RewardType.ts";
import { CData } from "./CData.ts";
import { canRise, heroLadder } from "./rules/growth.ts";
import { grown, heroStarPrice, shardAttack, TOP_STAR } from "./rules/heroes.ts";
import { itemCount } from "./rules/items.ts";

const shards = (hero: number) => itemCount(CData.playerInfo, hero, RewardType.HERO_SHARD);

/** The player's heroes. */
export class HeroHelper {
  static attrCal = grown;

  static getSherdAddAtk(hero: number) {
    return shardAttack(CData.playerInfo, hero);
  }

  static canLvUp(hero: number) {
    const owned = CData.playerInfo.heros[hero];
    return owned !== undefined && canRise(CData.playerInfo, heroLadder(), owned.level);
  }

  static canStarUp(hero: number) {
    const star = CData.playerInfo.heros[hero]?.star ?? TOP_STAR;
    return star < TOP_STAR && shards(hero) >= heroStarPrice(hero, star);
  }

  /** Shards are there for a hero that the player hasn't got. */
  static hasHeroUnLock() {
    return Object.values(StaticHeroProxy.getAllHero()).some(
      ({ config_id, unlock_piece }) => !(config_id in CData.playerInfo.heros) && shards(config_id) >= unlock_piece,
    );
  }

  static canStarUpAllHeros() {
    return Object.values(CData.playerInfo.heros).some(({ heroId }) => HeroHelper.canStarUp(heroId));
  }
}
