import { expect, test } from "vitest";
import { Text_ch } from "../../core/Text_ch.ts";
import { st_follower } from "./st_follower.ts";
import { st_follower_extract } from "./st_follower_extract.ts";
import { st_follower_passive } from "./st_follower_passive.ts";
import { st_pet } from "./st_pet.ts";
import { st_pet_passive } from "./st_pet_passive.ts";

test("followers take their names and numbers from quality, element and kind", () => {
  expect([7001, 7011, 7025, 7046].map(id => st_follower[id].name)).toEqual([
    "见习神圣射手",
    "神圣射手",
    "精英闪电射手",
    "宗师神圣巫师",
  ]);
  expect(st_follower[7046]).toMatchObject({ type: 2, skill: 7006, icon_id: 7006, prop_type: 117 });
});

test("the shop says from which level of the pool on the best two qualities come", () => {
  const first = (weight: "weight4" | "weight5") =>
    Object.values(st_follower_extract).find(row => row[weight])!.pool_level;
  expect(Text_ch.Follower_Draw_Tip1).toContain(`>${first("weight4")}<`);
  expect(Text_ch.Follower_Draw_Tip2).toContain(`>${first("weight5")}<`);
});

test("pets grow into their skills, and passives say what they do", () => {
  const effects = (id: number) => {
    const { main_effect1, main_effect2, main_effect3, assist1, assist2, assist3, assist4, skill } = st_pet[id];
    return [main_effect1, main_effect2, main_effect3, assist1, assist2, assist3, assist4, skill];
  };
  expect([9001, 9012, 9024, 9035, 9047].map(effects)).toEqual([
    [1011, 0, 0, 0, 0, 0, 0, 0],
    [1021, 0, 0, 1021, 0, 0, 0, 0],
    [1032, 1132, 0, 1032, 1412, 0, 0, 0],
    [1043, 1143, 0, 1043, 1413, 1513, 0, 9004],
    [1053, 1153, 1213, 1053, 1413, 1513, 1613, 9005],
  ]);
  const passive = (id: number, level: number) =>
    st_pet_passive.find(row => row.passive_id === id && row.level === level);
  expect(passive(1011, 2)).toMatchObject({ need_pet_level: 10, arg1: 900102 });
  expect(passive(1053, 2)).toMatchObject({
    arg1: 900522,
    desc: "削弱敌方所有单位7.5%雷电抗性（光环，相同效果取最高值）",
  });
  expect(passive(1132, 2)?.desc).toBe("最终火系伤害+7.5%");
  expect(st_follower_passive[2]).toMatchObject({ name: "暴击II", desc: "暴击+1.5%" });
});
