import { acts, type Course, guard, type Owner, stage } from "./stage.ts";
import { nearly } from "./timer.ts";

const easings = {
  linear: (t: number) => t,
  quadIn: (t: number) => t * t,
  quadOut: (t: number) => 1 - (1 - t) ** 2,
  quadInOut: (t: number) => (t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) ** 2),
  quartOut: (t: number) => 1 - (1 - t) ** 4,
  /** Shoots a little over the end and comes back. */
  backOut: (t: number) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2,
};
export type Easing = keyof typeof easings | ((t: number) => number);

type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

/** A part of a chain: told how far it is in seconds, returns how much time it left over, or less than 0. */
interface Step {
  begin?(): void;
  advance(dt: number): number;
}

const isOwner = (target: object): target is Owner => "live" in target && "isValid" in target;

/**
 * Changes numbers of its target over time, step after step:
 * `tween(node).to(0.1, { scale: 1.1 }).to(0.2, { scale: 1 }).call(done)`.
 * It rests with its owner and ends silently with it.
 */
export class Tween<T extends object> implements Course {
  over = false;
  private steps: Step[] = [];
  private at = 0;
  private begun = false;
  private rounds = 1;
  private spare = 0;

  constructor(
    readonly target: T,
    readonly owner: Owner | null,
  ) {}

  to(seconds: number, values: Numbers<T>, easing: Easing = "linear") {
    const target = this.target as Record<string, number>;
    const ease = typeof easing === "string" ? easings[easing] : easing;
    const ends = Object.entries(values as Record<string, number>);
    let from: number[] = [];
    let time = 0;
    return this.add({
      begin() {
        time = 0;
        from = ends.map(([key]) => target[key]);
      },
      advance(dt) {
        time += dt;
        const t = time >= seconds - nearly ? 1 : ease(time / seconds);
        ends.forEach(([key, end], i) => {
          target[key] = t === 1 ? end : from[i] + (end - from[i]) * t;
        });
        return time - seconds;
      },
    });
  }

  wait(seconds: number) {
    let time = 0;
    return this.add({
      begin: () => {
        time = 0;
      },
      advance: dt => {
        time += dt;
        return time - seconds;
      },
    });
  }

  call(run: () => void) {
    return this.add({
      advance: dt => {
        guard(run);
        return dt;
      },
    });
  }

  /** Several chains on the same target at once; the next step follows when all have ended. */
  together(...chains: ((part: Tween<T>) => unknown)[]) {
    let parts: Tween<T>[] = [];
    return this.add({
      begin: () => {
        parts = chains.map(chain => {
          const part = new Tween(this.target, this.owner);
          chain(part);
          return part;
        });
      },
      advance: dt => Math.min(...parts.map(part => part.spend(dt))),
    });
  }

  /** Runs the whole chain so many times, or for ever. */
  repeat(times = Number.POSITIVE_INFINITY) {
    this.rounds = times;
    return this;
  }

  /** Ends here and now: no later step, no later call. */
  stop() {
    this.over = true;
  }

  advance(dt: number) {
    this.spend(dt);
  }

  private add(step: Step) {
    this.steps.push(step);
    return this;
  }

  /** Returns the time that is left over after the last step, or less than 0. */
  private spend(dt: number): number {
    if (this.over) {
      this.spare += dt;
      return this.spare;
    }
    let left = dt;
    while (!this.over) {
      if (!acts(this.owner)) return -1; // a call took the owner off the stage
      const step = this.steps[this.at];
      if (!step) {
        this.at = 0;
        this.rounds -= 1;
        this.over = this.rounds <= 0 || !this.steps.length;
        if (!this.over && left === dt) break; // a chain without any time in it runs once a frame
        continue;
      }
      if (!this.begun) {
        this.begun = true;
        step.begin?.();
      }
      left = step.advance(left);
      if (left < -nearly) return left;
      left = Math.max(0, left);
      this.begun = false;
      this.at += 1;
    }
    this.spare = left;
    return left;
  }
}

/** Begins a tween on a node, a component or any object. The owner need only be named when the target is neither. */
export function tween<T extends object>(target: T, owner: Owner | null = isOwner(target) ? target : null) {
  return stage.run(new Tween(target, owner));
}

/** Ends all tweens of a target. */
export function stopTweens(target: object) {
  for (const course of stage.running(c => c instanceof Tween && c.target === target)) course.over = true;
}
