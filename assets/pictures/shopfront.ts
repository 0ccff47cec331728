import { INK, PAPER, shade } from "./colours.ts";
import { scatter } from "./effects.ts";
import { drawFigure, newId } from "./figure.ts";
import { figureIcon, icon } from "./icons.ts";
import type { Picture } from "./picture.ts";
import { downward, glowing } from "./plates.ts";
import { bothSides, rays, stars, TALL } from "./rooms.ts";
import { sheet, standing, vignette, WIDTH } from "./scenery.ts";
import { signs } from "./tables/signs.ts";
import { thing } from "./tables/thing.ts";

const MIDDLE = WIDTH / 2;

/** The back wall of the shop: boards in the light of a lantern, for shelves to hang on. */
export function boards() {
  const [wood, light] = [newId(), newId()];
  const chance = scatter(21);
  const planks = Array.from({ length: 8 }, (_, i) => {
    const x = i * 90;
    const tone = ["#0d1230", "#fff0c8"][i % 2];
    return (
      `<rect x="${x}" width="90" height="${TALL}" fill="${tone}" opacity="${(0.03 + chance() * 0.04).toFixed(3)}"/>` +
      `<rect x="${x}" width="4" height="${TALL}" fill="#2a1238" opacity=".55"/><rect x="${x + 4}" width="2" height="${TALL}" fill="#ffd9b0" opacity=".12"/>`
    );
  });
  return (
    `<defs>${downward(wood, ["#6e3560", "#6a3262", "#4a2658"])}${glowing(light, "#ffcf8a", "#ffcf8a")}` +
    `<radialGradient id="${light}g"><stop offset="0" stop-color="#ffcf8a" stop-opacity=".42"/><stop offset="1" stop-color="#ffcf8a" stop-opacity="0"/></radialGradient></defs>` +
    `<rect width="${WIDTH}" height="${TALL}" fill="url(#${wood})"/>${planks.join("")}` +
    `<ellipse cx="${MIDDLE}" cy="360" rx="440" ry="480" fill="url(#${light}g)"/>${vignette(0, TALL)}`
  );
}

