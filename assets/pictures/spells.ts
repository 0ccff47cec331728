import { shade } from "./colours.ts";
import { edged, type Layers, layersOf, path, polygon, scatter, star } from "./effects.ts";
import { newId } from "./figure.ts";
import { icon } from "./icons.ts";
import type { Box, Picture } from "./picture.ts";
import type { Point } from "./silhouette.ts";

/** What single skills call up. What lies on the ground is drawn round, as if seen from above: whoever shows it lays it down. */

const MIDDLE = [256, 256] as const;
const [holy, arcane, fire, ice, thunder] = ([1, 2, 3, 4, 5] as const).map(layersOf) as [
  Layers,
  Layers,
  Layers,
  Layers,
  Layers,
];

const drawn = (name: string, size: number, draw: () => string, origin: Point = MIDDLE) =>
  icon(`effect/${name}`, draw, { size, frame: origin });

const around = (angle: number, radius: number, x = 256, y = 256): Point => [
  x + Math.cos(angle) * radius,
  y + Math.sin(angle) * radius,
];
const disc = (radius: number, fill: string, more = "") =>
  `<circle cx="256" cy="256" r="${radius}" fill="${fill}" ${more}/>`;
const hoop = (radius: number, colour: string, width: number, more = "") =>
  `<circle cx="256" cy="256" r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}" ${more}/>`;
