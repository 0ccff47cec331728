import { st_pet_combine } from "../followers/st_pet_combine.ts";

/** The odds of merging two pets, by their colour. */
export class StaticPetCombineProxy {
  private static data: typeof st_pet_combine;

  static loadData() {
    this.data = st_pet_combine;
  }

  static get(colour: number) {
    return this.data[colour];
  }
}
