import { type Element, shade } from "../colours.ts";
import type { Figure, Part, Spot } from "../figure.ts";

const CREAM = "#fff8ec", INK = "#1a1230", LIPS = "#7a2a3a";
const HEAD = "M256 96C350 96 402 160 398 226C396 290 336 326 256 326C176 326 116 290 114 226C110 160 162 96 256 96Z";
const DRAGON_HEAD = "M256 84C330 84 376 124 380 182C382 210 404 232 398 264C390 312 326 334 256 334C186 334 122 312 114 264C108 232 130 210 132 182C136 124 182 84 256 84Z";
const HORNS = {
  short: "M182 108C158 92 148 64 152 34C176 46 204 66 218 92Z",
  long: "M186 110C140 92 108 50 104 -16C140 24 186 40 224 88Z",
  curled: "M190 112C130 110 92 70 96 14C106 -10 130 -16 148 -4C128 10 130 40 152 56C176 70 206 70 226 92Z",
  jagged: "M190 112L126 74L150 62L96 -14L178 44L156 54L226 92Z",
  feathered: "M196 108C150 104 110 70 96 10C128 30 140 26 150 20C156 40 176 50 226 92Z",
};
const mirrored = (path: string) => path.replace(/(-?[\d.]+)[ ,](-?[\d.]+)/g, (_, x, y) => `${512 - Number(x)} ${y}`);

interface Kind {
  body: string;
  belly: string;
  horn: string;
  horns: keyof typeof HORNS;
  eye: string;
  wing: string;
  wings: string;
}
const kinds: Record<Element, Kind> = {
  1: { body: "#fff0cf", belly: "#ffd76a", horn: "#ffc53e", horns: "feathered", eye: "#d89a1e", wing: "feathered-wing", wings: "#ffffff" },
  2: { body: "#7e4fc8", belly: "#c9a2ff", horn: "#e3d0ff", horns: "curled", eye: "#ff4ad0", wing: "bat-wing", wings: "#9a62e8" },
  3: { body: "#e8472f", belly: "#ffc14a", horn: "#ffe2a8", horns: "long", eye: "#ff9a1e", wing: "bat-wing", wings: "#ff8a2e" },
  4: { body: "#5fb8f0", belly: "#e6faff", horn: "#e6faff", horns: "long", eye: "#2a6ae8", wing: "bat-wing", wings: "#a8ecff" },
  5: { body: "#4a5fb8", belly: "#ffe45c", horn: "#ffe45c", horns: "jagged", eye: "#ffc81e", wing: "spiky-wing", wings: "#ffe45c" },
};

const eye = (x: number, y: number, r: number, colour: string): Spot[] => [
  [x, y, r, r * 1.2, INK], [x, y + r * 0.15, r * 0.74, r * 0.9, colour], [x, y + r * 0.2, r * 0.36, r * 0.75, INK],
  [x - r * 0.3, y - r * 0.45, r * 0.36, r * 0.42, "#fff"], [x + r * 0.35, y + r * 0.5, r * 0.18, r * 0.2, "#ffffffcc"],
];
const eyes = (y: number, r: number, away: number, colour: string) => [...eye(256 - away, y, r, colour), ...eye(256 + away, y, r, colour)];

const wingsOf = ({ wing, wings }: Kind, scale: number, away: number, y: number, turn: number): Part[] =>
  [1, -1].map(side => ({ icon: wing, colour: wings, x: 256 - side * away, y, scale, turn: side * turn, flip: side < 0, piece: side > 0 ? "wing-left" : "wing-right" }));
const hornsOf = (path: string, colour: string): Part[] => [path, mirrored(path)].map(icon => ({ icon, colour, piece: "head" }));

/** Still in its egg. */
function hatchling(kind: Kind): Part[] {
  return [
    ...wingsOf(kind, 0.3, 170, 300, kind.wing === "bat-wing" ? -6 : 16),
    ...hornsOf(HORNS.short, kind.horn),
    { icon: "M150 300C140 400 180 470 256 470C332 470 372 400 362 300Z", colour: kind.body, piece: "head" },
    { icon: HEAD, colour: kind.body, shading: [60, 460], piece: "head", over: [[256, 300, 92, 52, kind.belly]], top: [
      ...eyes(212, 38, 70, kind.eye), [232, 262, 6, 4, INK], [280, 262, 6, 4, INK], ["M222 284Q256 316 290 284Q256 334 222 284Z", LIPS],
      ["M238 293L250 298L242 308Z", "#fff"], [134, 256, 18, 10, "#ff7a8a55"], [378, 256, 18, 10, "#ff7a8a55"],
    ] },
    { icon: "M112 372L150 344L184 384L222 346L256 388L292 346L328 384L362 344L400 372C404 470 340 520 256 520C172 520 108 470 112 372Z", colour: "#fff6e4", shading: [300, 620],
      over: [[180, 440, 22, 26, kind.belly], [300, 470, 28, 22, kind.belly], [350, 410, 16, 18, kind.belly], [236, 410, 13, 14, kind.belly]] },
  ];
}

