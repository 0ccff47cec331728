import type { Creature } from "../../src/core/figures/creature.ts";
import * as moving from "../../src/core/figures/monsters.ts";
import { BEATEN, followers, heroes } from "../../src/core/figures/people.ts";
import { pets } from "../../src/core/figures/pets.ts";
import { backgrounds } from "./backgrounds.ts";
import { advertPictures, bannerPictures, seasonPictures } from "./banners.ts";
import { beamPictures } from "./beams.ts";
import { ceiling, dragon, hoard } from "./cave.ts";
import { elements } from "./colours.ts";
import { creaturePictures } from "./creature-pictures.ts";
import { effectPictures } from "./effects.ts";
import { circle, endlessTitle, garland, podium, victors } from "./fair.ts";
import { type Figure, LOOKS, type Look } from "./figure.ts";
import {
  buffPictures,
  facePictures,
  figureIcon,
  gearPictures,
  icon,
  itemPictures,
  skillPictures,
  treasurePictures,
} from "./icons.ts";
import { missilePictures } from "./missiles.ts";
import type { PictureSet } from "./picture.ts";
import { frontPictures, raidPictures, towerPictures } from "./raids.ts";
import { framePictures, gradePictures, logoPicture, signPictures } from "./screens.ts";
import { shopPictures } from "./shopfront.ts";
import { spellPictures } from "./spells.ts";
import { equipment } from "./tables/equipment.ts";
import { items } from "./tables/items.ts";
import { monsters } from "./tables/monsters.ts";
import * as people from "./tables/people.ts";
import { petStage } from "./tables/pets.ts";
import { signs } from "./tables/signs.ts";

/** The pieces of all figures whose puppets a table holds. */
const puppets = (kind: string, creatures: Record<string, Creature>, drawing: (id: string) => Figure, look: Look) =>
  Object.entries(creatures).flatMap(([id, creature]) => creaturePictures(`${kind}/${id}`, drawing(id), creature, look));

const some = (creatures: Record<number, Creature>, from: number, to: number) =>
  Object.fromEntries(Object.entries(creatures).filter(([id]) => Number(id) >= from && Number(id) <= to));
const monster = (id: string) => monsters[Number(id)];
const hero = (id: string) => people.heroes[Number(id)];
/** A hero, and the head once more with the face for a defeat. */
const heroPictures = (id: string) => {
  const chosen = { [id]: heroes[Number(id)] };
  const beaten = puppets("person", chosen, id => people.beatenHeroes[Number(id)], LOOKS.large);
  return [
    ...puppets("person", chosen, hero, LOOKS.large),
    ...beaten
      .filter(({ name }) => name.endsWith("/head"))
      .map(picture => ({ ...picture, name: `${picture.name}/${BEATEN}` })),
  ];
};
const follower = (id: string) => people.followers[Number(id)];

/** "pet_fire2" to its drawing. */
const petNames = Object.keys(pets);
const pet = (name: string) => petStage(elements[Math.floor(petNames.indexOf(name) / 3)], Number(name.at(-1)));
const stages = (wanted: string) =>
  Object.fromEntries(Object.entries(pets).filter(([name]) => wanted.includes(name.at(-1)!)));

/** What battles need, too; all others mark places and offers. */
const isSign = ({ name }: { name: string }) => /^sign\/|temp$/.test(name);
/** What players pay with stands at the top of all main screens. */
const isCurrency = ({ name }: { name: string }) => /^item\/[1-7]$/.test(name);

/**
 * All pictures of the game, by the sheets that they share. Battles wait for theirs, so little else should be in them.
 * The page brings them ahead in this order: it is that in which players come to need them.
 */
