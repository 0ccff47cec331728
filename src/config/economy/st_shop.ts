import type { Keyed } from "../table.ts";

/** Something to buy or to claim. */
export interface ShopRow {
  config_id: number;
  name: string;
  /** Number of the picture in the diamond and the gold shop. */
  icon: number;
  /** The list that offers it, 0 for goods that other tables name by id. */
  shop_id: number;
  /** The prop that pays, 0 for free goods. */
  cost_item_id: number;
  cost_num: number;
  get_reward: number;
  /** Period in which the purchases are counted: 0 none, 1 for ever, 2 day, 3 week, 4 month, 5 season. */
  limit: number;
  /** Purchases in one period. */
  limit_arg: number;
  /** Worth in per cent of the price, shown as a badge. */
  percent: number;
  /** Condition: 0 none, 1 player level, 2 days since the account was made, 4 feature open. */
  buy_type: number;
  /** What the condition asks for; on chapter gifts the main stage. */
  buy_arg: number;
}

export const st_shop: Keyed<ShopRow> = {};
