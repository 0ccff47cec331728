import { st_pet_passive } from "../followers/st_pet_passive.ts";
import { type Groups, group, whole } from "./group.ts";

/** The passives of the pets. */
export class StaticPetPassiveProxy {
  private static idData: Groups<(typeof st_pet_passive)[number]>;

  static loadData() {
    this.idData = group(st_pet_passive, row => row.passive_id, whole);
  }

  /** A passive's levels, the first one first. */
  static GetById(passive: number) {
    return this.idData[passive];
  }
}
