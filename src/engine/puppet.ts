/**
 * A figure cut from paper: pieces that hang on each other, and the animations it can play.
 * Lengths are pixels of the game, y grows upward, angles are degrees counter-clockwise, as for nodes.
 * The origin is the figure's own: between the feet.
 */
export interface Puppet<Name extends string = string> {
  /** Drawn in this order: first the rims of all pieces, then the pieces. */
  pieces: readonly Piece<Name>[];
  animations: Record<string, Animation<NoInfer<Name>>>;
  /** Other pictures for some of the pieces; null takes a piece off. */
  skins?: Record<string, { [N in NoInfer<Name>]?: Pick<Piece, "picture" | "rim"> | null }>;
}

export interface Piece<Name extends string = string> {
  name: Name;
  /** Name of its picture in an atlas; the frame's origin lies on the figure's origin. Left out: a joint that only moves others. */
  picture?: string;
  /** Its paper rim, a picture with the same origin. */
  rim?: string;
  /** The piece that it moves with. It must stand earlier in the list. Left out: the figure itself. */
  parent?: string;
  /** The point that the piece turns and stretches about. [0, 0] when left out. */
  joint?: readonly [x: number, y: number];
  /** Moved, turned and scaled at rest, for a picture that serves several figures. */
  x?: number;
  y?: number;
  angle?: number;
  scale?: number;
  /** Multiplies the picture's colours: "#ff8800". */
  color?: string;
  /** Brightens what lies beneath, for light and fire. */
  additive?: boolean;
  /** Lies on the ground, below the rims, and keeps its colour when the figure flashes: a shadow. */
  ground?: boolean;
}

/** How a piece differs from its rest: moved, turned, stretched about its joint. Children come along. */
export interface Pose {
  x: number;
  y: number;
  angle: number;
  scaleX: number;
  scaleY: number;
  /** 0 to 1, for the piece and those that hang on it. */
  alpha: number;
}

export interface Animation<Name extends string = string> {
  seconds: number;
  /** Writes the poses at a time from 0 (start) to 1 (end). Every piece is at rest before the call. */
  pose(t: number, pieces: Record<Name, Pose>): void;
}

/** Writes a puppet down with its pieces' names checked in the animations. */
export const puppet = <const Name extends string>(data: Puppet<Name>): Puppet => data;

/** The names of all pictures that a puppet is made of. */
export const picturesOf = ({ pieces, skins = {} }: Puppet) => [
  ...new Set(
    [pieces, ...Object.values(skins).map(skin => Object.values(skin))]
      .flat()
      .flatMap(look => (look as Piece | null) ?? [])
      .flatMap(({ picture, rim }) => [picture ?? [], rim ?? []].flat()),
  ),
];
