import { randomInt } from "node:crypto";
import type { Prop } from "../../src/config/general/Prop.ts";
import type { StageType } from "../../src/proto/gen/common_pb.ts";
import { type BattleSetup, cardRefreshes } from "../../src/state/battleInput/index.ts";
import type { Player } from "../Player.ts";
import { pay } from "../rules/payment.ts";
import { grant, prop } from "../rules/rewards.ts";
import { now } from "../time.ts";

const highestSeed = 2 ** 31 - 1;

interface Start {
  type: StageType;
  stageId: number;
  setup: BattleSetup;
  /** What a battle costs. Going back to one that was begun costs nothing. */
  price?: [Prop, number];
  /** What else a new battle uses up. */
  begin?(): void;
}

/**
 * Begins a battle. Whoever begins one again that they haven't finished gets the same once more: the answer to the first
 * request may have been lost, and nobody shall look for a seed that suits them.
 */
export function startBattle(player: Player, { type, stageId, setup, price, begin }: Start) {
  const { ledger, record } = player;
  const open = ledger.battle;
  const isSame = open?.type === type && open.stageId === stageId;
  if (!isSame) {
    const isUnheard = open?.seed === player.unheardSeed;
    if (isUnheard) grant(player, open!.price);
    if (price) pay(player, ...price);
    if (!isUnheard || open!.type !== type) begin?.();
  }
  const seed = isSame ? open.seed : randomInt(1, highestSeed);
  ledger.battle = {
    type,
    stageId,
    seed,
    setup,
    startTime: isSame ? open.startTime : now(),
    refreshes: cardRefreshes(record),
    price: price ? [prop(...price)] : [],
  };
  Object.assign(record.stageBase, { seed, stageId, battleType: type });
  return { seed };
}

/** Ends the battle that is open, however it went. */
export function closeBattle({ ledger, record }: Player) {
  ledger.battle = null;
  Object.assign(record.stageBase, { seed: 0, stageId: 0, battleType: 0 });
}
