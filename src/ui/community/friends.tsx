import { part, Skeleton, type Slot } from "#engine";
import { Figure } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";

/** Heroes who stand side by side, each at his place and in his size; the first stands in front. */
export const together = (heroes: readonly Slot<Skeleton>[], places: readonly (readonly [number, number, number])[]) => [
  <Figure name="light" path="light/shine5" y={140} scale={1.1} />,
  ...places
    .map(([x, y, scale], i) => (
      <node name={`hero${i + 1}`} x={x} y={y} scale={scale} use={part(Skeleton, {}, heroes[i])} />
    ))
    .reverse(),
];

/** Lets heroes stand together; of those who aren't there yet only a shadow is seen. */
export function gather(places: readonly Skeleton[], heroes: readonly number[], there = places.length) {
  places.forEach((place, i) => {
    showHero(place, heroes[i]);
    place.color = i < there ? "#ffffff" : "#3a2f74";
  });
}
