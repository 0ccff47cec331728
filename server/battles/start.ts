import { randomInt } from "node:crypto";
import type { Prop } from "../../src/config/general/Prop.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { type BattleSetup, cardRefreshes } from "../../src/state/battleInput/index.ts";
import { beginBattle, endBattle } from "../../src/state/changes/battles.ts";
import type { Player } from "../Player.ts";
import { giveBack, pay } from "../rules/payment.ts";
import { prop, type RewardLine } from "../rules/rewards.ts";
import { isToday, now } from "../time.ts";
import { leaveBattle } from "./leave.ts";
import { referees } from "./Referees.ts";

const highestSeed = 2 ** 31 - 1;

interface Start {
  type: StageType;
  stageId: number;
  setup: BattleSetup;
  /** Runs for a new battle: checks the tries, and says what it costs. Going back to one that was begun is free. */
  begin?(): [Prop, number] | undefined;
}

/**
 * Begins a battle. Whoever begins one again that they haven't finished gets the same once more: the answer to the first
 * request may have been lost.
 */
export function startBattle(player: Player, { type, stageId, setup, begin }: Start) {
  const { ledger, record } = player;
  const open = ledger.battle;
  const isSame = open?.type === type && open.stageId === stageId;
  const price = isSame ? open.price : charge(player, type, begin);
  ledger.seeds[type] ??= randomInt(1, highestSeed);
  const seed = ledger.seeds[type];
  player.unconfirmedSeed = 0;
  // a battle that begins again belongs to the season and the day of today
  ledger.battle = { type, stageId, seed, setup, startTime: now(), refreshes: cardRefreshes(record), price };
  endBattle(record); // what became of an open one was settled above
  beginBattle(record, { battleType: type, stageId }, { seed });
  referees.expect();
  return { seed };
}

/** Takes the price of a new battle. One whose reply was lost costs nothing, but keeps its seed: who knows whether it was. */
function charge(player: Player, type: StageType, begin: Start["begin"]): RewardLine[] {
  const open = player.ledger.battle;
  if (open && open.seed === player.unconfirmedSeed) {
    if (open.type === type) return open.price;
    giveBack(player, open.price);
    const { infinity } = player.record;
    if (open.type === StageType.InfinityStage && isToday(open.startTime))
      infinity.times = Math.max(0, infinity.times - 1);
  } else leaveBattle(player);
  const price = begin?.();
  if (!price) return [];
  pay(player, ...price);
  return [prop(...price)];
}
