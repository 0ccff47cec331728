import type { Pose } from "#engine";

/**
 * How a piece moves while its figure lives. `t` runs from 0 to 1 over an animation of so many seconds, and the
 * sway ends as it began, so that rounds follow each other without a jerk.
 */
export type Sway = (pose: Pose, t: number, seconds: number) => void;

const TURN = 2 * Math.PI;
export const wave = (t: number) => Math.sin(TURN * t);
/** 0 at the start and end, 1 in the middle, smooth throughout. */
export const swell = (t: number) => (1 - Math.cos(TURN * t)) / 2;

/** How far a movement is that takes `every` seconds, fitted so that whole ones fill the animation. */
const phase = (t: number, seconds: number, every: number, late: number) =>
  t * Math.max(1, Math.round(seconds / every)) + late;

/** To and fro about the joint. `late` is a part of a swing, so that neighbours don't move as one. */
export const swing =
  (degrees: number, every: number, late = 0): Sway =>
  (pose, t, seconds) => {
    pose.angle += degrees * wave(phase(t, seconds, every, late));
  };

/** A wing that is seen from the front: it folds toward its joint and lifts a little. */
export const beat =
  (fold: number, every: number, degrees = 0): Sway =>
  (pose, t, seconds) => {
    const down = swell(phase(t, seconds, every, 0));
    pose.scaleX *= 1 - fold * down;
    pose.angle += degrees * (0.5 - down);
  };

/** Fire: tall and thin, then low and broad. */
export const flicker =
  (every: number, late = 0): Sway =>
  (pose, t, seconds) => {
    const up = wave(phase(t, seconds, every, late));
    pose.scaleY *= 1 + 0.1 * up;
    pose.scaleX *= 1 - 0.05 * up;
    pose.angle += 3 * wave(phase(t, seconds, every * 2, late));
  };

export const bob =
  (pixels: number, every: number, late = 0): Sway =>
  (pose, t, seconds) => {
    pose.y += pixels * wave(phase(t, seconds, every, late));
  };

/** Breathes: a chest, a bubble, a glow. */
export const breathe =
  (part: number, every: number, late = 0): Sway =>
  (pose, t, seconds) => {
    const out = wave(phase(t, seconds, every, late));
    pose.scaleY *= 1 + part * out;
    pose.scaleX *= 1 - part * 0.4 * out;
  };

/** Turns round and round, so many times in an animation as fit. */
export const spin =
  (every: number): Sway =>
  (pose, t, seconds) => {
    pose.angle -= 360 * phase(t, seconds, Math.abs(every), 0) * Math.sign(every);
  };