/** Where followers are called: an arch that opens into the night, banners, candles, and a round floor for the circle. */
export function summoning() {
  const [night, beyond, floor, stone] = [newId(), newId(), newId(), newId()];
  const arch = (inset: number) =>
    `M${150 + inset} 560V${250}Q${150 + inset} ${44 + inset} ${MIDDLE} ${24 + inset}Q${570 - inset} ${44 + inset} ${570 - inset} 250V560Z`;
  const joints = Array.from({ length: 11 }, (_, i) => {
    const a = Math.PI + (i / 10) * Math.PI;
    const [c, s] = [Math.cos(a), Math.sin(a)];
    return `M${(MIDDLE + c * 176).toFixed(0)} ${(232 + s * 176).toFixed(0)}L${(MIDDLE + c * 214).toFixed(0)} ${(232 + s * 214).toFixed(0)}`;
  });
  const cloth = (x: number, colour: string) =>
    `<path d="M${x} -10H${x + 74}V262L${x + 37} 226L${x} 262Z" fill="#0d1230" opacity=".4" transform="translate(5,9)"/>` +
    `<path d="M${x} -10H${x + 74}V262L${x + 37} 226L${x} 262Z" fill="${colour}" stroke="${INK}" stroke-width="5" stroke-linejoin="round"/>` +
    `<path d="M${x + 9} -10V242M${x + 65} -10V242" stroke="#ffd76a" stroke-width="4" opacity=".85"/>` +
    `<g transform="translate(${x + 37},112) scale(.105) translate(-256,-256)">${drawFigure(thing("polar-star", "#ffd76a"), { outline: 20, rim: 0, edge: 12 })}</g>`;
  const candles = (x: number, y: number, size: number) =>
    `<circle cx="${x}" cy="${y - size * 0.6}" r="${size * 1.3}" fill="url(#${floor}l)"/>` +
    standing(thing("candles", "#f4e2c0", "#ffb43e"), x, y, size);
  return (
    `<defs>${downward(night, ["#1c1546", "#32256f", "#2a1f60"])}${downward(beyond, ["#241a66", "#5a3ab8", "#b07af0", "#ffc8e0"])}` +
    `${downward(floor, ["#6a50b0", "#382a78", "#2a1f60"])}${downward(stone, ["#8f84c8", "#564a94"])}` +
    `<radialGradient id="${floor}l"><stop offset="0" stop-color="#ffc070" stop-opacity=".55"/><stop offset="1" stop-color="#ffc070" stop-opacity="0"/></radialGradient></defs>` +
    `<rect width="${WIDTH}" height="680" fill="url(#${night})"/>` +
    Array.from({ length: 9 }, (_, row) =>
      Array.from({ length: 8 }, (_, i) => {
        const x = i * 100 - (row % 2) * 50;
        return `<rect x="${x + 3}" y="${row * 60 + 3}" width="94" height="54" rx="8" fill="#fff" opacity="${0.018 + ((i * 7 + row * 5) % 5) * 0.007}"/>`;
      }).join(""),
    ).join("") +
    `<path d="${arch(-14)}" fill="${INK}"/><path d="${arch(-9)}" fill="url(#${stone})"/><path d="${joints.join("")}" stroke="${INK}" stroke-opacity=".5" stroke-width="4"/>` +
    `<path d="${arch(28)}" fill="${INK}"/><clipPath id="${stone}c"><path d="${arch(33)}"/></clipPath>` +
    `<g clip-path="url(#${stone}c)"><path d="${arch(33)}" fill="url(#${beyond})"/>${rays(MIDDLE, 330, 420, "#ffe0f4", 0.14)}${stars(46, 50, 420, 4)}</g>` +
    bothSides(cloth(34, "#7a2f78")) +
    sheet("M-10 508Q360 468 730 508V700H-10Z", `url(#${floor})`) +
    bothSides(candles(66, 566, 92) + candles(132, 530, 62)) +
    `<ellipse cx="${MIDDLE}" cy="574" rx="262" ry="84" fill="${INK}" opacity=".45"/><ellipse cx="${MIDDLE}" cy="562" rx="252" ry="78" fill="${INK}"/>` +
    `<ellipse cx="${MIDDLE}" cy="558" rx="246" ry="72" fill="#b8862e"/><ellipse cx="${MIDDLE}" cy="548" rx="246" ry="72" fill="#ffd76a"/>` +
    `<ellipse cx="${MIDDLE}" cy="547" rx="226" ry="62" fill="#3a2386" stroke="${INK}" stroke-width="4"/>`
  );
}

/** Gold and gems up to the walls, and in their midst a stage for whoever comes with a gift. */
export function treasury() {
  const [glow, floor] = [newId(), newId()];
  const heap = (x: number, y: number, size: number, icon: string, colour: string, second: string) =>
    standing(thing(icon, colour, second), x, y, size);
  const side =
    sheet("M-10 -200H150Q110 150 40 330Q74 470 50 900H-10Z", "#5e1c44") +
    sheet("M-10 -200H96Q72 130 8 300Q36 470 20 900H-10Z", "#8a2c56") +
    `<path d="M46 318Q30 342 2 336" stroke="#ffd76a" stroke-width="12" stroke-linecap="round"/>`;
  return (
    `<defs>${glowing(glow, "#ffb46a", "#5a1a44")}${downward(floor, ["#b8503e", "#5a1c3e"])}</defs><rect y="-200" width="${WIDTH}" height="1110" fill="url(#${glow})"/>` +
    rays(MIDDLE, 470, 820, "#fff0c0", 0.12) +
    stars(46, -140, 620, 17) +
    bothSides(side) +
    [
      heap(108, 716, 190, "gold-stack", "#ffc93e", "#fff0a8"),
      heap(622, 716, 190, "gold-stack", "#ffc93e", "#fff0a8"),
    ].join("") +
    sheet("M-10 700Q360 640 730 700V910H-10Z", `url(#${floor})`) +
    [
      heap(84, 812, 150, "coins-pile", "#ffc93e", "#fff0a8"),
      heap(640, 812, 150, "open-treasure-chest", "#a8643a", "#ffc93e"),
      heap(182, 846, 84, "gems", "#6fd8ff", "#c8f4ff"),
      heap(546, 850, 78, "rupee", "#ff7ad0", "#ffc8f0"),
    ].join("") +
    `<ellipse cx="${MIDDLE}" cy="808" rx="186" ry="50" fill="${INK}" opacity=".5"/><ellipse cx="${MIDDLE}" cy="796" rx="176" ry="46" fill="${INK}"/><ellipse cx="${MIDDLE}" cy="793" rx="170" ry="41" fill="#b8862e"/>` +
    `<ellipse cx="${MIDDLE}" cy="784" rx="170" ry="41" fill="#ffd76a"/><ellipse cx="${MIDDLE}" cy="783" rx="148" ry="33" fill="#c83a5a" stroke="${INK}" stroke-width="4"/><ellipse cx="${MIDDLE}" cy="783" rx="104" ry="22" fill="#e8607a"/>`
  );
}

