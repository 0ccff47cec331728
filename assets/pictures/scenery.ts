import { INK, PAPER, shade } from "./colours.ts";
import { scatter } from "./effects.ts";
import { drawFigure, type Figure, newId } from "./figure.ts";
import { downward } from "./plates.ts";

/** Landscapes are drawn in pixels of the game, as wide as the screen. */
export const WIDTH = 720;

/** The colours of a place and what stands about in it. */
export interface Mood {
  sky: readonly [top: string, bottom: string];
  /** Moon or sun. */
  light: string;
  /** Rows of trees before the sky, the farthest first. */
  woods: readonly [string, string];
  /** Sheets of torn paper, from the farthest to the nearest. */
  ground: readonly [string, string, string, string, string];
  path: readonly [string, string];
  grass: string;
  /** At the sides, large. */
  tree: Figure;
  /** Here and there, small. */
  things: readonly Figure[];
  /** Under the ground: rocks in place of firs, and no moon. */
  cave?: boolean;
}

const tree = (icon: string, colour: string, second?: string): Figure => ({ icon, colour, ...(second && { second }) });

/** The five lands of the main stages, then the places of the other battles. */
export const MOODS = {
  meadow: {
    sky: ["#2a2358", "#8a5a9c"],
    light: "#fff0cc",
    woods: ["#3f3a74", "#2c4a66"],
    ground: ["#35506f", "#3b6a72", "#43796c", "#4f8a66", "#5f9c60"],
    path: ["#9ab0a0", "#dcc088"],
    grass: "#79b865",
    tree: tree("pine-tree", "#3f8060"),
    things: [
      tree("stone-pile", "#8a97a8"),
      tree("mushrooms-cluster", "#d8785a", "#f4e2c0"),
      tree("grave-flowers", "#8a97a8"),
      tree("fern", "#5fa060"),
    ],
  },
  harvest: {
    sky: ["#4a2358", "#f0905a"],
    light: "#ffe0a0",
    woods: ["#6a3a64", "#7a4a50"],
    ground: ["#7a5050", "#946050", "#ac7650", "#c48c52", "#d8a45a"],
    path: ["#d8b088", "#f4dca0"],
    grass: "#f0c86a",
    tree: tree("oak", "#c8643a"),
    things: [
      tree("wheat", "#f0c04a"),
      tree("stone-pile", "#a08a80"),
      tree("scarecrow", "#b07a48"),
      tree("pumpkin-lantern", "#f08a2e"),
    ],
  },
  snow: {
    sky: ["#1e2a5e", "#7aa0d8"],
    light: "#f0f8ff",
    woods: ["#3a4f88", "#4a6aa4"],
    ground: ["#6f8fc4", "#86a8d4", "#9cbee2", "#b4d2ee", "#cae4f6"],
    path: ["#dcecfa", "#ffffff"],
    grass: "#e8f6ff",
    tree: tree("pine-tree", "#7ab0d8"),
    things: [
      tree("crystal-growth", "#8fdcff"),
      tree("stone-pile", "#a8b8d0"),
      tree("snowman", "#f4faff", "#ff9a4a"),
      tree("dead-wood", "#7a80a0"),
    ],
  },
  volcano: {
    sky: ["#2a1230", "#c8402e"],
    light: "#ffb04a",
    woods: ["#4a1f3e", "#5a2438"],
    ground: ["#4a2a40", "#5a3042", "#6c3a44", "#7c4646", "#8e544a"],
    path: ["#e0703a", "#ffb04a"],
    grass: "#ff8a3e",
    tree: tree("dead-wood", "#5a3a4a"),
    things: [
      tree("small-fire", "#ff8a2e"),
      tree("stone-pile", "#6a4a5a"),
      tree("animal-skull", "#e8dcc8"),
      tree("smoking-volcano", "#7a4450"),
    ],
  },
  marsh: {
    sky: ["#1c1846", "#5a3a9a"],
    light: "#d8c0ff",
    woods: ["#352a70", "#3a3a78"],
    ground: ["#3a3c74", "#42507e", "#486484", "#507a88", "#5a9088"],
    path: ["#8a78c0", "#b8a4e0"],
    grass: "#8ad0b0",
    tree: tree("willow-tree", "#5a7ab0"),
    things: [
      tree("spotted-mushroom", "#b46ae0", "#f0dcff"),
      tree("lotus-flower", "#ff9ad8"),
      tree("stone-pile", "#7a80a8"),
      tree("curling-vines", "#6ab090"),
    ],
  },
  goldMine: {
    cave: true,
    sky: ["#2a1a2a", "#5a3a2e"],
    light: "#ffc85a",
    woods: ["#4a2f34", "#5a3a36"],
    ground: ["#5a3e3c", "#6a4a40", "#7c5844", "#8c664a", "#9c7650"],
    path: ["#c8963e", "#f0c45a"],
    grass: "#e0b04a",
    tree: tree("stalagtite", "#8a5a3a"),
    things: [
      tree("gold-nuggets", "#ffc93e"),
      tree("mine-wagon", "#a07050", "#ffc93e"),
      tree("stone-pile", "#8a7068"),
      tree("lantern-flame", "#ffb04a"),
    ],
  },
  gemMine: {
    cave: true,
    sky: ["#101a40", "#2a4a8a"],
    light: "#a8ecff",
    woods: ["#22386e", "#2a4a80"],
    ground: ["#2e4678", "#385888", "#446a98", "#507ea8", "#5e92b8"],
    path: ["#6ab8d8", "#a8ecff"],
    grass: "#8fe1ff",
    tree: tree("crystal-bars", "#6ac8f0"),
    things: [
      tree("crystal-growth", "#8fe1ff"),
      tree("minerals", "#c8a0ff"),
      tree("stone-pile", "#7088a8"),
      tree("gems", "#6fd8ff"),
    ],
  },
  tower: {
    cave: true,
    sky: ["#17122e", "#4a3a6a"],
    light: "#c8b8ff",
    woods: ["#2e2650", "#3a3060"],
    ground: ["#3e3664", "#4a4274", "#585082", "#665e90", "#766e9e"],
    path: ["#8a80b4", "#a89ed0"],
    grass: "#9088c0",
    tree: tree("stone-tower", "#6a6296"),
    things: [
      tree("broken-wall", "#7a72a4"),
      tree("candles", "#e8dcc8"),
      tree("crumbling-ball", "#7a72a4"),
      tree("tombstone", "#8a84b0"),
    ],
  },
  lair: {
    cave: true,
    sky: ["#200a20", "#8a1f2e"],
    light: "#ff9a4a",
    woods: ["#3e1430", "#501a34"],
    ground: ["#48203a", "#58283e", "#6a3042", "#7a3a46", "#8c464a"],
    path: ["#b85a3a", "#f08a3e"],
    grass: "#d0604a",
    tree: tree("stalagtite", "#6a3448"),
    things: [
      tree("ribcage", "#e8dcc8"),
      tree("egg-clutch", "#c85a5a"),
      tree("small-fire", "#ff8a2e"),
      tree("gold-nuggets", "#ffc93e"),
    ],
  },
  elements: {
    sky: ["#1a2a6a", "#b06ad0"],
    light: "#fff0ff",
    woods: ["#4a4a9a", "#6a5ab0"],
    ground: ["#5a62b0", "#5f7abc", "#6a94c8", "#7ab0d0", "#8ecad6"],
    path: ["#e0c8ff", "#fff0ff"],
    grass: "#c8f0ff",
    tree: tree("crystal-shrine", "#b8a0f0"),
    things: [
      tree("floating-crystal", "#8fe1ff"),
      tree("polar-star", "#ffe08a"),
      tree("small-fire", "#ff9a5a"),
      tree("rune-stone", "#a8a0e0"),
    ],
  },
  infinity: {
    sky: ["#0c0a26", "#3a2a7a"],
    light: "#ffffff",
    woods: ["#1e1a4a", "#2a2460"],
    ground: ["#2e2868", "#383078", "#443a8a", "#52489c", "#6258ae"],
    path: ["#8a78e0", "#c0b0ff"],
    grass: "#a898f0",
    tree: tree("obelisk", "#5a50a8"),
    things: [
      tree("asteroid", "#7a70c0"),
      tree("polar-star", "#e8e0ff"),
      tree("ringed-planet", "#ff9ac8", "#ffe0a0"),
      tree("stone-pile", "#6a62b0"),
    ],
  },
} satisfies Record<string, Mood>;
export type Place = keyof typeof MOODS;

