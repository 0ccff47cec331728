import type { Animation, Piece, Pose, Puppet } from "#engine";
import type { Gait, Motion } from "./gaits.ts";
import type { Sway } from "./sways.ts";

export type Point = readonly [x: number, y: number];
export type Box = readonly [left: number, top: number, right: number, bottom: number];

/** The square that figures are drawn in, and the point of it that stands on the ground. */
export const DRAWN = 512;
const FEET: Point = [256, 505];

/**
 * How a creature moves and what moves on it. Points and boxes are read off its drawing: 512 units wide and high,
 * y downward, as `assets/pictures/show-icon.ts` shows them.
 */
export interface Creature {
  /** Pixels of the game that the drawing's square takes. */
  size: number;
  feet: Point;
  /** How the whole of it moves. */
  animations: Record<string, Motion>;
  /** What moves besides, by the names of the drawing's pieces. */
  limbs: Record<string, Limb>;
}

export interface Limb {
  /** Where it hangs. */
  joint: Point;
  sway: Sway;
  /** The part of the body that is cut out for it. Left out: the drawing has the limb as a piece of its own. */
  cut?: Box;
  /** Above the body, not behind it. */
  before?: boolean;
  /** The animations that show it; all when left out. */
  shownIn?: readonly string[];
}

/** What comes down the field and strikes the wall. */
export const monster = (size: number, { idle, move, attack }: Gait, limbs: Record<string, Limb> = {}): Creature => ({
  size,
  feet: FEET,
  animations: { idle1: idle, move1: move, attack1: attack },
  limbs,
});

/** What of a drawing lies left of a line, or above one, or in both. */
const BEYOND = 250;
export const leftOf = (x: number, top = -BEYOND, bottom = DRAWN + BEYOND): Box => [-BEYOND, top, x, bottom];
export const above = (y: number): Box => [-BEYOND, -BEYOND, DRAWN + BEYOND, y];

/** A limb on the left, and its mirror image on the right. */
export const pair = (name: string, [x, y]: Point, sway: Sway, more: Partial<Limb> = {}): Record<string, Limb> => {
  const { cut } = more;
  return {
    [`${name}-left`]: { joint: [x, y], sway, ...more },
    [`${name}-right`]: {
      joint: [DRAWN - x, y],
      sway: mirrored(sway),
      ...more,
      ...(cut && { cut: [DRAWN - cut[2], cut[1], DRAWN - cut[0], cut[3]] as const }),
    },
  };
};

const mirrored =
  (sway: Sway): Sway =>
  (pose, t, seconds) => {
    sway(pose, t, seconds);
    pose.angle *= -1;
    pose.x *= -1;
  };

/** A creature of one picture has its paper rim in it; pieces that are joined on need theirs apart, below all bodies. */
export const hasRims = ({ limbs }: Creature) => Object.values(limbs).some(limb => !limb.cut);

/** The names of a creature's pictures begin with its own. */
export const pictureOf = (name: string, piece: string) => `${name}/${piece}`;

/** The puppet of a creature whose pictures are named so, larger or smaller than it is drawn. */
export function puppetOf(name: string, figure: Creature, scale = 1): Puppet {
  const { size, feet, animations, limbs } = figure;
  const unit = size / DRAWN;
  const rims = hasRims(figure);
  const cut = (piece: string): Pick<Piece, "picture" | "rim"> => ({
    picture: pictureOf(name, piece),
    ...(rims && { rim: `${pictureOf(name, piece)}/rim` }),
  });
  const hang = (before: boolean): Piece[] =>
    Object.entries(limbs)
      .filter(([, limb]) => !!limb.before === before)
      .map(([limb, { joint }]) => ({
        name: limb,
        parent: "all",
        joint: [(joint[0] - feet[0]) * unit, (feet[1] - joint[1]) * unit],
        ...cut(limb),
      }));
  const animate = (animation: string, { seconds, pose, limbs: move }: Motion): Animation => ({
    seconds,
    pose(t: number, poses: Record<string, Pose>) {
      pose(poses.all, t);
      move?.(poses, t);
      for (const name in limbs) {
        const { sway, shownIn } = limbs[name];
        sway(poses[name], t, seconds);
        if (shownIn && !shownIn.includes(animation)) poses[name].alpha = 0;
      }
    },
  });
  return {
    pieces: [{ name: "all", scale }, ...hang(false), { name: "body", parent: "all", ...cut("body") }, ...hang(true)],
    animations: Object.fromEntries(Object.entries(animations).map(([name, motion]) => [name, animate(name, motion)])),
  };
}
