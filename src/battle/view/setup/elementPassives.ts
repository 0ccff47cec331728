import { st_passive_skill } from "../../../config/battle/st_passive_skill.ts";

/** The effects of the passive skills that the element resonance lent for the last element battle. */
const effects = new Set<number>();

export const clearBattlePassive = () => effects.clear();

export const initBattlePassive = (passiveId: number) => effects.add(st_passive_skill[passiveId].effect);

/** Whether damage of this passive type floats up in its element's colours. */
export const isElmPassive = (type: number) => effects.has(type);
