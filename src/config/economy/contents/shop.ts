import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { reward } from "../reward.ts";
import { worth } from "../worth.ts";

const {
  DIAMOND, STAR_STONE, RANDOM_STONE, GOLD_KEY, HERO_POTION, RECRUIT_SCROLL, COUPON, ANY_BOOK, PICK_DRAWS,
  PICK_PURPLE_VOID, PICK_ORANGE_VOID, PICK_RED_VOID, PICK_RED_HERO, PICK_RED_FOLLOWER, RANDOM_ARTIFACT,
} = Prop;

/** Books of skills 1004 to 1015, one pack each, then the books that fit every skill. */
const skillBooks = [
  ...series(4, 15, skill => reward(153000 + skill, [1000 + skill, 240])),
  reward(154000, [ANY_BOOK, 120]),
  reward(154001, [ANY_BOOK, 20]),
];

/** Tickets bought: in all, on seven days, and in cycles that pay star stones. */
const recharged = [
  reward(51001, [DIAMOND, 100], [GOLD_KEY, 3]),
  reward(51002, [DIAMOND, 200], [COUPON, 2]),
  reward(51003, [DIAMOND, 300], [COUPON, 5]),
  reward(51004, [DIAMOND, 1000], [PICK_PURPLE_VOID, 1]),
  reward(51005, [DIAMOND, 600], [PICK_DRAWS, 1]),
  reward(51006, [DIAMOND, 1000], [PICK_DRAWS, 2]),
  reward(51007, [DIAMOND, 2000], [PICK_RED_HERO, 1]),
  reward(51008, [DIAMOND, 3000], [PICK_ORANGE_VOID, 1]),
  reward(51009, [DIAMOND, 5000], [PICK_RED_HERO, 2]),
  reward(51010, [DIAMOND, 6000], [PICK_ORANGE_VOID, 2]),
  reward(51011, [DIAMOND, 8000], [PICK_RED_FOLLOWER, 1]),
  reward(51012, [DIAMOND, 15000], [RANDOM_ARTIFACT, 1]),
  reward(51013, [DIAMOND, 10000], [PICK_RED_VOID, 1]),
  reward(51014, [DIAMOND, 20000], [PICK_RED_FOLLOWER, 1]),
  reward(51015, [DIAMOND, 20000], [RANDOM_ARTIFACT, 2]),
  reward(51016, [DIAMOND, 50000], [PICK_RED_VOID, 2]),
  reward(51017, [DIAMOND, 50000], [PICK_RED_FOLLOWER, 3]),
  reward(51018, [DIAMOND, 100000], [PICK_RED_VOID, 3], [RANDOM_ARTIFACT, 3]),
  reward(51101, [DIAMOND, 200], [GOLD_KEY, 5]),
  reward(51102, [DIAMOND, 200], [COUPON, 3]),
  reward(51103, [DIAMOND, 200], [RECRUIT_SCROLL, 3]),
  reward(51104, [DIAMOND, 300], [HERO_POTION, 2000]),
  reward(51105, [DIAMOND, 300], [ANY_BOOK, 160]),
  reward(51106, [DIAMOND, 300], [PICK_PURPLE_VOID, 1]),
  reward(51107, [DIAMOND, 500], [PICK_RED_HERO, 1]),
  reward(51201, [STAR_STONE, 1]),
  reward(51202, [STAR_STONE, 1]),
  reward(51203, [STAR_STONE, 2]),
  reward(51204, [STAR_STONE, 6]),
];

/** Tickets spent, then diamonds spent: whoever spends more gets more. */
const spent = [
  ...[100, 200, 400, 500, 800, 1200, 3000, 4000, 5000, 8000, 11000, 16000].map((diamonds, i) =>
    reward(52001 + i, worth(i % 2 ? COUPON : DIAMOND, diamonds + 300), worth(RANDOM_STONE, diamonds))),
  ...[100, 150, 300, 500, 800, 1200, 1800, 2400, 3000].map((diamonds, i) =>
    reward(52101 + i, worth([GOLD_KEY, COUPON, RECRUIT_SCROLL][i % 3], diamonds + 200), worth(RANDOM_STONE, diamonds))),
];

export const shopRewards = [skillBooks, recharged, spent].flat(2);
