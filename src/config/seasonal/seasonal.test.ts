import { expect, test } from "vitest";
import { st_dragon_buff } from "./st_dragon_buff.ts";
import { st_element_badge } from "./st_element_badge.ts";
import { st_element_chapter } from "./st_element_chapter.ts";
import { st_element_effect } from "./st_element_effect.ts";

test("a season's dragon never has a buff in both strengths", () => {
  const sets = Object.values(st_dragon_buff).map(({ buff1, buff2, buff3 }) => [buff1, buff2, buff3]);
  expect([sets[0], sets[4], sets[20]]).toEqual([
    [3004, 3001, 3018],
    [3008, 3010, 3013],
    [3004, 3001, 3019],
  ]);
  expect(sets.filter(([first, second, strong]) => strong === first + 10 || strong === second + 10)).toEqual([]);
});

test.each([
  [1, 44001, [4001, 0, 0], 1],
  [49, 44005, [4001, 0, 0], 1],
  [50, 44005, [4001, 4006, 0], 1],
  [150, 44015, [4002, 4007, 0], 2],
  [151, 44016, [4002, 4007, 4011], 2],
  [200, 44020, [4003, 4007, 4012], 3],
  [400, 44040, [4005, 4009, 4014], 5],
  [532, 44054, [4005, 4010, 4015], 6],
  [2000, 44054, [4005, 4010, 4015], 21],
])("floor %i of the element tower", (floor, reward, [monster_buff1, monster_buff2, monster_buff3], badge_num) => {
  expect(st_element_chapter[floor]).toMatchObject({
    ...{ monster_group: 7000 + floor, reward, badge_num },
    ...{ monster_buff1, monster_buff2, monster_buff3 },
  });
});

test("the resonance gives an attribute with most levels, and a passive skill with every 25th", () => {
  const level = (n: number) => [st_element_effect[n].effect, st_element_effect[n].arg1];
  expect([1, 8, 9, 99, 100, 101, 340, 498, 499].map(level)).toEqual([
    [2, 200101],
    [1, 102],
    [1, 101],
    [1, 101],
    [2, 200201],
    [1, 101],
    [1, 113],
    [1, 102],
    [1, 101],
  ]);
  expect(st_element_badge[13].desc).toBe("赛季开始时获得30级共鸣等级");
  expect(st_element_badge[300].desc).toBe("挑战或者巡逻元素之塔获得的共鸣点数提升至10000%");
});
