import { Battle } from "./Battle.ts";
import type { BattleInput, ReplayEntry, ReplayRecord } from "./BattleInput.ts";
import type { BattleMode } from "./enums.ts";
import { Story } from "./Story.ts";

/** A battle as a player reports it, and what that player could have done in it. */
export interface ReplayRequest {
  monsterGroupId: number;
  input: BattleInput;
  seed: number;
  mode: BattleMode;
  record: ReplayRecord;
  /** Offers that the player could have had drawn anew. */
  refreshes: number;
  /** Runs that fit into the time since the battle began. */
  maxRuns: number;
  /** Stage whose story played, for a stage that the player had not won before. */
  storyStage?: number;
}

/** How a replay came to its end. Only a battle that was `FOUGHT` out has been won or lost. */
export enum ReplayEnd {
  FOUGHT = "fought",
  /** The record has no answer to a choice: the player had left. */
  LEFT = "left",
  /** It took longer than the player had. */
  TIME_OUT = "time out",
}

/** A record that no player can have made. The message says why. */
export class ReplayRefused extends Error {}

/**
 * Fights a battle again from its record. Returns the battle as it stood at the end: ask it for stars, level, kills,
 * damage, cards and hit points.
 */
export function replay(request: ReplayRequest): { battle: Battle; end: ReplayEnd } {
  const recording = Battle.IsNeedCmd;
  Battle.IsNeedCmd = false;
  try {
    return fight(request);
  } finally {
    Battle.IsNeedCmd = recording;
  }
}

function fight({ monsterGroupId, input, seed, mode, record, refreshes, maxRuns, storyStage }: ReplayRequest) {
  checkDraws(record, refreshes);
  const battle = new Battle(monsterGroupId, input, seed, mode);
  const story = storyStage === undefined ? null : new Story(battle, storyStage);
  const { unions, starts, levels } = record;
  const ended = (end: ReplayEnd) => {
    const { Replay: made } = battle;
    const unused = [unions, starts, levels].flat().length - [made.unions, made.starts, made.levels].flat().length;
    if (unused > 0) throw new ReplayRefused(`${unused} choices too many`);
    return { battle, end };
  };

  while (battle.WaitTimes > 0) {
    const { Replay: made } = battle;
    const entry = battle._unionChooseCount > 0 ? unions[made.unions.length] : starts[made.starts.length];
    if (!entry) return ended(ReplayEnd.LEFT);
    choose(battle, entry);
  }
  battle.Start();
  for (let runs = 0; !battle.IsFinish; runs++) {
    if (runs >= maxRuns) return ended(ReplayEnd.TIME_OUT);
    battle.Run();
    story?.afterRun();
    while (battle.IsWaitChoose) {
      const entry = levels[battle.Replay.levels.length];
      if (!entry) return ended(ReplayEnd.LEFT);
      choose(battle, entry);
    }
  }
  return ended(ReplayEnd.FOUGHT);
}

/** Every choice took an offer, and the further ones are refreshes that the player had. */
function checkDraws({ unions, starts, levels }: ReplayRecord, refreshes: number) {
  let left = refreshes;
  for (const { times } of [...unions, ...starts, ...levels]) {
    if (!(Number.isSafeInteger(times) && times >= 1)) throw new ReplayRefused(`a choice from ${times} offers`);
    left -= times - 1;
  }
  if (left < 0) throw new ReplayRefused(`${-left} refreshes too many`);
}

function choose(battle: Battle, { times, chooses }: ReplayEntry) {
  let offer: number[] = [];
  for (let i = 0; i < times; i++) offer = battle.RandomCards();
  const foreign = chooses.find(({ idx, cid }) => offer[idx - 1] !== cid);
  if (foreign) throw new ReplayRefused(`card ${foreign.cid} was not at ${foreign.idx} of ${offer}`);
  if (!battle.ChooseCards(chooses.map(({ idx }) => idx))) throw new ReplayRefused(`a choice that the battle refuses`);
}
