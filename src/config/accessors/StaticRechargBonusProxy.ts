import { type CostBonusRow, st_cost_bonus } from "../shop/st_cost_bonus.ts";
import { type RechargeBonusRow, st_recharge_bonus } from "../shop/st_recharge_bonus.ts";

/** The milestones of recharging and spending, one ladder each. */
export class StaticRechargBonusProxy {
  private static typeData: (RechargeBonusRow | CostBonusRow)[][];

  static loadData() {
    this.typeData = [[], [], [], [], []];
    for (const row of st_recharge_bonus) this.typeData[row.bonus_type - 1].push(row);
    for (const row of st_cost_bonus) this.typeData[row.bonus_type + 1].push(row);
  }

  /** 0 recharged in all, 1 by the day, 2 tickets spent, 3 diamonds spent, 4 recharged in cycles. */
  static getTypeData(ladder: number) {
    return this.typeData[ladder];
  }
}
