import { acts, type Course, guard, type Owner, stage } from "./stage.ts";

/** Seconds. Sums of frame times miss round numbers by less than this. */
export const nearly = 1e-9;

export class Timer implements Course {
  over = false;
  private left: number;

  constructor(
    readonly owner: Owner | null,
    private seconds: number,
    readonly run: () => void,
    readonly repeats: boolean,
  ) {
    this.left = seconds;
  }

  /** Several ticks in one frame when the period is shorter; what is left over counts for the next frame. */
  advance(dt: number) {
    this.left -= dt;
    while (this.left <= nearly && !this.over && acts(this.owner)) {
      this.over = !this.repeats;
      guard(this.run);
      this.left = this.seconds > 0 ? this.left + this.seconds : 0;
      if (this.seconds <= 0) return;
    }
  }

  stop() {
    this.over = true;
  }
}

/** Calls back once, after some seconds; 0: in the next frame. Belongs to no component and goes on in a hidden page. */
export const after = (seconds: number, run: () => void) => stage.run(new Timer(null, seconds, run, false));

/** Calls back every so many seconds until it is stopped. Belongs to no component and goes on in a hidden page. */
export const every = (seconds: number, run: () => void) => stage.run(new Timer(null, seconds, run, true));
