import type { Puppet } from "#engine";
import { puppetOf } from "./creature.ts";
import { monsters } from "./monsters.ts";
import { followers, HERO_IN_BATTLE, heroes } from "./people.ts";
import { pets } from "./pets.ts";

/** All puppets of the game, by bundle and path. */
export function* allPuppets(): Generator<[bundle: "Battle" | "GameUI", path: string, puppet: Puppet]> {
  for (const [id, figure] of Object.entries(monsters))
    yield ["Battle", `assets/spine/${id}/${id}`, puppetOf(`monster/${id}`, figure)];
  for (const [id, figure] of Object.entries(heroes)) {
    yield ["Battle", `assets/spine/hero/${id}/${id}`, puppetOf(`person/${id}`, figure, HERO_IN_BATTLE)];
    yield ["GameUI", `assets/hero/${id}/${id}`, puppetOf(`person/${id}`, figure)];
  }
  for (const [id, figure] of Object.entries(followers))
    yield ["Battle", `assets/spine/hero/${id}/${id}`, puppetOf(`person/${id}`, figure)];
  for (const [i, [name, figure]] of Object.entries(pets).entries()) {
    const element = Math.floor(i / 3) + 1;
    yield ["Battle", `assets/spine/pet/${name}`, puppetOf(`pet/${name}`, figure)];
    yield ["GameUI", `assets/pet_spine/pet${element}/${name}`, puppetOf(`pet/${name}`, figure)];
  }
}
