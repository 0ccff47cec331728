import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";

/** The features that rules and red dots ask for: rows of `st_unlock`. */
export enum Feature {
  EQUIPMENT = 2,
  SHOP = 3,
  MONTH_CARDS = 4,
  HEROES = 5,
  ELITE = 6,
  TREASURE = 7,
  GOLD_MINE = 8,
  TOWER = 9,
  PASSPORT = 10,
  SEVEN_DAYS = 11,
  DIAMOND_MINE = 12,
  SIGN_PASSPORT = 13,
  GIFT_CODES = 14,
  FOLLOWERS = 15,
  SKILL_LEARNING = 16,
  DRAGON = 17,
  GIFTS = 19,
  CHAPTER_FUND = 21,
  LEVEL_FUND = 22,
  TOWER_FUND = 23,
  DRAGON_FUND = 24,
  MARQUEE = 25,
  HERO_EVENT = 26,
  GAME_CLUB = 27,
  INVITATIONS = 28,
  RANKING = 29,
  INFINITY = 30,
  REFINING = 31,
  RECHARGE = 32,
  ARTIFACT_GRID_3 = 33,
  ARTIFACT_GRID_4 = 34,
  LOGIN_GIFT = 35,
  SPENDING = 36,
  PETS = 37,
  EXCHANGE = 38,
  PERPETUAL_GIFTS = 39,
  STAR_SHOP = 40,
  ELEMENT_TOWER = 41,
}

/** Whether the game has a feature at all. Developers also see what isn't released. */
export function isReleased(feature: number, isDev = false) {
  const row = StaticUnlockProxy.getUnlockById(feature);
  return row !== undefined && (row.is_release !== 0 || isDev);
}

/** Whether the server has opened a feature to a player. */
export const isUnlocked = (player: SPlayerInfo, feature: number, isDev = false) =>
  isReleased(feature, isDev) && feature in player.unlocks;

/** Whether the stage that a feature waits for is cleared, whatever its other conditions. */
export const isStageCleared = (player: SPlayerInfo, feature: Feature) =>
  StaticUnlockProxy.getUnlockById(feature).main_chapter in player.stages;
