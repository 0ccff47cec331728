import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { type Bill, PATROL_MINUTES, stagesADay, stepFrom } from "../model.ts";
import { RewardType } from "../RewardType.ts";
import { perMinute, reward, tidy } from "../reward.ts";

const {
  GOLD, DIAMOND, GOLD_KEY, RANDOM_STONE, RANDOM_EQUIP, ANY_BOOK, RANDOM_BOOK, HERO_POTION, FOLLOWER_POTION, COUPON, RECRUIT_SCROLL,
} = Prop;
const { HERO_SHARD } = RewardType;

/** Found on the day's patrols, whatever the stage. */
const EQUIP_A_DAY = 12;

/** An amount for every stage, never less than for the one before, whatever heroes need there. */
function rising(amount: (n: number) => number) {
  const amounts = [0];
  for (let n = 1; n <= 300; n++) amounts.push(Math.max(amounts[n - 1], amount(n)));
  return amounts;
}

/** Up to here heroes grow in a spurt. What it asks for beyond the usual comes from the stages behind it. */
const SPURT = 50;
const chests = (item: keyof Bill) => rising(n => Math.min(stepFrom(n)[item], stepFrom(Math.max(n, SPURT))[item]));
const [gold, stones, heroPotions, followerPotions, books] =
  (["gold", "stones", "heroPotions", "followerPotions", "books"] as const).map(chests);

/** What a minute of patrol finds: from stage 39 on the same everywhere. */
const found = (item: keyof Bill) =>
  rising(n => (0.6 * stepFrom(Math.min(n, 39))[item] * stagesADay(Math.min(n, 39))) / PATROL_MINUTES);
const [foundStones, foundPotions] = (["stones", "followerPotions"] as const).map(found);

/**
 * Every tenth stage from the twentieth has a great boss. Draws are his prize, of equipment and of followers in turn: few at
 * first, when they help the most.
 */
const prize = (n: number) =>
  n < 20 || n % 10 ? [] : [[n % 20 ? RECRUIT_SCROLL : COUPON, n < 100 ? 3 : 10] as const];

/**
 * The rewards of main stage n: 10000 + 10n and a digit. The chests pay a good part of what the next stage asks for, the
 * patrol brings most of the rest within the day.
 */
const mainStages = series(1, 300, n => {
  const id = 10000 + 10 * n;
  // followers come with stage 15, but need nothing until stage 19
  const f = Math.max(n, 19);
  return [
    // one star, three stars
    ...reward(id + 1, ...prize(n),
      [GOLD, tidy(0.25 * gold[n])], [RANDOM_STONE, tidy(0.3 * stones[n])], [HERO_POTION, tidy(10 + 0.4 * heroPotions[n])]),
    ...reward(id + 3,
      [DIAMOND, 40], [ANY_BOOK, tidy(5 + 0.4 * books[n])], ...(n < 15 ? [] : [[FOLLOWER_POTION, tidy(0.25 * followerPotions[f])] as const])),
    // what patrols find
    perMinute(id + 4, RANDOM_STONE, foundStones[n]),
    perMinute(id + 5, RANDOM_EQUIP, EQUIP_A_DAY / PATROL_MINUTES),
    ...(n < 15 ? [] : [perMinute(id + 7, FOLLOWER_POTION, foundPotions[f])]),
  ];
}).flat();

/** The chest for two stars holds the same everywhere: that of the first stage, then all others. */
const secondChests = [10002, 10012].flatMap(id => reward(id, [GOLD_KEY, 1], [DIAMOND, 20]));

/**
 * Elite stages: books for the two main stages behind each row, more for each difficulty. They are of up to 15 kinds: before
 * the diamonds, they would push those out of sight.
 */
const eliteStages = series(1, 80, row => {
  const both = 2 * books[3 + 2 * row];
  return [0.2, 0.3, 0.5].map((share, i) =>
    reward(20001 + 3 * (row - 1) + i, [DIAMOND, [30, 40, 60][i]], [RANDOM_BOOK, tidy(10 + share * both)]));
}).flat(2);

/** Abyss: first clears up to floor 54 and from there on, then every later clear. */
const abyss = [
  reward(40001, [HERO_SHARD, 6002, 3], [HERO_POTION, 50]),
  reward(40002, [HERO_SHARD, 6003, 3], [HERO_POTION, 100]),
  reward(41001, [HERO_POTION, 10], [GOLD, 1000]),
].flat();

export const stageRewards = mainStages.concat(secondChests, eliteStages, abyss);
