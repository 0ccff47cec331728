import { group, whole } from "../accessors/group.ts";
import { Prop } from "../general/Prop.ts";
import { st_const_data } from "../general/st_const_data.ts";
import { st_dragon_champion } from "../seasonal/st_dragon_champion.ts";
import { st_extract } from "../shop/st_extract.ts";
import { st_diamond_dungeon } from "../stages/st_diamond_dungeon.ts";
import { st_gold_dungeon } from "../stages/st_gold_dungeon.ts";
import { st_main_chapter } from "../stages/st_main_chapter.ts";
import { st_tower_dungeon } from "../stages/st_tower_dungeon.ts";
import { MissionType } from "./MissionType.ts";
import { type Bill, companionsAfter, day, outfitFrom, powerFor, purplesIn, strengthOf } from "./model.ts";
import { RewardType } from "./RewardType.ts";
import { st_mission } from "./st_mission.ts";
import { st_reward } from "./st_reward.ts";
import { st_reward_pool } from "./st_reward_pool.ts";
import { st_shop } from "./st_shop.ts";

const rewards = group(st_reward, line => line.reward_id, whole);
const mainLine = Object.values(st_mission).filter(mission => mission.mission_class === 1);

const constant = (key: string) => Number(st_const_data.find(row => row.key === key)?.value);

/** What an equipment pool gives on average, counted in purple pieces. */
function purplesInPool(pool: number) {
  const entries = st_reward_pool.filter(entry => entry.reward_id === pool);
  const total = entries.reduce((sum, entry) => sum + entry.weight, 0);
  return entries.reduce((sum, entry) => sum + (purplesIn(entry.arg1) * entry.weight) / total, 0);
}

/** What a draw gives on average, by the chances that the shop announces. */
function purplesADraw(draw: number) {
  const row = st_extract[draw];
  const tiers = [
    [row.pool1, row.pool_show_rate1],
    [row.pool2, row.pool_show_rate2],
    [row.pool3, row.pool_show_rate3],
    [row.pool4, row.pool_show_rate4],
  ];
  return tiers.reduce((sum, [pool, rate]) => sum + (purplesInPool(pool) * rate) / 10000, 0);
}

/** What an item goes into, and how much of that one piece is. Diamonds buy follower draws. */
const purses: Partial<Record<Prop, readonly [keyof Bill, number]>> = {
  [Prop.GOLD]: ["gold", 1],
  [Prop.RANDOM_STONE]: ["stones", 1],
  [Prop.STAFF_STONE]: ["stones", 1],
  [Prop.HERO_POTION]: ["heroPotions", 1],
  [Prop.FOLLOWER_POTION]: ["followerPotions", 1],
  [Prop.ANY_BOOK]: ["books", 1],
  // of the books of fifteen skills, those that fall to the six favourites
  [Prop.RANDOM_BOOK]: ["books", 6 / 15],
  [Prop.RANDOM_EQUIP]: ["purples", purplesInPool(Prop.RANDOM_EQUIP)],
  [Prop.PICK_PURPLE_VOID]: ["purples", 1],
  [Prop.GOLD_KEY]: ["purples", purplesADraw(2)],
  [Prop.COUPON]: ["purples", purplesADraw(3)],
  [Prop.RECRUIT_SCROLL]: ["scrolls", 1],
  [Prop.DIAMOND]: ["scrolls", 1 / constant("follower_diamond_num")],
};

/** Whether the next stage is won by a player who has earned so much, on some day. */
type Trial = (earned: Bill, stage: number, today: number) => boolean;

/** Seven tenths of what a stage is balanced for win most battles. Followers open on the second day. */
const strongEnough: Trial = (earned, stage, today) => {
  const scrolls = today >= 2 && stage >= 15 ? earned.scrolls : 0;
  return strengthOf(outfitFrom({ ...earned, scrolls }), companionsAfter(today)).power >= 0.7 * powerFor(stage + 1);
};

/** Where the player stands at the end of a day. */
export interface Evening {
  stage: number;
  /** All he has earned so far. */
  earned: Bill;
}

