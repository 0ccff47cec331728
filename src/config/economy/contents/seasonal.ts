import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { reward, tidy } from "../reward.ts";

const {
  GOLD, DIAMOND, ENERGY, GOLD_KEY, COUPON, RECRUIT_SCROLL, FOLLOWER_POTION, ORB, PET_EXP, ELEMENT_COIN, EPIC_EGG, FINE_EGG,
  DUST, PICK_DRAWS, PICK_ORANGE_VOID, ANY_BOOK, HERO_POTION,
} = Prop;

/** Leagues of the dragon raid: the daily reward, then the five places of the group. */
const dragonLeagues = series(1, 7, league => {
  const id = 156000 + 100 * league;
  return [
    reward(id, [RECRUIT_SCROLL, Math.ceil(league / 2)], [FOLLOWER_POTION, 800 * league]),
    ...[[10, 4000], [7, 2500], [4, 1500], [2, 500], [0, 0]].map(([scrolls, potions], place) =>
      reward(id + 1 + place, [RECRUIT_SCROLL, 2 * league + scrolls], [FOLLOWER_POTION, 1000 * league + potions])),
  ];
}).flat(2);

/** Infinity mode: what the best wave pays, up to wave 100, and the places of the week. */
const infinity = [
  ...series(1, 100, wave => reward(42000 + wave, [ORB, 5 + Math.floor(wave / 2)], [GOLD, tidy(2000 * wave)], [HERO_POTION, tidy(10 * wave)])),
  reward(43001, [ORB, 900], [DIAMOND, 2000], [PICK_ORANGE_VOID, 1]),
  reward(43002, [ORB, 720], [DIAMOND, 1500]),
  reward(43003, [ORB, 600], [DIAMOND, 1000]),
  reward(43004, [ORB, 450], [DIAMOND, 800]),
  reward(43005, [ORB, 360], [DIAMOND, 500]),
  reward(43006, [ORB, 240], [DIAMOND, 300]),
  reward(43007, [ORB, 120], [DIAMOND, 200]),
].flat();

/** Element tower: one reward for ten floors, and the places of the season. A patrol pays the first line three times. */
const element = [
  ...series(1, 54, tens => reward(44000 + tens, [ELEMENT_COIN, 10 + Math.floor(tens / 2)], [PET_EXP, 100 + 20 * tens])),
  reward(45001, [ELEMENT_COIN, 5000], [PICK_DRAWS, 5], [EPIC_EGG, 10]),
  reward(45002, [ELEMENT_COIN, 4000], [PICK_DRAWS, 4], [EPIC_EGG, 7]),
  reward(45003, [ELEMENT_COIN, 3000], [PICK_DRAWS, 3], [EPIC_EGG, 5]),
  reward(45004, [ELEMENT_COIN, 2400], [PICK_DRAWS, 2], [EPIC_EGG, 3]),
  reward(45005, [ELEMENT_COIN, 1800], [DIAMOND, 1000], [EPIC_EGG, 2]),
  reward(45006, [ELEMENT_COIN, 1200], [DIAMOND, 600], [FINE_EGG, 3]),
  reward(45007, [ELEMENT_COIN, 600], [DIAMOND, 300], [FINE_EGG, 1]),
].flat();

/** Artifact passport: seven days, free and paid. */
const artifactPassport = [
  reward(190001, [ORB, 30]),
  reward(190002, [GOLD, 50000]),
  reward(190003, [DIAMOND, 100]),
  reward(190004, [ORB, 30]),
  reward(190005, [GOLD_KEY, 5]),
  reward(190006, [FOLLOWER_POTION, 3000]),
  reward(190007, [ORB, 60]),
  reward(191001, [ORB, 300]),
  reward(191002, [DIAMOND, 1000]),
  reward(191003, [ORB, 300]),
  reward(191004, [DUST, 2000]),
  reward(191005, [ORB, 300]),
  reward(191006, [COUPON, 10]),
  reward(191007, [ORB, 600]),
].flat();

/** Packs that no table names: for mails and campaigns of the day. */
const campaigns = [
  reward(100001, [DIAMOND, 100]),
  reward(100002, [DIAMOND, 300], [GOLD, 30000]),
  reward(100003, [DIAMOND, 500], [ENERGY, 60]),
  reward(100004, [COUPON, 5], [GOLD, 50000]),
  reward(100005, [PICK_DRAWS, 1], [DIAMOND, 200]),
  reward(110107, [ENERGY, 60]),
  reward(131001, [GOLD_KEY, 3]),
  reward(131002, [COUPON, 3]),
  reward(131003, [RECRUIT_SCROLL, 3]),
  reward(132001, [HERO_POTION, 500]),
  reward(132002, [HERO_POTION, 1000]),
  reward(132003, [FOLLOWER_POTION, 2000]),
  reward(132004, [ANY_BOOK, 50]),
  reward(132005, [ORB, 60]),
  reward(150000, [ANY_BOOK, 10]),
  ...series(1, 15, skill => reward(151000 + skill, [1000 + skill, 30])),
  reward(151000, [ANY_BOOK, 30]),
  ...series(4, 15, skill => reward(152000 + skill, [1000 + skill, 60])),
  reward(152000, [ANY_BOOK, 60]),
  reward(153000, [ANY_BOOK, 240]),
].flat();

export const seasonalRewards = [dragonLeagues, infinity, element, artifactPassport, campaigns].flat();
