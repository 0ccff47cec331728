import { type Element, elements } from "./colours.ts";
import { edged, type Layers, layersOf, path, star } from "./effects.ts";
import { icon } from "./icons.ts";
import type { Box, Picture } from "./picture.ts";

/** What flies from the wall, drawn pointing up. Sizes are those that the views give them. */

const lit = (name: string, size: number, element: Element, draw: (l: Layers) => string, frame?: Box) =>
  icon(`missile/${name}`, () => draw(layersOf(element)), { size, ...(frame && { frame }) });

/** A ball of fire that flies up, with tongues for its tail. */
const fireball = (l: Layers) => {
  const tail = (s: number, colour: string, more = "") => {
    const x = (n: number) => 256 + n * s;
    const y = (n: number) => 130 + (n - 130) * (0.4 + 0.6 * s);
    return path(
      `M${x(-116)} ${y(130)}C${x(-130)} ${y(250)} ${x(-60)} ${y(300)} ${x(-72)} ${y(420)}C${x(-40)} ${y(380)} ${x(-30)} ${y(360)} ${x(-22)} ${y(330)}C${x(-20)} ${y(400)} ${x(0)} ${y(450)} ${x(6)} ${y(506)}C${x(24)} ${y(450)} ${x(34)} ${y(400)} ${x(32)} ${y(340)}C${x(46)} ${y(360)} ${x(56)} ${y(380)} ${x(72)} ${y(400)}C${x(70)} ${y(300)} ${x(128)} ${y(250)} ${x(116)} ${y(130)}A${116 * s} ${116 * s} 0 0 0 ${x(-116)} ${y(130)}Z`,
      colour,
      more,
    );
  };
  return (
    tail(1, l.deep, edged(l.edge, 24)) +
    tail(0.76, l.main) +
    tail(0.52, l.light) +
    `<circle cx="256" cy="124" r="40" fill="${l.core}"/>`
  );
};

/** A long icicle with splinters at its sides. */
const spear = (l: Layers) =>
  path("M222 170L206 236L236 330ZM290 170L306 236L276 330Z", l.deep, edged(l.edge, 9)) +
  path("M256 6L292 130L276 350L256 508L236 350L220 130Z", l.main, edged(l.edge, 9)) +
  path("M256 6L256 508L236 350L220 130Z", l.light) +
  path("M256 30L270 130L256 430L240 140Z", l.core);

/** The thunder god's javelin: three points on a bolt. */
const javelin = (l: Layers) =>
  path(
    "M256 8L288 96V164L316 136L328 56L354 156L304 244L272 262L312 352H272L286 504L204 336H244L212 262L208 244L158 156L184 56L196 136L224 164V96Z",
    l.main,
    edged(l.edge, 16),
  ) + path("M256 40L272 100V200L296 196L258 244L288 336H256L266 430L226 322H258L226 246L240 200V100Z", l.core);

/** A lance of arcane light. */
const lance = (l: Layers) =>
  path("M256 4L318 150L282 330L256 508L230 330L194 150Z", l.deep, edged(l.edge, 18)) +
  path("M256 44L294 152L256 400L218 152Z", l.main) +
  path("M256 90L276 154L256 300L236 154Z", l.core);

/** The crest of the counter-attack. It can be laid side by side. */
function crest(l: Layers) {
  const peaks = [
    [64, 70],
    [192, 6],
    [320, 52],
    [448, 20],
  ] as const;
  const line = (sunk: number) => {
    const points = [[-64, 20] as const, ...peaks, [576, 70] as const];
    return `${points.map(([x, y], i) => `${i ? `Q${x - 44} ${150 + sunk} ${x} ${y + sunk * 1.3}` : `M${x} ${y + sunk * 1.3}`}`).join("")}`;
  };
  const below = "L576 400H-64Z";
  return (
    `<linearGradient id="fall" x2="0" y2="1"><stop offset=".4" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>` +
    `<mask id="falling"><rect width="512" height="300" fill="url(#fall)"/></mask><g mask="url(#falling)">` +
    path(line(12) + below, l.deep, edged(l.edge, 16)) +
    path(line(44) + below, l.main) +
    path(line(72) + below, l.light) +
    path(line(98) + below, l.core) +
    path(line(124) + below, l.main) +
    "</g>"
  );
}

