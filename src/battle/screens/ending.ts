import type { DescMessage, DescMethodUnary, MessageInitShape } from "@bufbuild/protobuf";
import type { Refresh } from "../../core/FEvent.ts";
import type { VerfiyData } from "../../proto/gen/verify_pb.ts";
import type { PlayerRecord } from "../../state/PlayerRecord.ts";
import type { Battle } from "../sim/Battle.ts";

/** How a battle went that is over, or that the player has left. */
export interface Fought {
  /** The stage or floor. */
  stageId: number;
  isWin: boolean;
  star: number;
  gameLevel: number;
  battle: Battle;
}

export interface Ending {
  method: DescMethodUnary;
  claim(fought: Fought, verifyData: VerfiyData): object;
  change(record: PlayerRecord, fought: Fought): unknown;
  events: readonly Refresh[];
}

/**
 * How the battles of a mode end. `claim` is what its finish request says besides what all of them say. Once the server
 * agrees, `change` does to the page's record what the server did to its own, and screens hear of it by `events`:
 * `ending(Stage.method.finishDiamondStage, ({ isWin }) => ({ isFinish: isWin }), finishDiamondStage, GameEvent.STAGE_BASE)`.
 */
export const ending = <Asked extends DescMessage>(
  method: DescMethodUnary<Asked>,
  claim: (fought: Fought, verifyData: VerfiyData) => MessageInitShape<Asked>,
  change: (record: PlayerRecord, fought: Fought) => unknown,
  ...events: Refresh[]
): Ending => ({ method, claim, change, events });
