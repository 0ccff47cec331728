import { expect, test } from "vitest";
import { st_hero } from "./st_hero.ts";
import { st_hero_level } from "./st_hero_level.ts";
import { st_hero_level_effect } from "./st_hero_level_effect.ts";
import { st_skill_book } from "./st_skill_book.ts";

test("hero levels cost more and say what they give", () => {
  const price = (level: number) => [st_hero_level[level - 1].next_level_gold, st_hero_level[level - 1].next_level_item];
  expect([1, 9, 10, 49, 50, 199].map(price)).toEqual([
    [1000, 20],
    [9000, 180],
    [10000, 200],
    [45000, 980],
    [50000, 1000],
    [199000, 3980],
  ]);
  const texts = (hero: number) => st_hero_level_effect.filter(row => row.hero_id === hero).map(row => row.desc);
  expect(texts(6001).slice(0, 8)).toEqual([
    ...["自身攻击力+50", "自身生命值+100", "技能等级+1", "全体英雄攻击力+50"],
    ...["自身暴击+8%", "技能等级+1", "自身全局冷却缩减+8%", "全体英雄暴击+2%"],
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