/** A cave of pink crystals. The dragon that guards them sits on the mound in its middle, at a height of 560. */
export function hoard() {
  const [glow, mound, floor] = [newId(), newId(), newId()];
  const crystal = (x: number, y: number, size: number, icon = "crystal-growth") =>
    standing(thing(icon, icon === "rupee" ? "#ff7ad0" : "#e86ac8", "#ffc8f0"), x, y, size);
  const rock =
    sheet("M-10 -300H190L150 -120L206 20L120 170L150 330L70 470L96 640H-10Z", "#3a1650") +
    sheet("M-10 -300H120L84 -140L126 10L56 190L84 340L24 500L40 640H-10Z", "#54205e");
  return (
    `<defs>${glowing(glow, "#d858b4", "#2c1048")}${downward(mound, ["#ffb8e4", "#c84aa8", "#7a2a80"])}${downward(floor, ["#6a2a72", "#3a1650"])}</defs>` +
    `<rect y="-300" width="${WIDTH}" height="960" fill="url(#${glow})"/>${rays(MIDDLE, 300, 640, "#ffc4ee", 0.1)}${stars(50, -260, 480, 23)}` +
    bothSides(
      rock +
        `<g transform="translate(150,-300) scale(1,-1)">${crystal(0, 0, 170)}</g>` +
        crystal(120, 486, 230) +
        crystal(38, 520, 170, "crystal-cluster"),
    ) +
    sheet("M-10 490Q360 450 730 490V680H-10Z", `url(#${floor})`) +
    `<path d="M70 650Q130 540 240 526Q300 496 360 500Q420 496 480 526Q590 540 650 650Z" fill="url(#${mound})" stroke="${INK}" stroke-width="6"/>` +
    bothSides(
      [
        [196, 578, 84],
        [262, 604, 72],
        [128, 606, 96],
        [48, 612, 92],
        [330, 630, 80],
        [204, 640, 78],
      ]
        .map(([x, y, size]) => crystal(x, y, size, "rupee"))
        .join(""),
    )
  );
}

