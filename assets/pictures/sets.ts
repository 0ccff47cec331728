import { creatures } from "../../src/core/figures/creatures.ts";
import { creaturePictures } from "./creature-pictures.ts";
import { LOOKS } from "./figure.ts";
import type { PictureSet } from "./picture.ts";
import { monsters } from "./tables/monsters.ts";

const creatureSet = (from: number, to: number, look = LOOKS.small) =>
  Object.entries(creatures)
    .filter(([id]) => Number(id) >= from && Number(id) <= to)
    .flatMap(([id, creature]) => creaturePictures(`monster/${id}`, monsters[Number(id)]!, creature, look));

/** All pictures of the game, by the sheets that they share. */
export const sets: Record<string, () => PictureSet> = {
  monsters: () => ({ scale: 2.5, pictures: creatureSet(1001, 1999) }),
  bosses: () => ({ scale: 1.75, pictures: creatureSet(2001, 2015, LOOKS.figure) }),
  giants: () => ({ scale: 1.25, pictures: creatureSet(2016, 2018, LOOKS.large) }),
};
