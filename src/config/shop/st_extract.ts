import { keyed } from "../table.ts";

type Tier = 1 | 2 | 3 | 4;

/** A pool of the equipment draws. Its four tiers run from the best to the most common. */
export interface ExtractRow
  extends Record<`pool${Tier}` | `pool_base${Tier}` | `pool_weight${Tier}` | `pool_show_title${Tier}` | `pool_show_rate${Tier}`, number> {
  config_id: number;
  /** 1 when the best tier gives the piece that the player wished for. */
  pool_can_choose1: number;
  /** The key or coupon that pays. */
  price_type: number;
  price_num: number;
  price_10_num: number;
  can_use_diamond: number;
  diamond_num: number;
  diamond_10_num: number;
  /** Gold that comes with every draw. */
  buy_gold: number;
  times_oneday: number;
  can_watch_ad: number;
  /** 1 open for good from day `open_arg1`, 2 for `open_arg2` days from then on. The account's first day is day 1. */
  open_type: number;
  open_arg1: number;
  open_arg2: number;
  open_arg3: number;
  pool_name: string;
}

interface Chance {
  pool: number;
  /** Draws after which the tier comes for certain, 0 for never. */
  base: number;
  weight: number;
  /** Quality that the list of chances shows: 1 to 4, then 5 for S and 6 for SS. */
  title: number;
  /** The chance shown there, in hundredths of a per cent. It counts the guarantee in. */
  rate: number;
}

const NONE: Chance = { pool: 0, base: 0, weight: 0, title: 0, rate: 0 };

type Terms = Omit<ExtractRow, `pool${Tier}` | `pool_base${Tier}` | `pool_weight${Tier}` | `pool_show_title${Tier}` | `pool_show_rate${Tier}`>;

function pool(terms: Terms, chances: readonly Chance[]): ExtractRow {
  const row = terms as ExtractRow;
  for (const tier of [1, 2, 3, 4] as const) {
    const chance = chances[tier - 1] ?? NONE;
    row[`pool${tier}`] = chance.pool;
    row[`pool_base${tier}`] = chance.base;
    row[`pool_weight${tier}`] = chance.weight;
    row[`pool_show_title${tier}`] = chance.title;
    row[`pool_show_rate${tier}`] = chance.rate;
  }
  return row;
}

const common = { pool_can_choose1: 0, price_num: 1, price_10_num: 10, times_oneday: 9999, open_arg3: 0 };
const boxes = { ...common, can_use_diamond: 0, diamond_num: 0, diamond_10_num: 0, can_watch_ad: 1, open_type: 1, open_arg1: 1, open_arg2: 0 };
const sets = { ...common, price_type: 121, can_use_diamond: 1, diamond_num: 300, diamond_10_num: 2680, buy_gold: 300, can_watch_ad: 0 };

/** The limited pools: one S set each. */
const limited = (best: number): Chance[] => [
  { pool: best, base: 30, weight:   7, title: 5, rate:  400 },
  { pool: 4,    base: 10, weight:   8, title: 4, rate: 1080 },
  { pool: 3,    base:  0, weight: 330, title: 3, rate: 2890 },
  { pool: 2,    base:  0, weight: 655, title: 2, rate: 5630 },
];

export const st_extract = keyed("config_id", [
  pool({ config_id: 1, ...boxes, pool_name: "银钥匙", price_type: 104, buy_gold: 80 }, [
    { pool: 2, base: 10, weight: 230, title: 2, rate: 3300 },
    { pool: 1, base:  0, weight: 770, title: 1, rate: 6700 },
  ]),
  pool({ config_id: 2, ...boxes, pool_name: "金钥匙", price_type: 105, buy_gold: 300 }, [
    { pool: 4, base: 10, weight:  15, title: 4, rate: 1150 },
    { pool: 3, base:  0, weight: 330, title: 3, rate: 2960 },
    { pool: 2, base:  0, weight: 655, title: 2, rate: 5890 },
  ]),
  pool({ config_id: 3, ...sets, pool_name: "博学者套装",   open_type: 2, open_arg1: 1, open_arg2: 4 }, limited(5)),
  pool({ config_id: 4, ...sets, pool_name: "寒潮裂冰套装", open_type: 2, open_arg1: 5, open_arg2: 4 }, limited(6)),
  pool({ config_id: 5, ...sets, pool_name: "火焰咒术套装", open_type: 2, open_arg1: 9, open_arg2: 4 }, limited(7)),
  pool({ config_id: 6, ...sets, pool_name: "自选高级套", pool_can_choose1: 1, open_type: 1, open_arg1: 13, open_arg2: 0 }, [
    { pool: 8, base: 50, weight:   7, title: 5, rate:  270 },
    { pool: 4, base: 10, weight:   8, title: 4, rate: 1080 },
    { pool: 3, base:  0, weight: 330, title: 3, rate: 2890 },
    { pool: 2, base:  0, weight: 645, title: 2, rate: 5760 },
  ]),
]);