/** The upper edge of a sheet that reaches down to `bottom`. */
export function torn(y: number, height: number, step: number, bottom: number, phase: number) {
  let d = `M-20 ${bottom}V${y}`;
  for (let x = -20; x <= WIDTH + 40; x += step) {
    const crest = y - height * (1 + 0.6 * Math.sin(x * 0.013 + phase));
    d += `Q${x + step / 2} ${crest.toFixed(1)} ${x + step} ${(y + height * 0.35 * Math.sin(x * 0.02 + phase * 2)).toFixed(1)}`;
  }
  return `${d}V${bottom}Z`;
}

/** A sheet of paper with its shadow on the one behind it. */
export const sheet = (edge: string, colour: string) =>
  [13, 10, 7, 4, 2]
    .map(up => `<path d="${edge}" fill="#0d1230" opacity=".09" transform="translate(0,${-up})"/>`)
    .join("") +
  `<path d="${edge}" fill="${colour}"/><path d="${edge}" fill="none" stroke="#fff" stroke-opacity=".12" stroke-width="3" transform="translate(0,2)"/>`;

/** A row of firs that stand on a line. */
export function firs(y: number, size: number, colour: string, chance: () => number) {
  const boughs = [
    [0, 0.3],
    [-0.34, 0.13],
    [-0.34, 0.23],
    [-0.66, 0.07],
    [-0.66, 0.14],
  ] as const;
  let trees = `M0 ${y - 0.44 * size}H${WIDTH}V${y}H0Z`; // no light falls between the trunks
  for (let x = -30; x < WIDTH + 40; x += size * 0.4 * (0.7 + chance() * 0.6)) {
    const tall = size * (0.9 + chance() * 0.25);
    const side = boughs.map(([up, out]) => [y + up * tall, out * size] as const);
    const left = side.map(([at, out]) => `${(x - out).toFixed(1)} ${at.toFixed(1)}`);
    const right = side.map(([at, out]) => `${(x + out).toFixed(1)} ${at.toFixed(1)}`).reverse();
    trees += `M${[...left, `${x.toFixed(1)} ${(y - tall).toFixed(1)}`, ...right].join("L")}Z`;
  }
  return `<path d="${trees}" fill="${colour}"/>`;
}

