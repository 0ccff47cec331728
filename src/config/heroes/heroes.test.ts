import { expect, test } from "vitest";
import { st_hero } from "./st_hero.ts";
import { st_hero_level_effect } from "./st_hero_level_effect.ts";
import { st_skill_book } from "./st_skill_book.ts";

test("hero levels say what they give", () => {
  /** The first gain of a kind, as its text has it, with its amount left out. */
  const told = (effect: number, attribute: number) => {
    const { desc, arg2 } = st_hero_level_effect.find(row => row.effect === effect && row.arg1 === attribute)!;
    return [desc.replace(/[\d.]+/, "…"), Number(desc.match(/[\d.]+/)) / arg2];
  };
  expect([told(1, 102), told(2, 102), told(1, 104), told(2, 104)]).toEqual([
    ["自身攻击力+…", 1],
    ["全体英雄攻击力+…", 1],
    ["自身暴击+…%", 0.1],
    ["全体英雄暴击+…%", 0.1],
  ]);
  expect(st_hero[6008].skill_card10).toBe(600809);
});

test("a skill's book names its own cards, and 圣诫 brings three at once", () => {
  const rows = (skill: number) => st_skill_book.filter(row => row.skill_id === skill);
  expect(rows(1001).map(row => [row.level, row.effect, row.effect_arg1])).toEqual([
    ...[
      [5, 2, 100102],
      [10, 2, 100103],
      [15, 1, 5],
      [20, 2, 100104],
      [25, 1, 5],
    ],
    ...[
      [30, 2, 100108],
      [35, 1, 5],
      [40, 3, 100103],
      [45, 3, 100102],
      [50, 3, 100104],
    ],
  ]);
  expect(rows(1001)[0].desc).toBe("将[#1001021]升级为[#1001022]");
  expect(
    rows(1010)
      .filter(row => row.effect === 3)
      .map(row => row.level),
  ).toEqual([40, 40, 40]);
});
