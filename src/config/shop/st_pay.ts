import { grid, keyed } from "../table.ts";

/** A tier in which tickets are bought for money. */
export interface PayRow {
  config_id: number;
  /** Name and description for the payment platform. */
  name: string;
  desc: string;
  /** 1 for the tier that only players see who have bought many tickets. */
  arg: number;
  base_tickets: number;
  /** Tickets with the bonus: for the first purchase of the tier, and for every later one. */
  first_tickets: number;
  normal_tickets: number;
  /** The same in per cent of `base_tickets`. */
  add_percent_first: number;
  add_percent: number;
  /** Product id in the stores. */
  tier: string;
  /** Yuan. */
  price_cn: number;
}

const tiers = grid<PayRow>()(
  ["config_id", "arg", "base_tickets", "first_tickets", "normal_tickets", "add_percent_first", "add_percent", "price_cn", "tier"], [
  [1, 0,    60,   120,    72, 200, 120,    6, "com.qrn.tier1"],
  [2, 0,   300,   600,   375, 200, 125,   30, "com.qrn.tier2"],
  [3, 0,   980,  1960,  1274, 200, 130,   98, "com.qrn.tier3"],
  [4, 0,  1980,  3960,  2574, 200, 130,  198, "com.qrn.tier4"],
  [5, 0,  3280,  6560,  4920, 200, 150,  328, "com.qrn.tier5"],
  [6, 0,  6480, 12960,  9720, 200, 150,  648, "com.qrn.tier6"],
  [7, 1, 29980, 59960, 47968, 200, 160, 2998, "com.qrn.tier8"],
]);

export const st_pay = keyed("config_id", tiers.map(tier =>
  Object.assign(tier, { name: `${tier.base_tickets}彩钻`, desc: `购买后获得${tier.base_tickets}彩钻` })));
