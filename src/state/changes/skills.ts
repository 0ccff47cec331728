import type { PlayerRecord } from "../PlayerRecord.ts";

export function levelSkill({ skills }: PlayerRecord, { skillId }: { skillId: number }) {
  skills[skillId].level++;
}

/** Grid 0 takes the wish back. */
export function setWishSkill({ skills }: PlayerRecord, { skillId, grid }: { skillId: number; grid: number }) {
  skills[skillId].wish = grid;
}
