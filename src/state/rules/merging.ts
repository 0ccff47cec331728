import type { EquipData, SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { gradeRow, kindOf } from "./equipment.ts";

/** How many pieces a merge takes: copies of the piece itself, and any pieces of its part. */
export interface Needs {
  ofKind: number;
  ofPart: number;
}

/** Pieces that go into a merge, in the order in which they were chosen. */
export interface Costs {
  ofKind: EquipData[];
  ofPart: EquipData[];
}

/** What raises a piece to its next grade. All of it has the piece's own grade and isn't worn. */
export function mergeNeeds({ configId, grade }: EquipData): Needs {
  const { same_equip = 0, same_party = 0 } = gradeRow(configId, grade) ?? {};
  return { ofKind: same_equip, ofPart: same_party };
}

/** What is still missing of it. */
export function openNeeds(target: EquipData, chosen: Costs): Needs {
  const { ofKind, ofPart } = mergeNeeds(target);
  return {
    ofKind: Math.max(0, ofKind - chosen.ofKind.length),
    ofPart: Math.max(0, ofPart - chosen.ofPart.length),
  };
}

export const canRiseInGrade = (piece: EquipData) => piece.grade < kindOf(piece).max_grade;

// ---- What is chosen by itself

/** An S piece is never spent on a plain one, nor on the other kind of S. */
function mayFeed(piece: EquipData, target: EquipData) {
  if (piece.grade !== target.grade || piece.isTake || piece === target) return false;
  const { s_number } = kindOf(piece);
  return !s_number || s_number === kindOf(target).s_number;
}

/** The first pieces of a list that raise the target; null when there aren't enough. */
function firstCosts(target: EquipData, list: readonly EquipData[], used?: ReadonlySet<EquipData>): Costs | null {
  const needs = mergeNeeds(target);
  const { part } = kindOf(target);
  const costs: Costs = { ofKind: [], ofPart: [] };
  const isFull = () => costs.ofKind.length === needs.ofKind && costs.ofPart.length === needs.ofPart;
  for (const piece of list) {
    if (isFull()) break;
    if (used?.has(piece) || !mayFeed(piece, target)) continue;
    if (piece.configId === target.configId && costs.ofKind.length < needs.ofKind) costs.ofKind.push(piece);
    else if (kindOf(piece).part === part && costs.ofPart.length < needs.ofPart) costs.ofPart.push(piece);
  }
  return isFull() ? costs : null;
}

const plainFirst = (a: EquipData, b: EquipData) => kindOf(a).s_number - kindOf(b).s_number || a.equipId - b.equipId;

/** The first piece of a list that can rise, and what raises it. */
export function chooseMerge(list: readonly EquipData[]): { target: EquipData; costs: Costs } | null {
  for (const target of list) {
    const costs = canRiseInGrade(target) && firstCosts(target, list);
    if (costs)
      return { target, costs: { ofKind: costs.ofKind.sort(plainFirst), ofPart: costs.ofPart.sort(plainFirst) } };
  }
  return null;
}

/** What the target still lacks, plain pieces first; null when the list hasn't got enough of its grade. */
export function chooseCosts(target: EquipData, chosen: Costs, list: readonly EquipData[]): Costs | null {
  const open = openNeeds(target, chosen);
  const { part } = kindOf(target);
  const taken = [...chosen.ofKind, ...chosen.ofPart];
  const free = list.filter(piece => mayFeed(piece, target) && !taken.includes(piece)).sort(plainFirst);
  const ofKind = free.filter(piece => piece.configId === target.configId).slice(0, open.ofKind);
  const ofPart = free.filter(piece => kindOf(piece).part === part && !ofKind.includes(piece)).slice(0, open.ofPart);
  if (ofKind.length < open.ofKind || ofPart.length < open.ofPart) return null;
  return { ofKind: [...chosen.ofKind, ...ofKind], ofPart: [...chosen.ofPart, ...ofPart] };
}

/** Tells which pieces could be merged with what is in the bag. The bag is counted once, however many are asked for. */
export function mergeTest({ equips }: SPlayerInfo) {
  // keys are numbers, for bags with thousands of pieces
  const spare = new Map<number, number>();
  const ofKind = (grade: number, configId: number) => 100 * configId + grade;
  const ofPart = (grade: number, part: number, s: number) => -ofKind(grade, 10 * part + s);
  const count = (key: number) => spare.get(key) ?? 0;
  for (const piece of Object.values(equips)) {
    if (piece.isTake) continue;
    const { part, s_number } = kindOf(piece);
    for (const key of [ofKind(piece.grade, piece.configId), ofPart(piece.grade, part, s_number)])
      spare.set(key, count(key) + 1);
  }
  return (piece: EquipData) => {
    if (!canRiseInGrade(piece)) return false;
    const { grade, configId } = piece;
    const { part, s_number } = kindOf(piece);
    const needs = mergeNeeds(piece);
    const itself = piece.isTake ? 0 : 1;
    const copies = Math.min(needs.ofKind, count(ofKind(grade, configId)) - itself);
    const others =
      count(ofPart(grade, part, 0)) + (s_number ? count(ofPart(grade, part, s_number)) : 0) - itself - copies;
    return copies >= needs.ofKind && others >= needs.ofPart;
  };
}

// ---- All low pieces at once

/** The highest grade that is merged in bulk, and that the red dot of merging looks at. */
export const LOW_GRADE = 3;
/** No further merge begins once so many pieces are used. */
const ENOUGH = 256;

/** What becomes of all low pieces that can be merged: each target with what it consumes. */
export function quickMerge({ equips }: SPlayerInfo) {
  const low = Object.values(equips)
    .filter(piece => piece.grade <= LOW_GRADE)
    .sort((a, b) => a.grade - b.grade || b.level - a.level || a.configId - b.configId || a.equipId - b.equipId);
  const used = new Set<EquipData>();
  const merges: { equipId: number; useEquips: number[] }[] = [];
  for (const target of low) {
    if (used.size >= ENOUGH) break;
    const found = !used.has(target) && firstCosts(target, low, used);
    if (!found) continue;
    const costs = [...found.ofKind, ...found.ofPart];
    for (const piece of [target, ...costs]) used.add(piece);
    merges.push({ equipId: target.equipId, useEquips: costs.map(piece => piece.equipId) });
  }
  return merges;
}

// ---- Chains of merges

/** Pieces below this grade are merged three of a kind at a time, and never as part of a chain. */
const LOWEST_IN_CHAIN = 4;
const HIGHEST_BY_CHAIN = 11;

/** What is missing at a grade, in pieces of the grade below; null where no chain reaches. */
export function needsBelow(target: EquipData, grade: number, { ofKind, ofPart }: Needs): Needs | null {
  if (target.grade > HIGHEST_BY_CHAIN || grade <= LOWEST_IN_CHAIN) return null;
  const { same_equip, same_party } = gradeRow(target.configId, grade - 1)!;
  if (same_party) return { ofKind, ofPart: ofKind * same_party + ofPart * (same_party + 1) };
  return { ofKind: ofKind * (same_equip + 1), ofPart: ofPart * (same_equip + 1) };
}

/**
 * All pieces that raise the target when lower ones are merged first, into what is missing; null when there aren't enough.
 * Of copies the least levelled go first; as pieces of the part only plain ones do, the target's own kind last.
 */
export function mergePlan(target: EquipData, chosen: Costs, list: readonly EquipData[]): EquipData[] | null {
  const { part } = kindOf(target);
  const plan = [...chosen.ofKind, ...chosen.ofPart];
  const free = list.filter(
    piece => piece !== target && !piece.isTake && kindOf(piece).part === part && !plan.includes(piece),
  );
  let missing: Needs | null = openNeeds(target, chosen);
  for (let { grade } = target; missing; grade--) {
    let { ofKind, ofPart } = missing;
    const groups = new Map<number, EquipData[]>();
    for (const piece of free.filter(piece => piece.grade === grade).reverse()) {
      if (piece.configId === target.configId && ofKind > 0) {
        plan.push(piece);
        ofKind--;
      } else if (!kindOf(piece).s_number) groups.set(piece.configId, [piece, ...(groups.get(piece.configId) ?? [])]);
    }
    const own = groups.get(target.configId) ?? [];
    groups.delete(target.configId);
    const others = [...groups.values(), own].flat().slice(0, ofPart);
    plan.push(...others);
    ofPart -= others.length;
    if (!ofKind && !ofPart) return plan;
    missing = needsBelow(target, grade, { ofKind, ofPart });
  }
  return null;
}
