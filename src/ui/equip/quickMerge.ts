import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import { gradeRow } from "../../state/rules/equipment.ts";

const HIGHEST = 3;
/** No further merge begins once so many pieces are used. */
const ENOUGH = 256;

/** What becomes of all plain pieces that can be merged: each target with what it consumes. */
export function quickMerge(pieces: readonly EquipData[]) {
  const low = pieces
    .filter(piece => piece.grade <= HIGHEST)
    .sort((a, b) => a.grade - b.grade || b.level - a.level || a.configId - b.configId || a.equipId - b.equipId);
  const used = new Set<EquipData>();
  const plan: { equipId: number; useEquips: number[] }[] = [];
  for (const target of low) {
    if (used.size >= ENOUGH) break;
    if (used.has(target)) continue;
    const { same_equip = 0, same_party = 0 } = gradeRow(target.configId, target.grade) ?? {};
    const { part, s_number } = StaticEquipProxy.getEquipById(target.configId);
    const taken: EquipData[] = [];
    let same = 0;
    for (const piece of low) {
      if (taken.length === same_equip + same_party) break;
      if (piece === target || piece.isTake || used.has(piece) || piece.grade !== target.grade) continue;
      const kind = StaticEquipProxy.getEquipById(piece.configId);
      if (kind.s_number && kind.s_number !== s_number) continue;
      if (piece.configId === target.configId && same < same_equip) {
        same++;
        taken.push(piece);
      } else if (kind.part === part && taken.length - same < same_party) taken.push(piece);
    }
    if (!taken.length || taken.length < same_equip + same_party) continue;
    for (const piece of [target, ...taken]) used.add(piece);
    plan.push({ equipId: target.equipId, useEquips: taken.map(piece => piece.equipId) });
  }
  return plan;
}
