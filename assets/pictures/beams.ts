import { ELEMENTS, elements } from "./colours.ts";
import { type Layers, layersOf } from "./effects.ts";
import { icon } from "./icons.ts";
import type { Picture } from "./picture.ts";

/** What beams, rays and lightning are made of. They are drawn pointing up and stretched as far as the light reaches. */

const round = (n: number) => Number(n.toFixed(1));
const strip = (name: string, width: number, height: number, draw: () => string) =>
  icon(name, draw, { size: 512, frame: [0, 0, width, height] });

/** From edge to edge: dark, the colour, light, a white core. */
const strand = (l: Layers) =>
  (
    [
      [0, l.edge],
      [5, l.deep],
      [8, l.main],
      [12.5, l.core],
    ] as const
  )
    .map(([inset, colour]) => `<rect x="${inset}" width="${32 - 2 * inset}" height="16" fill="${colour}"/>`)
    .join("");

/** Flames that lick upward on both sides of a stream. Ends as it begins, so that it can run round. */
function flames(l: Layers, width: number, height: number, lick: number) {
  const middle = width / 2;
  const layer = (inner: number, outer: number, side: 1 | -1, late: number, ink: string) => {
    const at = (part: number) => round(middle + side * part * middle);
    let d = `M${middle} ${height + lick}L${at(inner)} ${height + lick}`;
    for (let y = height + lick * (1 + late); y > -2 * lick; y -= lick)
      d +=
        `Q${at(inner + (outer - inner) * 0.9)} ${round(y - lick * 0.3)} ${at(outer)} ${round(y - lick * 1.1)}` +
        `Q${at(inner + (outer - inner) * 0.5)} ${round(y - lick * 0.9)} ${at(inner)} ${round(y - lick)}`;
    return `<path d="${d}L${middle} ${-2 * lick}Z" ${ink}/>`;
  };
  return (
    [
      [0.5, 0.86, 0, `fill="${l.edge}" stroke="${l.edge}" stroke-width="${width * 0.11}" stroke-linejoin="round"`],
      [0.5, 0.86, 0, `fill="${l.deep}"`],
      [0.36, 0.64, 0.3, `fill="${l.main}"`],
      [0.24, 0.44, 0.6, `fill="${l.light}"`],
      [0.12, 0.26, 0.1, `fill="${l.core}"`],
    ] as const
  )
    .map(([inner, outer, late, ink]) => layer(inner, outer, 1, late, ink) + layer(inner, outer, -1, late + 0.5, ink))
    .join("");
}

export const beamPictures = (): Picture[] => [
  /** A soft light on both sides, white, to be tinted and added. */
  strip(
    "effect/halo",
    64,
    16,
    () =>
      '<linearGradient id="halo"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset=".25" stop-color="#fff" stop-opacity=".25"/>' +
      '<stop offset=".5" stop-color="#fff"/><stop offset=".75" stop-color="#fff" stop-opacity=".25"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>' +
      '</linearGradient><rect width="64" height="16" fill="url(#halo)"/>',
  ),
  ...elements.map(element => strip(`effect/${ELEMENTS[element].word}/strand`, 32, 16, () => strand(layersOf(element)))),
  strip("effect/fire/stream", 28, 512, () => flames(layersOf(3), 28, 512, 32)),
  strip("effect/fire/torrent", 72, 512, () => flames(layersOf(3), 72, 512, 64)),
];
