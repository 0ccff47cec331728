import { INK, PAPER, QUALITIES, shade } from "./colours.ts";
import { drawFigure, LOOKS, newId } from "./figure.ts";
import { figureIcon, icon } from "./icons.ts";
import type { Picture } from "./picture.ts";
import { bandOf, downward, glowing, inset } from "./plates.ts";
import { signs } from "./tables/signs.ts";
import { lettering } from "./text.ts";

const qualities = [1, 2, 3, 4, 5, 6, 7];
const rect = (x: number, y: number, width: number, height: number, radius: number, fill: string, more = "") =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;

/** Up to three stars, or a mark of letters, for the corner of an icon. */
const STAR = "M256 30L318 176L476 190L356 294L392 448L256 366L120 448L156 294L36 190L194 176Z";
const stars = (count: number) =>
  Array.from({ length: count }, (_, i) =>
    inset(
      drawFigure({ icon: STAR, colour: "#ffd23e" }, { outline: 34, rim: 0, edge: 12 }),
      0.4,
      256 + (i - (count - 1) / 2) * 190,
    ),
  ).join("");
const mark = (letters: string, colours: readonly [string, string], size = 420) =>
  lettering(letters, { size, colours, outlines: [[size * 0.11, INK]], detail: 0.25 });

/** A strip behind a line of text: 9 patches that stretch. */
function strip(colours: readonly string[], face: string, slanted = false) {
  const band = newId();
  return (
    `<defs>${downward(band, colours, slanted)}</defs>${rect(0, 0, 512, 256, 84, INK)}${rect(14, 14, 484, 228, 72, `url(#${band})`)}` +
    `${rect(34, 34, 444, 188, 54, face)}${rect(70, 44, 372, 18, 9, "#fff", 'opacity=".22"')}`
  );
}
const STRIP = { size: 160, frame: [0, 0, 512, 256], borders: [110, 110, 110, 110] } as const;

/** The tall frame that a pet stands in, and the small one of its helpers. */
function petFrame(quality: number, studs: boolean) {
  const [band, light] = [newId(), newId()];
  const { plate, rim } = QUALITIES[quality - 1];
  const corner = (x: number, y: number) =>
    `<path d="M${x} ${y - 34}L${x + 34} ${y}L${x} ${y + 34}L${x - 34} ${y}Z" fill="${shade(rim, 0.05)}" stroke="${INK}" stroke-width="10"/>`;
  return (
    `<defs>${downward(band, bandOf(quality), quality === 7)}${glowing(light, shade(plate, 0.1), shade(plate, -0.24))}</defs>` +
    `${rect(0, 0, 512, 600, 90, INK)}${rect(14, 14, 484, 572, 78, `url(#${band})`)}${rect(40, 40, 432, 520, 56, INK)}${rect(49, 49, 414, 502, 48, `url(#${light})`)}` +
    `<ellipse cx="256" cy="480" rx="170" ry="44" fill="${INK}" opacity=".35"/>${
      studs
        ? [
            [46, 46],
            [466, 46],
            [46, 554],
            [466, 554],
          ]
            .map(([x, y]) => corner(x, y))
            .join("")
        : ""
    }`
  );
}

const RANKS = ["D", "C", "B", "A", "S", "SS", "SSS"];
/** A ribbon that says how rare a pet is. */
function rarity(quality: number) {
  const band = newId();
  const { rim } = QUALITIES[quality - 1];
  const letters = RANKS[quality - 1];
  return (
    `<defs>${downward(band, bandOf(quality), true)}</defs><path d="M20 60H492L440 160L492 260H20L72 160Z" fill="url(#${band})" stroke="${INK}" stroke-width="20" stroke-linejoin="round"/>` +
    lettering(letters, {
      y: 160,
      size: 190,
      colours: ["#ffffff", shade(rim, 0.1, 0.5)],
      outlines: [[22, INK]],
      detail: 0.5,
    })
  );
}

const METALS = ["#b08a68", "#c98a5a", "#a8b4cc", "#cfd8ec", "#e0b04a", "#ffc93e", "#ff8ad8"];
/** The emblem of a tier of the dragon raid: richer from tier to tier. */
function tier(rank: number) {
  const metal = METALS[rank - 1];
  return drawFigure(
    {
      icon: "M256 60L430 120V280Q420 420 256 500Q92 420 82 280V120Z",
      colour: shade(metal, -0.04),
      over: [
        [
          "M256 100L392 146V280Q384 392 256 456Q128 392 120 280V146Z",
          ["#5a4a8a", "#7a2f5a", "#3f6ac0", "#4a5ad0", "#8a4ae0", "#c22c48", "#6a2ab8"][rank - 1],
        ],
      ],
      behind:
        rank > 2
          ? [1, -1].map(side => ({
              icon: "feathered-wing",
              colour: shade(metal, 0.06),
              x: 256 - side * 180,
              y: 220,
              scale: 0.4 + rank * 0.03,
              turn: side * 18,
              flip: side < 0,
            }))
          : [],
      before: [
        { icon: "dragon-head", colour: shade(metal, 0.1), x: 256, y: 276, scale: 0.46 },
        ...(rank > 4 ? [{ icon: "queen-crown", colour: "#ffc93e", x: 256, y: 50, scale: 0.34 }] : []),
        ...Array.from({ length: Math.min(3, Math.ceil(rank / 2)) }, (_, i) => ({
          icon: STAR,
          colour: "#ffd23e",
          x: 256 + (i - (Math.min(3, Math.ceil(rank / 2)) - 1) / 2) * 76,
          y: 474,
          scale: 0.15,
        })),
      ],
    },
    LOOKS.icon,
  );
}

/** The head of a reward bracket: 9 for the first place, 1 for the last. */
function bracket(place: number) {
  const colour = ["#6f789c", "#6f789c", "#5c9a3e", "#4460d8", "#7d50d8", "#c98a5a", "#c98a5a", "#a8b4cc", "#e0a02e"][
    place - 1
  ];
  const band = newId();
  return (
    `<defs>${downward(band, [shade(colour, 0.1), shade(colour, -0.1)])}</defs><path d="M6 20H506L460 100L506 180H6L52 100Z" fill="${INK}"/>` +
    `<path d="M34 34H478L440 100L478 166H34L72 100Z" fill="url(#${band})"/><path d="M60 42H452" stroke="#fff" stroke-opacity=".4" stroke-width="9" stroke-linecap="round"/>` +
    (place > 6
      ? inset(drawFigure({ icon: "laurel-crown", colour: "#fff0b0", open: true }, LOOKS.framed), 0.27, 132, 100)
      : "")
  );
}

/** How bad a monster's bonus is. */
function warning(colour: string, corners: boolean) {
  const band = newId();
  return (
    `<defs>${downward(band, [shade(colour, 0.1), shade(colour, -0.2)])}</defs>${rect(4, 4, 504, 504, 96, INK)}${rect(20, 20, 472, 472, 82, `url(#${band})`)}${rect(54, 54, 404, 404, 54, "#2a1d4a")}` +
    (corners
      ? `<path d="M54 150V108A54 54 0 0 1 108 54H150ZM458 362V404A54 54 0 0 1 404 458H362Z" fill="${shade(colour, 0.08)}"/>`
      : "")
  );
}

const pieces = ["knight", "rook", "queen", "bishop", "king"];

/** Signs stand beside words, entries by themselves, and goods are what the eye goes to. */
const sizeOf = (name: string) =>
  name.startsWith("sign/") ? 56 : name.startsWith("shop/") ? 110 : name.startsWith("cave/") ? 150 : 84;

/** What buttons, tabs and lines are marked with. */
export const signPictures = (): Picture[] =>
  Object.entries(signs).map(([name, figure]) => figureIcon(name, figure, LOOKS.icon, { size: sizeOf(name) }));

/** What a piece of equipment bears in its corners. */
export const gradePictures = (): Picture[] => [
  ...[1, 2, 3].map(count =>
    icon(`equip/itemstar${count}`, () => stars(count), { size: 60, frame: [-40, 150, 592, 212] }),
  ),
  icon("equip/itemS", () => mark("S", ["#ffd0f4", "#ff5ac0"]), { size: 44 }),
  icon("equip/itemSS", () => mark("SS", ["#fff0a8", "#ffb01e"], 300), { size: 56 }),
];

/** Frames and badges of the screens. */
export const framePictures = (): Picture[] => [
  ...qualities.map(q =>
    icon(`equip/bottom_weapon_lv${q}`, () => strip(bandOf(q), shade(QUALITIES[q - 1].plate, -0.16), q === 7), STRIP),
  ),
  ...qualities.map(q =>
    icon(`pet/Frame_large_lv${q}`, () => petFrame(q, q > 4), {
      size: 230,
      frame: [0, 0, 512, 600],
      borders: [100, 100, 100, 100],
    }),
  ),
  ...qualities.map(q =>
    icon(`pet/Frame_small_lv${q}`, () => petFrame(q, false), {
      size: 150,
      frame: [0, 0, 512, 600],
      borders: [100, 100, 100, 100],
    }),
  ),
  ...qualities.map(q => icon(`pet/rarelity_pet_lv${q}`, () => rarity(q), { size: 96, frame: [0, 40, 512, 240] })),
  ...(
    [
      ["1", ["#ffe27a", "#c87a12"], "#7a4a1a"],
      ["2~3", ["#eef4ff", "#8a9ac0"], "#4a5578"],
      ["4~10", ["#e8b08a", "#9a5a2e"], "#5a3a4a"],
      ["10+", ["#7a70c8", "#4a40a0"], "#332c74"],
    ] as const
  ).map(([places, colours, face]) => icon(`rank/bottom_ranking_${places}`, () => strip(colours, face), STRIP)),
  ...qualities.map(rank => icon(`raid/rank${rank}_event`, () => tier(rank), { size: 110 })),
  ...[1, 2, 3, 4, 5, 6, 7, 8, 9].map(place =>
    icon(`raid/bottom_reward_${place}`, () => bracket(place), { size: 240, frame: [0, 10, 512, 180] }),
  ),
  ...(
    [
      ["r", "#7ab04a", false],
      ["sr", "#8a5ae8", false],
      ["ssr", "#ff4d5e", true],
    ] as const
  ).map(([name, colour, corners]) =>
    icon(`UI/bottom_debuff_${name}`, () => warning(colour, corners), { size: 96, frame: [0, 0, 512, 512] }),
  ),
  ...pieces.flatMap((piece, i) =>
    (
      [
        ["blue", "#5aa8ff"],
        ["red", "#ff5a5e"],
      ] as const
    ).map(([side, colour]) =>
      figureIcon(`UI/${9001 + i}_${side}`, { icon: `chess-${piece}`, colour, second: shade(colour, -0.1) }),
    ),
  ),
];

/** By itself, since it is the first thing that players see. */
export const logoPicture = () => icon("logo", logo, { size: 620, frame: [-36, 50, 584, 250] });

/** The game's name, written in light: each letter stands a little aslant, a star crowns the first. */
function logo() {
  const letters = [..."Quarnel"];
  const places = [46, 128, 204, 276, 344, 414, 474];
  const written = (outlines: [number, string][], colours: readonly [string, string]) =>
    letters
      .map((letter, i) =>
        lettering(letter, {
          x: places[i],
          y: 206 - Math.sin((i / 6) * Math.PI) * 22 - (i ? 0 : 8),
          size: i ? 118 : 158,
          turn: (i - 3) * 3.5,
          colours,
          outlines,
          detail: 3,
        }),
      )
      .join("");
  const star = inset(
    drawFigure({ icon: "polar-star", colour: "#fff0b0" }, { outline: 26, rim: 22, edge: 12 }),
    0.17,
    478,
    118,
  );
  return (
    written([[20, PAPER]], [PAPER, PAPER]) +
    written([[13, INK]], [INK, INK]) +
    `<g transform="translate(0,5)">${written([[5, "#7a3aa8"]], ["#7a3aa8", "#5a2a86"])}</g>` +
    written([[1.5, "#fffdf2"]], ["#fff6c8", "#ffb01e"]) +
    star
  );
}
