import { StaticEquipProxy } from "../../src/config/accessors/StaticEquipProxy.ts";
import type { EquipData } from "../../src/proto/gen/pro_player_pb.ts";

/** Pieces below this grade are merged three of a kind at a time, and never as part of a longer chain. */
const LOWEST_IN_CHAIN = 4;
const HIGHEST_BY_CHAIN = 11;

/**
 * Whether some pieces are exactly what raises another by a grade. Pieces of lower grades count as what they would be
 * merged into: a chain of merges at once.
 */
export function isMerge(target: EquipData, costs: readonly EquipData[]) {
  const { part, s_number, max_grade } = StaticEquipProxy.getEquipById(target.configId);
  const row = (grade: number) => StaticEquipProxy.getEquipGrade(part, s_number, grade);
  const own = row(target.grade);
  if (!own || target.grade >= max_grade) return false;
  let { same_equip: ofKind, same_party: ofPart } = own;
  let left = costs.length;
  for (let grade = target.grade; ofKind > 0 || ofPart > 0; grade--) {
    const isChain = grade < target.grade;
    if (isChain && (grade < LOWEST_IN_CHAIN || target.grade > HIGHEST_BY_CHAIN)) return false;
    const pieces = costs.filter(piece => piece.grade === grade);
    const kind = Math.min(ofKind, pieces.filter(piece => piece.configId === target.configId).length);
    const others = pieces.length - kind;
    if (others > ofPart) return false;
    left -= pieces.length;
    ofKind -= kind;
    ofPart -= others;
    // what is missing here, in pieces of the grade below
    const { same_equip = 0, same_party = 0 } = row(grade - 1) ?? {};
    if (same_party > 0) ofPart = ofKind * same_party + ofPart * (same_party + 1);
    else if (same_equip > 0) {
      ofKind *= same_equip + 1;
      ofPart *= same_equip + 1;
    }
  }
  return left === 0;
}
