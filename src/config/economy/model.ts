import { st_skill_level } from "../battle/st_skill_level.ts";
import { st_follower } from "../followers/st_follower.ts";
import { st_follower_level } from "../followers/st_follower_level.ts";
import { st_equip_grade } from "../gear/st_equip_grade.ts";
import { st_equip_level } from "../gear/st_equip_level.ts";
import { st_hero } from "../heroes/st_hero.ts";
import { st_hero_level } from "../heroes/st_hero_level.ts";
import { grid } from "../table.ts";

/*
 * The economy on one page: the hero whom each main stage expects, what it costs to grow him, and how fast a player
 * who never pays gets on. The rewards in contents/stages.ts are sized with it, and journey.ts plays the first months
 * with the real tables: change a number here, and both follow.
 */

const firstAttacks = [100, 100, 150, 170, 210, 270, 320, 360, 400, 440];

/** Every skill level adds a fiftieth to the damage. */
const skillFactor = (level: number) => 1 + 0.02 * (level - 1);

/**
 * The power that a main stage is balanced for: the hero's attack, times what the skill levels that go with it add. Seven
 * tenths of it win most battles, and a little more than half of it wins one now and then.
 */
export function powerFor(stage: number) {
  const attack = firstAttacks[stage - 1] ?? (stage <= 30 ? 100 + 38 * (stage - 1) : 1200 + 120 * (stage - 30));
  return attack * skillFactor(Math.min(Math.max(1, 0.3 * stage), 30));
}

/** The main stage that a player who never pays should reach at least in so many days: 14 in one, 37 in a week, 77 in a month. */
export const stageAfter = (days: number) => 14 * Math.sqrt(days);

/** New stages a day at that point: the slope of the line above. */
export const stagesADay = (stage: number) => 98 / Math.max(stage, 7);

/** What he does in a day. */
export const day = {
  /** Minutes of patrol income: round the clock, and four quick patrols of three hours. */
  patrolMinutes: 24 * 60 + 4 * 180,
  /** Main battles, each of which pays an hour of patrol income. The day's energy would do for ten more. */
  battles: 20,
};

