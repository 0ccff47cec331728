import type { Animation, Piece, Pose, Puppet } from "#engine";

/** A value that stays, or that goes from one to the other while the flash is seen. */
export type Change = number | readonly [from: number, to: number];

/** One picture of an effect: it appears, changes and is gone. */
export interface Flash {
  /** Usually one of "effect/...". */
  picture: string;
  /** The part of the animation in which it is seen: from 0 to 1 when left out. */
  during?: readonly [from: number, to: number];
  x?: Change;
  y?: Change;
  scale?: Change;
  /** Stretches it across or upward, besides its scale. */
  wide?: Change;
  high?: Change;
  /** Degrees, counter-clockwise. */
  angle?: Change;
  alpha?: Change;
  /** How quickly changes come: 1 evenly, 2 and more at first fast, then slower, below 1 faster and faster. */
  ease?: number;
  /** Springs up out of nothing in this first part of its time, a little beyond its size. */
  pop?: number;
  /** Fades away over this last part of its time; 0.4 when left out. */
  fade?: number;
  /** Shrinks back into its foot over this last part of its time and doesn't fade, as paper and flames do. */
  sink?: number;
  color?: string;
  additive?: boolean;
  /** Lies on the ground: what is round is seen as an ellipse, in which it turns. */
  flat?: boolean;
}

/** How high something round is that lies on the ground, in parts of its width. */
export const FLAT = 0.7;

export interface Flashes {
  seconds: number;
  flashes: readonly Flash[];
}

/** The joint of all that lies on the ground. */
const GROUND = "ground";

/**
 * Puts an effect together from pictures that flash up, each for its part of the time. One-shot effects have a single
 * animation, longer ones a start, a part that repeats and an end. Animations share their pieces where they can.
 */
export function effect(animations: Record<string, Flashes>): Puppet {
  const pieces: Piece[] = [{ name: GROUND }];
  const plays: Record<string, Animation> = {};
  for (const [name, { seconds, flashes }] of Object.entries(animations)) {
    let last = 0;
    const own = flashes.map(flash => {
      const { picture, color, additive, flat } = flash;
      const look = { picture, ...(color && { color }), ...(additive && { additive }), ...(flat && { parent: GROUND }) };
      const drawn = JSON.stringify(look);
      const shared = pieces.findIndex(({ name: _, ...other }, i) => i > last && JSON.stringify(other) === drawn);
      last = shared > 0 ? shared : pieces.push({ name: `${pieces.length}`, ...look }) - 1;
      return [pieces[last].name, flash] as const;
    });
    plays[name] = {
      seconds,
      pose(t: number, poses: Record<string, Pose>) {
        for (const { name } of pieces) hide(poses[name]);
        const ground = poses[GROUND];
        ground.alpha = ground.scaleX = 1;
        ground.scaleY = FLAT;
        for (const [piece, flash] of own) show(flash, t, poses[piece]);
      },
    };
  }
  return { pieces, animations: plays };
}

/** Without any size it costs the screen nothing. */
function hide(pose: Pose) {
  pose.alpha = pose.scaleX = pose.scaleY = 0;
}

function show(flash: Flash, t: number, pose: Pose) {
  const [from, to] = flash.during ?? [0, 1];
  if (t < from || t > to) return;
  const part = (t - from) / (to - from);
  const eased = 1 - (1 - part) ** (flash.ease ?? 2);
  const at = (change: Change | undefined, rest: number) =>
    change === undefined ? rest : typeof change === "number" ? change : change[0] + (change[1] - change[0]) * eased;
  const { pop, sink, fade = sink ? 0 : 0.4 } = flash;
  const left = sink ? Math.min(1, (1 - part) / sink) : 1;
  const scale = at(flash.scale, 1) * (pop && part < pop ? spring(part / pop) : Math.sqrt(left));
  pose.x = at(flash.x, 0);
  pose.y = at(flash.y, 0);
  pose.angle = at(flash.angle, 0);
  pose.scaleX = scale * at(flash.wide, 1);
  pose.scaleY = scale * at(flash.high, 1);
  pose.alpha = at(flash.alpha, 1) * (fade ? Math.min(1, (1 - part) / fade) : 1);
}

const spring = (t: number) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2;

/** Pieces thrown out evenly all round, as far as `reach`. */
export const thrown = (picture: string, count: number, reach: number, more: Partial<Flash> = {}): Flash[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((i + 0.4 * Math.sin(i * 12.9)) / count) * 2 * Math.PI;
    const far = reach * (0.75 + 0.25 * Math.cos(i * 7.3));
    const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far];
    return { picture, x: [x * 0.2, x], y: [y * 0.2, y], angle: [i * 40, i * 40 + 200], ease: 2.5, ...more };
  });
