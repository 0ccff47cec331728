import type { EquipData } from "../../src/proto/gen/pro_player_pb.ts";
import { canRiseInGrade, mergeNeeds, type Needs, needsBelow } from "../../src/state/rules/merging.ts";

/**
 * Whether some pieces are exactly what raises another by a grade. Pieces of lower grades count as what they would be
 * merged into: a chain of merges at once.
 */
export function isMerge(target: EquipData, costs: readonly EquipData[]) {
  if (!canRiseInGrade(target)) return false;
  let left = costs.length;
  let missing: Needs | null = mergeNeeds(target);
  for (let { grade } = target; missing; grade--) {
    const pieces = costs.filter(piece => piece.grade === grade);
    const copies = pieces.filter(piece => piece.configId === target.configId).length;
    const ofKind = Math.max(0, missing.ofKind - copies);
    const ofPart = missing.ofPart - (pieces.length - (missing.ofKind - ofKind));
    if (ofPart < 0) return false;
    left -= pieces.length;
    if (!ofKind && !ofPart) return left === 0;
    missing = needsBelow(target, grade, { ofKind, ofPart });
  }
  return false;
}