/** Under an open dome, by the light of the stars: where their stones are sold. Whoever sells them stands at a height of 470. */
export function observatory() {
  const [sky, dome, floor, light] = [newId(), newId(), newId(), newId()];
  const arch = (inset: number) => `M${96 + inset} 480V${230}A264 264 0 0 1 ${624 - inset} 230V480Z`;
  const milky = Array.from({ length: 5 }, (_, i) => {
    const y = 330 - i * 56;
    return `<ellipse cx="${160 + i * 104}" cy="${y}" rx="${120 - i * 6}" ry="46" transform="rotate(-30 ${160 + i * 104} ${y})" fill="#c8a8ff" opacity=".13"/>`;
  });
  return (
    `<defs>${downward(sky, ["#0e1450", "#2a3aa0", "#7a6ae0", "#f0a8e0"])}${downward(dome, ["#1a1c58", "#2c2f80", "#262868"])}${downward(floor, ["#5a58c0", "#2a2a74"])}${glowing(light, "#fff0b0", "#fff0b000")}</defs>` +
    `<rect y="-40" width="${WIDTH}" height="640" fill="url(#${dome})"/>` +
    bothSides(
      `<path d="M0 40L96 90M0 190L84 210M0 340L92 340" stroke="#6a70e0" stroke-opacity=".4" stroke-width="5"/>`,
    ) +
    `<path d="${arch(-16)}" fill="${INK}"/><path d="${arch(-11)}" fill="#d8a83e"/><path d="${arch(-3)}" fill="${INK}"/><clipPath id="${sky}c"><path d="${arch(2)}"/></clipPath>` +
    `<g clip-path="url(#${sky}c)"><path d="${arch(2)}" fill="url(#${sky})"/>${milky.join("")}${stars(110, -20, 420, 31)}${rays(MIDDLE, 250, 420, "#e8d8ff", 0.08)}</g>` +
    sheet("M-10 452Q360 420 730 452V640H-10Z", `url(#${floor})`) +
    standing(thing("telescope", "#e0a83e", "#fff0a8"), 128, 500, 210) +
    standing(thing("astrolabe", "#e0a83e", "#8fa8ff"), 596, 500, 170) +
    `<ellipse cx="${MIDDLE}" cy="490" rx="170" ry="40" fill="${INK}" opacity=".5"/><ellipse cx="${MIDDLE}" cy="480" rx="160" ry="36" fill="${INK}"/>` +
    `<ellipse cx="${MIDDLE}" cy="477" rx="154" ry="32" fill="#d8a83e"/><ellipse cx="${MIDDLE}" cy="470" rx="154" ry="32" fill="#3440a8"/><ellipse cx="${MIDDLE}" cy="470" rx="108" ry="20" fill="#5a68e0"/>`
  );
}

/** A shop window lined with velvet: what it shows is put in by the screen. */
function showcase([dark, bright, velvet]: readonly [string, string, string]) {
  const [back, cushion, clip] = [newId(), newId(), newId()];
  const [w, h] = [680, 330];
  const drape =
    `<path d="M0 0H150Q120 60 60 90Q40 190 26 ${h}H0Z" fill="#0d0a26" opacity=".3" transform="translate(6,8)"/>` +
    `<path d="M0 0H150Q120 60 60 90Q40 190 26 ${h}H0Z" fill="${velvet}"/><path d="M0 0H98Q80 44 34 64Q22 150 12 ${h}H0Z" fill="${shade(velvet, 0.07)}"/>` +
    `<path d="M62 84Q44 96 30 92" stroke="#ffd76a" stroke-width="9" stroke-linecap="round"/>`;
  return (
    `<defs>${glowing(back, bright, dark)}${downward(cushion, [shade(velvet, 0.1), shade(velvet, -0.08)])}<clipPath id="${clip}"><rect x="9" y="9" width="${w - 18}" height="${h - 18}" rx="22"/></clipPath></defs>` +
    `<rect width="${w}" height="${h}" rx="30" fill="${INK}"/><rect x="4" y="4" width="${w - 8}" height="${h - 8}" rx="27" fill="#ffd76a"/><rect x="8" y="8" width="${w - 16}" height="${h - 16}" rx="23" fill="${INK}"/>` +
    `<g clip-path="url(#${clip})"><rect width="${w}" height="${h}" fill="url(#${back})"/>${rays(w / 2, 130, 420, "#fff2cc", 0.1)}` +
    `<path d="M-10 ${h}V262Q${w / 2} 232 ${w + 10} 262V${h}Z" fill="#0d0a26" opacity=".3" transform="translate(0,-7)"/><path d="M-10 ${h}V262Q${w / 2} 232 ${w + 10} 262V${h}Z" fill="url(#${cushion})"/>` +
    `${drape}<g transform="translate(${w},0) scale(-1,1)">${drape}</g></g>`
  );
}

