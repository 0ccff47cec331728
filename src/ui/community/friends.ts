import type { Skeleton } from "#engine";
import { showHero } from "../cells/figures.ts";

/** Lets heroes stand together; of those who aren't there yet only a shadow is seen. */
export function gather(places: readonly Skeleton[], heroes: readonly number[], there = places.length) {
  places.forEach((place, i) => {
    showHero(place, heroes[i]);
    place.color = i < there ? "#ffffff" : "#3a2f74";
  });
}
