import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { RewardType } from "../RewardType.ts";
import { type Line, reward } from "../reward.ts";
import { worth } from "../worth.ts";

const {
  GOLD, DIAMOND, GOLD_KEY, COUPON, RECRUIT_SCROLL, HERO_POTION, FOLLOWER_POTION, ANY_BOOK, RANDOM_STONE, ORB, HERO_SOUL,
  EQUIP_SOUL, PICK_PURPLE_VOID, PICK_ORANGE_VOID, PICK_RED_HERO, PICK_DRAWS, ELEMENT_COIN, PET_EXP, DUST,
} = Prop;
const { HERO_SHARD } = RewardType;

/** Passport cells show one line: every reward here has one. */
const ladder = (first: number, lines: readonly Line[]) => lines.flatMap((line, i) => reward(first + i, line));

/** Season passport: thirty levels, free, small and big. Every fifth is the one to look forward to. */
const seasonPassport = [
  ladder(121001, series(1, 30, (level): Line =>
    level % 5 === 0 ? [COUPON, 2 + Math.ceil(level / 10)] : ([[GOLD_KEY, 2], [HERO_POTION, 300], [DIAMOND, 50], [ANY_BOOK, 20]] as const)[(level % 5) - 1])),
  ladder(121101, series(1, 30, (level): Line =>
    level === 1 ? [HERO_SHARD, 6003, 60]
    : level % 5 === 0 ? [HERO_SHARD, 6003, 20]
    : ([[COUPON, 3], [RECRUIT_SCROLL, 3], [DIAMOND, 200], [GOLD_KEY, 8]] as const)[(level % 5) - 1])),
  ladder(122101, series(1, 30, (level): Line =>
    level === 30 ? [PICK_RED_HERO, 2]
    : level % 5 === 0 ? [PICK_PURPLE_VOID, 2]
    : ([[COUPON, 6], [RECRUIT_SCROLL, 6], [DIAMOND, 500], [ORB, 150]] as const)[(level % 5) - 1])),
].flat();

/** Sign passport: its three seasons give keys, scrolls and coupons in turn. First and last day, then the days between. */
const signPassport = ([[GOLD_KEY, 4], [RECRUIT_SCROLL, 1], [COUPON, 1]] as const).flatMap(([item, amount], season) => {
  const id = 140000 + 1000 * season;
  return [
    reward(id + 1, [item, 2 * amount]),
    reward(id + 2, [item, amount]),
    reward(id + 3, [item, 15 * amount]),
    reward(id + 4, [item, 8 * amount]),
  ].flat();
});

/**
 * Permanent passports. Each period promises its paid steps to be worth a multiple of its price, so they are written by
 * their worth in diamonds.
 */
const steps = (first: number, count: number, diamonds: number, items: readonly Prop[]) =>
  ladder(first, series(0, count - 1, i => worth(items[i % items.length], diamonds)));

const chapterItems = [DIAMOND, COUPON, RANDOM_STONE, RECRUIT_SCROLL, ANY_BOOK];
const levelItems = [HERO_POTION, DIAMOND, COUPON];
const permanentPassports = [
  steps(181001, 14,    60, [DIAMOND, RANDOM_STONE, GOLD_KEY]),
  steps(181015, 13,   100, [DIAMOND, RANDOM_STONE, ANY_BOOK]),
  steps(181028, 12,   150, [DIAMOND, RANDOM_STONE, ANY_BOOK]),
  steps(181040, 12,   200, [DIAMOND, RANDOM_STONE, ANY_BOOK]),
  steps(181101, 14,   650, chapterItems),
  steps(181115, 13,  2250, chapterItems),
  steps(181128, 12,  3000, chapterItems),
  steps(181140, 12,  4800, chapterItems),
  steps(182001,  9,   100, levelItems.slice(0, 2)),
  steps(182010, 10,   200, levelItems.slice(0, 2)),
  steps(182101,  9,  2000, levelItems),
  steps(182110, 10,  4400, levelItems),
  // abyss: one free reward a period, and two paid ones in turn
  reward(183001, [HERO_POTION, 200]),
  reward(183002, [HERO_POTION, 300]),
  reward(183003, [HERO_POTION, 400]),
  reward(183101, [HERO_SHARD, 6002, 20]),
  reward(183102, [COUPON, 4]),
  reward(183103, [COUPON, 8]),
  reward(183104, [COUPON, 11]),
  // dragon
  steps(184001, 11,   200, [FOLLOWER_POTION, DIAMOND]),
  steps(184101, 11,  5900, [RECRUIT_SCROLL, DUST, DIAMOND]),
  // element tower: the first and last step of a period, then those between
  ...series(0, 3, i => {
    const diamonds = [1900, 3700, 7300, 10900][i];
    return [
      reward(185001 + 2 * i, [ELEMENT_COIN, 100 * (i + 1)]),
      reward(185002 + 2 * i, [PET_EXP, 1000 * (i + 1)]),
      reward(185101 + 2 * i, worth(PICK_DRAWS, diamonds + 2000)),
      reward(185102 + 2 * i, worth(DIAMOND, diamonds)),
    ].flat();
  }),
].flat();

/** Score bars. */
const bars = [
  reward(130001, [GOLD_KEY, 5]),
  reward(130002, [COUPON, 5]),
  reward(130003, [DIAMOND, 300]),
  reward(130004, [RECRUIT_SCROLL, 10]),
  reward(130005, [PICK_PURPLE_VOID, 1]),
  reward(130006, [HERO_SHARD, 6002, 50]),
  reward(152001, [ANY_BOOK, 50]),
  reward(152002, [DIAMOND, 100]),
  reward(152003, [ANY_BOOK, 150]),
  ...[HERO_SOUL, EQUIP_SOUL].flatMap((soul, season) => [
    reward(178001 + 6 * season, [soul, 5]),
    reward(178002 + 6 * season, [DIAMOND, 200]),
    reward(178003 + 6 * season, [soul, 8]),
    reward(178004 + 6 * season, [COUPON, 5]),
    reward(178005 + 6 * season, [RANDOM_STONE, 100]),
    reward(178006 + 6 * season, [soul, 12]),
  ]),
].flat();

/** Starter gifts: three days each, two lines a day. */
const firstPurchases = [
  reward(100006, [HERO_SHARD, 6002, 50], [DIAMOND, 300]),
  reward(100007, [GOLD_KEY, 10], [GOLD, 50000]),
  reward(100008, [COUPON, 5], [HERO_POTION, 1000]),
  reward(100009, [HERO_SHARD, 6003, 50], [DIAMOND, 600]),
  reward(100010, [COUPON, 10], [GOLD, 100000]),
  reward(100011, [RECRUIT_SCROLL, 10], [ANY_BOOK, 100]),
  reward(100012, [PICK_RED_HERO, 1], [DIAMOND, 500]),
  reward(100013, [DIAMOND, 500], [RewardType.EQUIP, 3, 7]),
  reward(100014, [PICK_ORANGE_VOID, 1], [COUPON, 10]),
].flat();

export const eventRewards = [seasonPassport, signPassport, permanentPassports, bars, firstPurchases].flat();
