import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import type { EquipData, SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add } from "./bonus.ts";
import { equipmentLadder, levelInReach, priceBetween, purse } from "./growth.ts";

const qualities = [2, 3, 4, 5, 6, 7] as const;
const redSteps = [1, 2, 3] as const;
/** The first red line comes with the grade after this one. */
const BEFORE_RED = 11;
const RED = 6;

const HP = 101;
const ATTACK = 102;

/** What a line of a piece does. Codes above these raise that attribute of the hero. */
enum Line {
  HP_PERCENT = 1,
  ATTACK_PERCENT = 2,
  POOL_CARD = 3,
  LEARN_CARD = 5,
  START_CARDS = 6,
  PASSIVE = 7,
  LAST = 100,
}

/** The row of what a piece is. */
export const kindOf = ({ configId }: Pick<EquipData, "configId">) => StaticEquipProxy.getEquipById(configId);

/** The order of pieces in every bag. */
export const bestFirst = (a: EquipData, b: EquipData) =>
  b.grade - a.grade ||
  kindOf(b).s_number - kindOf(a).s_number ||
  b.level - a.level ||
  a.configId - b.configId ||
  a.equipId - b.equipId;

export function gradeRow(configId: number, grade: number) {
  const { part, s_number } = StaticEquipProxy.getEquipById(configId);
  return StaticEquipProxy.getEquipGrade(part, s_number, grade);
}

/** What a piece adds to the attribute that its part raises. */
export function equipmentValue(configId: number, grade: number, level: number) {
  const row = gradeRow(configId, grade);
  return row ? row.start_num + row.upgrade_num * (level - 1) : 0;
}

/** The worn pieces by their parts. */
export function wornEquipment({ equips }: SPlayerInfo) {
  const worn: Record<number, EquipData> = {};
  for (const piece of Object.values(equips)) {
    if (piece.isTake) worn[kindOf(piece).part] = piece;
  }
  return worn;
}

/** What the grades of a piece bring, opened already or not: its qualities, then the red steps, as battles take them. */
export function equipmentLines({ configId, grade }: Pick<EquipData, "configId" | "grade">) {
  const row = StaticEquipProxy.getEquipById(configId);
  const reached = gradeRow(configId, grade)?.quality ?? 0;
  const ofQuality = qualities.map(quality => ({
    quality,
    redStep: 0,
    isOpen: quality <= reached,
    code: row[`quality_skill${quality}`],
    arg: row[`quality_skill_arg${quality}`],
    text: row[`quality_skill_desc${quality}`],
  }));
  const ofRed = redSteps.map(redStep => ({
    quality: RED,
    redStep,
    isOpen: redStep <= grade - BEFORE_RED,
    code: row[`quality_skill_red${redStep}`],
    arg: row[`quality_skill_arg_red${redStep}`],
    text: row[`quality_skill_desc_red${redStep}`],
  }));
  return [...ofQuality, ...ofRed].filter(line => line.code > 0);
}

/** What the worn equipment brings into a battle. */
export function equipmentBonus(player: SPlayerInfo) {
  const attr: Attributes = {};
  const flat: Attributes = {};
  const percent: Attributes = {};
  const bonus = {
    attr,
    /** Of a staff; 0 for none. */
    startSkill: 0,
    initCardCount: 0,
    addCardPool: [] as number[],
    addLearnCards: [] as number[],
    passiveSkills: [] as number[],
  };
  for (const piece of Object.values(wornEquipment(player))) {
    const { configId, grade, level } = piece;
    const row = gradeRow(configId, grade);
    if (!row) continue;
    add(attr, row.property_type, equipmentValue(configId, grade, level));
    bonus.startSkill = kindOf(piece).start_skill || bonus.startSkill;
    for (const { code, arg, isOpen } of equipmentLines(piece)) {
      if (!isOpen) continue;
      if (code === Line.HP_PERCENT) add(percent, HP, arg);
      else if (code === Line.ATTACK_PERCENT) add(percent, ATTACK, arg);
      else if (code === Line.POOL_CARD) bonus.addCardPool.push(arg);
      else if (code === Line.LEARN_CARD) bonus.addLearnCards.push(arg);
      else if (code === Line.START_CARDS) bonus.initCardCount += arg;
      else if (code === Line.PASSIVE) bonus.passiveSkills.push(arg);
      else if (code > Line.LAST) add(flat, code, arg);
    }
  }
  // per cent of all pieces together, and of nothing else
  for (const id in percent) attr[id] = Math.floor(((attr[id] ?? 0) * (100 + percent[id])) / 100);
  for (const id in flat) add(attr, Number(id), flat[id]);
  return bonus;
}

interface Rank {
  value: number;
  s: number;
  grade: number;
}

function rank(piece: EquipData): Rank {
  const { configId, grade, level } = piece;
  return { value: equipmentValue(configId, grade, level), s: kindOf(piece).s_number, grade };
}

/** An S piece never gives way to a plain one, whatever its grade. */
function isBetter(piece: Rank, than: Rank) {
  if (piece.grade === than.grade) return piece.s > than.s || (piece.s === than.s && piece.value > than.value);
  return piece.grade > than.grade && piece.s >= than.s;
}

/** The pieces from the bag that are better than the worn ones, the best one of each part. */
export function betterEquipment(player: SPlayerInfo) {
  const best = wornEquipment(player);
  const chosen: Record<number, EquipData> = {};
  for (const piece of Object.values(player.equips)) {
    const { part } = kindOf(piece);
    if (piece.isTake || (best[part] && !isBetter(rank(piece), rank(best[part])))) continue;
    best[part] = chosen[part] = piece;
  }
  return chosen;
}

/** The pieces from the bag that would raise the attribute of their part, the worthiest one of each part. */
export function worthierEquipment(player: SPlayerInfo) {
  const worth = ({ configId, grade, level }: EquipData) => equipmentValue(configId, grade, level);
  const best = wornEquipment(player);
  const chosen: Record<number, EquipData> = {};
  for (const piece of Object.values(player.equips)) {
    const { part } = kindOf(piece);
    if (!best[part] || worth(piece) > worth(best[part])) best[part] = chosen[part] = piece;
  }
  return chosen;
}

/** The levels to which gold and stones raise the worn pieces, one part after the other. */
export function levelsInReach(player: SPlayerInfo) {
  let gold = player.player?.gold ?? 0;
  return Object.values(wornEquipment(player)).flatMap(({ equipId, configId, grade, level: from }) => {
    const ladder = equipmentLadder(configId, grade);
    const level = levelInReach(ladder, from, { ...purse(player, ladder), gold });
    gold -= priceBetween(ladder, from, level).gold;
    return level > from ? [{ equipId, level }] : [];
  });
}

/** The piece that the player wishes for from a pool, 0 for none. One that was chosen may have left the pool since. */
export function wishFrom({ equipExtracts }: SPlayerInfo, pool: number) {
  const wish = equipExtracts[pool]?.wishEquip ?? 0;
  const entries = StaticRewardPoolProxy.getRewardListByRewardId(StaticExtractProxy.getDataById(pool).pool1);
  return entries.some(i => StaticRewardPoolProxy.getRewardByIndex(i).prop_id === wish) ? wish : 0;
}