export const sets: Record<string, () => PictureSet> = {
  monsters: () => ({
    scale: 2.5,
    pictures: puppets("monster", some(moving.monsters, 1001, 1999), monster, LOOKS.small),
  }),
  effects: () => ({
    scale: 1.5,
    pictures: [...effectPictures(), ...beamPictures(), ...spellPictures(), ...missilePictures()],
  }),
  signs: () => ({ scale: 1.4, pictures: signPictures().filter(isSign) }),
  skills: () => ({ scale: 1.4, pictures: skillPictures() }),
  faces: () => ({ scale: 1.4, pictures: facePictures() }),
  logo: () => ({ scale: 1.4, pictures: [logoPicture()] }),
  entries: () => ({
    scale: 1.4,
    pictures: [...signPictures().filter(picture => !isSign(picture)), ...itemPictures().filter(isCurrency)],
  }),
  bosses: () => ({
    scale: 1.75,
    pictures: puppets("monster", some(moving.monsters, 2001, 2015), monster, LOOKS.figure),
  }),
  islands: backgrounds.islands,
  clouds: backgrounds.clouds,
  gear: () => ({ scale: 1.4, pictures: [...gearPictures(), ...gradePictures()] }),
  shopfront: () => ({ scale: 1, pictures: shopPictures() }),
  frames: () => ({ scale: 1.4, pictures: framePictures() }),
  raids: () => ({ scale: 1.25, quality: 86, pictures: raidPictures() }),
  giants: () => ({
    scale: 1.25,
    pictures: puppets("monster", some(moving.monsters, 2016, 2018), monster, LOOKS.large),
  }),
  items: () => ({ scale: 1.4, pictures: itemPictures().filter(picture => !isCurrency(picture)) }),
  banners: () => ({ scale: 1, pictures: bannerPictures() }),
  followers: () => ({ scale: 1.75, pictures: puppets("person", followers, follower, LOOKS.figure) }),
  ...backgrounds,
  // each by itself: nobody plays two of them
  ...Object.fromEntries(
    Object.keys(heroes).map(id => [`hero-${id}`, () => ({ scale: 1.3, pictures: heroPictures(id) })]),
  ),
  treasures: () => ({ scale: 1.4, pictures: treasurePictures() }),
  pets: () => ({ scale: 1.5, pictures: puppets("pet", stages("12"), pet, LOOKS.figure) }),
  dragons: () => ({ scale: 1.5, pictures: puppets("pet", stages("3"), pet, LOOKS.figure) }),
  buffs: () => ({ scale: 1.4, pictures: buffPictures() }),
  fronts: () => ({ scale: 1.1, quality: 84, pictures: frontPictures() }),
  tower: () => ({ scale: 1.25, quality: 86, pictures: towerPictures() }),
  raid: () => ({ scale: 1.75, pictures: puppets("monster", some(moving.monsters, 3001, 3003), monster, LOOKS.figure) }),
  seasons: () => ({ scale: 1.4, pictures: seasonPictures() }),
  // what an event is about, large enough to stand in its middle
  prizes: () => ({
    scale: 1.4,
    pictures: [
      figureIcon("event/orb", items[120], LOOKS.large, { size: 280 }),
      figureIcon("event/present", signs["entry/btn_gift"], LOOKS.large, { size: 240 }),
      ...[105, 114, 121].map((id, i) => figureIcon(`event/sign/${i + 1}`, items[id], LOOKS.large, { size: 240 })),
    ],
  }),
  fair: () => ({
    scale: 1.4,
    pictures: [
      icon("event/garland", garland, { size: 512, frame: [0, 0, 720, 130] }),
      icon("event/podium", podium, { size: 512, frame: [0, 0, 400, 124] }),
      figureIcon("event/chest", signs["chest/3-open"], LOOKS.large, { size: 300 }),
      // the great prizes of the seasons of equipment
      ...[37, 38, 39, 45, 46].map(id => figureIcon(`event/weapon/${id}`, equipment[id], LOOKS.large, { size: 260 })),
      icon("infinity/steps", victors, { size: 512, frame: [0, 30, 680, 300] }),
      icon("infinity/title", () => endlessTitle(["#fff0ff", "#ff8ad8"]), { size: 420, frame: [0, 0, 512, 140] }),
      icon("infinity/title_hard", () => endlessTitle(["#fff0b0", "#ff5a3e"]), { size: 420, frame: [0, 0, 512, 140] }),
      icon("infinity/circle", circle, { size: 512, frame: [0, 0, 600, 200] }),
    ],
  }),
  cave: () => ({
    scale: 1.4,
    pictures: [
      ...(["asleep", "stirring", "awake"] as const).map((pose, i) =>
        icon(`cave/dragon${i + 1}`, () => dragon(pose), { size: 420, frame: [20, 0, 620, 460] }),
      ),
      icon("cave/hoard", hoard, { size: 460, frame: [0, 20, 640, 176] }),
      icon("cave/ceiling", ceiling, { size: 512, frame: [0, 0, 720, 190] }),
    ],
  }),
  "adverts-heroes": () => ({ scale: 1, pictures: advertPictures("heroes") }),
  "adverts-gear": () => ({ scale: 1, pictures: advertPictures("gear") }),
};