/** Each element has arrows of its own make. */
const arrows: Record<Element, (l: Layers) => string> = {
  1: l =>
    path("M242 90H270V470H242Z", l.light, edged(l.edge, 20)) +
    path("M256 0L322 132Q256 100 190 132Z", l.main, edged(l.edge, 20)) +
    path(
      "M256 350L316 300L344 400L300 396L312 452L256 500L200 452L212 396L168 400L196 300Z",
      "#fffdf2",
      edged(l.edge, 18),
    ) +
    path("M256 24L282 96Q256 86 246 92Z", l.core),
  2: l =>
    path("M256 0L326 150L282 230L268 480L256 510L244 480L230 230L186 150Z", l.deep, edged(l.edge, 20)) +
    path("M256 30L296 148L256 300L216 148Z", l.main) +
    path("M256 70L276 150L256 230L236 150Z", l.core) +
    path(
      "M180 330L230 300V360ZM332 330L282 300V360ZM196 420L236 392V446ZM316 420L276 392V446Z",
      l.light,
      edged(l.edge, 14),
    ),
  3: l =>
    path(
      "M256 0L330 140Q372 240 322 330Q318 290 300 270Q320 400 256 506Q192 400 212 270Q194 290 190 330Q140 240 182 140Z",
      l.deep,
      edged(l.edge, 20),
    ) +
    path("M256 50L306 150Q326 250 256 420Q186 250 206 150Z", l.main) +
    path("M256 90L286 160Q292 230 256 320Q220 230 226 160Z", l.light) +
    path("M256 110L272 166L256 220L240 166Z", l.core),
  4: l =>
    path("M240 150H272L266 490H246Z", l.main, edged(l.edge, 20)) +
    path("M256 0L316 110L280 236L256 200L232 236L196 110Z", l.main, edged(l.edge, 20)) +
    path("M256 14V196L234 226L204 110Z", l.core) +
    path("M256 400L320 350V420L256 470L192 420V350Z", l.light, edged(l.edge, 18)),
  5: l =>
    path(
      "M256 0L336 130H284L318 250H274L300 360H264L270 510L200 320H238L206 220H248L214 130H176Z",
      l.main,
      edged(l.edge, 22),
    ) + path("M256 40L296 112H256L286 232H250L268 330L234 300L264 300L232 204H270L240 112H216Z", l.core),
};

export const missilePictures = (): Picture[] => [
  lit("1001", 38, 2, l => path(star(4, 250, 0.32, 0), l.main, edged(l.edge, 44)) + path(star(4, 170, 0.36, 0), l.core)),
  lit(
    "10011",
    38,
    2,
    l =>
      path(star(8, 240, 0.5, 0.12), l.deep, edged(l.edge, 40)) +
      path(star(8, 170, 0.5, 0), l.light) +
      path(star(4, 130, 0.4, 0), l.core),
  ),
  lit("1002", 105, 3, fireball, [126, 0, 260, 520]),
  lit("1003", 274, 4, spear, [204, 0, 104, 512]),
  lit("10031", 73, 4, lance, [180, 0, 152, 512]),
  lit("6004", 111, 5, javelin, [150, 0, 212, 512]),
  lit("6001", 240, 2, crest, [0, 0, 512, 300]),
  lit("6002", 110, 2, lance, [180, 0, 152, 512]),
  // the archers' arrows lean to the left by 20 degrees, as their views expect
  ...elements.map(element =>
    lit(
      `${7000 + element}`,
      100,
      element,
      l => `<g transform="rotate(-20 256 256)">${arrows[element](l)}</g>`,
      [90, 0, 332, 512],
    ),
  ),
];
