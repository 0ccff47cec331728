import { parentPort } from "node:worker_threads";
import { ReplayRefused, type ReplayRequest, replay } from "../../src/battle/sim/index.ts";
import { lineUpDuel } from "../../src/state/battleInput/duel.ts";
import { type Outcome, outcomeOf } from "./outcome.ts";

export type Judgement = { outcome: Outcome } | { refusal: string };

function judge(request: ReplayRequest): Judgement {
  try {
    const { battle, end } = replay(request);
    return { outcome: outcomeOf(battle, end) };
  } catch (error) {
    if (!(error instanceof ReplayRefused)) console.error("A battle can't be fought again:", error);
    return { refusal: String(error) };
  }
}

lineUpDuel();
// the simulation says why it refuses a choice, but nobody sits here
console.log = () => {};
parentPort?.on("message", (request: ReplayRequest) => parentPort!.postMessage(judge(request)));