/** A row of pillars and boulders that stand on a line, or hang from one. */
function rocks(y: number, size: number, colour: string, chance: () => number, hanging = false) {
  const up = hanging ? 1 : -1;
  let d = "";
  for (let x = -40; x < WIDTH + 40; ) {
    const [width, height] = [size * (0.3 + chance() * 0.4), size * (0.4 + chance() * 0.7)];
    const peak = x + width * (0.35 + chance() * 0.3);
    d += `M${x.toFixed(1)} ${y}L${(x + width * 0.2).toFixed(1)} ${y + up * height * 0.6}L${peak.toFixed(1)} ${y + up * height}L${(x + width * 0.85).toFixed(1)} ${y + up * height * 0.5}L${(x + width * 1.1).toFixed(1)} ${y}Z`;
    x += width * 0.9;
  }
  return `<path d="${d}" fill="${colour}"/>`;
}

export const tuft = (x: number, y: number, k: number) =>
  `M${x.toFixed(1)} ${y.toFixed(1)}q${-3 * k} ${-12 * k} ${-9 * k} ${-15 * k}q${7 * k} ${3 * k} ${9 * k} ${8 * k}q${-k} ${-10 * k} ${k} ${-18 * k}` +
  `q${5 * k} ${8 * k} ${4 * k} ${17 * k}q${4 * k} ${-6 * k} ${10 * k} ${-8 * k}q${-6 * k} ${6 * k} ${-8 * k} ${16 * k}Z`;

