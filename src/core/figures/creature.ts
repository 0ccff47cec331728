import type { Piece, Pose, Puppet } from "#engine";
import type { Gait, Motion } from "./gaits.ts";
import type { Sway } from "./sways.ts";

export type Point = readonly [x: number, y: number];
export type Box = readonly [left: number, top: number, right: number, bottom: number];

/** The square that figures are drawn in, and the point of it that stands on the ground. */
export const DRAWN = 512;
export const FEET: Point = [256, 505];

/**
 * How a creature moves and what moves on it. Points and boxes are read off its drawing: 512 units wide and high,
 * y downward, as `assets/pictures/show-icon.ts` shows them.
 */
export interface Creature {
  /** Pixels of the game that the drawing's square takes. */
  size: number;
  gait: Gait;
  /** By the names that the drawing gives its pieces. Those before the body are named after "body". */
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
}

export const creature = (size: number, gait: Gait, limbs: Record<string, Limb> = {}): Creature => ({
  size,
  gait,
  limbs,
});

/** What of a drawing lies left of a line, or above one, or in both. */
const BEYOND = 250;
export const leftOf = (x: number, top = -BEYOND, bottom = DRAWN + BEYOND): Box => [-BEYOND, top, x, bottom];
export const above = (y: number): Box => [-BEYOND, -BEYOND, DRAWN + BEYOND, y];

/** A limb on the left, and its mirror image on the right. */
export const pair = (
  name: string,
  [x, y]: Point,
  sway: Sway,
  more: Pick<Limb, "cut" | "before"> = {},
): Record<string, Limb> => {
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

/** The puppet of a creature whose pictures are named so. */
export function puppetOf(name: string, { size, gait, limbs, ...rest }: Creature): Puppet {
  const unit = size / DRAWN;
  const rims = hasRims({ size, gait, limbs, ...rest });
  const cut = (piece: string): Pick<Piece, "picture" | "rim"> => ({
    picture: pictureOf(name, piece),
    ...(rims && { rim: `${pictureOf(name, piece)}/rim` }),
  });
  const behind = Object.keys(limbs).filter(limb => !limbs[limb]!.before);
  const before = Object.keys(limbs).filter(limb => limbs[limb]!.before);
  const hang = (limb: string): Piece => {
    const [x, y] = limbs[limb]!.joint;
    return { name: limb, parent: "all", joint: [(x - FEET[0]) * unit, (FEET[1] - y) * unit], ...cut(limb) };
  };
  const animate = ({ seconds, pose }: Motion) => ({
    seconds,
    pose(t: number, poses: Record<string, Pose>) {
      pose(poses.all!, t);
      for (const limb in limbs) limbs[limb]!.sway(poses[limb]!, t, seconds);
    },
  });
  return {
    pieces: [
      { name: "all" },
      ...behind.map(hang),
      { name: "body", parent: "all", ...cut("body") },
      ...before.map(hang),
    ],
    animations: { idle1: animate(gait.idle), move1: animate(gait.move), attack1: animate(gait.attack) },
  };
}
