import { INK, PAPER, shade } from "./colours.ts";
import { scatter } from "./effects.ts";
import { drawFigure, type Figure, LOOKS, newId } from "./figure.ts";
import { downward, inset } from "./plates.ts";
import { firs, landscape, MOODS, moon, sheet, standing, torn, vignette, WIDTH, wall } from "./scenery.ts";
import { monsters } from "./tables/monsters.ts";
import { heroes } from "./tables/people.ts";
import { pet } from "./tables/pets.ts";

/** Grounds of the main screens reach down as far as the tallest screen. */
export const TALL = 1600;
const MIDDLE = WIDTH / 2;

const fill = (id: string, y = 0, height = TALL) =>
  `<rect y="${y}" width="${WIDTH}" height="${height}" fill="url(#${id})"/>`;

/** Light that spreads from a point, with a halo in its middle. */
export function rays(x: number, y: number, reach: number, colour: string, opacity = 0.1) {
  const halo = newId();
  const beams = Array.from({ length: 18 }, (_, i) => {
    const [a, b] = [(i / 18) * 6.283 + 0.1, (i / 18) * 6.283 + 0.27];
    return `M${x} ${y}L${x + Math.cos(a) * reach} ${y + Math.sin(a) * reach}L${x + Math.cos(b) * reach} ${y + Math.sin(b) * reach}Z`;
  });
  return (
    `<radialGradient id="${halo}"><stop offset="0" stop-color="${colour}" stop-opacity=".9"/><stop offset=".45" stop-color="${colour}" stop-opacity=".4"/>` +
    `<stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><path d="${beams.join("")}" fill="${colour}" opacity="${opacity}"/>` +
    `<circle cx="${x}" cy="${y}" r="${reach * 0.44}" fill="url(#${halo})"/>`
  );
}

export function stars(count: number, from: number, to: number, seed = 5) {
  const chance = scatter(seed);
  return Array.from({ length: count }, () => {
    const [x, y, k] = [chance() * WIDTH, from + chance() * (to - from), 1.5 + chance() * 5];
    return (
      `<path d="M0 -3L.8 -.8L3 0L.8 .8L0 3L-.8 .8L-3 0L-.8 -.8Z" transform="translate(${x.toFixed(0)},${y.toFixed(0)}) scale(${k.toFixed(1)})"` +
      ` fill="#fff6d8" opacity="${(0.35 + chance() * 0.6).toFixed(2)}"/>`
    );
  }).join("");
}

/** Paper clouds beside each other, flat below. */
export function clouds(y: number, size: number, colour: string, seed: number) {
  const chance = scatter(seed);
  let x = -size * chance();
  return [0, 16, 4, 12]
    .map(lower => {
      const w = size * (0.8 + chance() * 0.5);
      const d = `M${x} ${y + lower}a${w * 0.2} ${w * 0.2} 0 0 1 ${w * 0.22} ${-w * 0.2}a${w * 0.26} ${w * 0.26} 0 0 1 ${w * 0.46} ${-w * 0.02}a${w * 0.2} ${w * 0.2} 0 0 1 ${w * 0.3} ${w * 0.22}Z`;
      x += w + 20 + chance() * 50;
      return `<path d="${d}" fill="#0d1230" opacity=".16" transform="translate(0,7)"/><path d="${d}" fill="${colour}"/>`;
    })
    .join("");
}

/** A round stage with a golden edge, as heroes stand on. */
export const podium = (y: number) =>
  `<ellipse cx="360" cy="${y + 26}" rx="196" ry="46" fill="${INK}" opacity=".5"/><ellipse cx="360" cy="${y + 12}" rx="186" ry="44" fill="${INK}"/>` +
  `<ellipse cx="360" cy="${y + 10}" rx="180" ry="39" fill="#b8862e"/><ellipse cx="360" cy="${y}" rx="180" ry="39" fill="#ffd76a"/>` +
  `<ellipse cx="360" cy="${y - 1}" rx="156" ry="31" fill="#7a52c8" stroke="${INK}" stroke-width="4"/><ellipse cx="360" cy="${y - 1}" rx="112" ry="21" fill="#9a72e8"/>`;

/** The same on the left and, mirrored, on the right. */
export const bothSides = (svg: string) => `${svg}<g transform="translate(${WIDTH},0) scale(-1,1)">${svg}</g>`;

/** Where a hero shows what he wears: rays, curtains, a stage. */
export function hall() {
  const [night, floor] = [newId(), newId()];
  const curtain =
    sheet("M-10 0H172C150 150 120 250 40 330C70 430 66 540 44 640H-10Z", "#4a2f8e") +
    sheet("M-10 0H128C112 140 84 240 20 306C44 420 40 540 24 640H-10Z", "#643fae") +
    sheet("M-10 0H76C70 130 50 210 -10 262Z", "#8353c8");
  return (
    `<defs>${downward(night, ["#2c2a72", "#5a4ab0", "#7a5fc0", "#3f3488"])}${downward(floor, ["#7a5fc0", "#3f3488"])}</defs>${fill(night)}` +
    rays(MIDDLE, 350, 620, "#ffe6a8") +
    stars(46, 90, 520) +
    bothSides(curtain) +
    sheet(`M-10 560Q360 500 730 560V${TALL}H-10Z`, `url(#${floor})`) +
    podium(566)
  );
}

