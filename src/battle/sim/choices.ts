import type { Battle } from "./Battle.ts";
import type { ChooseRule, ReplayEntry } from "./BattleInput.ts";
import { BattleStatus } from "./enums.ts";
import { addSkillCards, randomSkillCards } from "./hero/offers.ts";

/*
 * Choices of cards come in three phases: unions and starts before the battle, levels whenever the hero has gained one.
 * Each is one entry of the replay record. Cards for dead bosses are not: whoever fights the battle again draws the same.
 */

export const newEntry = (): ReplayEntry => ({ times: 0, chooses: [] });

const isUnionPhase = (battle: Battle) => battle._status === BattleStatus.BS_READY && battle._unionChooseCount > 0;

function pendingRule(battle: Battle): ChooseRule {
  if (battle._status !== BattleStatus.BS_READY) return battle._lvChoose;
  return isUnionPhase(battle) ? battle._unionChoose : battle._startChoose;
}

export const getChooseCount = (battle: Battle) => pendingRule(battle).chooseCount;

/** A new offer for the choice that is due, every call one more draw. None when no choice is due. */
export function randomCards(battle: Battle): number[] {
  const rule = pendingRule(battle);
  const isDue =
    battle._status === BattleStatus.BS_READY
      ? isUnionPhase(battle) || rule.randomCount !== 0
      : battle._status === BattleStatus.BS_PAUSE;
  if (!isDue) return [];
  battle._randomCards = randomSkillCards(battle._player, rule.randomCount, rule.chooseCount);
  battle._curOp.times += 1;
  return [...battle._randomCards];
}

/** Takes cards of the last offer by their positions from 1. A wrong choice changes nothing and returns null. */
export function chooseCards(battle: Battle, indexes: readonly number[]): number[] | null {
  const offer = battle._randomCards;
  const refusal = refuse(offer, getChooseCount(battle), indexes);
  if (refusal) {
    console.log(refusal);
    return null;
  }
  const chooses = indexes.map(idx => ({ idx, cid: offer[idx - 1] }));
  const gained = addSkillCards(
    battle._player,
    chooses.map(({ cid }) => cid),
  );
  battle._curOp.chooses.push(...chooses);
  const { unions, starts, levels } = battle._replay;
  const phase = isUnionPhase(battle) ? unions : battle._status === BattleStatus.BS_READY ? starts : levels;
  phase.push(battle._curOp);
  battle._curOp = newEntry();
  battle._waitCardTimes -= 1;
  if (battle._waitCardTimes === 0) endSeries(battle);
  return gained;
}

function refuse(offer: readonly number[], count: number, indexes: readonly number[]) {
  if (offer.length < count || offer.length === 0) return `choose count:${indexes.length} need count:${count}`;
  if (indexes.length !== count) return `choose count ${indexes.length} need count ${count}`;
  for (const [i, idx] of indexes.entries()) {
    if (!(offer[idx - 1] > 0)) return `error idx:${idx - 1}`;
    if (indexes.indexOf(idx) < i) return `repeat idx:${indexes}`;
  }
}

function endSeries(battle: Battle) {
  if (isUnionPhase(battle)) {
    battle._unionChooseCount = 0;
    battle._waitCardTimes = battle._startChoose.times;
    return;
  }
  if (battle._status === BattleStatus.BS_READY) return;
  if (battle._levelUpTimes > 0) battle._levelUpTimes -= 1;
  if (battle._levelUpTimes > 0) battle._waitCardTimes = battle._lvChoose.times;
  else {
    battle._status = BattleStatus.BS_PLAYING;
    battle._isPause = true;
  }
}
