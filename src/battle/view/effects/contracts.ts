import type { Point } from "#engine";
import type { PooledView } from "../PooledView.ts";
import type { EffectView } from "./EffectView.ts";

/** What the playback, and views that are made of others, ask of some effect views beyond the common operations. */

/** A view that plays once and frees itself. The meaning of the number is in slots.ts. */
export interface Moment extends PooledView {
  setData(what: number): void;
}

/** A part of another view: a segment of the chain lightning, a gust of the blizzard. Shown once, it frees itself. */
export interface Piece extends PooledView {
  setData(): void;
}

/** A bolt of the electric net. Tells when its animation is over, then frees itself. */
export interface Bolt extends PooledView {
  setData(animation: string, onComplete?: () => void): void;
}

/** The frost ring; small ones sound when they burst. */
export interface FrostRing extends EffectView {
  readonly isSmall: boolean;
}

/** The focus beam. `setData` gets the place that it first aims at. */
export interface FocusBeam extends EffectView {
  resetTarget(point: Point): void;
  /** Whether it explodes where it points, and how large the shaking is; -1 for none. */
  doExplode(on: boolean, size?: number): void;
}

/** The phoenix, which learns its way before each flight. Points are the simulation's, `interval` milliseconds. */
export interface Phoenix extends EffectView {
  /** On its way home, which hits nothing. */
  readonly isLastPath: boolean;
  setEffectPrev(pos: Point, path: readonly Point[], interval: number, valid: boolean): void;
}

/** The chain lightning: one for the whole battle, on the screen's node "LightenFrameItem". */
export interface ChainLightning extends EffectView {
  /** Strikes from place to place. */
  doShine(points: readonly Point[]): void;
  /** Explosions at the places of the last strike. */
  doBoom(): void;
}
