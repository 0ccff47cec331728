import { INK, PAPER, shade } from "./colours.ts";
import { drawFigure, type Figure, newId } from "./figure.ts";
import { icon } from "./icons.ts";
import type { Picture } from "./picture.ts";
import { glowing } from "./plates.ts";
import { rays, stars } from "./rooms.ts";
import { MOODS, type Place } from "./scenery.ts";
import { artifacts } from "./tables/artifacts.ts";
import { equipment } from "./tables/equipment.ts";
import { items } from "./tables/items.ts";
import { monsters } from "./tables/monsters.ts";
import { followers, heroes } from "./tables/people.ts";
import { pet } from "./tables/pets.ts";
import { signs } from "./tables/signs.ts";
import { thing } from "./tables/thing.ts";
import { lettering } from "./text.ts";

/** Somebody on a banner: where he stands, his size, and how far below its picture's middle his feet are. */
type Actor = readonly [figure: Figure, x: number, y: number, size: number];

const LOOK = { outline: 10, rim: 9, edge: 7 };
const act = ([figure, x, y, size]: Actor) =>
  `<ellipse cx="${x}" cy="${y}" rx="${size * 0.34}" ry="${size * 0.06}" fill="#120c2a" opacity=".4"/>` +
  `<g transform="translate(${x},${y}) scale(${size / 512}) translate(-256,-505)">${drawFigure(figure, LOOK)}</g>`;

/** A sheet with a scene on its right, from which somebody may lean out; its left is free for words. */
function scene(
  [dark, bright, hill]: readonly [string, string, string],
  width: number,
  height: number,
  actors: readonly Actor[],
) {
  const [sky, clip] = [newId(), newId()];
  const sheet = `x="5" y="5" width="${width - 10}" height="${height - 10}" rx="20"`;
  return (
    `<defs><linearGradient id="${sky}" x2="1" y2=".3"><stop offset="0" stop-color="${dark}"/><stop offset="1" stop-color="${bright}"/></linearGradient>` +
    `<clipPath id="${clip}"><path d="M25 5H${width - 25}A20 20 0 0 1 ${width - 5} 25V${height - 25}A20 20 0 0 1 ${width - 25} ${height - 5}H25A20 20 0 0 1 5 ${height - 25}V25A20 20 0 0 1 25 5Z"/></clipPath></defs><rect width="${width}" height="${height}" rx="25" fill="${INK}"/>` +
    `<g clip-path="url(#${clip})"><rect width="${width}" height="${height}" fill="url(#${sky})"/>${rays(width * 0.74, height * 0.5, width * 0.6, "#fff0c0", 0.08)}` +
    `<path d="M-10 ${height}V${height * 0.86}Q${width * 0.3} ${height * 0.7} ${width * 0.6} ${height * 0.8}T${width + 10} ${height * 0.72}V${height}Z" fill="${INK}" opacity=".3" transform="translate(0,-6)"/>` +
    `<path d="M-10 ${height}V${height * 0.86}Q${width * 0.3} ${height * 0.7} ${width * 0.6} ${height * 0.8}T${width + 10} ${height * 0.72}V${height}Z" fill="${hill}"/></g>` +
    `<rect ${sheet} fill="none" stroke="${PAPER}" stroke-opacity=".85" stroke-width="3"/>${actors.map(act).join("")}`
  );
}

const of = (place: Place) => [MOODS[place].sky[0], MOODS[place].sky[1], MOODS[place].ground[3]] as const;
const WIDE = [640, 190] as const;
const wide = (name: string, colours: readonly [string, string, string], ...actors: Actor[]): Picture =>
  icon(name, () => scene(colours, ...WIDE, actors), { size: 512, frame: [0, -24, WIDE[0], WIDE[1] + 24] });

const m = (id: number) => monsters[id];
const [coins, gems, tickets] = [thing("gold-stack", "#ffc93e", "#fff0a8"), signs["shop/gem4"], items[3]];

