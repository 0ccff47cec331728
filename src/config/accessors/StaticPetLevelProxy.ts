import { st_pet_level } from "../followers/st_pet_level.ts";

/** What each pet level costs. */
export class StaticPetLevelProxy {
  private static data: typeof st_pet_level;

  static loadData() {
    this.data = st_pet_level;
  }

  /** What the step from a level to the next costs. */
  static getData(level: number) {
    return this.data[level];
  }

  /** What raising a pet from level 1 to a level has cost. */
  static GetTotalCost(level: number) {
    const cost = { gold: 0, item: 0 };
    for (let l = level - 1; l >= 1; l--) {
      cost.gold += this.data[l].next_level_gold;
      cost.item += this.data[l].next_level_item;
    }
    return cost;
  }
}
