import { INK, PAPER, tones } from "./colours.ts";
import { type Silhouette, silhouette } from "./silhouette.ts";

/** A spot on a figure: an ellipse, which may be turned by degrees, or a path. */
export type Spot =
  | readonly [x: number, y: number, halfWidth: number, halfHeight: number, colour: string, angle?: number]
  | readonly [path: string, colour: string];

/** Two round eyes with pupils. */
export interface Eyes {
  x: number;
  y: number;
  /** From one eye's middle to the other's. */
  gap: number;
  radius: number;
  white?: string;
  /** Where they look, in parts of the radius. */
  look?: readonly [x: number, y: number];
  /** Brows that sink toward the nose by so many degrees. */
  frown?: number;
}

/** One silhouette, painted. All lengths in units of 512, the icon's own square. */
export interface Part {
  /** An icon of the set, or a path of our own. */
  icon: string;
  /** Pieces of the icon that are left out, by their numbers. */
  without?: readonly number[];
  colour: string;
  /** All solid pieces but the largest. */
  second?: string;
  /** All holes. */
  holes?: string;
  /** Pieces that have a colour of their own, by their numbers: { "3,5": "#ff4b3e" }. */
  paint?: Record<string, string>;
  /** What shines through the holes; a deep shade of the colour when left out. */
  deep?: string;
  /** Keeps the holes open, as a ring's. */
  open?: boolean;
  /** Spots seen through the holes, on the shape, and above everything. */
  under?: readonly Spot[];
  over?: readonly Spot[];
  top?: readonly Spot[];
  eyes?: Eyes;
  /** From where to where its shading runs; from top to bottom when left out. */
  shading?: readonly [top: number, bottom: number];
  /** Where its middle lies, its size and its turn in degrees clockwise. */
  x?: number;
  y?: number;
  scale?: number;
  turn?: number;
  flip?: boolean;
  /** Can be moved for itself, under this name, together with the other parts that bear it. */
  piece?: string;
}

/** A silhouette with further ones behind and before it. */
export interface Figure extends Part {
  behind?: readonly Part[];
  before?: readonly Part[];
}

/** How thick paper and lines are: a dark outline, a paper rim outside it, a light upper edge. */
export interface Look {
  outline: number;
  rim: number;
  edge: number;
}
export const LOOKS = {
  /** For 60 to 130 pixels on the screen. */
  small: { outline: 14, rim: 13, edge: 9 },
  figure: { outline: 13, rim: 11, edge: 9 },
  /** From 200 pixels on. */
  large: { outline: 9, rim: 8, edge: 7 },
  /** On a plate, which takes the rim's place. */
  framed: { outline: 15, rim: 0, edge: 9 },
  /** A thing that lies free on a screen. */
  icon: { outline: 15, rim: 12, edge: 9 },
} satisfies Record<string, Look>;

/** A part as it is drawn: its paper rim, which lies below the bodies of all parts, and its body. */
interface Layers {
  rim: string;
  body: string;
}

let ids = 0;
/** Gradients and clips are numbered anew in each picture, so that one picture is always the same text. */
export const numberAnew = () => {
  ids = 0;
};
export const newId = () => `d${ids++}`;

const partsOf = (figure: Figure): Part[] => [...(figure.behind ?? []), figure, ...(figure.before ?? [])];

/** A whole figure, in one common rim. */
export function drawFigure(figure: Figure, look: Look = LOOKS.figure) {
  const layers = partsOf(figure).map(part => drawPart(part, look));
  return layers.map(l => l.rim).join("") + layers.map(l => l.body).join("");
}

/** The pieces that move for themselves, in the order in which they lie. Parts without a name are the "body". */
export function drawPieces(figure: Figure, look: Look): Map<string, Layers> {
  const pieces = new Map<string, Layers>();
  for (const part of partsOf(figure)) {
    const { rim, body } = drawPart(part, look);
    const piece = pieces.get(part.piece ?? "body") ?? { rim: "", body: "" };
    pieces.set(part.piece ?? "body", { rim: piece.rim + rim, body: piece.body + body });
  }
  return pieces;
}

function drawPart(part: Part, look: Look): Layers {
  const { x = 256, y = 256, scale = 1, turn = 0, flip = false } = part;
  const { rim, body } = paint(part, {
    outline: look.outline / scale,
    rim: look.rim / scale,
    edge: look.edge / Math.sqrt(scale),
  });
  const place = (svg: string) =>
    svg &&
    `<g transform="translate(${x},${y}) rotate(${turn}) scale(${flip ? -scale : scale},${scale}) translate(-256,-256)">${svg}</g>`;
  return { rim: place(rim), body: place(body) };
}

