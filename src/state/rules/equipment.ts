import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import type { EquipData, SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add } from "./bonus.ts";

const qualities = [2, 3, 4, 5, 6, 7] as const;
const redSteps = [1, 2, 3] as const;
/** The first red line comes with the grade after this one. */
const BEFORE_RED = 11;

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
    if (piece.isTake) worn[StaticEquipProxy.getEquipById(piece.configId).part] = piece;
  }
  return worn;
}

/** The lines that a piece's grade has opened: those of its quality, then the red ones. */
function openLines({ configId, grade }: EquipData) {
  const row = StaticEquipProxy.getEquipById(configId);
  const quality = gradeRow(configId, grade)?.quality ?? 0;
  return [
    ...qualities.filter(q => q <= quality).map(q => [row[`quality_skill${q}`], row[`quality_skill_arg${q}`]]),
    ...redSteps
      .filter(step => step <= grade - BEFORE_RED)
      .map(step => [row[`quality_skill_red${step}`], row[`quality_skill_arg_red${step}`]]),
  ];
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
    bonus.startSkill = StaticEquipProxy.getEquipById(configId).start_skill || bonus.startSkill;
    for (const [code, arg] of openLines(piece)) {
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

function rank({ configId, grade, level }: EquipData): Rank {
  return { value: equipmentValue(configId, grade, level), s: StaticEquipProxy.getEquipById(configId).s_number, grade };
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
    const { part } = StaticEquipProxy.getEquipById(piece.configId);
    if (piece.isTake || (best[part] && !isBetter(rank(piece), rank(best[part])))) continue;
    best[part] = chosen[part] = piece;
  }
  return chosen;
}

/** Whether the bag holds what the merge of a piece to its next grade takes. */
export function canMerge({ equips }: SPlayerInfo, configId: number, equipId: number, grade: number) {
  const { part, s_number, max_grade } = StaticEquipProxy.getEquipById(configId);
  const row = gradeRow(configId, grade);
  if (!row || grade >= max_grade) return false;
  let same = 0;
  let party = 0;
  for (const piece of Object.values(equips)) {
    if (piece.equipId !== equipId && !piece.isTake && piece.grade === grade) {
      const other = StaticEquipProxy.getEquipById(piece.configId);
      if (piece.configId === configId && same < row.same_equip) same++;
      else if (other.part === part && (other.s_number === 0 || other.s_number === s_number)) party++;
    }
    if (same >= row.same_equip && party >= row.same_party) return true;
  }
  return false;
}
