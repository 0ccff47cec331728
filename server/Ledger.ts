import type { StageType } from "../src/proto/gen/common_pb.ts";

/** A battle that was started and waits for its finish. */
export interface OpenBattle {
  type: StageType;
  stageId: number;
  seed: number;
  /** Seconds, as all times. */
  startTime: number;
}

/** The last finish that was granted: when the client asks again, because the answer was lost, it gets the same. */
export interface FinishedBattle {
  seed: number;
  command: number;
  sequence: number;
  /** The reply's body, in base64. */
  reply: string;
}

/** What the server keeps about a player beside the record that the game shows. */
export interface Ledger {
  battle: OpenBattle | null;
  finished: FinishedBattle | null;
  /** Steps of the tutorial that the player has seen. */
  guides: number[];
}

export const newLedger = (): Ledger => ({ battle: null, finished: null, guides: [] });
