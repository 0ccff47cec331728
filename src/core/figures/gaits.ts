import type { Pose } from "#engine";
import { swell, wave } from "./sways.ts";

/** How a whole creature stands, comes nearer and strikes. Each function writes the pose at a time from 0 to 1. */
export interface Gait {
  idle: Motion;
  move: Motion;
  attack: Motion;
}
export interface Motion {
  seconds: number;
  pose(body: Pose, t: number): void;
  /** What single limbs do besides swaying. */
  limbs?(limbs: Record<string, Pose>, t: number): void;
}

/** Draws back and throws itself at the wall, which lies below. */
const lunge = (pixels: number, seconds = 0.5): Motion => ({
  seconds,
  pose(body, t) {
    const back = t < 0.4 ? swell(t / 0.8) : 1 - smooth((t - 0.4) / 0.15);
    const forth = t < 0.4 ? 0 : smooth((t - 0.4) / 0.15) * (1 - smooth((t - 0.6) / 0.4));
    body.y += pixels * (0.5 * back - forth);
    body.scaleY *= 1 - 0.14 * back + 0.12 * forth;
    body.scaleX *= 1 + 0.1 * back - 0.06 * forth;
  },
});
/** From 0 to 1 without a jerk; flat before and after. */
export const smooth = (t: number) => {
  const part = Math.min(1, Math.max(0, t));
  return part * part * (3 - 2 * part);
};

const breathing = (part: number, seconds: number): Motion => ({
  seconds,
  pose(body, t) {
    body.scaleY *= 1 + part * wave(t);
    body.scaleX *= 1 - part * 0.5 * wave(t);
  },
});

/** Hops from one foot to the other, leans over and lands softly. */
export const walk = (height: number, lean: number, seconds = 0.8): Gait => ({
  idle: breathing(0.03, 1.6),
  move: {
    seconds,
    pose(body, t) {
      const step = Math.abs(wave(t));
      body.y += height * step;
      body.angle += lean * wave(t);
      const landed = Math.max(0, 1 - step * 3);
      body.scaleY *= 1 - 0.08 * landed;
      body.scaleX *= 1 + 0.06 * landed;
    },
  },
  attack: lunge(24),
});

/** Heavy: it shifts its weight from side to side and hardly leaves the ground. */
export const stomp = (lean: number, seconds = 1.3): Gait => ({
  idle: breathing(0.035, 2.4),
  move: {
    seconds,
    pose(body, t) {
      const step = Math.abs(wave(t));
      body.y += 5 * step;
      body.x += 3 * wave(t);
      body.angle += lean * wave(t);
      body.scaleY *= 1 - 0.05 * (1 - step) ** 3;
    },
  },
  attack: lunge(30, 0.7),
});

/** Hovers above its shadow. */
export const fly = (height: number, seconds = 0.9): Gait => {
  const hover = (rise: number, lean: number, round: number): Motion => ({
    seconds: round,
    pose(body, t) {
      body.y += height + rise * wave(t);
      body.angle += lean * wave(t + 0.25);
    },
  });
  const strike = lunge(height + 14);
  return {
    idle: hover(4, 2, seconds * 2),
    move: hover(6, 4, seconds),
    attack: {
      seconds: strike.seconds,
      pose(body, t) {
        body.y += height;
        strike.pose(body, t);
      },
    },
  };
};

/** Flows on by stretching and drawing itself together. */
export const ooze = (part: number, seconds = 0.9): Gait => {
  const wobble = (by: number, round: number): Motion => ({
    seconds: round,
    pose(body, t) {
      body.scaleY *= 1 + by * wave(t);
      body.scaleX *= 1 - by * 0.8 * wave(t);
      body.y += Math.max(0, wave(t - 0.12)) * by * 30;
    },
  });
  return { idle: wobble(part * 0.4, 1.4), move: wobble(part, seconds), attack: lunge(22) };
};

/** Scuttles: low, fast and trembling. */
export const crawl = (seconds = 0.5): Gait => ({
  idle: breathing(0.025, 1.2),
  move: {
    seconds,
    pose(body, t) {
      body.angle += 4 * wave(t);
      body.y += 1.5 * Math.abs(wave(2 * t));
    },
  },
  attack: lunge(24),
});
