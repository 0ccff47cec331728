import { ELEMENTS, type Element, INK, QUALITIES, RAINBOW, shade } from "./colours.ts";
import { drawFigure, type Figure, LOOKS, newId } from "./figure.ts";

/** A drawing made smaller about the middle of the square. */
export const inset = (svg: string, scale: number, x = 256, y = 256) =>
  `<g transform="translate(${x},${y}) scale(${scale}) translate(-256,-256)">${svg}</g>`;

const square = (inset: number, radius: number) =>
  `x="${inset}" y="${inset}" width="${512 - 2 * inset}" height="${512 - 2 * inset}" rx="${radius}"`;

export const downward = (id: string, colours: readonly string[], slanted = false) =>
  `<linearGradient id="${id}" x2="${slanted ? 1 : 0}" y2="1">${colours
    .map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join("")}</linearGradient>`;

export const glowing = (id: string, inner: string, outer: string, edge = 1) =>
  `<radialGradient id="${id}" cx=".5" cy=".42" r=".74"><stop offset="0" stop-color="${inner}"/>` +
  `<stop offset="${edge}" stop-color="${outer}"/></radialGradient>`;

/** The band round a thing of a quality; the seventh is a rainbow. */
export const bandOf = (quality: number) => {
  const { rim } = QUALITIES[quality - 1];
  return quality === 7 ? RAINBOW : [shade(rim, 0.08, 0.8), shade(rim, -0.16)];
};

/** The frame and plate that a thing lies on. Corners grow richer from quality 5 on. */
export function qualityFrame(quality: number) {
  const [band, light] = [newId(), newId()];
  const { plate } = QUALITIES[quality - 1];
  const corner = ([x, y]: readonly [number, number]) => {
    const [cx, cy] = [x + (256 - x) * 0.04, y + (256 - y) * 0.04];
    return (
      `<path d="M${cx} ${cy - 44}L${cx + 44} ${cy}L${cx} ${cy + 44}L${cx - 44} ${cy}Z" fill="url(#${band})" stroke="${INK}"` +
      ` stroke-width="12" stroke-linejoin="round"/>${quality > 5 ? `<circle cx="${cx}" cy="${cy}" r="13" fill="#fff"/>` : ""}`
    );
  };
  return (
    `<defs>${downward(band, bandOf(quality), quality === 7)}${glowing(light, shade(plate, 0.04), shade(plate, -0.22, 0.9))}</defs>` +
    `<rect ${square(4, 92)} fill="${INK}"/><rect ${square(18, 80)} fill="url(#${band})"/>` +
    `<rect ${square(50, 54)} fill="${INK}"/><rect ${square(60, 46)} fill="url(#${light})"/>` +
    `<path d="M60 190V106A46 46 0 0 1 106 60H406A46 46 0 0 1 452 106V150Q256 110 60 190Z" fill="#fff" opacity=".13"/>` +
    (quality > 4
      ? (
          [
            [60, 60],
            [452, 60],
            [60, 452],
            [452, 452],
          ] as const
        )
          .map(corner)
          .join("")
      : "")
  );
}

/** A skill's tile: the element's colour says what it is, the icon stands light on dark. */
export function skillTile(icon: string, element: Element) {
  const [band, light] = [newId(), newId()];
  const { main, plate, icon: front } = ELEMENTS[element];
  const figure: Figure = { icon, colour: front, deep: shade(plate, -0.1) };
  return (
    `<defs>${downward(band, [shade(main, 0.08), shade(main, -0.18)])}${glowing(light, shade(plate, 0.16), shade(plate, -0.12))}</defs>` +
    `<rect ${square(4, 110)} fill="${INK}"/><rect ${square(18, 96)} fill="url(#${band})"/>` +
    `<rect ${square(44, 74)} fill="${INK}"/><rect ${square(54, 66)} fill="url(#${light})"/>` +
    inset(drawFigure(figure, { ...LOOKS.framed, outline: 12, edge: 10 }), 0.68)
  );
}

/** A round badge; its rim is bronze, silver or gold. */
export function medal(icon: string, colour: string, grade: number) {
  const [rim, light] = [newId(), newId()];
  const metal = ["#b03a4a", "#c98a5a", "#cfd8ec", "#ffc93e"][grade];
  const plate = grade ? "#3a2f7a" : "#7a2032";
  const studs = Array.from({ length: grade }, (_, i) => {
    const x = 256 + (i - (grade - 1) / 2) * 66;
    return `<circle cx="${x}" cy="${468 - Math.abs(x - 256) * 0.16}" r="24" fill="${shade(metal, 0.12)}" stroke="${INK}" stroke-width="12"/>`;
  });
  return (
    `<defs>${downward(rim, [shade(metal, 0.1), shade(metal, -0.2)])}${glowing(light, shade(plate, 0.14), shade(plate, -0.08))}</defs>` +
    `<circle cx="256" cy="256" r="252" fill="${INK}"/><circle cx="256" cy="256" r="238" fill="url(#${rim})"/>` +
    `<circle cx="256" cy="256" r="200" fill="${INK}"/><circle cx="256" cy="256" r="188" fill="url(#${light})"/>` +
    inset(drawFigure({ icon, colour, deep: shade(plate, -0.1) }, { ...LOOKS.framed, edge: 10 }), 0.58) +
    studs.join("")
  );
}
