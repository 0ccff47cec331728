import { expect, test } from "vitest";
import { st_dragon_battle } from "./st_dragon_battle.ts";
import { st_dragon_body } from "./st_dragon_body.ts";
import { st_dragon_buff } from "./st_dragon_buff.ts";
import { st_element_badge } from "./st_element_badge.ts";
import { st_element_chapter } from "./st_element_chapter.ts";
import { st_element_effect } from "./st_element_effect.ts";

test("the dragon's body is what every battle is replayed with", () => {
  const hitPoints = [1, 3, 6, 100, 240, 241, 300, 359, 360, 361, 500, 1000].map(n => st_dragon_body[n - 1].hp_multi);
  expect(hitPoints).toEqual([100, 101, 104, 220, 671, 680, 1546, 3512, 3545, 3616, 56719, 1131929292]);
  expect(st_dragon_body.filter(row => row.is_skillbody)).toHaveLength(21);
  expect([1, 3, 4, 57, 94].map(id => [st_dragon_battle[id].main_chapter, st_dragon_battle[id].hp_base])).toEqual([
    [1001, 4000],
    [1025, 8000],
    [1028, 12000],
    [1187, 4990410598],
    [1298, 4990410598],
  ]);
});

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
  [1, 44001, [4001, 0, 0], 500, 1],
  [49, 44005, [4001, 0, 0], 644, 1],
  [50, 44005, [4001, 4006, 0], 647, 1],
  [150, 44015, [4002, 4007, 0], 947, 2],
  [151, 44016, [4002, 4007, 4011], 950, 2],
  [200, 44020, [4003, 4007, 4012], 1097, 3],
  [400, 44040, [4005, 4009, 4014], 1697, 5],
  [532, 44054, [4005, 4010, 4015], 2093, 6],
  [2000, 44054, [4005, 4010, 4015], 6497, 21],
])(
  "floor %i of the element tower",
  (floor, reward, [monster_buff1, monster_buff2, monster_buff3], element_point, badge_num) => {
    expect(st_element_chapter[floor]).toMatchObject({
      ...{ monster_group: 7000 + floor, reward, element_point, badge_num },
      ...{ monster_buff1, monster_buff2, monster_buff3 },
    });
  },
);

test("resonance costs and gives by its levels", () => {
  const level = (n: number) => Object.values(st_element_effect[n]);
  expect([1, 8, 9, 99, 100, 101, 340, 498, 499].map(level)).toEqual([
    [1, 300, 2, 200101, 2001],
    [8, 344, 1, 102, 216],
    [9, 351, 1, 101, 1085],
    [99, 2088, 1, 101, 4711],
    [100, 2091, 2, 200201, 2002],
    [101, 2118, 1, 101, 5112],
    [340, expect.any(Number), 1, 113, 10],
    [498, expect.any(Number), 1, 102, 407363],
    [499, 1327759, 1, 101, 3217689],
  ]);
  expect(st_element_badge[13].desc).toBe("赛季开始时获得30级共鸣等级");
  expect(st_element_badge[300].desc).toBe("挑战或者巡逻元素之塔获得的共鸣点数提升至10000%");
});