/** The sky over the lands, in which the islands of the stages float. */
export function heavens() {
  const sky = newId();
  return (
    `<defs>${downward(sky, ["#2a2364", "#4a3f9a", "#8a6ac8", "#e0a0c8", "#f8d0b8"])}</defs>${fill(sky)}` +
    moon(560, 190, "#fff0cc") +
    stars(60, 60, 620, 8) +
    clouds(360, 250, "#7a68c0", 2) +
    clouds(610, 300, "#a48ad4", 4) +
    clouds(900, 340, "#d0b0e0", 6) +
    firs(1180, 120, "#8a6ab0", scatter(3)) +
    sheet(torn(1180, 18, 150, TALL, 2), "#7a62a8") +
    firs(1290, 90, "#5f5094", scatter(4)) +
    sheet(torn(1290, 20, 180, TALL, 4), "#584a8a") +
    sheet(torn(1410, 22, 200, TALL, 6), "#3f3670")
  );
}

/** A shop under a striped awning, with shelves at the back. */
export function store() {
  const [back, floor] = [newId(), newId()];
  const goods = [
    "round-potion",
    "big-egg",
    "spell-book",
    "crystal-ball",
    "crown",
    "square-bottle",
    "present",
    "orb-wand",
    "cut-diamond",
    "pocket-watch",
  ];
  const colours = [
    "#e06a8a",
    "#f0d8a0",
    "#7a8ae0",
    "#a87ae8",
    "#ffc93e",
    "#5ad0b0",
    "#ff7a5a",
    "#b48cff",
    "#6fd8ff",
    "#e0b04a",
  ];
  const shelf = (y: number, first: number) =>
    [0, 1, 2, 3, 4]
      .map(i => standing({ icon: goods[(first + i) % 10], colour: colours[(first + i) % 10] }, 80 + i * 140, y, 78))
      .join("") +
    `<rect x="-10" y="${y}" width="740" height="20" fill="${INK}"/><rect x="-10" y="${y + 2}" width="740" height="12" fill="#b0744e"/>`;
  const stripes = Array.from({ length: 9 }, (_, i) => {
    const x = i * 80;
    return `<path d="M${x} 0H${x + 80}V130A40 40 0 0 1 ${x} 130Z" fill="${i % 2 ? PAPER : "#e2506a"}" stroke="${INK}" stroke-width="5"/>`;
  });
  return (
    `<defs>${downward(back, ["#5a2f5e", "#7a4068", "#4a2a5a"])}${downward(floor, ["#8a5a6a", "#4a2a56"])}</defs>${fill(back)}` +
    [shelf(330, 0), shelf(500, 4), shelf(670, 8)].join("") +
    sheet(`M-10 760H730V${TALL}H-10Z`, `url(#${floor})`) +
    `<g transform="translate(0,14)" opacity=".3"><path d="M0 0H720V170H0Z" fill="#0d1230"/></g>${stripes.join("")}` +
    vignette(0, TALL)
  );
}

/** Bookshelves up to the ceiling, and a circle of light on the floor. */
export function library() {
  const [dark, floor] = [newId(), newId()];
  const chance = scatter(12);
  const colours = ["#7a5ae0", "#e0506a", "#4a9ae0", "#e0a82e", "#4fb08a", "#b46ad0"];
  const row = (y: number) => {
    let books = "";
    for (let x = 6; x < WIDTH - 10; ) {
      const [width, height] = [16 + chance() * 18, 74 + chance() * 34];
      const colour = shade(colours[Math.floor(chance() * 6)], -0.16, 0.8);
      books += `<rect x="${x.toFixed(0)}" y="${(y - height).toFixed(0)}" width="${width.toFixed(0)}" height="${height.toFixed(0)}" rx="3" fill="${colour}" stroke="${INK}" stroke-width="3"/>`;
      books += `<rect x="${(x + 4).toFixed(0)}" y="${(y - height + 14).toFixed(0)}" width="${(width - 8).toFixed(0)}" height="6" fill="#ffd76a" opacity=".5"/>`;
      x += width + (chance() > 0.88 ? 26 : 2);
    }
    return `${books}<rect x="-10" y="${y}" width="740" height="22" fill="${INK}"/><rect x="-10" y="${y + 3}" width="740" height="12" fill="#5a4a8a"/>`;
  };
  return (
    `<defs>${downward(dark, ["#1e1a52", "#2e2a74", "#241d58"])}${downward(floor, ["#4a3f98", "#241d58"])}</defs>${fill(dark)}` +
    [150, 300, 450, 600, 750].map(row).join("") +
    rays(MIDDLE, 380, 520, "#b8a0ff", 0.07) +
    sheet(`M-10 830Q360 790 730 830V${TALL}H-10Z`, `url(#${floor})`) +
    stars(36, 60, 760, 3) +
    vignette(0, TALL)
  );
}

