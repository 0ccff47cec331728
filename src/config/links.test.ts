import { expect, test } from "vitest";
import { among, broken, links } from "./links/link.ts";
import { brokenLinks } from "./links/walk.ts";

test("every id that a table names exists where it points", () => {
  expect(brokenLinks()).toEqual([]);
});

test("a broken link is told with its table, row and column", () => {
  const pets = [
    { id: 7, food: 1 },
    { id: 8, food: 3 },
  ];
  expect(broken([links("st_pets", pets, { food: among("st_food", [1, 2]) })])).toEqual([
    "st_pets row 2 (8), food: 3 is not in st_food",
  ]);
});
