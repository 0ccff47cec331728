import { st_skill_level } from "../battle/st_skill_level.ts";
import { st_follower } from "../followers/st_follower.ts";
import { st_follower_level } from "../followers/st_follower_level.ts";
import { st_equip_grade } from "../gear/st_equip_grade.ts";
import { st_equip_level } from "../gear/st_equip_level.ts";
import { st_hero } from "../heroes/st_hero.ts";
import { st_hero_level } from "../heroes/st_hero_level.ts";
import { grid } from "../table.ts";

/*
 * The economy on one page: the hero that each main stage asks for, what it costs to grow him, and how fast a player
 * who never pays gets on. The rewards in st_reward.ts are sized with it, and model.test.ts plays the first months with
 * the real tables: change a number here, and both follow.
 */

const firstAttacks = [100, 100, 150, 170, 210, 270, 320, 360, 400, 440];

/** The hero's attack that a main stage is balanced for. With seven tenths of it every second battle is still won. */
export const attackFor = (stage: number) =>
  firstAttacks[stage - 1] ?? (stage <= 30 ? 100 + 38 * (stage - 1) : 1200 + 120 * (stage - 30));

/** The main stage that a player who never pays has reached after some days: 14 in one, 37 in a week, 77 in a month. */
export const stageAfter = (days: number) => 14 * Math.sqrt(days);

/** New stages a day at that point, the slope of the line above. */
export const stagesADay = (stage: number) => 98 / Math.max(stage, 7);

/** What he does in a day. */
export const day = {
  /** Minutes of patrol income: round the clock, and four quick patrols of three hours. */
  patrolMinutes: 24 * 60 + 4 * 180,
  /** Main battles, each of which pays an hour of patrol income. The day's energy would do for ten more. */
  battles: 20,
};

/** What the player has on when he stands before a main stage. */
export interface Outfit {
  stage: number;
  /** Of all six pieces of equipment. */
  gear_grade: number;
  weapon_level: number;
  armour_level: number;
  hero_level: number;
  /** Of an archer and a wizard; 0 before there are any. */
  follower_quality: number;
  follower_level: number;
  /** Of six favourite skills. */
  skill_level: number;
}

// biome-ignore format: a table
const outfits = grid<Outfit>()(
  ["stage", "gear_grade", "weapon_level", "armour_level", "hero_level", "follower_quality", "follower_level", "skill_level"], [
  [  1,  1,   1,   1,   1, 0,   1,  1],
  [  3,  2,   4,   4,   3, 0,   1,  1],
  [  5,  3,   5,   5,   5, 0,   1,  1],
  [ 10,  3,  10,  12,  10, 0,   1,  2],
  [ 15,  3,  15,  15,  14, 2,   5,  3],
  [ 20,  4,  20,  16,  18, 3,   8,  5],
  [ 30,  4,  35,  20,  28, 4,  14,  8],
  [ 36,  5,  45,  25,  34, 4,  22, 10],
  [ 45,  6,  55,  32,  42, 4,  32, 13],
  [ 60,  7,  72,  44,  55, 4,  57, 18],
  [ 80,  8,  85,  52,  72, 5,  75, 22],
  [100,  9,  98,  60,  85, 5,  92, 26],
  [130, 10, 110,  70, 105, 5, 115, 31],
  [163, 11, 120,  80, 130, 5, 140, 36],
  [300, 12, 140, 100, 180, 5, 150, 45],
]);

/** Grades and qualities change at the rows above; levels grow evenly between them. */
export function outfitFor(stage: number): Outfit {
  const next = outfits.find(row => row.stage > stage) ?? outfits[outfits.length - 1];
  const row = outfits.findLast(row => row.stage <= stage) ?? outfits[0];
  const way = next === row ? 0 : Math.min(1, (stage - row.stage) / (next.stage - row.stage));
  const between = (level: "weapon_level" | "armour_level" | "hero_level" | "follower_level" | "skill_level") =>
    row[level] + way * (next[level] - row[level]);
  return {
    ...row,
    stage,
    weapon_level: between("weapon_level"),
    armour_level: between("armour_level"),
    hero_level: between("hero_level"),
    follower_level: between("follower_level"),
    skill_level: between("skill_level"),
  };
}

