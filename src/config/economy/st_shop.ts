import { grid, type Keyed, keyed, series } from "../table.ts";
import { goods, shopRow } from "./contents/goods.ts";
import type { ShopList } from "./ShopList.ts";

/** Something to buy or to claim. */
export interface ShopRow {
  config_id: number;
  name: string;
  /** Number of the picture in the diamond and the gold shop. */
  icon: number;
  /** The list that offers it, 0 for goods that other tables name by id. */
  shop_id: ShopList;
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

const columns = [
  "config_id", "shop_id", "icon", "cost_item_id", "cost_num", "get_reward", "limit", "limit_arg", "percent", "buy_type", "buy_arg", "name",
] as const;

/** Five packs for each season of the skill-learning event: one free, the books of three skills, and books for all. */
const skillLearning = series(0, 3, season => {
  const id = 4001 + 100 * season;
  // the three skills of each season
  const books = [[153004, 153007, 153012], [153005, 153008, 153013], [153006, 153009, 153014], [153010, 153011, 153015]][season];
  return grid<ShopRow>()(columns, [
    [id,     6, 0, 0,    0, 154001,   5,  1, 100, 0, 0, "免费礼包"],
    [id + 1, 6, 0, 2, 1200, books[0], 5, 10, 100, 0, 0, "魔法书礼包"],
    [id + 2, 6, 0, 2, 1200, books[1], 5, 10, 100, 0, 0, "魔法书礼包"],
    [id + 3, 6, 0, 2, 1200, books[2], 5, 10, 100, 0, 0, "魔法书礼包"],
    [id + 4, 6, 0, 3,  300, 154000,   5, 30, 100, 0, 0, "万能魔法书礼包"],
  ]);
}).flat();

/** Withdrawn gifts of the first 144 stages. Nothing offers them, but players' records of purchases name them. */
const withdrawn = series(1, 80, (n): ShopRow => {
  const stage = n <= 16 ? n : 2 * n - 16;
  return {
    config_id: 1000 + n,
    name: `第${stage}关礼包`,
    icon: 0,
    shop_id: 0,
    cost_item_id: 3,
    cost_num: 9999,
    get_reward: n <= 52 ? 10006 + 10 * n : [10506, 10516, 10526][(n - 53) % 3],
    limit: 1,
    limit_arg: 1,
    percent: stage <= 16 ? 999 : stage <= 30 ? 800 : stage <= 50 ? 600 : stage <= 80 ? 500 : stage <= 110 ? 450 : 400,
    buy_type: 0,
    buy_arg: 0,
  };
});

/** Hatches an egg. What comes out is drawn from pools 12001 to 12004 of `st_reward_pool`, one for each egg. */
const hatching = grid<ShopRow>()(columns, [
  [30001, 0, 0, 126, 1, 0, 0, 0, 100, 0, 0, "普通宠物蛋"],
  [30002, 0, 0, 127, 1, 0, 0, 0, 100, 0, 0, "稀有宠物蛋"],
  [30003, 0, 0, 128, 1, 0, 0, 0, 100, 0, 0, "精良宠物蛋"],
  [30004, 0, 0, 129, 1, 0, 0, 0, 100, 0, 0, "史诗宠物蛋"],
]);

export const st_shop: Keyed<ShopRow> = keyed("config_id", [
  ...skillLearning, ...withdrawn, ...hatching, ...goods.map(shopRow),
]);
