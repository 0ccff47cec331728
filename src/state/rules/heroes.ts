import { StaticHeroLevelEffectProxy } from "../../config/accessors/StaticHeroLevelEffectProxy.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import type { HeroStar } from "../../config/heroes/st_hero.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add, reached } from "./bonus.ts";
import { itemCount } from "./items.ts";

export const TOP_STAR = 10;
export const stars: readonly HeroStar[] = [2, 3, 4, 5, 6, 7, 8, 9, 10];

/** The hero's attributes in the order in which a battle takes them. */
export const heroAttributes = Array.from({ length: 20 }, (_, i) => 101 + i);

/** Under which the level bonuses keep what all heroes gain, and each hero the levels of its own skill. */
const ALL_HEROES = 0;
const SKILL_LEVELS = 0;

enum Effect {
  OWN = 1,
  ALL = 2,
  SKILL = 3,
}

/** A value that grows evenly from level 1 on. */
export const grown = (start: number, perLevel: number, level: number) => start + perLevel * (level - 1);

export const heroInUse = ({ heros }: SPlayerInfo) => Object.values(heros).find(hero => hero.isUse);

/** What the levels of all owned heroes have given: to whom, and to which attribute. */
export function levelBonuses({ heros }: Pick<SPlayerInfo, "heros">) {
  const bonuses: Record<number, Attributes> = {};
  const none = () => Object.fromEntries(heroAttributes.map(id => [id, 0]));
  bonuses[ALL_HEROES] = none();
  for (const { heroId, level } of Object.values(heros)) {
    bonuses[heroId] = { [SKILL_LEVELS]: 0, ...none() };
    const effects = StaticHeroLevelEffectProxy.getHeroEIdsByHeroId(heroId)?.map(i =>
      StaticHeroLevelEffectProxy.getEffectyById(i),
    );
    for (const { effect, arg1, arg2 } of reached(effects, row => row.level <= level)) {
      if (effect === Effect.OWN) add(bonuses[heroId], arg1, arg2);
      if (effect === Effect.ALL) add(bonuses[ALL_HEROES], arg1, arg2);
      if (effect === Effect.SKILL) add(bonuses[heroId], SKILL_LEVELS, arg1);
    }
  }
  return bonuses;
}

/** What an owned hero has of itself at a level, and what the levels of all heroes add to it. */
function attributesAt({ heros }: SPlayerInfo, hero: number, level = heros[hero].level) {
  const { start_hp, level_up_hp, start_atk, level_up_atk } = StaticHeroProxy.getHeroById(hero);
  const bonuses = levelBonuses({ heros: { ...heros, [hero]: { ...heros[hero], level } } });
  const attr: Attributes = Object.fromEntries(
    heroAttributes.map(id => [id, bonuses[hero][id] + bonuses[ALL_HEROES][id]]),
  );
  attr[101] += grown(start_hp, level_up_hp, level);
  attr[102] += grown(start_atk, level_up_atk, level);
  return attr;
}

/** As the screens show it: without the attack of surplus shards. */
export function heroValue(player: SPlayerInfo, hero: number, level?: number) {
  const { 101: hp, 102: atk } = attributesAt(player, hero, level);
  return { hp, atk };
}

/** The shards that lead to the next star; none from the last one on. */
export const heroStarPrice = (hero: number, star: number) =>
  star < TOP_STAR ? StaticHeroProxy.getHeroById(hero)[`star${(star + 1) as HeroStar}`] : 0;

/** The attack that surplus shards give a hero with all stars. */
export function shardAttack(player: SPlayerInfo, hero: number) {
  const { max_piece, piece_to_attack } = StaticHeroProxy.getHeroById(hero);
  return Math.min(itemCount(player, hero, RewardType.HERO_SHARD), max_piece) * piece_to_attack;
}

/** What the hero in use brings into a battle. */
export function heroBonus(player: SPlayerInfo): Attributes {
  const hero = heroInUse(player);
  if (!hero) return {};
  const { heroId, star } = hero;
  const attr = attributesAt(player, heroId);
  if (star === TOP_STAR) attr[102] += shardAttack(player, heroId);
  return attr;
}

/** The level of an owned hero's own skill. */
export const heroSkillLevel = (player: SPlayerInfo, hero: number) => 1 + levelBonuses(player)[hero][SKILL_LEVELS];

/** The own skill of the hero in use, which comes with the second star, and the cards of its stars. */
export function heroSkill(player: SPlayerInfo): Record<number, { level: number; cards: number[] }> {
  const hero = heroInUse(player);
  if (!hero || hero.star < 2) return {};
  const row = StaticHeroProxy.getHeroById(hero.heroId);
  return {
    [hero.heroId]: {
      level: heroSkillLevel(player, hero.heroId),
      cards: stars.filter(star => star <= hero.star).map(star => 10 * row[`skill_card${star}`] + 1),
    },
  };
}
