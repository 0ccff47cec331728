import type { Puppet } from "#engine";
import { petSkills } from "./breaths.ts";
import { puppetOf } from "./creature.ts";
import { deaths, marks } from "./effects.ts";
import { monsters } from "./monsters.ts";
import { followers, HERO_IN_BATTLE, heroes, heroOf, personOf } from "./people.ts";
import { pets } from "./pets.ts";
import { chessman } from "./pieces.ts";
import { lights } from "./screens.ts";

/**
 * All puppets of the game, by bundle and path. Below "effect/" lie deaths and the marks on monsters, below "light/"
 * what shines and flashes on screens.
 */
export function* allPuppets(): Generator<[bundle: "Battle" | "GameUI", path: string, puppet: Puppet]> {
  for (const [id, figure] of Object.entries(monsters))
    yield ["Battle", `assets/spine/${id}/${id}`, puppetOf(`monster/${id}`, figure)];
  for (const [id, figure] of Object.entries(heroes)) {
    yield ["Battle", `assets/spine/hero/${id}/${id}`, heroOf(`person/${id}`, figure, HERO_IN_BATTLE)];
    yield ["GameUI", `assets/hero/${id}/${id}`, heroOf(`person/${id}`, figure)];
  }
  for (const [id, figure] of Object.entries(followers))
    yield ["Battle", `assets/spine/hero/${id}/${id}`, personOf(`person/${id}`, figure)];
  for (const [i, [name, figure]] of Object.entries(pets).entries()) {
    const element = Math.floor(i / 3) + 1;
    yield ["Battle", `assets/spine/pet/${name}`, puppetOf(`pet/${name}`, figure)];
    yield ["GameUI", `assets/pet_spine/pet${element}/${name}`, puppetOf(`pet/${name}`, figure)];
  }
  for (const lane of [9001, 9002, 9003, 9004, 9005]) yield ["Battle", `assets/spine/${lane}/${lane}`, chessman(lane)];
  for (const [id, shown] of Object.entries(petSkills)) yield ["Battle", `assets/spine/pet_skill/${id}`, shown];
  for (const [name, shown] of Object.entries({ ...deaths, ...marks })) yield ["Battle", `effect/${name}`, shown];
  for (const [name, shown] of Object.entries(lights)) yield ["GameUI", `light/${name}`, shown];
}