/** The entries of the raid hub, and what offers and events are headed with. */
export const bannerPictures = (): Picture[] => [
  wide("raid/slot_1", of("harvest"), [m(2011), 500, 176, 160], [m(2009), 372, 178, 96]),
  wide("raid/slot_2", of("goldMine"), [m(1005), 540, 172, 130], [coins, 420, 176, 100]),
  wide("raid/slot_3", of("tower"), [thing("evil-tower", "#8a7ac8", "#ffd76a"), 500, 182, 170], [m(1017), 384, 178, 92]),
  wide("raid/slot_4", of("gemMine"), [gems, 520, 176, 130], [thing("crystal-growth", "#8fe1ff"), 400, 174, 90]),
  wide("raid/slot_5", of("lair"), [m(2003), 500, 184, 176]),
  wide("raid/slot_6", of("infinity"), [m(2016), 510, 184, 172], [heroes[6007], 366, 170, 110]),

  // the first purchase of 6, 30 and 98, then whoever buys most
  wide("banner/first1", ["#7a2a5a", "#f08a6a", "#c8546a"], [heroes[6003], 530, 168, 150], [tickets, 410, 172, 90]),
  wide("banner/first2", ["#3a2a7a", "#a86ae0", "#7a4ac0"], [heroes[6002], 530, 168, 150], [items[2], 410, 172, 90]),
  wide("banner/first3", ["#7a2030", "#f0a04a", "#d0603a"], [heroes[6005], 520, 168, 150], [items[105], 390, 172, 90]),

  // limited pools of equipment
  wide(
    "banner/pool1",
    ["#2a2a6a", "#7fa8f0", "#4a6ac8"],
    [equipment[25], 530, 170, 130],
    [equipment[28], 410, 170, 100],
  ),
  wide(
    "banner/pool2",
    ["#5a1a2a", "#f08a3e", "#c04a30"],
    [equipment[31], 530, 170, 130],
    [equipment[34], 410, 170, 100],
  ),
  wide(
    "banner/pool3",
    ["#3a1a6a", "#c88af0", "#7a4ac0"],
    [equipment[37], 530, 170, 130],
    [equipment[42], 410, 170, 100],
  ),

  // the funds, which are also the ladders of all purchases: stages, player level, abyss, dragon raids, element tower
  wide("banner/fund1", of("meadow"), [heroes[6001], 530, 168, 150], [signs["sign/wave"], 410, 172, 90]),
  wide("banner/fund2", ["#2a4a3a", "#8ad07a", "#4f9a5a"], [items[4], 530, 168, 130], [gems, 400, 172, 100]),
  wide("banner/fund3", of("tower"), [m(2013), 520, 180, 160]),
  wide("banner/fund4", of("lair"), [pet(3, 5), 520, 174, 160], [coins, 390, 172, 90]),
  wide(
    "banner/fund5",
    of("elements"),
    [thing("white-tower", "#e6faff", "#8fe1ff"), 520, 178, 160],
    [items[136], 400, 172, 84],
  ),

  // passports, pets, followers, the bag of the day
  wide(
    "banner/passport",
    ["#4a1a5a", "#f0b04a", "#a04a8a"],
    [signs["entry/btn_passport"], 540, 174, 140],
    [artifacts[8024], 410, 170, 100],
  ),
  wide("banner/pets", ["#2a5a6a", "#a8e0c0", "#5aa88a"], [pet(1, 5), 530, 172, 140], [pet(4, 2), 410, 174, 90]),
  wide(
    "banner/followers",
    ["#2a3a6a", "#a0c8f0", "#5a8ac8"],
    [followers[7009], 540, 168, 130],
    [followers[7003], 430, 168, 120],
  ),
  wide(
    "banner/mail",
    ["#2a2a6a", "#a8b4f0", "#5a5ab8"],
    [followers[7004], 540, 170, 150],
    [signs["common/icon_mail"], 420, 172, 96],
    [signs["common/icon_gift"], 350, 176, 60],
  ),
  wide(
    "banner/gift",
    ["#6a1a4a", "#ff9ab0", "#c84a7a"],
    [signs["common/icon_gift"], 530, 174, 130],
    [signs["chest/3"], 410, 174, 90],
  ),
];

