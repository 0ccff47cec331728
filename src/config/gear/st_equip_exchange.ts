import { keyed, series } from "../table.ts";

/** Price of turning an SS staff of a grade into another SS piece, in diamonds or in tickets. */
export interface EquipExchangeRow {
  equip_grade: number;
  /** For another staff. */
  exchange_diamond: number;
  exchange_color_diamond: number;
  /** For any other part. */
  exchange_other_diamond: number;
  exchange_other_color_diamond: number;
}

const tickets = (grade: number) => grade < 7 ? 200 : grade < 11 ? 400 : grade < 15 ? 1200 : 2400;

/** A ticket stands for twenty diamonds, and other parts cost twice as much as a staff. */
export const st_equip_exchange = keyed("equip_grade", series<EquipExchangeRow>(4, 15, equip_grade => ({
  equip_grade,
  exchange_diamond: 20 * tickets(equip_grade),
  exchange_color_diamond: tickets(equip_grade),
  exchange_other_diamond: 40 * tickets(equip_grade),
  exchange_other_color_diamond: 2 * tickets(equip_grade),
})));
