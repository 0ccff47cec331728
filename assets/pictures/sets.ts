import type { Creature } from "../../src/core/figures/creature.ts";
import * as moving from "../../src/core/figures/monsters.ts";
import { followers, heroes } from "../../src/core/figures/people.ts";
import { pets } from "../../src/core/figures/pets.ts";
import { backgrounds } from "./backgrounds.ts";
import { bannerPictures, seasonPictures } from "./banners.ts";
import { beamPictures } from "./beams.ts";
import { elements } from "./colours.ts";
import { creaturePictures } from "./creature-pictures.ts";
import { effectPictures } from "./effects.ts";
import { type Figure, LOOKS, type Look } from "./figure.ts";
import { gearPictures, itemPictures, skillPictures, treasurePictures } from "./icons.ts";
import { missilePictures } from "./missiles.ts";
import type { PictureSet } from "./picture.ts";
import { framePictures, logoPicture, signPictures } from "./screens.ts";
import { spellPictures } from "./spells.ts";
import { monsters } from "./tables/monsters.ts";
import * as people from "./tables/people.ts";
import { petStage } from "./tables/pets.ts";

/** The pieces of all figures whose puppets a table holds. */
const puppets = (kind: string, creatures: Record<string, Creature>, drawing: (id: string) => Figure, look: Look) =>
  Object.entries(creatures).flatMap(([id, creature]) => creaturePictures(`${kind}/${id}`, drawing(id), creature, look));

const some = (creatures: Record<number, Creature>, from: number, to: number) =>
  Object.fromEntries(Object.entries(creatures).filter(([id]) => Number(id) >= from && Number(id) <= to));
const monster = (id: string) => monsters[Number(id)]!;
const hero = (id: string) => people.heroes[Number(id)]!;
const follower = (id: string) => people.followers[Number(id)]!;

/** "pet_fire2" to its drawing. */
const petNames = Object.keys(pets);
const pet = (name: string) => petStage(elements[Math.floor(petNames.indexOf(name) / 3)]!, Number(name.at(-1)));
const stages = (wanted: string) =>
  Object.fromEntries(Object.entries(pets).filter(([name]) => wanted.includes(name.at(-1)!)));

/** All pictures of the game, by the sheets that they share. */
export const sets: Record<string, () => PictureSet> = {
  monsters: () => ({
    scale: 2.5,
    pictures: puppets("monster", some(moving.monsters, 1001, 1999), monster, LOOKS.small),
  }),
  bosses: () => ({
    scale: 1.75,
    pictures: puppets("monster", some(moving.monsters, 2001, 2015), monster, LOOKS.figure),
  }),
  raid: () => ({ scale: 1.75, pictures: puppets("monster", some(moving.monsters, 3001, 3003), monster, LOOKS.figure) }),
  giants: () => ({
    scale: 1.25,
    pictures: puppets("monster", some(moving.monsters, 2016, 2018), monster, LOOKS.large),
  }),
  heroes: () => ({ scale: 1.3, pictures: puppets("person", some(heroes, 6001, 6004), hero, LOOKS.large) }),
  "more-heroes": () => ({ scale: 1.3, pictures: puppets("person", some(heroes, 6005, 6008), hero, LOOKS.large) }),
  followers: () => ({ scale: 1.75, pictures: puppets("person", followers, follower, LOOKS.figure) }),
  pets: () => ({ scale: 1.5, pictures: puppets("pet", stages("12"), pet, LOOKS.figure) }),
  effects: () => ({
    scale: 1.5,
    pictures: [...effectPictures(), ...beamPictures(), ...spellPictures(), ...missilePictures()],
  }),
  signs: () => ({ scale: 1.4, pictures: signPictures() }),
  logo: () => ({ scale: 1.4, pictures: [logoPicture()] }),
  frames: () => ({ scale: 1.4, pictures: framePictures() }),
  skills: () => ({ scale: 1.4, pictures: skillPictures() }),
  gear: () => ({ scale: 1.4, pictures: gearPictures() }),
  items: () => ({ scale: 1.4, pictures: itemPictures() }),
  treasures: () => ({ scale: 1.4, pictures: treasurePictures() }),
  dragons: () => ({ scale: 1.5, pictures: puppets("pet", stages("3"), pet, LOOKS.figure) }),
  banners: () => ({ scale: 1, pictures: bannerPictures() }),
  seasons: () => ({ scale: 1, pictures: seasonPictures() }),
  ...backgrounds,
};
