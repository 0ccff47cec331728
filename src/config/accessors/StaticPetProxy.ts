import { st_pet } from "../followers/st_pet.ts";

/** The pets. The ids of one kind's colours follow one another. */
export class StaticPetProxy {
  private static data: typeof st_pet;

  static loadData() {
    this.data = st_pet;
  }

  static getPet(id: number) {
    return this.data[id];
  }

  /** The same pet one colour higher. */
  static getPetImproveId(id: number) {
    return id + 1;
  }

  /** The same pet one colour lower. */
  static getPetPastId(id: number) {
    return id - 1;
  }
}
