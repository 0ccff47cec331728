import { st_skill_card } from "../battle/st_skill_card.ts";
import { type Groups, group, id } from "./group.ts";

/** The cards that a battle offers. */
export class StaticSkillCardProxy {
  private static data: typeof st_skill_card;
  private static skillCards: Groups<number>;

  static loadData() {
    this.data = st_skill_card;
    this.skillCards = group(Object.values(st_skill_card), card => card.card_icon, id);
  }

  static getSkillCardById(id: number) {
    return this.data[id];
  }

  static getCardNameById(id: number) {
    return this.data[id].card_name;
  }

  /** The ids of the cards that share an icon. */
  static getSkillCardGroup(icon: number) {
    return this.skillCards[icon];
  }
}
