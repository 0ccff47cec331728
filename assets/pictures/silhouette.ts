import { readFileSync } from "node:fs";
import svgpath from "svgpath";

/** A part of an icon's path that is closed in itself: a solid piece, or a hole in one. */
export interface Outline {
  path: string;
  isHole: boolean;
  /** The largest one. */
  isMain: boolean;
}

export interface Silhouette {
  path: string;
  /** Their order gives the piece numbers that the tables use; `show-icon.ts` shows them. */
  outlines: Outline[];
}

export type Point = readonly [x: number, y: number];

interface Icons {
  icons: Record<string, { body: string }>;
}
let icons: Icons["icons"] | undefined;
const known = new Map<string, Silhouette>();

/** An icon of the set, by name, or a path of our own that begins with M. 512 units wide and high. */
export function silhouette(icon: string, without: readonly number[] = []): Silhouette {
  const whole = wholeSilhouette(icon);
  if (!without.length) return whole;
  const outlines = whole.outlines.map((outline, i) => (without.includes(i) ? { ...outline, path: "" } : outline));
  return { path: outlines.map(({ path }) => path).join(""), outlines };
}

function wholeSilhouette(icon: string) {
  let found = known.get(icon);
  if (!found) {
    found = takeApart(icon.startsWith("M") ? icon : pathOf(icon));
    known.set(icon, found);
  }
  return found;
}

function pathOf(name: string) {
  const file = new URL("../../node_modules/@iconify-json/game-icons/icons.json", import.meta.url);
  icons ??= (JSON.parse(readFileSync(file, "utf8")) as Icons).icons;
  const icon = icons[name];
  if (!icon) throw new Error(`the icon set has no "${name}"`);
  return [...icon.body.matchAll(/ d="([^"]+)"/g)].map(([, d]) => d).join(" ");
}

function takeApart(path: string): Silhouette {
  // Many icons leave their last edge to whoever fills them. Ours are outlined too.
  const paths = svgpath(path)
    .abs()
    .toString()
    .split(/(?=M)/)
    .map(outline => outline.replace(/[zZ\s]*$/, "Z"));
  const areas = paths.map(area);
  const largest = areas.reduce((a, b) => (Math.abs(b) > Math.abs(a) ? b : a), 0);
  const outlines = paths.map((path, i) => ({
    path,
    isHole: Math.sign(areas[i]) === -Math.sign(largest),
    isMain: areas[i] === largest,
  }));
  return { path: paths.join(""), outlines };
}

/** All points that a path names, handles of its curves included. */
export function pointsOf(path: string): Point[] {
  const points: Point[] = [];
  svgpath(path)
    .unshort()
    .unarc()
    .iterate(([command, ...numbers], _, x, y) => {
      const values = numbers as number[];
      if (command === "H") points.push([values[0], y]);
      else if (command === "V") points.push([x, values[0]]);
      else for (let i = 0; i < values.length; i += 2) points.push([values[i], values[i + 1]]);
    });
  return points;
}

/** Twice the area inside, negative when the path runs the other way round. */
function area(path: string) {
  const points = pointsOf(path);
  return points.reduce((sum, [x, y], i) => {
    const [u, v] = points[(i + 1) % points.length];
    return sum + x * v - u * y;
  }, 0);
}
