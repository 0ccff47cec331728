import { ELEMENTS, elements, INK, PAPER, shade } from "./colours.ts";
import { scatter } from "./effects.ts";
import { drawFigure, drawPieces, type Figure, LOOKS, newId } from "./figure.ts";
import { icon } from "./icons.ts";
import type { Picture } from "./picture.ts";
import { downward, inset } from "./plates.ts";
import { clouds, rays, stars, TALL } from "./rooms.ts";
import { firs, landscape, MOODS, moon, type Place, sheet, standing, torn, vignette, WIDTH } from "./scenery.ts";
import { monsters } from "./tables/monsters.ts";
import { thing } from "./tables/thing.ts";

/** Something that stands in a place: where its feet are, in parts of the picture, and its size on a whole screen. */
type Prop = readonly [figure: Figure, x: number, y: number, size: number];

/** A window into a place. It gets dark from one part of its breadth or height to another, for the words on it. */
function vista(
  name: string,
  place: Place,
  width: number,
  height: number,
  [from, to]: readonly [from: number, to: number],
  ...props: (Prop | (() => string))[]
): Picture {
  const draw = () => {
    const [frame, calm] = [newId(), newId()];
    const k = width / WIDTH;
    const tall = height / k;
    const isWide = width > 1.5 * height;
    const mood = MOODS[place];
    const dark = shade(mood.sky[0], -0.03, 1.1);
    const rect = (edge: number, radius: number) =>
      `x="${edge}" y="${edge}" width="${width - 2 * edge}" height="${height - 2 * edge}" rx="${radius}"`;
    const veil = [
      [from, 0],
      [to, 0.9],
    ].sort((one, other) => one[0] - other[0]);
    return (
      `<defs><clipPath id="${frame}"><rect ${rect(7, 23)}/></clipPath><linearGradient id="${calm}" ${isWide ? "" : 'x2="0" y2="1"'}>` +
      veil.map(([at, opacity]) => `<stop offset="${at}" stop-color="${dark}" stop-opacity="${opacity}"/>`).join("") +
      `</linearGradient></defs>` +
      `<rect ${rect(0, 30)} fill="${INK}"/><rect ${rect(3, 27)} fill="${PAPER}"/><rect ${rect(6, 24)} fill="${INK}"/>` +
      `<g clip-path="url(#${frame})"><g transform="scale(${k})">` +
      landscape(mood, { top: 0, horizon: tall * 0.34, bottom: tall, depth: tall * 0.62, seed: 5 }) +
      rays(WIDTH * (isWide ? 0.73 : 0.5), tall * 0.4, WIDTH * (isWide ? 0.5 : 0.62), mood.path[1], 0.08) +
      props
        .map(prop =>
          typeof prop === "function" ? prop() : standing(prop[0], prop[1] * WIDTH, prop[2] * tall, prop[3]),
        )
        .join("") +
      `</g><rect width="${width}" height="${height}" fill="url(#${calm})"/></g>`
    );
  };
  return icon(name, draw, { size: 512, frame: [0, 0, width, height] });
}

const [LEFT, BELOW, RIGHT] = [
  [0.62, 0.2],
  [0.5, 0.76],
  [0.24, 0.7],
] as const;

const GOLD = "#ffc93e";
const banner = thing("tattered-banner", "#c8442e", GOLD);
const wagon = thing("mine-wagon", "#a07050", GOLD);
const crystals = thing("crystal-growth", "#8fe1ff");
const gems = thing("gems", "#6fd8ff", "#c8f4ff");

const [crown, chalice, blade, ruby] = [
  thing("queen-crown", GOLD, "#ff4b5e"),
  thing("holy-grail", GOLD),
  thing("broadsword", "#cfd8ec", GOLD),
  thing("gems", "#ff6a8a", "#ffc8d8"),
];

/** Elites stand in the lands of the main stages. */
export const frontPictures = (): Picture[] =>
  (["meadow", "harvest", "snow", "volcano", "marsh"] as const).map((place, i) =>
    vista(`raid/front_${i + 1}`, place, 696, 300, RIGHT),
  );