const windows = {
  3: ["#2a2458", "#b08ae8", "#5a3aa0"],
  4: ["#16305e", "#8ad0ff", "#2a64a8"],
  5: ["#4a1628", "#ff9a5a", "#a8322e"],
  6: ["#3a2210", "#ffd88a", "#8a3a5a"],
} as const;

/** Month card, grand month card, the card for ever. */
const cards = [
  ["#1d4a8a", "#4aa0e0", "#2a62b0"],
  ["#4a2390", "#a86ae8", "#6a34b8"],
  ["#7a2038", "#f0903e", "#c8402e"],
] as const;

/** What stands in the shop: the chests of the supply boxes, and the windows of the pools 3 to 6. */
export const shopPictures = (): Picture[] => [
  ...[1, 3].map((chest, i) =>
    figureIcon(`shop/box${i + 1}`, signs[`chest/${chest}`], { outline: 11, rim: 9, edge: 8 }, { size: 190 }),
  ),
  ...[1, 3].map((chest, i) =>
    figureIcon(`shop/box${i + 1}-open`, signs[`chest/${chest}-open`], { outline: 11, rim: 9, edge: 8 }, { size: 190 }),
  ),
  ...Object.entries({ present: "common/icon_gift", piggy: "entry/btn_totalpay", machine: "entry/btn_gacha1000" }).map(
    ([name, sign]) => figureIcon(`shop/${name}`, signs[sign], { outline: 11, rim: 9, edge: 8 }, { size: 230 }),
  ),
  figureIcon("shop/code", thing("ticket", "#ffd76a", "#fff6d8"), { outline: 11, rim: 9, edge: 8 }, { size: 190 }),
  ...cards.map((colours, i) =>
    icon(`shop/card${i + 1}`, () => memberCard(colours), {
      size: 512,
      frame: [0, 0, 672, 250],
      borders: [70, 70, 70, 70],
    }),
  ),
  ...Object.entries(windows).map(([pool, colours]) =>
    icon(`shop/window${pool}`, () => showcase(colours), { size: 512, frame: [0, 0, 680, 330] }),
  ),
];

/** Corners of gold and a sheen, as on a card that one keeps for long. */
function memberCard([dark, bright, deep]: readonly [string, string, string]) {
  const [face, clip, edge] = [newId(), newId(), newId()];
  const [w, h] = [672, 250];
  const corner = `<path d="M10 58V40Q10 10 40 10H58Q42 18 34 34Q18 42 10 58Z" fill="url(#${edge})" stroke="${INK}" stroke-width="3"/>`;
  return (
    `<defs><linearGradient id="${face}" x2="1" y2=".5"><stop offset="0" stop-color="${dark}"/><stop offset=".62" stop-color="${bright}"/><stop offset="1" stop-color="${deep}"/></linearGradient>` +
    `${downward(edge, ["#fff0b0", "#e0a02e"])}<clipPath id="${clip}"><rect x="9" y="9" width="${w - 18}" height="${h - 18}" rx="24"/></clipPath></defs>` +
    `<rect width="${w}" height="${h}" rx="33" fill="${INK}"/><rect x="4" y="4" width="${w - 8}" height="${h - 8}" rx="29" fill="url(#${edge})"/><rect x="9" y="9" width="${w - 18}" height="${h - 18}" rx="24" fill="url(#${face})"/>` +
    `<g clip-path="url(#${clip})">${rays(548, 130, 380, PAPER, 0.09)}<path d="M210 -10L330 -10L170 260H50Z" fill="#fff" opacity=".07"/><path d="M350 -10H382L222 260H190Z" fill="#fff" opacity=".07"/></g>` +
    corner +
    `<g transform="translate(0,${h}) scale(1,-1)">${corner}</g><g transform="translate(${w},0) scale(-1,1)">${corner}</g><g transform="translate(${w},${h}) scale(-1,-1)">${corner}</g>`
  );
}
