import { ELEMENTS, type Element, elements, shade } from "./colours.ts";
import { type Figure, LOOKS, type Look, newId } from "./figure.ts";
import * as icons from "./icons.ts";
import type { Borders, Picture } from "./picture.ts";
import type { Point } from "./silhouette.ts";

/** Effects are cut to what is drawn and placed by their middle. */
const MIDDLE = [256, 256] as const;
const icon = (name: string, draw: () => string, more: Partial<Picture> = {}) =>
  icons.icon(name, draw, { frame: MIDDLE, ...more });
const figureIcon = (name: string, figure: Figure, look: Look, more: Partial<Picture>) =>
  icons.figureIcon(name, figure, look, { frame: MIDDLE, ...more });

/** What an element's light is made of: from the dark edge to the white core. */
const LIGHT = {
  1: { edge: "#8a4a12", deep: "#f0a02e", main: "#ffd76a", light: "#fff0b0", core: "#ffffff" },
  2: { edge: "#3d1a86", deep: "#8446e8", main: "#b48cff", light: "#e0ccff", core: "#ffffff" },
  3: { edge: "#5a1430", deep: "#e8392e", main: "#ff8a2e", light: "#ffd24a", core: "#fff8dc" },
  4: { edge: "#17406f", deep: "#3f9fe8", main: "#8fe1ff", light: "#d6f6ff", core: "#ffffff" },
  5: { edge: "#3a2a78", deep: "#f0b400", main: "#ffd93e", light: "#fff27a", core: "#fffbe0" },
} as const;
export const layersOf = (element: Element) => LIGHT[element];
export type Layers = Record<keyof (typeof LIGHT)[Element], string>;

const round = (n: number) => n.toFixed(1);
export const polygon = (points: readonly Point[]) => `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join("L")}Z`;

/** Always the same scatter of numbers from 0 to 1. */
export function scatter(seed: number) {
  let state = seed * 7919 + 1;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
}

