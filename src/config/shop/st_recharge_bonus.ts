/** Reward for tickets bought. */
export interface RechargeBonusRow {
  /** 1 in total, 2 on a day, 5 in the cycle that starts again when all is claimed. */
  bonus_type: number;
  row_id: number;
  /** Rows of the total that show together: up to this one. */
  show_row_id: number;
  recharge_num: number;
  reward: number;
}

const ladder = (bonus_type: number, rewards: number, tickets: readonly number[], shown: (row: number) => number) =>
  tickets.map((recharge_num, i): RechargeBonusRow =>
    ({ bonus_type, row_id: i + 1, show_row_id: shown(i + 1), recharge_num, reward: rewards + i + 1 }));

export const st_recharge_bonus = [
  ...ladder(1, 51000, [
    1, 100, 300, 600, 1000, 2000, 5000, 10000, 20000, 30000, 50000, 75000,
    100000, 150000, 200000, 350000, 500000, 800000,
  ], row => row < 4 ? 5 : row < 13 ? 15 : 18),
  ...ladder(2, 51100, [300, 300, 300, 300, 300, 300, 300], () => 7),
  ...ladder(5, 51200, [60, 300, 1500, 5000], () => 4),
];
