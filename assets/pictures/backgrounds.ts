import { INK } from "./colours.ts";
import { drawFigure, LOOKS, numberAnew } from "./figure.ts";
import type { Picture, PictureSet } from "./picture.ts";
import { inset } from "./plates.ts";
import { gateway, hall, heavens, island, library, poster, store, TALL } from "./rooms.ts";
import { landscape, MOODS, type Place, vignette, WIDTH, wall, woodsEdge } from "./scenery.ts";

/** Large pictures that have a sheet to themselves, drawn in pixels of the game. */
const large = (...pictures: (Omit<Picture, "size" | "frame"> & { y?: number; height: number })[]): PictureSet => ({
  scale: 1,
  quality: 84,
  widest: pictures.length > 2 ? 2 * WIDTH + 4 : WIDTH,
  pictures: pictures.map(({ y = 0, height, draw, ...picture }) => ({
    ...picture,
    size: 512,
    frame: [0, y, WIDTH, height],
    draw() {
      numberAnew();
      return draw();
    },
  })),
});
/** Battles place their pictures by the field's upper left corner. */
const origin = [0, 0] as const;

/** Places of battles, with the edge of the wood that lies above the monsters. Above the field there is more for tall screens. */
const field = (place: Place) =>
  large(
    {
      name: `battle/${place}`,
      y: -200,
      height: 1300,
      origin,
      draw: () => landscape(MOODS[place], { top: -200, horizon: 46, bottom: 1100, depth: 940 }) + vignette(-200, 1500),
    },
    { name: `battle/${place}/front`, y: -10, height: 190, origin, draw: () => woodsEdge(MOODS[place], 140) },
  );

/** The wall stands before the heroes, so it is a picture of its own: its battlements begin where monsters are stopped. */
const battlements = () =>
  large({
    name: "battle/wall",
    y: 1010,
    height: 600,
    origin,
    draw: () => wall(1040, 1620) + banner(360, 1054) + vignette(-200, 1800),
  });

function banner(x: number, y: number) {
  return (
    `<g transform="translate(${x},${y})"><path d="M-48 0H48V60L0 80L-48 60Z" fill="${INK}"/><path d="M-42 0H42V56L0 73L-42 56Z" fill="#7a48c8"/>` +
    `<path d="M-42 0H42V10H-42Z" fill="#ffc53e"/></g>${inset(drawFigure({ icon: "polar-star", colour: "#ffd76a" }, { ...LOOKS.framed, outline: 18 }), 0.09, x, y + 37)}`
  );
}

const places = Object.keys(MOODS) as Place[];

/** The grounds of the start scene and the main screens. */
const screens: Record<string, () => string> = {
  "start/bg": poster,
  "main/BG2": heavens,
  "equip/BG_temp": hall,
  "shop/BG_zhanling": store,
  "skill/BG": library,
  "raid/BG": gateway,
  "element/BG": () => landscape(MOODS.elements, { top: 0, horizon: 420, bottom: TALL, depth: 900 }) + vignette(0, TALL),
  "infinity/BG": () =>
    landscape(MOODS.infinity, { top: 0, horizon: 420, bottom: TALL, depth: 900 }) + vignette(0, TALL),
  "infinity/BG_hard": () =>
    landscape(MOODS.lair, { top: 0, horizon: 420, bottom: TALL, depth: 900 }) + vignette(0, TALL),
};

/** Each on a sheet of its own, so that only what is shown is loaded. */
export const backgrounds: Record<string, () => PictureSet> = {
  ...Object.fromEntries(places.map(place => [`battle-${place}`, () => field(place)])),
  "battle-wall": battlements,
  ...Object.fromEntries(
    Object.entries(screens).map(([name, draw]) => [
      `screen-${name.replace("/", "-")}`,
      () => large({ name, height: TALL, draw }),
    ]),
  ),
  islands: () =>
    large(
      ...places
        .slice(0, 5)
        .map((place, i) => ({ name: `main/stage_${i + 1}`, y: 120, height: 560, draw: () => island(place) })),
    ),
};
