import type { BattleInput } from "../src/battle/sim/BattleInput.ts";
import type { BattleMode } from "../src/battle/sim/enums.ts";
import { MissionType } from "../src/config/economy/MissionType.ts";
import type { StageType } from "../src/proto/gen/common_pb.ts";
import type { PlayerRecord } from "../src/state/PlayerRecord.ts";
import type { RewardLine } from "./rules/rewards.ts";
import { isToday } from "./time.ts";

/** A battle that was started and waits for its finish. */
export interface OpenBattle {
  type: StageType;
  stageId: number;
  seed: number;
  /** Seconds, as all times. */
  startTime: number;
  /** With what it was begun. Whoever comes back to it later may bring a hero who has changed since. */
  setup: { group: number; mode: BattleMode; input: BattleInput };
  /** How often offers of cards may be drawn anew. */
  refreshes: number;
  /** What it cost: given back when the player never heard that it had begun. */
  price: RewardLine[];
}

/** The last finish that was granted: when the client asks again, because the answer was lost, it gets the same. */
export interface FinishedBattle {
  seed: number;
  command: number;
  sequence: number;
  /** The reply's body, in base64. */
  reply: string;
}

/** A way up the tower: how the hero left the last floor. */
export interface TowerRun {
  floor: number;
  /** When that floor was won. */
  time: number;
  hp: number;
  cards: number[];
  refreshes: number;
}

/** What the server keeps about a player beside the record that the game shows. */
export interface Ledger {
  battle: OpenBattle | null;
  /** The seed that each kind of battle has, until one is over or was paid for: nobody shall look for one that suits them. */
  seeds: { [type: number]: number };
  finished: FinishedBattle | null;
  tower: TowerRun | null;
  /** What the last main battle paid, for whoever watches an advertisement to have it again. */
  doubling: { stageId: number; rewards: RewardLine[] } | null;
  /** Steps of the tutorial that the player has seen. */
  guides: number[];
  /** Number of the last piece of equipment or pet, and of the last mail. */
  lastId: number;
  lastMail: number;
  /** The last day on which the player was seen. */
  day: number;
  /** How often the player has done today what missions count. */
  deeds: { [type: number]: number };
  /** Since when the next point of energy grows. */
  energyTime: number;
  elementEnergyTime: number;
  /** The player from whose invitation this one came, or 0. */
  inviter: number;
  /** Gift codes that were redeemed. */
  codes: number[];
  /** Day up to which each month card has sent its diamonds, and how many of today's meals have come. */
  cardDays: number[];
  meals: number;
  /** Up to when the player has read the marquee. */
  marqueeTime: number;
  /** Where the player stands in each ranking, to find that place again. */
  ranks: { [ranking: number]: { season: number; score: number; time: number } };
  /** The dragon raid's season that the player takes part in. */
  dragon: { season: number; battleId: number; group: number } | null;
  /** Daily rewards of the dragon raid that were claimed in all. */
  dragonRewards: number;
  /** Orders that were credited. */
  orders: string[];
  /** The invitation that comes after many purchases was sent. */
  isInvited: boolean;
}

export const newLedger = (): Ledger => ({
  battle: null,
  seeds: {},
  finished: null,
  tower: null,
  doubling: null,
  guides: [],
  lastId: 0,
  lastMail: 0,
  day: 0,
  deeds: {},
  energyTime: 0,
  elementEnergyTime: 0,
  inviter: 0,
  codes: [],
  cardDays: [0, 0, 0],
  meals: 0,
  marqueeTime: 0,
  ranks: {},
  dragon: null,
  dragonRewards: 0,
  orders: [],
  isInvited: false,
});

/** Reads a ledger. An old one may lack today's deeds: the record tells at least which of the day's tries were used. */
export function readLedger(bytes: Uint8Array, { stageBase, stagePatrol, infinity, dragon }: PlayerRecord): Ledger {
  const deeds = {
    [MissionType.GOLD_MINE]: stageBase.goldTimes,
    [MissionType.QUICK_PATROL]: stagePatrol.claimPatrolTimes + stagePatrol.claimPatrolFreeTimes,
    [MissionType.INFINITY]: infinity.times,
    [MissionType.DRAGON_BATTLE]: Number(isToday(dragon.battleTime)),
  };
  return { ...newLedger(), deeds, ...JSON.parse(new TextDecoder().decode(bytes)) };
}