/** The entries of the raid hub. Who lives there is not in the picture: they move. */
export const raidPictures = (): Picture[] => [
  vista("raid/vista_1", "harvest", 336, 344, BELOW, [banner, 0.16, 0.56, 190], [banner, 0.86, 0.54, 170]),
  vista("raid/vista_2", "goldMine", 336, 344, BELOW, [wagon, 0.18, 0.58, 210], () =>
    hoard(610, 436, 250, GOLD, 3, crown),
  ),
  vista("raid/vista_3", "tower", 336, 344, BELOW, [thing("guarded-tower", "#8a7ac8", "#ffd76a"), 0.2, 0.58, 290]),
  vista("raid/vista_4", "gemMine", 336, 344, BELOW, [crystals, 0.16, 0.56, 210], [gems, 0.85, 0.58, 180]),
  vista(
    "raid/vista_5",
    "lair",
    688,
    300,
    LEFT,
    () => hoard(420, 266, 130, GOLD, 4, chalice),
    () => hoard(676, 286, 190, GOLD, 5, crown),
  ),
  vista("raid/vista_6", "infinity", 688, 290, LEFT),
  ...dragonPictures(),
  ...(
    [
      ["gold", wagon],
      ["gem", thing("mine-wagon", "#7a6a90", "#6fd8ff")],
    ] as const
  ).map(([name, figure]) =>
    icon(`raid/wagon_${name}`, () => drawFigure(figure, LOOKS.large), { size: 300, frame: [256, 500] }),
  ),
];

/** What the dragon of the screens is put together from: each piece about its middle, the wing about its joint. */
function dragonPictures(): Picture[] {
  const pieces: Record<string, readonly [figure: Figure, size: number, joint: readonly [number, number]]> = {
    head: [monsters[3001], 264, [256, 262]],
    body: [monsters[3002], 208, [256, 262]],
    stone: [monsters[3003], 208, [256, 262]],
    wing: [thing("bat-wing", "#b02a3a"), 330, [420, 130]],
  };
  return Object.entries(pieces).flatMap(([name, [figure, size, frame]]) =>
    (["rim", "body"] as const).map(layer =>
      icon(
        `raid/dragon/${name}${layer === "rim" ? "/rim" : ""}`,
        () => drawPieces(figure, LOOKS.figure).get("body")![layer],
        { size, frame },
      ),
    ),
  );
}

// ---- The tower, cut open: rooms on top of each other

const ROOM = 640;

/** Stones that show here and there in a wall. */
function stones(width: number, height: number, colour: string, seed: number) {
  const chance = scatter(seed);
  let d = "";
  for (let y = 16; y < height - 40; y += 30)
    for (let x = 20 + (y % 60 ? 30 : 0) + chance() * 90; x < width - 90; x += 90 + chance() * 190)
      d += `M${x.toFixed(0)} ${y}h${(44 + chance() * 26).toFixed(0)}v20h-${(44 + chance() * 20).toFixed(0)}Z`;
  return `<path d="${d}" fill="${colour}" stroke="${colour}" stroke-width="6" stroke-linejoin="round"/>`;
}

/** A bowl of fire on the wall, with its light. Where a flame moves in it, none is drawn. */
const torch = (x: number, y: number, isDrawn = true) => {
  const halo = newId();
  return (
    `<radialGradient id="${halo}"><stop offset="0" stop-color="#ffc46a" stop-opacity=".7"/><stop offset="1" stop-color="#ff9a3e" stop-opacity="0"/></radialGradient>` +
    `<circle cx="${x}" cy="${y - 20}" r="120" fill="url(#${halo})"/>` +
    (isDrawn
      ? inset(drawFigure(thing("small-fire", "#ff9a3e"), { outline: 20, rim: 0, edge: 9 }), 0.1, x, y - 18)
      : "") +
    `<path d="M${x - 7} ${y + 12}H${x + 7}V${y + 52}H${x - 7}Z" fill="#8a6a5a" stroke="${INK}" stroke-width="5"/>` +
    `<path d="M${x - 26} ${y}H${x + 26}L${x + 15} ${y + 22}H${x - 15}Z" fill="#b8a0c0" stroke="${INK}" stroke-width="5" stroke-linejoin="round"/>`
  );
};

