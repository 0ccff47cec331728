import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticFollowerLevelProxy } from "../../config/accessors/StaticFollowerLevelProxy.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticHeroLevelProxy } from "../../config/accessors/StaticHeroLevelProxy.ts";
import { StaticPetLevelProxy } from "../../config/accessors/StaticPetLevelProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { itemCount } from "./items.ts";

/** Every level costs gold and one kind of item. */
export interface Price {
  gold: number;
  items: number;
}

/** The levels of something that a player owns. */
export interface Ladder {
  /** The item that pays beside gold. */
  item: number;
  itemType: RewardType;
  /** The highest level in reach. */
  top: number;
  /** What raises it from a level below the top to the next one. */
  price(level: number): Price;
}

export function equipmentLadder(configId: number, grade: number): Ladder {
  const { part, s_number } = StaticEquipProxy.getEquipById(configId);
  return {
    item: StaticPropProxy.getEquipMap(part),
    itemType: RewardType.PROP,
    top: StaticEquipProxy.getEquipGrade(part, s_number, grade)?.max_level ?? 0,
    price(level) {
      const { next_level_gold, next_level_map } = StaticEquipProxy.getEquipLevelById(level - 1);
      return { gold: next_level_gold, items: next_level_map };
    },
  };
}

export const artifactLadder = (artifact: number): Ladder => {
  const levels = StaticArtifactProxy.getArtifactByQuality(StaticArtifactProxy.getArtifactById(artifact).quality);
  return {
    item: artifact,
    itemType: RewardType.ARTIFACT_CHIP,
    top: levels.length,
    price: level => ({ gold: levels[level - 1].need_gold, items: levels[level - 1].need_chip }),
  };
};

export const heroLadder = (): Ladder => ({
  item: Prop.HERO_POTION,
  itemType: RewardType.PROP,
  top: StaticHeroLevelProxy.getData().length,
  price(level) {
    const { next_level_gold, next_level_item } = StaticHeroLevelProxy.getDataById(level - 1);
    return { gold: next_level_gold, items: next_level_item };
  },
});

export const skillLadder = (skill: number): Ladder => ({
  item: StaticSkillProxy.getSkillById(skill).uplevel_item,
  itemType: RewardType.PROP,
  top: StaticSkillProxy.maxLv,
  price(level) {
    const { next_level_gold, next_level_scroll } = StaticSkillProxy.getSkillLvData(level - 1);
    return { gold: next_level_gold, items: next_level_scroll };
  },
});

export function followerLadder(follower: number, star: number): Ladder {
  const { max_level, level_per_star } = StaticFollowerProxy.getDataById(follower);
  return {
    item: Prop.FOLLOWER_POTION,
    itemType: RewardType.PROP,
    top: max_level + star * level_per_star,
    price(level) {
      const { next_level_gold, next_level_item } = StaticFollowerLevelProxy.getDataById(level);
      return { gold: next_level_gold, items: next_level_item };
    },
  };
}

export const petLadder = (pet: number): Ladder => ({
  item: Prop.PET_EXP,
  itemType: RewardType.PROP,
  top: StaticPetProxy.getPet(pet).max_level,
  price(level) {
    const { next_level_gold, next_level_item } = StaticPetLevelProxy.getData(level);
    return { gold: next_level_gold, items: next_level_item };
  },
});

/** What a player could spend on a ladder. */
export const purse = (player: SPlayerInfo, { item, itemType }: Ladder): Price => ({
  gold: player.player?.gold ?? 0,
  items: itemCount(player, item, itemType),
});

/** The highest level that a purse pays for, all levels up to it included. */
export function levelInReach(ladder: Ladder, from: number, { gold, items }: Price) {
  let level = from;
  while (level < ladder.top) {
    const price = ladder.price(level);
    gold -= price.gold;
    items -= price.items;
    if (gold < 0 || items < 0) break;
    level++;
  }
  return level;
}

/** The level that a player can pay for: the next one, or the highest. It stays where it is without the means. */
export const payableLevel = (player: SPlayerInfo, ladder: Ladder, from: number, isAll = false) =>
  Math.min(levelInReach(ladder, from, purse(player, ladder)), isAll ? ladder.top : from + 1);

/** What leads from one level to another; what a reset gives back. */
export function priceBetween(ladder: Ladder, from: number, to: number): Price {
  const sum = { gold: 0, items: 0 };
  for (let level = from; level < to; level++) {
    const { gold, items } = ladder.price(level);
    sum.gold += gold;
    sum.items += items;
  }
  return sum;
}

/** Whether a player can pay for the next level. */
export const canRise = (player: SPlayerInfo, ladder: Ladder, level: number) =>
  levelInReach(ladder, level, purse(player, ladder)) > level;