/** What a hero has on. */
export interface Outfit {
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
const outfits = grid<Outfit & { stage: number }>()(
  ["stage", "gear_grade", "weapon_level", "armour_level", "hero_level", "follower_quality", "follower_level", "skill_level"], [
  [  1,  1,   1,   1,   1, 0,   1,  1],
  [  5,  2,   4,   4,   4, 0,   1,  1],
  [ 10,  3,   9,   9,   9, 0,   1,  1],
  [ 15,  4,  12,  11,  12, 0,   1,  2],
  [ 20,  4,  14,  13,  16, 3,   2,  3],
  [ 30,  5,  19,  15,  22, 4,   5,  6],
  [ 40,  6,  30,  21,  30, 4,  14,  9],
  [ 50,  6,  46,  30,  40, 4,  30, 13],
  [ 60,  7,  50,  33,  45, 4,  34, 15],
  [ 80,  7,  55,  37,  53, 4,  39, 18],
  [100,  8,  59,  41,  60, 4,  44, 21],
  [130,  9,  64,  46,  70, 5,  45, 24],
  [163, 10,  69,  51,  80, 5,  50, 27],
  [300, 11,  90,  72, 120, 5,  75, 38],
]);

/** The outfit that the rewards pay for by a main stage. Grades and qualities change at the rows above, levels between them. */
export function outfitFor(stage: number): Outfit {
  const next = outfits.find(row => row.stage > stage) ?? outfits[outfits.length - 1];
  const row = outfits.findLast(row => row.stage <= stage) ?? outfits[0];
  const way = next === row ? 0 : (stage - row.stage) / (next.stage - row.stage);
  const between = (level: "weapon_level" | "armour_level" | "hero_level" | "follower_level" | "skill_level") =>
    row[level] + way * (next[level] - row[level]);
  return {
    gear_grade: row.gear_grade,
    weapon_level: between("weapon_level"),
    armour_level: between("armour_level"),
    hero_level: between("hero_level"),
    follower_quality: row.follower_quality,
    follower_level: row.follower_quality ? between("follower_level") : 1,
    skill_level: between("skill_level"),
  };
}

const plain = (part: number) => st_equip_grade.filter(row => row.equip_part === part && row.has_s === 0);
const staffs = plain(1);
const robes = plain(5);
const apprentice = st_hero[6001];

/** The power and the hit points that an outfit gives, with what companions add to the attack. */
export function strengthOf(outfit: Outfit, companions = 0) {
  const staff = staffs[outfit.gear_grade - 1];
  const robe = robes[outfit.gear_grade - 1];
  const follower = st_follower[7001 + 10 * (outfit.follower_quality - 2)];
  const attack =
    3 * (staff.start_num + staff.upgrade_num * (outfit.weapon_level - 1)) +
    apprentice.start_atk +
    apprentice.level_up_atk * (outfit.hero_level - 1) +
    (follower ? 2 * (follower.atk_basic + follower.atk_per_level * (outfit.follower_level - 1)) : 0) +
    companions;
  const hp =
    3 * (robe.start_num + robe.upgrade_num * (outfit.armour_level - 1)) +
    apprentice.start_hp +
    apprentice.level_up_hp * (outfit.hero_level - 1) +
    (follower ? 2 * (follower.hp_basic + follower.hp_per_level * (outfit.follower_level - 1)) : 0);
  return { power: attack * skillFactor(outfit.skill_level), hp };
}

/** The attack that artifacts and pets add, one day's free draws and eggs after the other. They open in the second week. */
export const companionsAfter = (days: number) => 60 * Math.max(0, days - 7);

/** What growing a hero costs. */
export interface Bill {
  gold: number;
  /** Upgrade stones of all six parts. They come evenly, so armour has enough when weapons have. */
  stones: number;
  heroPotions: number;
  followerPotions: number;
  /** Skill books of all kinds. */
  books: number;
  /** Pieces of purple equipment, or what merges to them. */
  purples: number;
  /** Follower draws. */
  scrolls: number;
}

/** The levels of one thing and what they cost together, from the first step on. */
function ladder<Row>(rows: readonly Row[], price: (row: Row) => number) {
  const sums = [0];
  for (const row of rows) sums.push(sums[sums.length - 1] + price(row));
  return {
    /** The price of all steps up to a level. */
    upTo(level: number) {
      const steps = Math.max(0, level - 1);
      const whole = Math.floor(steps);
      return sums[whole] + (steps - whole) * (sums[whole + 1] - sums[whole]);
    },
    /** The level that an amount pays for. */
    reached: (amount: number) => Math.min(rows.length, sums.findLastIndex(sum => sum <= amount) + 1),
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

const PARTS = 6;
const FOLLOWERS = 2;
const SKILLS = 6;
const PURPLE = 4;

/** How many purple pieces merge to one of a grade. Below purple it takes many of them to make one. */
export function purplesIn(grade: number) {
  const merge = (from: number) => 1 + staffs[from - 1].same_equip + staffs[from - 1].same_party;
  let pieces = 1;
  for (let g = PURPLE; g < grade; g++) pieces *= merge(g);
  for (let g = grade; g < PURPLE; g++) pieces /= merge(g);
  return pieces;
}

/** Draws after which an archer and a wizard of a quality are there, by the chances and guarantees of the recruit pool. */
const scrollsFor: Record<number, number> = { 0: 0, 2: 2, 3: 10, 4: 25, 5: 260, 6: 2500 };

/** What an outfit has cost from the very first step on. */
const billOf = (outfit: Outfit): Bill => ({
  gold:
    3 * gearGold.upTo(outfit.weapon_level) +
    3 * gearGold.upTo(outfit.armour_level) +
    heroGold.upTo(outfit.hero_level) +
    FOLLOWERS * followerGold.upTo(outfit.follower_level) +
    SKILLS * skillGold.upTo(outfit.skill_level),
  stones: PARTS * gearStones.upTo(outfit.weapon_level),
  heroPotions: heroPotions.upTo(outfit.hero_level),
  followerPotions: FOLLOWERS * followerPotions.upTo(outfit.follower_level),
  books: SKILLS * skillBooks.upTo(outfit.skill_level),
  purples: PARTS * purplesIn(outfit.gear_grade),
  scrolls: scrollsFor[outfit.follower_quality],
});

const bills: Bill[] = [];
const billFor = (stage: number) => {
  bills[stage] ??= billOf(outfitFor(stage));
  return bills[stage];
};

/** What the step from a main stage to the next costs. */
export function stepFrom(stage: number): Bill {
  const now = billFor(stage);
  const step = { ...billFor(stage + 1) };
  for (const item of Object.keys(step) as (keyof Bill)[]) step[item] -= now[item];
  return step;
}

/** The outfit that a player makes of all he has earned. */
export function outfitFrom(earned: Bill): Outfit {
  const grade = staffs.findLast(row => PARTS * purplesIn(row.equip_grade) <= earned.purples) ?? staffs[0];
  const quality = [6, 5, 4, 3, 2].find(quality => scrollsFor[quality] <= earned.scrolls) ?? 0;
  const cap = quality ? st_follower[7001 + 10 * (quality - 2)].max_level + 20 : 1;
  const best = {
    weapon_level: Math.min(gearStones.reached(earned.stones / PARTS), grade.max_level),
    hero_level: heroPotions.reached(earned.heroPotions),
    follower_level: Math.min(followerPotions.reached(earned.followerPotions / FOLLOWERS), cap),
    skill_level: skillBooks.reached(earned.books / SKILLS),
  };
  // where the gold does not do for all of it, everything grows more slowly
  for (let part = 1; ; part -= 0.02) {
    const grown = (level: number) => 1 + part * (level - 1);
    const outfit: Outfit = {
      gear_grade: grade.equip_grade,
      weapon_level: grown(best.weapon_level),
      armour_level: grown(0.6 * best.weapon_level),
      hero_level: grown(best.hero_level),
      follower_quality: quality,
      follower_level: grown(best.follower_level),
      skill_level: grown(best.skill_level),
    };
    if (part <= 0 || billOf(outfit).gold <= earned.gold) return outfit;
  }
}