/**
 * Plays the game with the real tables, as a player who never pays and takes part in no event: he patrols, fights his
 * battles, does the daily dungeons, spends his diamonds on followers, and goes on to the next stage as soon as he is
 * strong enough. Returns his evenings.
 */
export function journey(days: number, wins: Trial = strongEnough): Evening[] {
  const earned: Bill = { gold: 0, stones: 0, heroPotions: 0, followerPotions: 0, books: 0, purples: 0, scrolls: 0 };
  let stage = 0;
  let mission = 0;
  let floor = 0;

  const patrolled = (minutes: number) => {
    const row = st_main_chapter[1000 + Math.max(1, stage)];
    earned.gold += minutes * row.minute_gold;
    for (const found of [row.minute_map_reward, row.minute_equip_reward, row.minute_follower_exp_reward]) {
      take(found, minutes);
    }
  };

  const take = (reward: number, times = 1) => {
    for (const { type, prop_id, arg1, prob } of rewards[reward] ?? []) {
      if (type === RewardType.EQUIP) earned.purples += times * purplesIn(arg1);
      if (type === RewardType.PROP) use(prop_id, (times * arg1 * prob) / 10000);
    }
  };

  const use = (item: Prop, amount: number) => {
    if (item === Prop.PATROL_HOUR) earned.gold += 60 * amount * st_main_chapter[1000 + stage].minute_gold;
    const [purse, each] = purses[item] ?? [];
    if (purse && each) earned[purse] += each * amount;
  };

  const clear = () => {
    stage++;
    const row = st_main_chapter[1000 + stage];
    for (const chest of [row.star_reward1, row.star_reward2, row.star_reward3]) take(chest);
    // every second stage from the fifth on opens a row of elite stages; the harder ones wait until he has grown
    for (const [difficulty, later] of [0, 3, 8].entries()) {
      const opened = stage - later;
      if (opened >= 5 && opened % 2 === 1) take(20001 + 3 * ((opened - 5) / 2) + difficulty);
    }
    while (mission < mainLine.length && isDone(mainLine[mission])) take(mainLine[mission++].reward);
  };

  const isDone = ({ mission_type, arg1, arg2 }: (typeof mainLine)[number]) => {
    if (mission_type === MissionType.STAGE) return arg1 - 1000 <= (arg2 === 3 ? stage - 2 : stage);
    return mission_type !== MissionType.ABYSS || arg1 <= floor;
  };

  const dungeons = (today: number) => {
    const mine = Object.values(st_gold_dungeon).findLast(row => row.need_main_chapter <= 1000 + stage);
    if (mine) earned.gold += 2 * (mine.gold_small_num * mine.gold_small + mine.gold_boss);
    if (stage >= 10) {
      take(st_tower_dungeon[0].normal_reward, floor);
      const reached = Math.floor((stage - 8) / 0.6);
      while (floor < Math.min(reached, st_tower_dungeon.length)) take(st_tower_dungeon[floor++].first_reward);
    }
    if (today >= 4 && stage >= 20) take(st_dragon_champion[1].reward_everyday);
    if (today >= 5 && stage >= 18) {
      // three tries in half a week
      const level = Math.max(1, Math.min(50, Math.floor((stage - 18) / 2)));
      use(Prop.DIAMOND, (6 / 7) * st_diamond_dungeon[level].normal_diamond);
    }
    if (stage >= 3 && today <= constant("st_login_present_day")) take(constant("st_login_present_reward"));
    for (const free of [11, 101, 5201]) take(st_shop[free].get_reward);
    if (stage >= 15) use(Prop.RECRUIT_SCROLL, 1);
  };

  const evenings: Evening[] = [];
  for (let today = 1; today <= days; today++) {
    for (let battle = 0; battle < day.battles; battle++) {
      patrolled(day.patrolMinutes / day.battles / (today === 1 ? 2 : 1));
      if (wins(earned, stage, today)) clear();
      earned.gold += 60 * st_main_chapter[1000 + Math.max(1, stage)].minute_gold;
      // the daily dungeons, as soon as he has found his feet
      if (battle === day.battles / 2) dungeons(today);
    }
    evenings.push({ stage, earned: { ...earned } });
  }
  return evenings;
}