/** What each season of the hero and equipment event is about; every second one is about equipment. */
const seasons: [prize: Figure, name: string, colours: readonly [string, string, string]][] = [
  [heroes[6004], "奥丁", ["#26306a", "#ffd45a", "#4a5a98"]],
  [equipment[45], "雷霆裁决", ["#2a2a6a", "#ffe45c", "#4a50a8"]],
  [heroes[6005], "菲尼克斯", ["#5a1a2a", "#ff9a3e", "#a83a34"]],
  [equipment[39], "火焰裁决", ["#5a1a2a", "#ff8a4a", "#a8402e"]],
  [heroes[6006], "艾尔莎", ["#1e3a7a", "#a8ecff", "#4a8ac8"]],
  [equipment[38], "冰霜裁决", ["#1e3a7a", "#8fdcff", "#3f7ac0"]],
  [heroes[6007], "莉莉丝", ["#2a1250", "#e07ad0", "#6a3a9a"]],
  [equipment[37], "奥术裁决", ["#2a1250", "#b48cff", "#6a4ac0"]],
  [heroes[6008], "米迦勒", ["#5a3a1a", "#fff0b0", "#c8963e"]],
  [equipment[46], "神圣裁决", ["#5a3a1a", "#ffe7a0", "#c08a3a"]],
];

const title = (name: string, i: number) => (i % 2 ? `${name}·锻造` : `${name}·降临`);
const written = (words: string, x: number, y: number, size: number, within: number, colour: string) =>
  lettering(words, {
    x,
    y,
    size,
    within,
    colours: ["#ffffff", shade(colour, 0.06)],
    outlines: [
      [7, INK],
      [11, PAPER],
    ],
    detail: 1.5,
  });

/** The event's icon and the head of its screen, for each season. */
export const seasonPictures = (): Picture[] =>
  seasons.flatMap(([prize, name, colours], i) => [
    icon(`main/icon_activity_${i + 1}`, () => medallion(prize, colours), { size: 84 }),
    icon(`shop/img_activity_title_${i + 1}_ch`, () => written(title(name, i), 256, 60, 64, 500, colours[1]), {
      size: 420,
      frame: [0, 0, 512, 120],
    }),
  ]);

/** What announces a season; those of heroes, or those of equipment. */
export const advertPictures = (kind: "heroes" | "gear"): Picture[] =>
  seasons.flatMap(([prize, name, colours], i) => {
    const isGear = i % 2 === 1;
    const advert = () => {
      const glow = newId();
      return (
        `<defs>${glowing(glow, colours[1], colours[0])}</defs><rect width="600" height="620" rx="40" fill="${INK}"/><rect x="6" y="6" width="588" height="608" rx="35" fill="${PAPER}"/>` +
        `<rect x="14" y="14" width="572" height="592" rx="28" fill="url(#${glow})"/>${rays(300, 270, 276, "#fff6d0", 0.14)}<g transform="translate(16,0) scale(.79,.66)">${stars(40, 40, 800, i + 2)}</g>` +
        `<path d="M14 470Q300 410 586 470V578A28 28 0 0 1 558 606H42A28 28 0 0 1 14 578Z" fill="${colours[2]}"/>${act([prize, 300, isGear ? 440 : 472, isGear ? 360 : 400])}` +
        `<path d="M24 506H576L546 552L576 598H24L54 552Z" fill="${shade(colours[0], 0.06)}" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>${written(title(name, i), 300, 550, 62, 470, colours[1])}`
      );
    };
    if (isGear !== (kind === "gear")) return [];
    return [icon(`shop/img_activity role_advertise_${i + 1}_ch`, advert, { size: 512, frame: [0, 0, 600, 620] })];
  });

function medallion(prize: Figure, [dark, bright]: readonly [string, string, string]) {
  const light = newId();
  return (
    `<defs>${glowing(light, bright, dark)}</defs>` +
    `<circle cx="256" cy="256" r="252" fill="${PAPER}"/><circle cx="256" cy="256" r="234" fill="${INK}"/><circle cx="256" cy="256" r="216" fill="url(#${light})"/>` +
    `<g transform="translate(256,270) scale(.78) translate(-256,-270)">${drawFigure(prize, { outline: 14, rim: 0, edge: 9 })}</g>`
  );
}
