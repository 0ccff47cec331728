import { StaticPermantPassportProxy } from "../../src/config/accessors/StaticPermantPassportProxy.ts";
import { StaticPermantPassportTypeProxy } from "../../src/config/accessors/StaticPermantPassportTypeProxy.ts";
import { fundOf } from "../../src/state/changes/passports.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import { furthestStage } from "./patrol.ts";

/** The funds, each with the feature that opens it and what it measures. */
const funds: [feature: Feature, measure: (player: Player) => number][] = [
  [Feature.CHAPTER_FUND, player => furthestStage(player).config_id],
  [Feature.LEVEL_FUND, ({ record }) => record.player.level],
  [Feature.TOWER_FUND, ({ record }) => record.stageBase.completeTowerLayer],
  [Feature.DRAGON_FUND, ({ ledger }) => ledger.dragonRewards],
  [Feature.ELEMENT_TOWER, ({ record }) => record.element.maxChapter],
];

const stepsOf = (passport: number) => StaticPermantPassportProxy.getDataByGroup(passport);

/** The periods of a fund from the one on that runs: the first whose paid steps aren't all claimed. */
function periods(player: Player, fund: number) {
  const all = StaticPermantPassportTypeProxy.getDataByType(fund).map(row => row.passport_id);
  const isOver = (passport: number) => {
    const { isBuy, payReward } = player.record.permantPassports[passport] ?? {};
    return isBuy === true && payReward! >= stepsOf(passport).length;
  };
  const running = all.findIndex(passport => !isOver(passport));
  return all.slice(running < 0 ? -1 : running);
}

/** Writes down how far the player has come in what the funds measure, for the period that runs and the next one. */
export function measureFunds(player: Player) {
  for (const [fund, [feature, measure]] of funds.entries()) {
    if (!player.record.unlocks[feature]) continue;
    const finish = measure(player);
    for (const passport of periods(player, fund).slice(0, 2)) {
      const progress = stepsOf(passport).filter(step => step.arg <= finish).length;
      Object.assign(fundOf(player.record, passport), { finish, progress });
    }
  }
}

/** The record of a fund's period, when it runs now and the fund is open. */
export function runningPeriod(player: Player, passport: number) {
  const fund = funds.findIndex(([feature], i) => player.record.unlocks[feature] && periods(player, i)[0] === passport);
  return fund < 0 ? undefined : fundOf(player.record, passport);
}
