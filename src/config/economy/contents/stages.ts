import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { day, stagesADay, stepFrom } from "../model.ts";
import { RewardType } from "../RewardType.ts";
import { perMinute, reward, tidy } from "../reward.ts";

const { GOLD, DIAMOND, GOLD_KEY, RANDOM_STONE, RANDOM_EQUIP, ANY_BOOK, RANDOM_BOOK, HERO_POTION, FOLLOWER_POTION } = Prop;
const { HERO_SHARD } = RewardType;

/** Found on the day's patrols, whatever the stage. */
const EQUIP_A_DAY = 12;

/**
 * The rewards of main stage n: 10000 + 10n and a digit. The chests pay a good part of what the next stage asks for, the
 * patrol brings most of the rest within the day.
 */
const mainStages = series(1, 300, n => {
  const id = 10000 + 10 * n;
  const step = stepFrom(n);
  const patrol = (need: number) => (need * stagesADay(n)) / day.patrolMinutes;
  return [
    // one star, three stars
    ...reward(id + 1,
      [GOLD, tidy(0.25 * step.gold)], [RANDOM_STONE, tidy(0.3 * step.stones)], [HERO_POTION, tidy(10 + 0.4 * step.heroPotions)]),
    ...reward(id + 3,
      [DIAMOND, 40], [ANY_BOOK, tidy(5 + 0.4 * step.books)], ...(n < 15 ? [] : [[FOLLOWER_POTION, tidy(0.25 * step.followerPotions)] as const])),
    // what patrols find
    perMinute(id + 4, RANDOM_STONE, patrol(0.6 * step.stones)),
    perMinute(id + 5, RANDOM_EQUIP, EQUIP_A_DAY / day.patrolMinutes),
    ...(n < 15 ? [] : [perMinute(id + 7, FOLLOWER_POTION, patrol(0.6 * step.followerPotions))]),
  ];
}).flat();

/** The chest for two stars holds the same everywhere but in the first stage. */
const secondChests = [
  reward(10002, [GOLD_KEY, 2], [DIAMOND, 50]),
  reward(10012, [GOLD_KEY, 1], [DIAMOND, 20]),
].flat();

/** Elite stages: books for the two main stages behind each row, more for each difficulty. */
const eliteStages = series(1, 80, row => {
  const books = stepFrom(3 + 2 * row).books * 2;
  return [0.2, 0.3, 0.5].map((share, i) =>
    reward(20001 + 3 * (row - 1) + i, [RANDOM_BOOK, tidy(10 + share * books)], [DIAMOND, [30, 40, 60][i]]));
}).flat(2);

/** Abyss: first clears up to floor 54 and from there on, then every later clear. */
const abyss = [
  reward(40001, [HERO_SHARD, 6002, 3], [HERO_POTION, 50]),
  reward(40002, [HERO_SHARD, 6003, 3], [HERO_POTION, 100]),
  reward(41001, [HERO_POTION, 10], [GOLD, 1000]),
].flat();

export const stageRewards = mainStages.concat(secondChests, eliteStages, abyss);