/** An arched window through which the night is seen. */
const window = (x: number, y: number, w: number, light: string) =>
  `<path d="M${x - w / 2} ${y + w * 0.8}V${y}a${w / 2} ${w / 2} 0 0 1 ${w} 0V${y + w * 0.8}Z" fill="${light}" stroke="${INK}" stroke-width="8"/>` +
  `<path d="M${x} ${y - w / 2}V${y + w * 0.8}M${x - w / 2} ${y + w * 0.14}H${x + w / 2}" stroke="${INK}" stroke-width="5"/>`;

interface Air {
  wall: readonly [middle: string, edge: string];
  stone: string;
  floor: readonly [top: string, bottom: string];
}
const LIT: Air = { wall: ["#8a6ac0", "#3f3180"], stone: "#ffffff14", floor: ["#b48ae0", "#6a4aa8"] };
const DARK: Air = { wall: ["#453a80", "#272052"], stone: "#ffffff0c", floor: ["#4a4088", "#352c68"] };
const DONE: Air = { wall: ["#6a4a80", "#3a2a5a"], stone: "#ffffff10", floor: ["#8a6a98", "#5a4274"] };

/** A room between its outer walls, on its floor, with the ledge that the next one stands on. */
function room(height: number, { wall, stone, floor }: Air, within: string, seed: number) {
  const [back, ground, side] = [newId(), newId(), newId()];
  const pillar = (x: number) =>
    `<rect x="${x}" y="0" width="52" height="${height}" fill="${INK}"/><rect x="${x + 5}" y="0" width="42" height="${height}" fill="url(#${side})"/>` +
    Array.from(
      { length: Math.floor(height / 44) },
      (_, i) =>
        `<path d="M${x + 5} ${30 + i * 44}h42M${x + (i % 2 ? 18 : 32)} ${30 + i * 44}v-44" stroke="${INK}" stroke-opacity=".4" stroke-width="4"/>`,
    ).join("");
  return (
    `<defs><radialGradient id="${back}" cy=".6" r=".7"><stop offset="0" stop-color="${wall[0]}"/><stop offset="1" stop-color="${wall[1]}"/></radialGradient>` +
    `${downward(ground, floor)}<linearGradient id="${side}"><stop offset="0" stop-color="#8a80c0"/><stop offset="1" stop-color="#5a5094"/></linearGradient></defs>` +
    `<rect x="40" width="${ROOM - 80}" height="${height}" fill="url(#${back})"/><g transform="translate(40,0)">${stones(ROOM - 80, height, stone, seed)}</g>` +
    within +
    `<rect x="40" y="${height - 64}" width="${ROOM - 80}" height="40" fill="url(#${ground})"/><rect x="40" y="${height - 64}" width="${ROOM - 80}" height="4" fill="#fff" opacity=".25"/>` +
    pillar(14) +
    pillar(ROOM - 66) +
    `<rect x="0" y="${height - 28}" width="${ROOM}" height="28" rx="8" fill="${INK}"/><rect x="5" y="${height - 24}" width="${ROOM - 10}" height="18" rx="5" fill="#8a80c0"/>` +
    `<rect x="10" y="${height - 23}" width="${ROOM - 20}" height="4" rx="2" fill="#fff" opacity=".45"/>`
  );
}