/** The loft where young dragons live: beams, a round window to the evening sky, straw on the floor. */
export function loft() {
  const [wall, sky, floor, pane] = [newId(), newId(), newId(), newId()];
  const chance = scatter(21);
  const straws = Array.from({ length: 150 }, () => {
    const [x, y, turn] = [chance() * WIDTH, 560 + chance() * 300, chance() * 60 - 30];
    return `<path d="M-22 0Q0 -7 22 0" transform="translate(${x.toFixed(0)},${y.toFixed(0)}) rotate(${turn.toFixed(0)})"/>`;
  });
  const planks = Array.from({ length: 9 }, (_, i) => `<path d="M-10 ${i * 74 + 40}H730"/>`);
  const lamp = (x: number, y: number) =>
    `<path d="M${x} -10V${y - 34}" stroke="${INK}" stroke-width="5"/><circle cx="${x}" cy="${y}" r="74" fill="#ffc46a" opacity=".16"/><circle cx="${x}" cy="${y}" r="42" fill="#ffc46a" opacity=".22"/>` +
    inset(drawFigure({ icon: "lantern-flame", colour: "#ffb84a" }, LOOKS.icon), 0.15, x, y);
  return (
    `<defs>${downward(wall, ["#38204e", "#6b3c60", "#4a2a58"])}${downward(sky, ["#2c2a78", "#8a5cc0", "#f0a08a"])}${downward(floor, ["#b07a44", "#6a3f4c", "#35204c"])}<clipPath id="${pane}"><circle cx="360" cy="300" r="262"/></clipPath></defs>${fill(wall)}` +
    `<g stroke="${INK}" stroke-width="5" opacity=".28">${planks.join("")}</g>` +
    `<circle cx="360" cy="300" r="300" fill="${INK}"/><circle cx="360" cy="300" r="293" fill="#a8683f"/><circle cx="360" cy="300" r="282" fill="#c98a55"/><circle cx="360" cy="300" r="270" fill="${INK}"/>` +
    `<g clip-path="url(#${pane})"><rect x="90" y="30" width="540" height="540" fill="url(#${sky})"/>${moon(520, 190, "#fff0cc")}${stars(40, 40, 330, 8)}${clouds(430, 220, "#b07ac0", 3)}${clouds(500, 260, "#d89ab8", 5)}</g>` +
    `<path d="M360 32V566M92 300H628" stroke="${INK}" stroke-width="24"/><path d="M360 32V566M92 300H628" stroke="#a8683f" stroke-width="13"/>` +
    bothSides(sheet("M-10 0H60L78 620H-10Z", "#5a3148") + sheet("M-10 0H250L78 190V130L170 0Z", "#5a3148")) +
    lamp(46, 392) +
    lamp(674, 392) +
    sheet(`M-10 560Q360 520 730 560V${TALL}H-10Z`, `url(#${floor})`) +
    `<g fill="none" stroke="#f0c878" stroke-width="5" stroke-linecap="round" opacity=".5">${straws.join("")}</g>` +
    vignette(0, TALL)
  );
}

/** The first picture of the game: behind the wall stand the mages, and out of the wood comes what they wait for. */
export function poster() {
  const look = { outline: 8, rim: 7, edge: 6 };
  const stand = (figure: Figure, x: number, y: number, size: number, feet = 552) =>
    `<g transform="translate(${x},${y}) scale(${size / 512}) translate(-256,${-feet})">${drawFigure(figure, look)}</g>`;
  const coming = [
    [1017, 92, 850, 112],
    [1005, 632, 856, 108],
    [1014, 214, 900, 80],
    [1020, 500, 884, 84],
    [1001, 70, 968, 88],
    [1003, 650, 968, 80],
    [1012, 590, 906, 70],
    [1002, 620, 740, 96],
    [1009, 110, 730, 70],
  ] as const;
  return (
    landscape(MOODS.meadow, { top: 0, horizon: 640, bottom: TALL, depth: 600, seed: 11 }) +
    rays(MIDDLE, 600, 620, "#ffb06a", 0.08) +
    stars(60, 20, 480, 6) +
    stand(monsters[2003], MIDDLE + 6, 830, 390, 505) +
    coming.map(([id, x, y, size]) => stand(monsters[id], x, y, size, 505)).join("") +
    `<rect y="1160" width="${WIDTH}" height="120" fill="#5a5580"/>` +
    stand(heroes[6005], 150, 1306, 300) +
    stand(heroes[6006], 590, 1306, 290) +
    stand(heroes[6002], MIDDLE, 1334, 380) +
    wall(1236, TALL + 20) +
    stand(pet(3, 3), 66, 1262, 112, 522) +
    stand(pet(4, 1), 654, 1262, 100, 522) +
    vignette(0, TALL)
  );
}
