import { CAVE_HEIGHT, cave } from "./cave.ts";
import { alcove, CHAMBER, forge, salon, temple, vault, watch } from "./chambers.ts";
import { elements, INK } from "./colours.ts";
import { FAIR_HEIGHT, fair } from "./fair.ts";
import { drawFigure, LOOKS, numberAnew } from "./figure.ts";
import { cloud, island, sky } from "./islands.ts";
import type { Picture, PictureSet } from "./picture.ts";
import { inset } from "./plates.ts";
import { camp, gemMine, goldMine, lair, night, spire } from "./raids.ts";
import { hall, heavens, library, loft, poster, stars, store, TALL } from "./rooms.ts";
import { landscape, MOODS, type Place, vignette, WIDTH, wall } from "./scenery.ts";
import { boards, hoard, observatory, summoning, treasury } from "./shopfront.ts";
import { ABOVE, farAway, nearBy, VISTA } from "./vistas.ts";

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

/** Places of battles. Above the field there is more for tall screens; the trees end where monsters appear. */
const field = (place: Place) =>
  large({
    name: `battle/${place}`,
    y: -240,
    height: 1340,
    origin,
    draw: () => landscape(MOODS[place], { top: -240, horizon: -12, bottom: 1100, depth: 1000 }) + vignette(-240, 1540),
  });

/** The wall stands before the heroes, so it is a picture of its own: its battlements begin where monsters are stopped. */
const battlements = () =>
  large({
    name: "battle/wall",
    y: 1010,
    height: 600,
    origin,
    draw: () => wall(1040, 1620) + banner(360, 1052) + vignette(-200, 1800),
  });

function banner(x: number, y: number) {
  return (
    `<g transform="translate(${x},${y})"><path d="M-40 0H40V42L0 58L-40 42Z" fill="${INK}"/><path d="M-35 0H35V39L0 52L-35 39Z" fill="#7a48c8"/>` +
    `<path d="M-35 0H35V8H-35Z" fill="#ffc53e"/></g>${inset(drawFigure({ icon: "polar-star", colour: "#ffd76a" }, { ...LOOKS.framed, outline: 18 }), 0.07, x, y + 28)}`
  );
}

const endless = (place: Place) =>
  landscape(MOODS[place], { top: -300, horizon: 420, bottom: TALL, depth: 900 }) +
  (place === "infinity" ? stars(60, -280, 400, 4) : "") +
  vignette(-500, TALL + 700);

const places = Object.keys(MOODS) as Place[];
/** Of the main stages. */
const lands = places.slice(0, 5);

/** Where the player's heroes, followers and treasures present themselves. */
const chambers: Record<string, () => string> = {
  "chamber/hall": salon,
  ...Object.fromEntries(elements.map(element => [`chamber/temple${element}`, () => temple(element)])),
  "chamber/watch": watch,
  "chamber/vault": vault,
  "chamber/alcove": alcove,
  "chamber/forge": forge,
};

/** The grounds of the start scene and the main screens. */
const screens: Record<string, () => string> = {
  "start/bg": poster,
  "main/BG2": heavens,
  "equip/BG_temp": hall,
  "shop/BG_zhanling": store,
  "shop/boards": boards,
  "skill/BG": library,
  "pet/BG": loft,
  "raid/lair": lair,
  "raid/camp": camp,
  "raid/night": night,
  "element/spire": spire,
  "raid/goldMine": goldMine,
  "raid/gemMine": gemMine,
  "element/BG": () => landscape(MOODS.elements, { top: 0, horizon: 420, bottom: TALL, depth: 900 }) + vignette(0, TALL),
};

/** Each on a sheet of its own, so that only what is shown is loaded. */
export const backgrounds: Record<string, () => PictureSet> = {
  ...Object.fromEntries(
    Object.entries(screens).map(([name, draw]) => [
      `screen-${name.replace("/", "-")}`,
      () => large({ name, height: TALL, draw }),
    ]),
  ),
  summon: () => large({ name: "shop/vault", height: 660, draw: summoning }),
  treasury: () => large({ name: "shop/treasury", y: -170, height: 1070, draw: treasury }),
  ...Object.fromEntries(
    Object.entries(chambers).map(([name, draw]) => [
      name.replace("/", "-"),
      () => large({ name, height: CHAMBER, draw }),
    ]),
  ),
  "screen-cave-BG": () => large({ name: "cave/BG", height: CAVE_HEIGHT, draw: cave }),
  "screen-event-BG": () => large({ name: "event/BG", height: FAIR_HEIGHT, draw: fair }),
  // with more sky: who is best stands high up
  "screen-infinity-BG": () =>
    large({ name: "infinity/BG", y: -300, height: TALL + 300, draw: () => endless("infinity") }),
  "screen-infinity-BG_hard": () =>
    large({ name: "infinity/BG_hard", y: -300, height: TALL + 300, draw: () => endless("lair") }),
  hoard: () => large({ name: "shop/hoard", y: -240, height: 880, draw: hoard }),
  observatory: () => large({ name: "shop/observatory", height: 580, draw: observatory }),
  islands: () =>
    large(
      ...lands.map((place, i) => ({ name: `main/stage_${i + 1}`, y: 120, height: 560, draw: () => island(place) })),
    ),
  ...Object.fromEntries(
    lands.map((place, i) => [
      `sky-${place}`,
      () => large({ name: `main/sky_${i + 1}`, height: TALL, draw: () => sky(place) }),
    ]),
  ),
  ...Object.fromEntries(
    lands.map((place, i) => [
      `vista-${place}`,
      () =>
        large(
          { name: `vista/far_${i + 1}`, y: -ABOVE, height: ABOVE + VISTA, draw: () => farAway(place) },
          { name: `vista/near_${i + 1}`, height: VISTA, draw: () => nearBy(place) },
        ),
    ]),
  ),
  clouds: () => ({
    scale: 1,
    pictures: [1, 2, 3].map(i => ({ name: `main/cloud_${i}`, size: 320, frame: [256, 256], draw: () => cloud(i) })),
  }),
  ...Object.fromEntries(places.map(place => [`battle-${place}`, () => field(place)])),
  "battle-wall": battlements,
};