const standard = (x: number) =>
  `<path d="M${x - 34} 26H${x + 34}V140L${x} 118L${x - 34} 140Z" fill="${INK}"/><path d="M${x - 28} 30H${x + 28}V128L${x} 109L${x - 28} 128Z" fill="#c2364e"/><path d="M${x - 28} 30H${x + 28}V42H${x - 28}Z" fill="${GOLD}"/>` +
  inset(drawFigure(thing("evil-eyes", "#ffd76a"), { outline: 18, rim: 0, edge: 8 }), 0.085, x, 76);

/** The room that is fought for, those above it, and those that are behind the player. */
export function towerPictures(): Picture[] {
  const made = (name: string, height: number, draw: () => string) =>
    icon(name, draw, { size: 512, frame: [0, 0, ROOM, height] });
  /** They lead up and out of the room. */
  const steps =
    `<path d="M418 0H574V40H418Z" fill="${INK}"/>` +
    Array.from(
      { length: 7 },
      (_, i) =>
        `<path d="M${364 + i * 30} ${132 - i * 19}H574V${136}H${364 + i * 30}Z" fill="${i % 2 ? "#7a5a90" : "#8f6ea4"}" stroke="${INK}" stroke-width="4"/>`,
    ).join("");
  return [
    made("raid/tower_now", 340, () =>
      room(
        340,
        LIT,
        rays(ROOM / 2, 190, 300, "#ffd9a0", 0.08) +
          standard(190) +
          standard(450) +
          torch(112, 150, false) +
          torch(528, 150, false),
        4,
      ),
    ),
    made("raid/tower_above", 176, () =>
      room(176, DARK, window(130, 62, 54, "#6a78d0") + window(510, 62, 54, "#6a78d0"), 8),
    ),
    made("raid/tower_below", 176, () => room(176, DONE, torch(130, 70) + steps, 11)),
  ];
}

/** A mound of coins or stones, with something precious on top. */
function hoard(x: number, y: number, width: number, colour: string, seed: number, ...prizes: Figure[]) {
  const chance = scatter(seed);
  const [fill, clip] = [newId(), newId()];
  const height = width * 0.46;
  const mound = `M${x - width / 2} ${y}Q${x - width * 0.36} ${y - height * 0.5} ${x - width * 0.14} ${y - height * 0.92}Q${x} ${y - height * 1.1} ${x + width * 0.16} ${y - height * 0.86}Q${x + width * 0.34} ${y - height * 0.44} ${x + width / 2} ${y}Q${x} ${y + width * 0.08} ${x - width / 2} ${y}Z`;
  const coins = Array.from({ length: 46 }, (_, i) => {
    const [cx, cy] = [x + (chance() - 0.5) * width, y - height + (i / 46) * height * 1.06];
    const r = width * 0.05;
    const light = shade(colour, chance() * 0.1);
    return (
      `<ellipse cx="${cx.toFixed(0)}" cy="${cy.toFixed(0)}" rx="${r.toFixed(1)}" ry="${(r * 0.58).toFixed(1)}" fill="${light}" stroke="${shade(colour, -0.3)}" stroke-width="2.5"/>` +
      `<ellipse cx="${cx.toFixed(0)}" cy="${(cy - r * 0.08).toFixed(1)}" rx="${(r * 0.56).toFixed(1)}" ry="${(r * 0.28).toFixed(1)}" fill="none" stroke="${shade(colour, -0.16)}" stroke-width="2"/>`
    );
  });
  return (
    `<ellipse cx="${x}" cy="${y + 4}" rx="${width * 0.54}" ry="${width * 0.08}" fill="${INK}" opacity=".4"/>` +
    prizes
      .map((prize, i) =>
        inset(
          drawFigure({ ...prize, turn: [-14, 16, 4][i] ?? 0 }, { outline: 13, rim: 0, edge: 9 }),
          width / 1250,
          x + ([-0.2, 0.22, 0][i] ?? 0) * width,
          y - height * (i < 2 ? 0.92 : 1.14),
        ),
      )
      .join("") +
    `<defs>${downward(fill, [shade(colour, 0.08), shade(colour, -0.14)])}<clipPath id="${clip}"><path d="${mound}"/></clipPath></defs>` +
    `<path d="${mound}" fill="${INK}" stroke="${INK}" stroke-width="9" stroke-linejoin="round"/><path d="${mound}" fill="url(#${fill})"/>` +
    `<g clip-path="url(#${clip})">${coins.join("")}</g>`
  );
}