/** A round gradient, from the middle outward. */
function radial(...stops: readonly (readonly [at: number, colour: string, opacity?: number])[]) {
  const id = newId();
  const all = stops.map(
    ([at, colour, opacity = 1]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
  );
  return {
    id: `url(#${id})`,
    def: `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="256" cy="256" r="256">${all.join("")}</radialGradient>`,
  };
}
/** A wave of pressure that runs outward, sharp at its edge; white, to be tinted and added. */
function shock() {
  const { id, def } = radial([0.5, "#fff", 0], [0.86, "#fff", 0.45], [0.94, "#fff"], [1, "#fff", 0]);
  return def + disc(256, id);
}

/** The same shape in all colours of a light, each a little further in. */
const layered = (l: Layers, shape: (inward: number) => string, width = 26) =>
  path(shape(0), l.deep, edged(l.edge, width)) +
  path(shape(0.22), l.main) +
  path(shape(0.44), l.light) +
  path(shape(0.66), l.core);

// ---- arcane

/** An arm of a whirl, from its middle to the edge. */
function arm(turn: number, wide: number, reach: number, curl = 2.3) {
  const steps = 14;
  const edge = (late: number) =>
    Array.from({ length: steps + 1 }, (_, i) => {
      const t = i / steps;
      return around(turn + curl * (1 - t) ** 1.3 + late * wide * (0.35 + 0.65 * t), 18 + (reach - 18) * t);
    });
  return polygon([...edge(0), ...edge(1).reverse()]);
}
function whirl() {
  const { id, def } = radial([0, "#b48cff"], [0.35, "#7a3fe0"], [0.8, "#4a1f9e"], [1, "#3d1a86"]);
  const arms = (wide: number, reach: number, colour: string, late = 0) =>
    Array.from({ length: 6 }, (_, i) => path(arm((i / 6) * 2 * Math.PI + late, wide, reach), colour)).join("");
  return (
    def +
    disc(240, id, edged("#2c1266", 24)) +
    arms(0.62, 226, arcane.deep) +
    arms(0.44, 222, arcane.main, 0.08) +
    arms(0.16, 214, arcane.light, 0.2) +
    disc(46, arcane.light) +
    disc(28, "#fff")
  );
}

// ---- ice

/** A thorn of ice that rises from the ground: its foot is the picture's origin. */
const icicle = (l: Layers) =>
  path("M256 8L322 420L256 500L190 420Z", l.main, edged(l.edge, 30)) +
  path("M256 8L256 500L190 420Z", l.light) +
  path("M256 8L322 420L256 500L270 400Z", l.deep) +
  path("M250 90L250 400L214 400Z", l.core);

function frost() {
  const { id, def } = radial([0, "#f2fcff", 0.45], [0.55, "#c8f0ff", 0.6], [1, "#8fe1ff", 0.95]);
  const chance = scatter(4);
  const cracks = Array.from({ length: 9 }, (_, i) => {
    const angle = (i / 9) * 2 * Math.PI + 0.3 * chance();
    const [a, b, c] = [around(angle, 36), around(angle + 0.22, 110 + 40 * chance()), around(angle - 0.08, 226)];
    return `<path d="M${a}L${b}L${c}M${b}L${around(angle + 0.4, 190)}" fill="none" stroke="#fff" stroke-width="7" opacity=".75"/>`;
  });
  return def + path(star(26, 250, 0.9, 0.08, 0, 3), id, edged(ice.deep, 9)) + cracks.join("");
}

/** A sword of ice that comes down with its point first; the point is the picture's origin. */
const blade =
  path("M256 506L206 420L214 140H298L306 420Z", ice.main, edged(ice.edge, 14)) +
  path("M256 506L206 420L214 140H256Z", ice.light) +
  path("M256 470L240 420L244 150H256Z", "#fff") +
  path("M256 470L272 420L268 150H256Z", ice.deep) +
  path("M130 128Q256 92 382 128L366 160Q256 132 146 160Z", ice.deep, edged(ice.edge, 14)) +
  path("M150 130Q256 100 362 130Q256 118 150 130Z", ice.core) +
  path("M238 112L242 34H270L274 112Z", ice.deep, edged(ice.edge, 14)) +
  path("M256 2L282 26L256 50L230 26Z", ice.core, edged(ice.edge, 10));

// ---- fire

/** A tongue of flame, its foot below. */
const tongue = (lean: number) => (inward: number) => {
  const s = 1 - inward;
  const at = (x: number, y: number) =>
    `${(256 + lean * (500 - y) * 0.12 + x * s).toFixed(0)} ${(500 - (500 - y) * s).toFixed(0)}`;
  return `M${at(-110, 470)}C${at(-170, 330)} ${at(-60, 260)} ${at(-74, 150)}C${at(-20, 210)} ${at(10, 120)} ${at(-10, 10)}C${at(90, 100)} ${at(60, 210)} ${at(84, 250)}C${at(100, 220)} ${at(104, 200)} ${at(98, 170)}C${at(170, 290)} ${at(150, 400)} ${at(110, 470)}Q${at(0, 520)} ${at(-110, 470)}Z`;
};

/** Burst ground, with a glow in its cracks. */
function rift(l: Layers, burnt: string) {
  const chance = scatter(9);
  const cracks = Array.from({ length: 8 }, (_, i) => {
    const angle = (i / 8) * 2 * Math.PI + 0.4 * chance();
    const way = `M${around(angle, 24)}L${around(angle + 0.3, 90 + 30 * chance())}L${around(angle + 0.05, 196)}`;
    const crack = (colour: string, width: number) =>
      `<path d="${way}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`;
    return crack(l.deep, 22) + crack(l.light, 10);
  });
  const { id, def } = radial([0, l.main, 0.9], [0.35, shade(burnt, 0.16), 0.85], [0.8, burnt, 0.8], [1, burnt, 0.6]);
  return def + path(star(17, 250, 0.84, 0.16, 0, 6), id) + cracks.join("");
}

// ---- thunder

/** A ball in which lightning is caught. */
function plasma() {
  const chance = scatter(12);
  const { id, def } = radial([0, "#fff27a"], [0.22, "#b39cff"], [0.6, "#6a4fe0"], [0.9, "#3d2f96"]);
  const arcs = Array.from({ length: 7 }, (_, i) => {
    const angle = (i / 7) * 2 * Math.PI;
    const points = [30, 80, 124, 168, 214].map((r, k) =>
      around(angle + (k % 2 ? 1 : -1) * (0.12 + 0.16 * chance()), r),
    );
    return points.map(([x, y], k) => `${k ? "L" : "M"}${x.toFixed(0)} ${y.toFixed(0)}`).join("");
  }).join("");
  const line = (colour: string, width: number) =>
    `<path d="${arcs}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"/>`;
  return (
    def +
    disc(226, id, edged(thunder.edge, 26)) +
    line(thunder.main, 24) +
    line("#ffffff", 10) +
    path(star(8, 84, 0.5, 0.2), "#fff", edged(thunder.main, 14)) +
    '<ellipse cx="170" cy="132" rx="54" ry="26" fill="#fff" opacity=".75" transform="rotate(-42 170 132)"/>'
  );
}

// ---- holy

/** The seal of the commandment. */
function seal() {
  const lines = (colour: string, width: number) =>
    hoop(232, colour, width) +
    hoop(170, colour, width * 0.8) +
    [0, 1]
      .map(i => {
        const corners = Array.from({ length: 4 }, (_, k) => around((k / 4 + i / 8) * 2 * Math.PI, 170));
        return `<path d="${polygon(corners)}" fill="none" stroke="${colour}" stroke-width="${width * 0.8}" stroke-linejoin="round"/>`;
      })
      .join("") +
    Array.from({ length: 8 }, (_, i) => {
      const [x, y] = around((i / 8) * 2 * Math.PI + Math.PI / 8, 201);
      const signs = [
        "M-14 -12H14M0 -12V14",
        "M-12 12L0 -14L12 12",
        "M0 -15V15M-12 0H12",
        "M-12 -10L12 10M-12 10L12 -10",
      ];
      return `<path d="${signs[i % 4]}" transform="translate(${x.toFixed(1)},${y.toFixed(1)}) rotate(${i * 45 + 112})" fill="none" stroke="${colour}" stroke-width="${width * 0.62}" stroke-linecap="round"/>`;
    }).join("");
  const { id, def } = radial([0, "#fff8d8", 0.75], [0.6, "#ffd76a", 0.32], [1, "#ffd76a", 0.12]);
  return (
    def +
    disc(232, id) +
    lines(holy.edge, 26) +
    lines(holy.main, 13) +
    lines("#fffbe6", 5) +
    layered(holy, s => star(8, 84 * (1 - s), 0.5, 0), 16)
  );
}

/** A ball of light with a star in it. */
function pearl() {
  const { id, def } = radial([0, "#ffffff"], [0.4, "#fff3bf"], [0.72, "#ffd24a"], [0.9, "#e8902a"]);
  return (
    def +
    disc(228, id, edged(holy.edge, 24)) +
    hoop(190, "#fff8dc", 9, 'opacity=".7"') +
    path(star(4, 190, 0.24, 0), "#fff", edged("#f0a02e", 8)) +
    path(star(4, 110, 0.34, 0, Math.PI / 4), "#fffbe6") +
    `<ellipse cx="176" cy="138" rx="58" ry="30" fill="#fff" opacity=".9" transform="rotate(-40 176 138)"/>`
  );
}

/** A column of light, soft at its sides and above; white, to be tinted. */
function shaft() {
  const [across, up] = [newId(), newId()];
  return (
    `<linearGradient id="${across}"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset=".3" stop-color="#fff" stop-opacity=".5"/><stop offset=".5" stop-color="#fff"/><stop offset=".7" stop-color="#fff" stop-opacity=".5"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>` +
    `<linearGradient id="${up}" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset=".5" stop-color="#fff"/><stop offset=".9" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>` +
    `<mask id="m${up}"><rect width="128" height="512" fill="url(#${up})"/></mask><rect width="128" height="512" fill="url(#${across})" mask="url(#m${up})"/>`
  );
}

/** The light that something draws behind itself as it flies up; white, to be tinted. */
const trail = () => {
  const id = newId();
  return (
    `<linearGradient id="${id}" x2="0" y2="1"><stop offset="0" stop-color="#fff"/><stop offset=".3" stop-color="#fff" stop-opacity=".7"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>` +
    `<filter id="b${id}" x="-50%" width="200%"><feGaussianBlur stdDeviation="9"/></filter>` +
    path("M64 20C94 20 100 60 96 110L70 500H58L32 110C28 60 34 20 64 20Z", `url(#${id})`, `filter="url(#b${id})"`)
  );
};

/** A broad ray, as it is cut across: thin edges, much light. */
const pillar = () =>
  (
    [
      [0, holy.edge],
      [14, holy.main],
      [70, holy.light],
      [150, "#ffffff"],
    ] as const
  )
    .map(([inset, colour]) => `<rect x="${inset}" width="${512 - 2 * inset}" height="64" fill="${colour}"/>`)
    .join("");

// ---- the phoenix, seen from above as it flies up the field

/** The right wing, which hangs on its left end. */
const wing = (l: Layers, outline = 24) =>
  layered(
    l,
    s => {
      const k = 1 - s;
      const at = (x: number, y: number) => `${(20 + x * k).toFixed(0)} ${(230 + (y - 230) * k + 20 * s).toFixed(0)}`;
      return `M${at(0, 170)}C${at(110, 60)} ${at(260, 30)} ${at(470, 96)}Q${at(420, 130)} ${at(400, 150)}Q${at(440, 160)} ${at(452, 196)}Q${at(380, 190)} ${at(350, 206)}Q${at(384, 226)} ${at(388, 266)}Q${at(310, 236)} ${at(284, 250)}Q${at(306, 280)} ${at(298, 322)}Q${at(230, 276)} ${at(200, 286)}Q${at(206, 320)} ${at(190, 350)}Q${at(120, 300)} ${at(0, 300)}Z`;
    },
    outline,
  );
/** Made of light: paler than other things of its element. */
const angelic: Layers = { ...holy, deep: holy.main, main: holy.light, light: "#fffbe6" };
const bird = (l: Layers) =>
  // tail feathers, body, head with its crest
  [-1, 0, 1]
    .map(side =>
      layered(
        l,
        s => {
          const k = 1 - s;
          const x = (n: number) => (256 + side * 58 * 0.9 + n * k).toFixed(0);
          const low = side ? 452 : 508;
          return `M256 250Q${x(-40)} 360 ${x(side * 20)} ${low - 90 * s}Q${x(40)} 360 256 250Z`;
        },
        20,
      ),
    )
    .join("") +
  path("M256 92C320 130 330 230 256 330C182 230 192 130 256 92Z", l.deep, edged(l.edge, 22)) +
  path("M256 130C300 160 304 220 256 300C208 220 212 160 256 130Z", l.main) +
  path("M256 180C280 200 280 240 256 280C232 240 232 200 256 180Z", l.light) +
  path("M206 66Q230 74 244 40Q256 70 268 40Q282 74 306 66Q296 92 290 108H222Z", l.light, edged(l.edge, 14)) +
  `<circle cx="256" cy="112" r="44" fill="${l.deep}" stroke="${l.edge}" stroke-width="18"/>` +
  path("M256 44L278 98H234Z", l.light, edged(l.edge, 12)) +
  `<circle cx="236" cy="116" r="9" fill="#fff"/><circle cx="276" cy="116" r="9" fill="#fff"/>`;

export const spellPictures = (): Picture[] => [
  drawn("shock", 128, shock),
  drawn("whirl", 160, whirl),
  drawn("icicle", 96, () => icicle(ice), [256, 486]),
  drawn("frost", 190, frost),
  drawn("blade", 300, () => blade, [256, 500]),
  drawn("tongue1", 92, () => layered(fire, tongue(-1)), [256, 480]),
  drawn("tongue2", 92, () => layered(fire, tongue(1)), [256, 480]),
  drawn("wisp", 92, () => layered(arcane, tongue(1)), [256, 480]),
  drawn("scorch", 150, () => rift(fire, "#3a1028")),
  drawn("crater", 150, () => rift(arcane, "#251250")),
  drawn("plasma", 100, plasma),
  drawn("seal", 240, seal),
  drawn("pearl", 110, pearl),
  icon("effect/shaft", shaft, { size: 256, frame: [0, 0, 128, 512] satisfies Box }),
  icon("effect/holy/pillar", pillar, { size: 120, frame: [0, 0, 512, 64] satisfies Box }),
  icon("effect/trail", trail, { size: 200, frame: [0, 0, 128, 512] satisfies Box }),
  drawn("phoenix/wing", 90, () => wing(fire), [20, 230]),
  drawn("holy/wing", 400, () => wing(angelic, 10), [20, 230]),
  drawn("phoenix/body", 110, () => bird(fire), [256, 220]),
];
