/*
 * Groups the card rows by pet_skill_id at load, so getById returns a skill's cards together and
 * not a single row.
 */
import { st_pet_card } from "../followers/st_pet_card.ts";
import { type Groups, group, whole } from "./group.ts";

/** The battle cards of the pets' skills. */
export class StaticPetCardProxy {
  private static dataById: Groups<(typeof st_pet_card)[number]>;

  static loadData() {
    this.dataById = group(st_pet_card, row => row.pet_skill_id, whole);
  }

  static getById(petSkill: number) {
    return this.dataById[petSkill];
  }
}