/** Out of its egg, or full-grown with the horns of its element. On an icon its wings are folded. */
function dragon(kind: Kind, grown: boolean, folded: boolean): Part[] {
  const { body, belly, horn } = kind, leather = kind.wing === "bat-wing";
  return [
    ...(grown && !folded ? wingsOf(kind, 0.72, 236, 190, leather ? 4 : 22) : wingsOf(kind, 0.46, 196, 290, leather ? -4 : 14)),
    { icon: "M330 440C420 470 470 430 452 350L486 372L470 306L418 340L440 350C440 400 400 410 340 384Z", colour: body, piece: "tail" },
    { icon: "M176 470C140 470 128 512 150 522H228V470ZM336 470C372 470 384 512 362 522H284V470Z", colour: body, shading: [300, 560] },
    { icon: "M180 290C140 380 150 500 256 504C362 500 372 380 332 290Z", colour: body, shading: [240, 560],
      over: [["M212 300C190 380 196 490 256 494C316 490 322 380 300 300Z", belly], ["M180 372H332V382H180ZM180 412H332V422H180ZM180 450H332V460H180Z", shade(belly, -0.14)]] },
    { icon: "M170 348C140 360 128 396 142 420L176 414C180 392 192 380 204 372ZM342 348C372 360 384 396 370 420L336 414C332 392 320 380 308 372Z", colour: body, shading: [240, 500] },
    ...hornsOf(HORNS[grown ? kind.horns : "short"], horn),
    ...(grown ? ["M120 210L62 190L104 236L58 250L110 272ZM392 210L450 190L408 236L454 250L402 272Z", "M256 20L286 96H226Z"] : []).map(icon => ({ icon, colour: horn, piece: "head" })),
    { icon: DRAGON_HEAD, colour: body, shading: [60, 460], piece: "head", over: [["M120 262C160 236 210 250 256 250C302 250 352 236 392 262V350H120Z", belly]], top: [
      ...(grown ? eyes(198, 30, 66, kind.eye) : eyes(202, 36, 68, kind.eye)),
      ...(grown ? ([["M146 156L226 186L222 200L150 178Z", INK], ["M366 156L286 186L290 200L362 178Z", INK]] as Spot[]) : []),
      [226, 264, 9, 6, INK], [286, 264, 9, 6, INK], ["M176 288Q256 320 336 288Q256 338 176 288Z", LIPS], ["M196 295L212 300L202 318Z", CREAM], ["M316 295L300 300L310 318Z", CREAM],
    ] },
  ];
}

const BOW = "M256 352L196 316Q176 352 196 392ZM256 352L316 316Q336 352 316 392ZM236 336H276V372H236Z";
const COLLAR = "M150 372C170 336 210 338 256 352C302 338 342 336 362 372L340 400Q256 372 172 400Z";

/** What better pets wear, by the names of their pieces. */
const worn = (element: Element, folded: boolean): Record<string, Part[]> => ({
  bow: [{ icon: BOW, colour: element === 3 ? "#4aa0ff" : "#ff4b6e", shading: [300, 420] }],
  silver: [{ icon: COLLAR, colour: "#cfd8ec", shading: [320, 440] }, { icon: "emerald", colour: "#5ad0ff", y: 374, scale: 0.12 }],
  tiara: [{ icon: "jewel-crown", colour: "#e4ecfa", y: 66, scale: 0.3 }],
  gold: [{ icon: COLLAR, colour: "#ffc93e", shading: [320, 440] }, { icon: "emerald", colour: "#ff4b6e", y: 374, scale: 0.12 }],
  crown: [{ icon: "queen-crown", colour: "#ffc93e", y: 44, scale: 0.34 }],
  sun: [{ icon: "sun", colour: "#ffd24a", y: 236, scale: folded ? 1.15 : 1.5 }],
});

/** Colours 1 and 2 are hatchlings, 3 and 4 young dragons, 5 to 7 full-grown: stages 1 to 3. */
const stageOf = (colour: number) => Math.min(3, Math.ceil(colour / 2));
const wornBy = (colour: number) =>
  colour === 7 ? ["sun", "gold", "crown"] : colour === 6 ? ["silver", "tiara"] : colour === 2 || colour === 4 ? ["bow"] : [];

function assemble(element: Element, stage: number, names: string[], folded: boolean): Figure {
  const kind = kinds[element], wears = worn(element, folded);
  const parts = stage === 1 ? hatchling(kind) : dragon(kind, stage === 3, folded);
  const more = names.flatMap(name => wears[name].map(part => ({ ...part, piece: name })));
  const [first, ...rest] = [...more.filter(p => p.piece === "sun"), ...parts, ...more.filter(p => p.piece !== "sun")];
  return { ...first, before: rest };
}

/** A pet as it is, for its icon. */
export const pet = (element: Element, colour: number) => assemble(element, stageOf(colour), wornBy(colour), true);
/** A stage with all that any pet of it wears, for its puppet. */
export const petStage = (element: Element, stage: number) =>
  assemble(element, stage, stage === 3 ? ["silver", "tiara", "gold", "crown", "sun"] : ["bow"], false);