/** A star of uneven points about the middle. */
export function star(points: number, radius: number, inner: number, uneven = 0.3, turn = 0, seed = 1): string {
  const chance = scatter(seed);
  return polygon(
    Array.from({ length: points * 2 }, (_, i): Point => {
      const angle = (i / points) * Math.PI + turn;
      const reach = i % 2 ? radius * inner : radius * (1 - uneven * chance());
      return [256 + Math.cos(angle) * reach, 256 + Math.sin(angle) * reach];
    }),
  );
}
export const path = (d: string, fill: string, more = "") => `<path d="${d}" fill="${fill}" ${more}/>`;
export const edged = (colour: string, width = 22) =>
  `stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;

/** A soft light that fades to nothing; tinted and added by whoever shows it. */
function glow(colour = "#fff", strength = 1) {
  const id = newId();
  return (
    `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="${strength}"/>` +
    `<stop offset=".35" stop-color="${colour}" stop-opacity="${strength * 0.55}"/>` +
    `<stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="256" cy="256" r="256" fill="url(#${id})"/>`
  );
}

/** What the elements have, each in its own colours, or `only` some of them. The pictures are "effect/fire/burst" and so on. */
const common: Record<string, { size: number; only?: readonly Element[]; draw(l: Layers): string }> = {
  /** An explosion, as large as it gets. */
  burst: {
    size: 150,
    draw: l =>
      [l.edge, l.deep, l.main, l.light, l.core]
        .map((colour, i) => path(star(12, 250 * (1 - i * 0.2), 0.62, 0.28, i * 0.25, i + 1), colour))
        .join(""),
  },
  /** A glint with four points. */
  spark: {
    size: 44,
    only: [1, 2, 5],
    draw: l =>
      path(star(4, 240, 0.2, 0), l.main, edged(l.edge, 40)) +
      path(star(4, 150, 0.22, 0), l.light) +
      path(star(4, 84, 0.3, 0), l.core),
  },
  /** Lies on the ground. */
  ring: {
    size: 220,
    draw: l =>
      [
        [44, l.edge],
        [30, l.main],
        [12, l.core],
      ]
        .map(
          ([width, colour]) =>
            `<ellipse cx="256" cy="256" rx="226" ry="113" fill="none" stroke="${colour}" stroke-width="${width}"/>`,
        )
        .join(""),
  },
  /** A wave that runs upward. */
  crescent: {
    size: 220,
    only: [1],
    draw: l =>
      path("M8 330Q256 -20 504 330Q256 150 8 330Z", l.light, edged(l.edge, 16)) +
      path("M70 290Q256 62 442 290Q256 150 70 290Z", l.core) +
      path("M70 356Q256 200 442 356Q256 288 70 356Z", l.main, 'opacity=".8"'),
  },
  orb: {
    size: 70,
    only: [2, 5],
    draw(l) {
      const id = newId();
      return (
        `<radialGradient id="${id}" cx=".42" cy=".36" r=".7"><stop offset="0" stop-color="${l.core}"/><stop offset=".3" stop-color="${l.light}"/>` +
        `<stop offset=".7" stop-color="${l.main}"/><stop offset="1" stop-color="${l.deep}"/></radialGradient>` +
        `<circle cx="256" cy="256" r="224" fill="url(#${id})" ${edged(l.edge, 32)}/><ellipse cx="190" cy="160" rx="58" ry="34" fill="#fff" opacity=".8" transform="rotate(-34 190 160)"/>`
      );
    },
  },
  /** Torn paper that flies about. */
  scrap: {
    size: 22,
    draw: l => path("M256 30L470 440L60 380Z", l.main, edged(l.edge, 70)) + path("M256 110L330 330L150 330Z", l.light),
  },
  chip: { size: 22, draw: l => path("M90 150L400 60L450 360L150 450Z", l.light, edged(l.edge, 70)) },
  /** A ball with its tail, flying up. */
  comet: {
    size: 150,
    only: [2],
    draw: l =>
      path(
        "M166 130C166 300 214 400 250 506C262 440 280 400 292 360C330 280 346 220 346 130A90 90 0 0 0 166 130Z",
        l.deep,
        edged(l.edge, 22),
      ) +
      path("M196 136C200 250 232 330 254 420C276 330 312 250 316 136A60 60 0 0 0 196 136Z", l.main) +
      `<circle cx="256" cy="126" r="46" fill="${l.core}"/>`,
  },
  puff: {
    size: 90,
    only: [3, 4],
    draw: l =>
      path(
        "M110 400A96 96 0 0 1 84 214A118 118 0 0 1 290 116A104 104 0 0 1 440 250A90 90 0 0 1 400 410Z",
        l.light,
        edged(l.edge, 20),
      ) +
      path("M130 372A70 70 0 0 1 120 246A90 90 0 0 1 270 160Q160 200 170 300Q176 360 240 380Z", l.core, 'opacity=".7"'),
  },
};

function bolt(l: Layers, seed: number) {
  const chance = scatter(seed + 3);
  const corners = Array.from({ length: 9 }, (_, i): Point => {
    const aside = i === 0 || i === 8 ? 0 : (i % 2 ? 1 : -1) * (18 + 26 * chance());
    return [256 + aside, 512 - i * 64];
  });
  const d = `M${corners.map(p => p.map(round).join(" ")).join("L")}`;
  return [
    [40, l.edge],
    [25, l.main],
    [10, l.core],
  ]
    .map(
      ([width, colour]) =>
        `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="miter"/>`,
    )
    .join("");
}

const tile = (
  name: string,
  size: number,
  box: readonly [number, number, number, number],
  draw: () => string,
  borders?: Borders,
) => icon(name, draw, { size, frame: box, ...(borders && { borders }) });

/** Lightning between two points, drawn upward in a box of its own; three that follow each other. */
const lightning = [1, 2, 3].map(seed =>
  tile(`effect/thunder/bolt${seed}`, 200, [176, 0, 160, 512], () => bolt(layersOf(5), seed)),
);

/** White shapes, to be tinted: "effect/glow" and so on. */
const plain: Picture[] = [
  icon("effect/glow", () => glow(), { size: 128, frame: [0, 0, 512, 512] }),
  icon("effect/star", () => path(star(12, 250, 0.62, 0.28), "#fff"), { size: 120 }),
  icon("effect/star8", () => path(star(8, 250, 0.45, 0.25), "#fff"), { size: 90 }),
  icon("effect/glint", () => path(star(4, 250, 0.12, 0), "#fff"), { size: 64 }),
  icon("effect/circle", () => '<circle cx="256" cy="256" r="250" fill="#fff"/>', { size: 64 }),
  icon(
    "effect/wave",
    () => '<ellipse cx="256" cy="256" rx="238" ry="119" fill="none" stroke="#fff" stroke-width="24"/>',
    { size: 200 },
  ),
  icon("effect/rays", () => path(star(14, 256, 0.16, 0.2), "#fff"), { size: 300 }),
  tile("effect/streak", 128, [224, 0, 64, 512], () => path("M256 0Q292 300 256 512Q220 300 256 0Z", "#fff")),
  icon("effect/shadow", () => '<ellipse cx="256" cy="256" rx="250" ry="125" fill="#120c2a" opacity=".42"/>', {
    size: 100,
  }),
];

/** Figures of single skills, in the look of the element's light. */
const lit = (element: Element, icon: string, more: Partial<Figure> = {}): Figure => {
  const { main, deep } = layersOf(element);
  return { icon, colour: main, deep, ...more };
};
const light = { ...LOOKS.large, outline: 14, rim: 0, edge: 10 };
/** What monsters throw at the wall, drawn pointing up: "monsterSkill/1003" of the spider's web and so on. */
const thrown: Picture[] = [
  figureIcon("monsterSkill/1003", { icon: "spider-web", colour: "#e8ecff", deep: "#5b6aa8" }, LOOKS.small, {
    size: 56,
  }),
  figureIcon("monsterSkill/1008", { icon: "small-fire", colour: "#ff8a2e" }, LOOKS.small, { size: 56 }),
  figureIcon("monsterSkill/1019", { icon: "sonic-screech", colour: "#c8b8ff", turn: 0 }, LOOKS.small, { size: 58 }),
  figureIcon("monsterSkill/1020", { icon: "soul", colour: "#bff4ff" }, LOOKS.small, { size: 56 }),
  figureIcon("monsterSkill/2003", { icon: "fireball", colour: "#ff7043", turn: -135 }, LOOKS.small, { size: 88 }),
  figureIcon("monsterSkill/2014", { icon: "snake-bite", colour: "#5fd07a" }, LOOKS.small, { size: 84 }),
  figureIcon("monsterSkill/2015", { icon: "scythe", colour: "#9a6440", second: "#d8e6f6" }, LOOKS.small, { size: 88 }),
  figureIcon("monsterSkill/2018", { icon: "vine-leaf", colour: "#7cc84a" }, LOOKS.small, { size: 90 }),
  ...(
    [
      [1015, "#c45ad8", "#5a1a6e"],
      [2010, "#ffd23e", "#7a3a9a"],
      [2016, "#b8f04a", "#4a6a1a"],
    ] as const
  ).map(([id, colour, edge]) =>
    tile(`monsterSkill/${id}_zidan`, 128, [192, 0, 128, 512], () =>
      [
        [128, edge],
        [92, colour],
        [58, shade(colour, 0.12, 0.7)],
        [26, "#fffdf2"],
      ]
        .map(([width, c]) => `<rect x="${256 - Number(width) / 2}" width="${width}" height="512" fill="${c}"/>`)
        .join(""),
    ),
  ),
];

/** What is left of a monster on the ground. */
const stains: Picture[] = [0, 1, 2, 3].map(seed =>
  icon(
    `stain/${seed}`,
    () => {
      const blots = scatter(seed + 5);
      const drops = Array.from({ length: 7 }, () => {
        const [angle, away, r] = [blots() * 6.28, 150 + blots() * 90, 10 + blots() * 22];
        return `<ellipse cx="${round(256 + Math.cos(angle) * away)}" cy="${round(256 + (Math.sin(angle) * away) / 2)}" rx="${round(r)}" ry="${round(r / 2)}" fill="#2a1d4a"/>`;
      });
      const squashed = `<g transform="translate(0,128) scale(1,.5)">${path(star(9, 180, 0.66, 0.4, 0, seed + 2), "#2a1d4a", edged("#2a1d4a", 60))}</g>`;
      return `<g opacity=".55">${squashed}${drops.join("")}</g>`;
    },
    { size: 90 },
  ),
);

const CLOUD =
  "M30 236A66 66 0 0 1 76 122A104 104 0 0 1 262 66A92 92 0 0 1 418 112A66 66 0 0 1 440 240Q380 268 320 240Q256 276 190 244Q110 272 30 236Z";

/** Figures that skills call up, and signs over monsters. */
const figures: Picture[] = [
  figureIcon("effect/meteor", { icon: "asteroid", colour: "#9a62e8", second: "#e0c0ff" }, light, { size: 150 }),
  figureIcon("effect/snowflake", lit(4, "snowflake-2"), light, { size: 46 }),
  figureIcon("effect/snowcloud", { icon: "fluffy-cloud", colour: "#e6f6ff" }, { ...light, outline: 8 }, { size: 110 }),
  figureIcon("effect/mirror", { icon: "mirror-mirror", colour: "#ffd76a", deep: "#e6faff" }, light, { size: 110 }),
  figureIcon(
    "effect/hand",
    lit(1, "hand-of-god", {
      without: [0],
      before: [{ icon: CLOUD, colour: "#fff8e4" }],
    }),
    light,
    { size: 130 },
  ),
  figureIcon("effect/feather", { icon: "feather", colour: "#fff4d0" }, light, { size: 44 }),
  figureIcon(
    "effect/flame",
    lit(3, "flame", { over: [["M256 230C330 330 360 400 330 512H190C160 420 200 330 256 230Z", "#ffe08a"]] }),
    light,
    { size: 76 },
  ),
  figureIcon("effect/coin", { icon: "crown-coin", colour: "#ffc93e", second: "#fff0a8" }, light, { size: 36 }),
  figureIcon("effect/dizzy", { icon: "round-star", colour: "#ffe45c" }, light, { size: 26 }),
  figureIcon("effect/skull", { icon: "death-skull", colour: "#f4ecd8", deep: "#3a2a5a" }, light, { size: 46 }),
  figureIcon("effect/slash", { icon: "M30 470Q150 180 480 40Q300 250 60 500Z", colour: "#fff4d0" }, light, {
    size: 90,
  }),
  figureIcon("effect/claws", { icon: "triple-claws", colour: "#ff5a5a" }, light, { size: 64 }),
  icon(
    "effect/ice",
    () => {
      const block = "M70 500L40 250L150 60L330 20L470 190L440 500Z";
      return `<g opacity=".8">${path(block, "#bfeaff", `${edged("#ffffff", 16)} fill-opacity=".55"`)}${path("M110 240L180 110L230 90L150 300Z", "#fff", 'opacity=".8"')}${path("M330 20L360 220L440 500L470 190Z", "#7cc8f4", 'opacity=".5"')}</g>`;
    },
    { size: 110, frame: [0, 0, 512, 512] },
  ),
];

/** All that flies, bursts and shines in a battle. */
export const effectPictures = (): Picture[] => [
  ...plain,
  ...elements.flatMap(element =>
    Object.entries(common)
      .filter(([, { only = elements }]) => only.includes(element))
      .map(([name, { size, draw }]) =>
        icon(`effect/${ELEMENTS[element].word}/${name}`, () => draw(layersOf(element)), { size }),
      ),
  ),
  ...lightning,
  ...thrown,
  ...stains,
  ...figures,
];
