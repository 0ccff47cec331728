/*
 * Runs the link checks over the real tables and demands an empty list of faults, then sends two
 * made-up pets through the same checks to pin the wording of a fault.
 */
import { expect, test } from "vitest";
import { among, broken, by, links } from "./links/link.ts";
import { brokenLinks } from "./links/walk.ts";
import { keyed } from "./table.ts";

test("every id that a table names exists where it points", () => {
  expect(brokenLinks()).toEqual([]);
});

test("a broken link is told with its table, row and column", () => {
  const food = among("st_food", [1, 2]);
  const pets = [
    { id: 7, food: 1, kind: 1 },
    { id: 8, food: 3, kind: 4 },
  ];
  const checks = { food, kind: by("food", { 1: food }) };
  // The same rows go in twice: a plain list names a row by its place and first column, "2 (id 8)",
  // while a keyed table names it by its key, "8".
  expect(broken([links("st_pets", pets, checks), links("st_pets", keyed("id", pets), { food })])).toEqual([
    "st_pets row 2 (id 8), food: 3 is not in st_food",
    "st_pets row 2 (id 8), kind: food 3 has no meaning",
    "st_pets row 8, food: 3 is not in st_food",
  ]);
});