const STAFF = 1;
const ROBE = 5;
const apprentice = st_hero[6001];

/** Attack and hit points that an outfit gives, artifacts and pets not counted. */
export function strengthOf(outfit: Outfit) {
  const gear = (part: number, level: number) => {
    const row = st_equip_grade.find(
      row => row.equip_part === part && row.has_s === 0 && row.equip_grade === outfit.gear_grade,
    )!;
    return 3 * (row.start_num + row.upgrade_num * (level - 1));
  };
  const follower = st_follower[7001 + 10 * (outfit.follower_quality - 2)];
  const levels = outfit.follower_level - 1;
  return {
    attack:
      gear(STAFF, outfit.weapon_level) +
      apprentice.start_atk +
      apprentice.level_up_atk * (outfit.hero_level - 1) +
      (follower ? 2 * (follower.atk_basic + follower.atk_per_level * levels) : 0),
    hp:
      gear(ROBE, outfit.armour_level) +
      apprentice.start_hp +
      apprentice.level_up_hp * (outfit.hero_level - 1) +
      (follower ? 2 * (follower.hp_basic + follower.hp_per_level * levels) : 0),
  };
}

/** What growing a hero costs. */
export interface Bill {
  gold: number;
  /** Upgrade stones of all six parts. */
  stones: number;
  heroPotions: number;
  followerPotions: number;
  /** Skill books of all kinds. */
  books: number;
}

/** Sums up what the steps of a ladder cost: the answer takes a level and gives the price of all steps up to it. */
function ladder<Row>(rows: readonly Row[], price: (row: Row) => number) {
  const sums = [0];
  for (const row of rows) sums.push(sums[sums.length - 1] + price(row));
  return (level: number) => {
    const steps = Math.max(0, level - 1);
    const whole = Math.floor(steps);
    return sums[whole] + (steps - whole) * (sums[whole + 1] - sums[whole]);
  };
}

const followerLevels = Object.values(st_follower_level);
const gearGold = ladder(st_equip_level, row => row.next_level_gold);
const gearStones = ladder(st_equip_level, row => row.next_level_map);
const heroGold = ladder(st_hero_level, row => row.next_level_gold);
const heroPotions = ladder(st_hero_level, row => row.next_level_item);
const followerGold = ladder(followerLevels, row => row.next_level_gold);
const followerPotions = ladder(followerLevels, row => row.next_level_item);
const skillGold = ladder(st_skill_level, row => row.next_level_gold);
const skillBooks = ladder(st_skill_level, row => row.next_level_scroll);

/** What the outfit for a main stage has cost from the very first step on. */
export function billFor(stage: number): Bill {
  const { weapon_level, armour_level, hero_level, follower_level, skill_level } = outfitFor(stage);
  const gear = (price: (level: number) => number) => 3 * price(weapon_level) + 3 * price(armour_level);
  return {
    gold: gear(gearGold) + heroGold(hero_level) + 2 * followerGold(follower_level) + 6 * skillGold(skill_level),
    stones: gear(gearStones),
    heroPotions: heroPotions(hero_level),
    followerPotions: 2 * followerPotions(follower_level),
    books: 6 * skillBooks(skill_level),
  };
}

/** What the step from a main stage to the next costs. */
export function stepFrom(stage: number): Bill {
  const now = billFor(stage);
  const next = billFor(stage + 1);
  return {
    gold: next.gold - now.gold,
    stones: next.stones - now.stones,
    heroPotions: next.heroPotions - now.heroPotions,
    followerPotions: next.followerPotions - now.followerPotions,
    books: next.books - now.books,
  };
}
