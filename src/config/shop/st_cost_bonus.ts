/** Reward for what was spent in a period. */
export interface CostBonusRow {
  /** 1 tickets, 2 diamonds. */
  bonus_type: number;
  row_id: number;
  recharge_num: number;
  reward: number;
}

const ladder = (bonus_type: number, rewards: number, spent: readonly number[]) =>
  spent.map((recharge_num, i): CostBonusRow => ({ bonus_type, row_id: i + 1, recharge_num, reward: rewards + i + 1 }));

export const st_cost_bonus = [
  ...ladder(1, 52000, [1, 100, 200, 500, 1000, 2000, 5000, 7500, 10000, 20000, 30000, 50000]),
  ...ladder(2, 52100, [1000, 2000, 5000, 10000, 20000, 30000, 50000, 75000, 100000]),
];
