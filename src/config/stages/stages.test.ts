import { expect, test } from "vitest";
import { st_diamond_dungeon } from "./st_diamond_dungeon.ts";
import { st_epic_chapter } from "./st_epic_chapter.ts";
import { st_main_chapter } from "./st_main_chapter.ts";
import { st_tower_dungeon } from "./st_tower_dungeon.ts";

test("main stages change their land and their rewards where they should", () => {
  const rows = [1001, 1014, 1015, 1029, 1030, 1090, 1092].map(id => {
    const row = st_main_chapter[id];
    return [
      [id, row.island, row.need_access],
      [row.star_reward1, row.star_reward2, row.minute_follower_exp_reward],
    ];
  });
  expect(rows).toEqual([
    [
      [1001, 1, 0],
      [10011, 10002, 0],
    ],
    [
      [1014, 4, 0],
      [10141, 10012, 0],
    ],
    [
      [1015, 5, 0],
      [10151, 10012, 10157],
    ],
    [
      [1029, 4, 0],
      [10291, 10012, 10297],
    ],
    [
      [1030, 5, 1],
      [10301, 10012, 10307],
    ],
    [
      [1090, 5, 1],
      [10901, 10012, 10907],
    ],
    [
      [1092, 2, 1],
      [10921, 10012, 10927],
    ],
  ]);
});

test.each([
  [2001, "挑战1-普通", 1005, 1003, [2001, 0, 0, 0, 0]],
  [2002, "挑战1-困难", 1005, 1003, [2002, 2008, 0, 0, 0]],
  [2003, "挑战1-炼狱", 1005, 1003, [2003, 2009, 2014, 0, 0]],
  [2012, "挑战4-炼狱", 1011, 1010, [2003, 2009, 2013, 0, 0]],
  [2014, "挑战5-困难", 1013, 1013, [2002, 2011, 2014, 0, 0]],
  [2015, "挑战5-炼狱", 1013, 1013, [2003, 2012, 2014, 2017, 0]],
  [2091, "挑战31-普通", 1065, 1065, [2001, 0, 0, 0, 2020]],
  [2093, "挑战31-炼狱", 1065, 1065, [2003, 2009, 2016, 2019, 2020]],
  [2240, "挑战80-炼狱", 1163, 1163, [2003, 2012, 2013, 2019, 2020]],
])("elite stage %i", (id, name, require_main_chapter, monster_group, [buff1, buff2, buff3, buff4, buff_boss]) => {
  expect(st_epic_chapter[id]).toMatchObject({
    ...{ name, require_main_chapter, monster_group },
    ...{ buff1, buff2, buff3, buff4, buff_boss, reward: id + 18000 },
  });
});

test("the first victory in the diamond mine pays more than a patrol, and the abyss counts its cards up", () => {
  for (const row of Object.values(st_diamond_dungeon))
    expect(row.first_diamond, row.name).toBeGreaterThan(row.normal_diamond);
  for (const [i, { name, choice, sum_choice }] of st_tower_dungeon.entries())
    expect(sum_choice, name).toBe((st_tower_dungeon[i - 1]?.sum_choice ?? 0) + choice);
});