/** A gallery of a mine: frames of wood lead into the depth, and rails come out of it. */
export function mine(place: Place, light: string, treasure: string, prizes: readonly Figure[]) {
  const [dark, floor, depth] = [newId(), newId(), newId()];
  const { woods, ground } = MOODS[place];
  const wood = place === "goldMine" ? "#a06a44" : "#7a6a90";
  const beam = (d: string, colour: string) =>
    `<path d="${d}" fill="${colour}" stroke="${INK}" stroke-width="6" stroke-linejoin="round"/>`;
  /** Two posts and a lintel; the farther, the smaller and the nearer to the light. */
  const frame = (k: number, tone: number) => {
    const [half, top, bottom, thick] = [330 * k, 420 - 330 * k, 420 + 250 * k, 46 * k];
    const [l, r] = [360 - half, 360 + half];
    const [post, lintel] = [shade(wood, tone), shade(wood, tone + 0.05)];
    return (
      `<path d="M-10 -10H730V900H-10ZM${l} ${bottom}V${top}H${r}V${bottom}Z" fill-rule="evenodd" fill="${shade(woods[0], tone * 0.8 - 0.02)}"/>` +
      beam(`M${l - thick * 0.2} ${bottom}L${l + thick * 0.2} ${top}H${l + thick * 1.2}L${l + thick} ${bottom}Z`, post) +
      beam(`M${r + thick * 0.2} ${bottom}L${r - thick * 0.2} ${top}H${r - thick * 1.2}L${r - thick} ${bottom}Z`, post) +
      beam(`M${l - thick} ${top - thick * 0.5}H${r + thick}V${top + thick * 0.6}H${l - thick}Z`, lintel)
    );
  };
  const sleepers = Array.from({ length: 9 }, (_, i) => {
    const y = 520 + 13 * i ** 2;
    const half = 40 + (y - 500) * 0.3;
    return beam(`M${360 - half} ${y}H${360 + half}L${364 + half} ${y + 8 + i * 3}H${356 - half}Z`, shade(wood, -0.06));
  }).join("");
  const rail = (side: number) =>
    `<path d="M${360 + side * 24} 505L${360 + side * 300} 1480H${360 + side * 270}L${360 + side * 18} 505Z" fill="#c8c4dc" stroke="${INK}" stroke-width="5"/>`;
  return (
    `<defs>${downward(dark, [woods[0], woods[1]])}${downward(floor, [ground[2], ground[0], shade(ground[0], -0.12)])}` +
    `<radialGradient id="${depth}"><stop offset="0" stop-color="#fffbe0"/><stop offset=".4" stop-color="${light}"/><stop offset="1" stop-color="${shade(light, -0.35)}"/></radialGradient></defs>` +
    `<rect width="${WIDTH}" height="${TALL}" fill="url(#${dark})"/><circle cx="360" cy="430" r="190" fill="url(#${depth})"/>` +
    frame(0.42, -0.02) +
    frame(0.66, -0.06) +
    frame(0.98, -0.1) +
    rays(360, 430, 520, light, 0.08) +
    sheet(`M-10 668L150 640L262 520H458L570 640L730 668V${TALL}H-10Z`, `url(#${floor})`) +
    sleepers +
    rail(-1) +
    rail(1) +
    hoard(84, 700, 280, treasure, 3, prizes[0], prizes[1]) +
    hoard(650, 690, 260, treasure, 6, prizes[2], prizes[1]) +
    hoard(40, 1010, 340, treasure, 8, prizes[2], prizes[0]) +
    hoard(690, 1030, 330, treasure, 9, prizes[1], prizes[0]) +
    vignette(0, TALL)
  );
}
export const goldMine = () => mine("goldMine", "#ffb83e", GOLD, [chalice, crown, thing("gold-bar", "#ffd76a")]);
export const gemMine = () => mine("gemMine", "#6fd8ff", "#6fc8f4", [crystals, gems, thing("minerals", "#c8a0ff")]);

