import { CData } from "./CData.ts";
import { ModuleUnLockHelper } from "./ModuleUnLockHelper.ts";
import { fundFeatures, fundPeriod } from "./rules/passports.ts";

/** The funds as the player has them. */
export class PermantPassportData {
  /** Which period of each fund runs, from 0; -1 while the fund is locked. */
  static getTypeIds() {
    return fundFeatures.map((feature, fund) =>
      ModuleUnLockHelper.isUnLock(feature) ? fundPeriod(CData.playerInfo, fund) : -1,
    );
  }
}
