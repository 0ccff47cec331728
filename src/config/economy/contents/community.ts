import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { type Line, reward } from "../reward.ts";

const {
  GOLD, DIAMOND, ENERGY, SILVER_KEY, GOLD_KEY, COUPON, RECRUIT_SCROLL, ORB, HERO_POTION, FOLLOWER_POTION, RANDOM_STONE,
  STAFF_STONE, BOOTS_STONE, ANY_BOOK, PICK_DRAWS, EPIC_EGG, PET_EXP, DUST, ELEMENT_ENERGY,
} = Prop;

/** Gift codes 101 to 132, each handed out on its own occasion. */
const giftCodes: Line[][] = [
  [[DIAMOND, 100]],
  [[DIAMOND, 200], [GOLD, 20000]],
  [[DIAMOND, 300], [ENERGY, 50], [GOLD, 30000]],
  [[GOLD_KEY, 5], [SILVER_KEY, 10]],
  [[COUPON, 5], [DIAMOND, 200]],
  [[COUPON, 10]],
  [[ENERGY, 100], [GOLD, 50000]],
  [[HERO_POTION, 1000], [GOLD, 50000]],
  [[ANY_BOOK, 50], [DIAMOND, 100]],
  [[RECRUIT_SCROLL, 3], [DIAMOND, 300]],
  [[RECRUIT_SCROLL, 5], [FOLLOWER_POTION, 2000]],
  [[DIAMOND, 500]],
  [[DIAMOND, 666], [GOLD, 66666]],
  [[DIAMOND, 888], [GOLD, 88888]],
  [[GOLD_KEY, 10], [DIAMOND, 200]],
  [[COUPON, 5], [RECRUIT_SCROLL, 5]],
  [[RANDOM_STONE, 50], [GOLD, 50000]],
  [[ENERGY, 60], [GOLD_KEY, 3], [COUPON, 3]],
  series(STAFF_STONE, BOOTS_STONE, (stone): Line => [stone, 10]),
  [[ANY_BOOK, 100]],
  [[HERO_POTION, 2000], [ANY_BOOK, 30]],
  [[ORB, 150], [DIAMOND, 300]],
  [[ORB, 300]],
  [[EPIC_EGG, 1], [PET_EXP, 2000]],
  [[DUST, 500], [FOLLOWER_POTION, 5000]],
  [[DIAMOND, 1000], [COUPON, 10]],
  [[PICK_DRAWS, 1]],
  [[ELEMENT_ENERGY, 50], [DIAMOND, 300]],
  [[ENERGY, 100], [DIAMOND, 500], [COUPON, 5]],
  [[GOLD, 100000], [HERO_POTION, 1000], [RANDOM_STONE, 30]],
  [[PICK_DRAWS, 2], [DIAMOND, 500]],
  [[DIAMOND, 300], [GOLD_KEY, 3], [GOLD, 30000]],
];

export const communityRewards = [
  ...giftCodes.map((lines, i) => reward(101 + i, ...lines)),
  // WeChat game club: following it, the daily visit, the daily likes, and the days in all
  reward(201, [DIAMOND, 200], [GOLD_KEY, 2], [GOLD, 20000]),
  reward(202, [DIAMOND, 30]),
  reward(203, [GOLD, 10000]),
  reward(211, [GOLD_KEY, 5]),
  reward(212, [COUPON, 5]),
  reward(213, [DIAMOND, 500]),
  reward(214, [RECRUIT_SCROLL, 10]),
  reward(215, [PICK_DRAWS, 3]),
  // the login gift of a hundred days
  reward(220, [COUPON, 10]),
  // invited friends
  reward(301, [DIAMOND,  300], [ENERGY,  20], [GOLD_KEY,  1], [GOLD,  10000]),
  reward(302, [DIAMOND,  500], [ENERGY,  30], [GOLD_KEY,  2], [GOLD,  15000]),
  reward(303, [DIAMOND,  800], [ENERGY,  40], [GOLD_KEY,  3], [GOLD,  20000]),
  reward(304, [DIAMOND, 1200], [ENERGY,  60], [GOLD_KEY,  5], [GOLD,  40000]),
  reward(305, [DIAMOND, 1800], [ENERGY,  80], [GOLD_KEY,  8], [GOLD,  80000]),
  reward(306, [DIAMOND, 3000], [ENERGY, 100], [GOLD_KEY, 15], [GOLD, 150000]),
  // the ByteDance side bar
  reward(100016, [DIAMOND, 100], [GOLD_KEY, 1]),
].flat();
