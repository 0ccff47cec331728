import { availableParallelism } from "node:os";
import { Worker } from "node:worker_threads";
import type { ReplayRequest } from "../../src/battle/sim/index.ts";
import type { Judgement } from "./replayWorker.ts";

/** Even a battle of hours takes seconds. */
const patience = 60_000;

interface Case {
  playerId: number;
  request: ReplayRequest;
  decide(judgement: Judgement): void;
  fail(problem: Error): void;
}

/** One thread, and the battle that it is fighting. */
interface Referee {
  worker: Worker;
  busy?: Case & { limit: NodeJS.Timeout; since: number };
}

/** Threads that fight battles again to check them, so that other requests don't wait. */
export class Referees {
  private readonly referees: Referee[] = [];
  private readonly waiting: Case[] = [];
  /** Milliseconds that each player's battles have taken since somebody had to wait. */
  private readonly spent = new Map<number, number>();

  constructor(private readonly most = Math.max(1, Math.min(4, availableParallelism() - 1))) {}

  /** Called when a battle begins: starts a thread ahead, since that takes a moment. */
  expect() {
    if (!this.referees.length) this.hire().worker.unref();
  }

  judge(playerId: number, request: ReplayRequest): Promise<Judgement> {
    return new Promise((decide, fail) => {
      this.waiting.push({ playerId, request, decide, fail });
      this.assign();
    });
  }

  /** Gives the next battle to a free thread. Whoever has had the least done for them comes first. */
  private assign() {
    if (!this.waiting.length) return this.spent.clear();
    const free = this.referees.find(({ busy }) => !busy) ?? (this.referees.length < this.most && this.hire());
    if (!free) return;
    const spentOn = ({ playerId }: Case) => this.spent.get(playerId) ?? 0;
    const next = this.waiting.reduce((first, other) => (spentOn(other) < spentOn(first) ? other : first));
    this.waiting.splice(this.waiting.indexOf(next), 1);
    const limit = setTimeout(() => {
      next.decide({ refusal: "takes too long to be fought again" });
      this.dismiss(free);
    }, patience);
    free.busy = { ...next, limit, since: performance.now() };
    free.worker.ref();
    free.worker.postMessage(next.request);
  }

  private hire() {
    const referee: Referee = { worker: new Worker(new URL("./startWorker.mjs", import.meta.url)) };
    referee.worker.on("message", (judgement: Judgement) => {
      this.release(referee)?.decide(judgement);
      this.assign();
    });
    referee.worker.on("error", problem => this.dismiss(referee, problem));
    this.referees.push(referee);
    return referee;
  }

  private release(referee: Referee) {
    const { busy } = referee;
    if (busy) {
      clearTimeout(busy.limit);
      this.spent.set(busy.playerId, (this.spent.get(busy.playerId) ?? 0) + performance.now() - busy.since);
    }
    referee.busy = undefined;
    // an idle thread doesn't keep the process alive
    referee.worker.unref();
    return busy;
  }

  /** Lets all go who have nothing to do. */
  rest() {
    for (const referee of this.referees.filter(({ busy }) => !busy)) this.dismiss(referee);
  }

  private dismiss(referee: Referee, problem?: unknown) {
    this.referees.splice(this.referees.indexOf(referee), 1);
    void referee.worker.terminate();
    this.release(referee)?.fail(problem as Error);
    this.assign();
  }
}

export const referees = new Referees();