function paint(part: Part, look: Look): Layers {
  const { path, outlines } = silhouette(part.icon, part.without);
  const closed = part.open ? `<path d="${path}"/>` : outlines.map(o => `<path d="${o.path}"/>`).join("");
  const widened = (by: number, colour: string) =>
    `<g fill="${colour}" stroke="${colour}" stroke-width="${2 * by}" stroke-linejoin="round">${closed}</g>`;

  const { deep } = tones(part.colour);
  const pieces = paintedPieces(part, outlines);
  const solid = pieces.filter(([i]) => !outlines[i].isHole);
  const holes = pieces.filter(([i]) => outlines[i].isHole);
  const spots = (list: readonly Spot[] = [], colour = (c: string) => c) => list.map(s => drawSpot(s, colour)).join("");

  // The shape twice: in light, and over it, a little lower, in its colours. What stays uncovered is the upper edge.
  const shape = (colour: (c: string) => string) =>
    `<path d="${path}" fill="${colour(part.colour)}"/>` +
    solid.map(([i, c]) => `<path d="${outlines[i].path}" fill="${colour(c)}"/>`).join("") +
    spots(part.over, colour);
  const { fills, fill } = shadings(part);
  const clip = newId();
  const [down, right] = turnedBack(part, look.edge);
  const front = shape(fill);

  const body =
    widened(look.outline, INK) +
    (part.open ? "" : `<g fill="${part.deep ?? deep}">${closed}</g>`) +
    spots(part.under) +
    holes.map(([i, c]) => `<path d="${outlines[i].path}" fill="${c}"/>`).join("") +
    `<defs>${fills()}<clipPath id="${clip}"><path d="${path}"/></clipPath></defs>` +
    `<g clip-path="url(#${clip})">${shape(c => tones(c).shine)}` +
    `<g transform="translate(${right},${down})">${front}</g></g>` +
    spots(part.top) +
    (part.eyes ? drawEyes(part.eyes) : "");
  return { rim: look.rim ? widened(look.outline + look.rim, PAPER) : "", body };
}

/** The pieces with a colour of their own; what is named by number overrules the rest. */
function paintedPieces(part: Part, outlines: Silhouette["outlines"]): [number: number, colour: string][] {
  const colours = new Map<number, string>();
  outlines.forEach(({ isHole, isMain }, i) => {
    const colour = isHole ? part.holes : !isMain && part.second;
    if (colour) colours.set(i, colour);
  });
  for (const [numbers, colour] of Object.entries(part.paint ?? {}))
    for (const i of numbers.split(",")) {
      if (!outlines[Number(i)]) throw new Error(`${part.icon} has no piece ${i}`);
      colours.set(Number(i), colour);
    }
  return [...colours];
}

/** Light always comes from above, however a part is turned. */
function turnedBack({ turn = 0, flip }: Part, edge: number): [down: number, right: number] {
  const angle = (turn * Math.PI) / 180;
  const [x, y] = [edge * 0.3, edge];
  const right = x * Math.cos(angle) + y * Math.sin(angle);
  return [round(y * Math.cos(angle) - x * Math.sin(angle)), round(flip ? -right : right)];
}
const round = (n: number) => Math.round(n * 100) / 100;

/** Gives each colour its shading from light to dark, and collects what they need. */
function shadings({ shading: [top, bottom] = [20, 492], turn = 0, flip }: Part) {
  const gradients = new Map<string, string>();
  const upright = turn ? ` gradientTransform="rotate(${flip ? turn : -turn} 256 256)"` : "";
  return {
    fill(colour: string) {
      if (!gradients.has(colour)) gradients.set(colour, newId());
      return `url(#${gradients.get(colour)})`;
    },
    fills: () =>
      [...gradients]
        .map(([colour, id]) => {
          const { light, dark } = tones(colour);
          return (
            `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${top}" y2="${bottom}"${upright}>` +
            `<stop offset="0" stop-color="${light}"/><stop offset=".45" stop-color="${colour}"/>` +
            `<stop offset="1" stop-color="${dark}"/></linearGradient>`
          );
        })
        .join(""),
  };
}

function drawSpot(spot: Spot, fill: (colour: string) => string) {
  if (spot.length === 2) return `<path d="${spot[0]}" fill="${fill(spot[1])}"/>`;
  const [x, y, halfWidth, halfHeight, colour, angle] = spot;
  const turned = angle ? ` transform="rotate(${angle} ${x} ${y})"` : "";
  return `<ellipse cx="${x}" cy="${y}" rx="${halfWidth}" ry="${halfHeight}" fill="${fill(colour)}"${turned}/>`;
}

function drawEyes({ x, y, gap, radius: r, white = "#fff", look = [0, 0.15], frown }: Eyes) {
  return [-1, 1]
    .map(side => {
      const middle = x + (side * gap) / 2;
      const [px, py] = [middle + look[0] * r, y + look[1] * r];
      const brow =
        frown &&
        `<path d="M${middle - 1.25 * r} ${y - 1.1 * r}h${2.5 * r}" stroke="${INK}" stroke-width="${r / 2}"` +
          ` stroke-linecap="round" transform="rotate(${-side * frown} ${middle} ${y - r})"/>`;
      return (
        `<circle cx="${middle}" cy="${y}" r="${r}" fill="${white}" stroke="${INK}" stroke-width="${r * 0.32}"/>` +
        `<circle cx="${px}" cy="${py}" r="${r * 0.52}" fill="${INK}"/>` +
        `<circle cx="${px - r * 0.2}" cy="${py - r * 0.24}" r="${r * 0.2}" fill="#fff"/>${brow || ""}`
      );
    })
    .join("");
}
