import { StaticPermantPassportProxy } from "../../src/config/accessors/StaticPermantPassportProxy.ts";
import { StaticPermantPassportTypeProxy } from "../../src/config/accessors/StaticPermantPassportTypeProxy.ts";
import { fundOf } from "../../src/state/changes/passports.ts";
import { fundFeatures, fundPeriod } from "../../src/state/rules/passports.ts";
import type { Player } from "../Player.ts";
import { furthestStage } from "./patrol.ts";

/** What each fund measures. */
const measures: ((player: Player) => number)[] = [
  player => furthestStage(player).config_id,
  ({ record }) => record.player.level,
  ({ record }) => record.stageBase.completeTowerLayer,
  ({ ledger }) => ledger.dragonRewards,
  ({ record }) => record.element.maxChapter,
];

/** The periods of a fund from the one on that runs. */
const periods = ({ record }: Player, fund: number) =>
  StaticPermantPassportTypeProxy.getDataByType(fund)
    .slice(fundPeriod(record, fund))
    .map(row => row.passport_id);

/** Writes down how far the player has come in what the funds measure, for the period that runs and the next one. */
export function measureFunds(player: Player) {
  for (const [fund, measure] of measures.entries()) {
    if (!player.record.unlocks[fundFeatures[fund]]) continue;
    const finish = measure(player);
    for (const passport of periods(player, fund).slice(0, 2)) {
      const steps = StaticPermantPassportProxy.getDataByGroup(passport);
      const progress = steps.filter(step => step.arg <= finish).length;
      Object.assign(fundOf(player.record, passport), { finish, progress });
    }
  }
}

/** The record of a fund's period, when it runs now and the fund is open. */
export function runningPeriod(player: Player, passport: number) {
  const isRunning = fundFeatures.some(
    (feature, i) => player.record.unlocks[feature] && periods(player, i)[0] === passport,
  );
  return isRunning ? fundOf(player.record, passport) : undefined;
}
