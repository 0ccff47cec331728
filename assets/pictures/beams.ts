import { ELEMENTS, elements, RAINBOW } from "./colours.ts";
import { type Layers, layersOf } from "./effects.ts";
import { icon } from "./icons.ts";
import type { Picture } from "./picture.ts";

/** What beams, rays and lightning are made of. They are drawn pointing up and stretched as far as the light reaches. */

const round = (n: number) => Number(n.toFixed(1));
const strip = (name: string, width: number, height: number, draw: () => string, endless = false) =>
  icon(name, draw, { size: 512, frame: [0, 0, width, height], endless });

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

/** Wide where it begins, and `tip` times as wide where it ends. */
const tapers = (width: number, height: number, tip: number, layers: readonly (readonly [number, string])[]) =>
  layers
    .map(([part, ink]) => {
      const [low, high, middle] = [(width / 2) * part, (width / 2) * part * tip, width / 2];
      return `<path d="M${middle - low} ${height}L${middle - high} 0H${middle + high}L${middle + low} ${height}Z" ${ink}/>`;
    })
    .join("");
const needle = ({ edge, deep, main, core }: Layers) =>
  tapers(40, 180, 0.3, [
    [1, `fill="${edge}"`],
    [0.76, `fill="${deep}"`],
    [0.56, `fill="${main}"`],
    [0.3, `fill="${core}"`],
  ]);
/** Clear light that comes from a mirror, some way up, and gathers in one point. */
const cone = ({ edge, deep, main, light, core }: Layers) =>
  '<linearGradient id="rise" x1="0" x2="0" y1="1" y2="0"><stop offset=".06" stop-color="#000"/><stop offset=".26" stop-color="#fff"/></linearGradient>' +
  `<mask id="late"><rect width="100" height="256" fill="url(#rise)"/></mask><g mask="url(#late)">${tapers(
    100,
    256,
    0.08,
    [
      [1, `fill="${edge}" opacity=".75"`],
      [0.93, `fill="${deep}" opacity=".8"`],
      [0.84, `fill="${main}"`],
      [0.56, `fill="${light}"`],
      [0.3, `fill="${core}"`],
    ],
  )}</g>`;

/** Light that has gone through a prism. */
const spectrum = ({ edge, core }: Layers) => {
  const bands = [edge, ...RAINBOW.slice(0, 3), core, core, ...RAINBOW.slice(3), edge];
  return bands
    .map(
      (colour, i) =>
        `<rect x="${(i * 40) / bands.length}" width="${40 / bands.length + 1}" height="16" fill="${colour}"/>`,
    )
    .join("");
};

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
  strip("effect/arcane/needle", 40, 180, () => needle(layersOf(2))),
  strip("effect/holy/cone", 100, 256, () => cone(layersOf(1))),
  strip("effect/holy/spectrum", 40, 16, () => spectrum(layersOf(1))),
  strip("effect/fire/stream", 28, 512, () => flames(layersOf(3), 28, 512, 32), true),
  strip("effect/fire/torrent", 72, 512, () => flames(layersOf(3), 72, 512, 64), true),
];
