import { series } from "../table.ts";

/** A card of a pet's active skill. The cards a pet has reached are the level of its skill. */
export interface PetCardRow {
  pet_skill_id: number;
  sort_id: number;
  skill_card: number;
  /** Level of the pet, whatever the column is called. */
  need_hero_skill_card: number;
  need_pet_color: number;
}

const LEVELS = [1, 20, 30, 40, 60, 80, 100, 120];
const COLOURS = [5, 5, 5, 5, 6, 6, 7, 7];

export const st_pet_card = series(9001, 9005, skill =>
  series<PetCardRow>(1, 8, sort_id => ({
    pet_skill_id: skill,
    sort_id,
    skill_card: 1000 * skill + 10 * sort_id + 1,
    need_hero_skill_card: LEVELS[sort_id - 1],
    need_pet_color: COLOURS[sort_id - 1],
  }))).flat();
