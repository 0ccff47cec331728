import { grid, type Keyed, keyed, series } from "../table.ts";
import { goods, shopRow } from "./contents/goods.ts";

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

const columns = [
  "config_id", "shop_id", "icon", "cost_item_id", "cost_num", "get_reward", "limit", "limit_arg", "percent", "buy_type", "buy_arg", "name",
] as const;

const shops = grid<ShopRow>()(columns, [
  // diamonds
  [   1, 1, 1, 3,  100, 110001, 2,  1, 200, 0, 0, "一些钻石"],
  [   2, 1, 2, 3,  300, 110002, 2,  1, 200, 0, 0, "一小堆钻石"],
  [   3, 1, 3, 3, 1000, 110003, 2,  1, 200, 0, 0, "一大堆钻石"],
  [   4, 1, 4, 3, 3000, 110004, 2,  1, 200, 0, 0, "一桶钻石"],
  [   5, 1, 5, 3, 5000, 110005, 2,  1, 200, 0, 0, "一箱钻石"],
  [   6, 1, 5, 3, 5000, 110006, 0,  0, 125, 0, 0, "一箱钻石"],
  // gold
  [  11, 2, 1, 0,    0, 110011, 2,  1, 100, 0, 0, "2小时金币"],
  [  12, 2, 2, 2,   90, 110012, 0,  0, 100, 0, 0, "6小时金币"],
  [  13, 2, 3, 2,  280, 110013, 0,  0, 100, 0, 0, "24小时金币"],
  // daily shop
  [ 101, 3, 0, 0,    0, 110101, 2,  1, 100, 0, 0, "钻石[30]"],
  [ 102, 3, 0, 2,  100, 110102, 2, 30, 100, 0, 0, "1小时挂机币[10]"],
  [ 103, 3, 0, 2,  120, 110103, 2, 30, 100, 0, 0, "随机装备升级石[15]"],
  [ 104, 3, 0, 2,  100, 110104, 2, 30, 100, 0, 0, "魔法奥义[250]"],
  [ 105, 3, 0, 2,  240, 110105, 2, 30, 100, 0, 0, "万能魔法书[30]"],
  [ 106, 3, 0, 2,  268, 110106, 2, 10, 125, 0, 0, "装备抽取券"],
  // month cards
  [2001, 5, 0, 0,    0, 100015, 2,  1, 100, 0, 0, "钻石[30]"],
  [2002, 5, 0, 0,    0, 100017, 1,  1, 100, 0, 0, "续费礼包"],
  [2003, 5, 0, 0,    0, 100018, 2,  1, 100, 0, 0, "双卡尊享"],
  // daily packs
  [5201, 7, 0, 0,    0, 160001, 2,  1, 100, 0,  0, "免费礼包"],
  [5202, 7, 0, 3,   60, 160006, 2,  1, 999, 0,  0, "每日手气包（最高20000钻石）"],
  [5203, 7, 0, 3,   50, 160002, 2,  3, 999, 0,  0, "每日体力包"],
  [5205, 7, 0, 3,  300, 160004, 2,  1, 999, 0,  0, "特惠装备十连"],
  [5206, 7, 0, 3,  300, 160005, 2,  1, 999, 4, 15, "特惠佣兵十连"],
  [5207, 7, 0, 3,  300, 160007, 2,  1, 999, 4, 30, "特惠圣物十连"],
  [5214, 7, 0, 3, 5000, 160008, 2,  3, 300, 0,  0, "每日装备抽取券"],
  [5216, 7, 0, 3, 5000, 160009, 2,  3, 300, 4, 15, "每日佣兵招募卷"],
  [5217, 0, 0, 3, 5000, 160010, 2,  3, 300, 4, 30, "每日无尽宝珠"],
  [5218, 7, 0, 3, 5000, 160011, 2,  3, 300, 4, 31, "每日佣兵洗练"],
  [5219, 7, 0, 3, 5000, 160012, 2,  5, 300, 4, 37, "每日宠物蛋"],
  // weekly packs
  [5301, 8, 0, 0,    0, 160101, 3,  1, 100, 0,  0, "免费礼包"],
  [5304, 8, 0, 3,  300, 160104, 3,  1, 999, 0,  0, "特惠装备二十连"],
  [5305, 8, 0, 3,  300, 160105, 3,  1, 999, 4, 15, "特惠佣兵二十连"],
  [5306, 8, 0, 3,  300, 160107, 3,  1, 999, 4, 30, "特惠圣物二十连"],
  [5307, 8, 0, 3,  600, 160111, 3,  1, 999, 4, 30, "特惠虚无装备"],
  [5308, 8, 0, 3,  600, 160113, 3,  1, 999, 4, 30, "特惠宠物蛋"],
  [5314, 8, 0, 3, 5000, 160108, 3,  2, 999, 0,  0, "每周装备抽取券"],
  [5315, 8, 0, 3, 5000, 160109, 3,  2, 999, 4, 15, "每周佣兵招募卷"],
  [5316, 0, 0, 3, 5000, 160110, 3,  2, 999, 4, 30, "每周无尽宝珠"],
  [5317, 8, 0, 3, 5000, 160112, 3,  2, 999, 4, 31, "每周佣兵洗练"],
  [5318, 8, 0, 3, 5000, 160114, 3,  2, 999, 4, 37, "每周宠物蛋"],
]);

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
  ...shops, ...skillLearning, ...withdrawn, ...hatching, ...goods.map(shopRow),
]);
