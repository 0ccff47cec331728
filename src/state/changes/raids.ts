import { now } from "../clock.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { elementRefills } from "../rules/element.ts";

interface Fight {
  /** The stage or floor. */
  stageId: number;
  isWin: boolean;
}

// ---- Elite stages

export function finishEliteStage({ stageBase }: PlayerRecord, { stageId, isWin }: Fight) {
  if (isWin) stageBase.completeEpicStages.push(stageId);
}

// ---- The mines

/** A try is used up however the battle ended. */
export function finishGoldStage({ stageBase }: PlayerRecord, { stageId, isWin }: Fight) {
  stageBase.goldTimes++;
  if (isWin) stageBase.completeGoldStage = Math.max(stageBase.completeGoldStage, stageId);
}

export function sweepGoldStage({ stageBase }: PlayerRecord) {
  stageBase.goldTimes++;
}

/** Only a victory uses a try up. */
export function finishDiamondStage({ stageBase }: PlayerRecord, { stageId, isWin }: Fight) {
  if (!isWin) return;
  stageBase.diamondTimes++;
  stageBase.completeDiamondStage = Math.max(stageBase.completeDiamondStage, stageId);
}

export function sweepDiamondStage({ stageBase }: PlayerRecord) {
  stageBase.diamondTimes++;
}

// ---- The tower

/** Whoever has been high up doesn't begin the day at the bottom, but some floors below the highest one. */
const UNSWEPT = 4;
export const sweptFloors = ({ stageBase }: PlayerRecord) => Math.max(0, stageBase.completeTowerLayer - UNSWEPT);

/** Only a defeat uses a try up. */
export function finishTowerFloor({ stageBase }: PlayerRecord, { stageId, isWin }: Fight) {
  if (!isWin) {
    stageBase.towerTimes++;
    return;
  }
  // yesterday's run leaves today's climb to begin at the bottom
  if (stageId === stageBase.towerLayer + 1) stageBase.towerLayer = stageId;
  stageBase.completeTowerLayer = Math.max(stageBase.completeTowerLayer, stageId);
}

export function sweepTower(record: PlayerRecord) {
  record.stageBase.towerLayer = sweptFloors(record);
}

// ---- The infinity mode

/** A try of the day: for a battle when it begins, or for a patrol. */
export function tryInfinity({ infinity }: PlayerRecord) {
  infinity.times++;
}

/** The first wave alone is no feat. */
export function finishInfinity({ infinity }: PlayerRecord, { gameLevel: wave }: { gameLevel: number }) {
  if (wave > 1) infinity.maxLayer = Math.max(infinity.maxLayer, wave);
}

// ---- The dragon

export function finishDragon({ dragon }: PlayerRecord) {
  dragon.battleTime = now();
}

export function claimDragonGift({ dragon }: PlayerRecord) {
  dragon.rewardTime = now();
}

// ---- The element tower. Its energy and points come by push.

/** A victory of a battle that began in this season. */
export function finishElementFloor({ element }: PlayerRecord, { stageId }: { stageId: number }) {
  element.chapter = stageId;
  element.maxChapter = Math.max(element.maxChapter, stageId);
}

/** Counts a refill of the day: a free one, or one that was bought. */
export function refillElementEnergy(record: PlayerRecord, isFree: boolean) {
  const times = elementRefills(record, isFree) + 1;
  if (isFree) Object.assign(record.element, { adElementEnergyTimes: times, adElementEnergyTime: now() });
  else Object.assign(record.element, { buyElementEnergyTimes: times, buyElementEnergyTime: now() });
}

/** `configId`: the new level of the resonance. */
export function raiseResonance({ element }: PlayerRecord, { configId }: { configId: number }) {
  element.elementEffect = configId;
}