/** Something that stands in the landscape: outlined, and without a rim, which only those have who act. */
export function standing(figure: Figure, x: number, y: number, size: number) {
  const drawn = drawFigure(figure, { outline: 9, rim: 0, edge: 8 }).replaceAll(INK, "#1d2f44");
  const k = size / 512;
  return (
    `<ellipse cx="${x}" cy="${y}" rx="${size * 0.34}" ry="${size * 0.07}" fill="#120c2a" opacity=".35"/>` +
    `<g transform="translate(${x},${y}) scale(${k}) translate(-256,-500)">${drawn}</g>`
  );
}

interface View {
  /** From the sky's upper edge down; the ground begins at `horizon`. */
  top: number;
  horizon: number;
  bottom: number;
  /** How far below the horizon the last sheet of paper begins. */
  depth: number;
  seed?: number;
}

export const moon = (x: number, y: number, light: string) =>
  [
    [110, 0.1],
    [80, 0.14],
    [50, 1],
  ]
    .map(([r, opacity]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${light}" opacity="${opacity}"/>`)
    .join("");

/** A landscape of torn paper, dark and far above, light and near below. */
export function landscape(mood: Mood, { top, horizon, bottom, depth, seed = 7 }: View) {
  const chance = scatter(seed);
  const row = mood.cave ? rocks : firs;
  const [sky, way] = [newId(), newId()];
  const ground = (part: number, height: number, step: number, colour: string, phase: number) =>
    sheet(torn(horizon + depth * part, height, step, bottom + 20, phase), colour);
  const [far, back, middle, near, front] = mood.ground;
  const [x, y] = [WIDTH * 0.78, horizon - 100];

  const road = (half: number) => {
    const [a, b, c] = [horizon + depth * 0.25, horizon + depth * 0.7, bottom];
    const side = (s: number) => [
      365 + s * half * 0.45,
      440 + s * half * 0.6,
      365 + s * half * 0.85,
      300 + s * half * 1.1,
      350 + s * half * 1.5,
    ];
    const [l, r] = [side(-1), side(1)];
    return (
      `M${l[0]} ${horizon}C${l[0] - 30} ${a} ${l[1]} ${a} ${l[2]} ${(a + b) / 2}S${l[3]} ${b} ${l[4]} ${c}H${r[4]}` +
      `C${r[3]} ${b} ${r[2] + 60} ${(a + b) / 2} ${r[1]} ${a}S${r[0]} ${a - 40} ${r[0]} ${horizon}Z`
    );
  };
  const tufts = Array.from(
    { length: 80 },
    () => [chance() * WIDTH, horizon + 30 + chance() * (bottom - horizon - 60)] as const,
  );
  const grass = tufts
    .filter(([tx]) => Math.abs(tx - 370) > 80)
    .map(([tx, ty]) => tuft(tx, ty, 0.5 + (ty - horizon) / (depth * 2)));
  const stand = mood.things.flatMap((thing, i) =>
    [0, 1].map(half => {
      const left = (i + half) % 2 === 0;
      const place = horizon + depth * (0.12 + 0.22 * i + 0.44 * half * (1 - i * 0.18)) + chance() * 60;
      return [
        thing,
        left ? 30 + chance() * 120 : WIDTH - 30 - chance() * 120,
        place,
        40 + ((place - horizon) / depth) * 26,
      ] as const;
    }),
  );
  const trees = [
    [0.08, 22, 96],
    [0.1, 700, 104],
    [0.36, 30, 130],
    [0.42, 694, 136],
    [0.74, 4, 164],
    [0.84, 716, 172],
  ] as const;
  const objects = [
    ...trees.map(([part, tx, size]) => [mood.tree, tx, horizon + depth * part, size] as const),
    ...stand.filter(([, , ty]) => ty < bottom - 80),
  ].sort((one, other) => one[2] - other[2]);

  return (
    `<defs>${downward(sky, mood.sky)}` +
    `<linearGradient id="${way}" x2="0" y2="1"><stop offset="0" stop-color="${mood.path[0]}" stop-opacity="0"/><stop offset=".2" stop-color="${mood.path[0]}"/>` +
    `<stop offset="1" stop-color="${mood.path[1]}"/></linearGradient></defs>` +
    `<rect y="${top}" width="${WIDTH}" height="${horizon - top + 60}" fill="url(#${sky})"/>` +
    (mood.cave ? rocks(top, 150, mood.woods[0], chance, true) : moon(x, y, mood.light)) +
    row(horizon + 8, 110, mood.woods[0], chance) +
    ground(0, 14, 120, far, 1) +
    row(horizon + depth * 0.05 + 6, 78, mood.woods[1], chance) +
    ground(0.05, 12, 150, back, 2) +
    ground(0.22, 20, 180, middle, 3) +
    ground(0.45, 22, 210, near, 5) +
    ground(0.72, 24, 190, front, 7) +
    `<path d="${road(92)}" fill="url(#${way})" opacity=".4"/><path d="${road(62)}" fill="url(#${way})" opacity=".5"/>` +
    `<path d="${grass.join("")}" fill="${mood.grass}" opacity=".8"/>` +
    objects.map(([figure, ox, oy, size]) => standing(figure, ox, oy, size)).join("")
  );
}

/** Dark corners, so that what happens in the middle stands out. */
export function vignette(y: number, height: number) {
  const id = newId();
  return (
    `<radialGradient id="${id}" cx=".5" cy=".5" r=".75"><stop offset=".62" stop-color="#0d0a26" stop-opacity="0"/>` +
    `<stop offset="1" stop-color="#0d0a26" stop-opacity=".6"/></radialGradient><rect y="${y}" width="${WIDTH}" height="${height}" fill="url(#${id})"/>`
  );
}

/** The wall that is defended: battlements with a paper edge, courses of stone below. */
export function wall(y: number, bottom: number) {
  const edge = `M-10 ${y + 24}V${bottom}H730V${y + 24}H684V${y}H616V${y + 24}H560V${y}H492V${y + 24}H436V${y}H284V${y + 24}H228V${y}H160V${y + 24}H104V${y}H36V${y + 24}Z`;
  const colours = ["#a9aecb", "#b8bcd6", "#9aa0c2", "#b0b5d0"];
  const stone = (x: number, top: number, width: number, height: number, colour: string) =>
    `<rect x="${x}" y="${top}" width="${width}" height="${height}" rx="7" fill="${colour}"/>` +
    `<rect x="${x + 4}" y="${top + 3}" width="${width - 8}" height="4" rx="2" fill="#fff" opacity=".28"/>`;
  let stones = [40, 164, 496, 620].map(x => stone(x, y + 5, 60, 22, colours[1])).join("");
  stones += stone(288, y + 5, 70, 22, colours[1]) + stone(362, y + 5, 70, 22, colours[3]);
  for (let row = 0; y + 31 + row * 30 < bottom; row++)
    for (let x = -60 + (row % 2) * 40, i = 0; x < 740; i++) {
      const width = 66 + ((i * 37 + row * 19) % 28);
      stones += stone(
        x,
        y + 31 + row * 30,
        width - 5,
        25,
        shade(colours[(i * 3 + row) % 4], -0.012 * Math.min(row, 12)),
      );
      x += width;
    }
  return (
    `<path d="${edge}" fill="${PAPER}" transform="translate(0,-5)"/>` +
    `<path d="${edge}" fill="#3a3360" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>${stones}`
  );
}