/** The tower of the elements, a storey for each, and before it the circle in which its guards stand. */
export function spire() {
  const [sky, floor] = [newId(), newId()];
  const hues = elements.map(element => ELEMENTS[element].main);
  const storey = (i: number) => {
    const [top, bottom] = [288 + i * 74, 288 + (i + 1) * 74];
    const half = (at: number) => 40 + (at - 288) * 0.27;
    const [a, b] = [half(top), half(bottom)];
    const [stone, glass] = [newId(), newId()];
    const arch = (x: number, w: number) =>
      `<path d="M${x - w} ${bottom - 16}V${top + 40}a${w} ${w} 0 0 1 ${2 * w} 0V${bottom - 16}Z" fill="url(#${glass})" stroke="${INK}" stroke-width="5"/>`;
    return (
      `<defs><linearGradient id="${stone}"><stop offset="0" stop-color="#f6f0ff"/><stop offset=".55" stop-color="#c8b8ec"/><stop offset="1" stop-color="#8a78c4"/></linearGradient>` +
      `${downward(glass, ["#ffffff", hues[i]])}</defs>` +
      `<path d="M${360 - a} ${top}H${360 + a}L${360 + b} ${bottom}H${360 - b}Z" fill="url(#${stone})" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>` +
      arch(360, 13 + i * 2) +
      (i > 1 ? arch(360 - b * 0.58, 9 + i) + arch(360 + b * 0.58, 9 + i) : "") +
      `<path d="M${360 - b - 12} ${bottom - 8}H${360 + b + 12}V${bottom + 8}H${360 - b - 12}Z" fill="${hues[i]}" stroke="${INK}" stroke-width="6" stroke-linejoin="round"/>`
    );
  };
  const ring = hues
    .map((hue, i) => {
      const at = (angle: number) =>
        `${(360 + 262 * Math.cos(angle)).toFixed(0)} ${(776 + 78 * Math.sin(angle)).toFixed(0)}`;
      const [from, to] = [(i / 5) * 2 * Math.PI + 0.06, ((i + 1) / 5) * 2 * Math.PI - 0.06];
      return `<path d="M${at(from)}A262 78 0 0 1 ${at(to)}" fill="none" stroke="${hue}" stroke-width="12" stroke-linecap="round"/>`;
    })
    .join("");
  return (
    `<defs>${downward(sky, ["#1a1f5e", "#4a3f9c", "#9a62c8", "#f0a8c8"])}${downward(floor, ["#8a7ad0", "#5a4aa8", "#332c74"])}</defs>` +
    `<rect width="${WIDTH}" height="${TALL}" fill="url(#${sky})"/>${rays(360, 250, 640, "#fff0d0", 0.1)}` +
    stars(60, 20, 640, 21) +
    clouds(330, 230, "#6a58b8", 4) +
    clouds(520, 280, "#a07ad0", 7) +
    elements.map((_, i) => storey(i)).join("") +
    clouds(628, 300, "#c8a0e0", 2) +
    sheet(torn(650, 16, 150, TALL, 2), `url(#${floor})`) +
    standing(thing("crystal-shrine", "#b8a0f0"), 88, 742, 130) +
    standing(thing("crystal-shrine", "#b8a0f0"), 632, 742, 130) +
    `<ellipse cx="360" cy="788" rx="290" ry="92" fill="${INK}" opacity=".5"/><ellipse cx="360" cy="776" rx="286" ry="90" fill="${INK}"/>` +
    `<ellipse cx="360" cy="776" rx="278" ry="84" fill="#6a58b8"/>${ring}<ellipse cx="360" cy="776" rx="222" ry="62" fill="#8a76d8"/><ellipse cx="360" cy="776" rx="120" ry="32" fill="#a894f0"/>` +
    vignette(0, TALL)
  );
}

