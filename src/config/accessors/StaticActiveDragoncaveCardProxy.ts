import { st_active_dragoncave_card } from "../seasonal/st_active_dragoncave_card.ts";

/** The cards of the dragon-cave game. A card's successor is offered once the card is held. */
export class StaticActiveDragoncaveCardProxy {
  private static data: typeof st_active_dragoncave_card;
  private static highCard: number[];
  private static normalCard: number[];
  private static preCard: Record<number, number>;

  static loadData() {
    this.data = st_active_dragoncave_card;
    this.highCard = [];
    this.normalCard = [];
    this.preCard = {};
    for (const { config_id, is_golden_card, pre_card } of Object.values(st_active_dragoncave_card)) {
      if (is_golden_card === 1) this.highCard.push(config_id);
      else if (pre_card === 0) this.normalCard.push(config_id);
      else this.preCard[pre_card] = config_id;
    }
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getHighCard() {
    return this.highCard;
  }

  /** The cards that start a chain. */
  static getNormalCard() {
    return this.normalCard;
  }

  static getNextCardById(id: number): number | undefined {
    return this.preCard[id];
  }
}