/** The camp before the elites' lands: standards at dusk. */
export const camp = () =>
  landscape(MOODS.harvest, { top: 0, horizon: 250, bottom: TALL, depth: 900, seed: 5 }) +
  rays(360, 210, 420, "#ffe0a0", 0.12) +
  standing(banner, 66, 330, 200) +
  standing(banner, 654, 330, 200) +
  vignette(0, TALL);

/** The night that the tower stands in. The woods below it are seen on tall screens. */
export function night() {
  const sky = newId();
  return (
    `<defs>${downward(sky, ["#0f0c30", "#2a2364", "#5a3f98", "#a86ab0"])}</defs><rect width="${WIDTH}" height="${TALL}" fill="url(#${sky})"/>` +
    moon(600, 210, "#fff0cc") +
    stars(80, 20, 1000, 4) +
    clouds(430, 260, "#4a3f8c", 3) +
    clouds(760, 300, "#6a58a8", 5) +
    clouds(1090, 330, "#8a6ab8", 9) +
    firs(1250, 120, "#6a4a9a", scatter(3)) +
    sheet(torn(1250, 18, 150, TALL, 2), "#54408c") +
    firs(1400, 150, "#463680", scatter(6)) +
    sheet(torn(1400, 20, 170, TALL, 4), "#3a2f74") +
    vignette(0, TALL)
  );
}

/** Where the dragon lies: a gate in the rock, from which it comes over its gold. */
export function lair() {
  const [dark, mouth, floor] = [newId(), newId(), newId()];
  const side =
    sheet("M-10 0H170L130 150L190 300L120 470L150 640L70 800L96 940L-10 1010Z", "#3e1430") +
    sheet("M-10 0H100L66 190L116 360L50 540L80 720L20 900H-10Z", "#5a1f3a");
  return (
    `<defs>${downward(dark, ["#200a20", "#5a1730", "#8a2436"])}${downward(floor, ["#6a3042", "#48203a", "#2a1230"])}` +
    `<radialGradient id="${mouth}"><stop offset="0" stop-color="#ffd27a"/><stop offset=".5" stop-color="#f0703a"/><stop offset="1" stop-color="#a82a36"/></radialGradient></defs>` +
    `<rect width="${WIDTH}" height="${TALL}" fill="url(#${dark})"/>${rays(360, 330, 620, "#ff9a4a", 0.1)}` +
    `<path d="M180 470V300Q200 150 360 140Q520 150 540 300V470Z" fill="${INK}"/><path d="M196 470V304Q214 166 360 156Q506 166 524 304V470Z" fill="url(#${mouth})"/>` +
    `${side}<g transform="translate(${WIDTH},0) scale(-1,1)">${side}</g>` +
    sheet(torn(450, 14, 120, TALL, 1), "#7a3444") +
    hoard(110, 540, 230, GOLD, 2, crown) +
    hoard(620, 536, 220, GOLD, 4, ruby) +
    sheet(torn(560, 16, 150, TALL, 3), "#6a2c40") +
    hoard(40, 736, 300, GOLD, 5, blade, chalice) +
    hoard(690, 740, 310, GOLD, 7, chalice, blade) +
    sheet(torn(740, 18, 180, TALL, 5), `url(#${floor})`) +
    hoard(-6, 1010, 330, GOLD, 12, ruby, crown) +
    hoard(728, 1016, 340, GOLD, 13, crown, ruby) +
    standing(thing("animal-skull", "#e8dcc8"), 190, 960, 74) +
    standing(thing("ribcage", "#e8dcc8"), 540, 940, 80) +
    `<ellipse cx="360" cy="890" rx="270" ry="60" fill="${INK}" opacity=".35"/>` +
    stars(24, 120, 560, 14) +
    vignette(0, TALL)
  );
}
