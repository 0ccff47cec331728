import { beforeAll, expect, test } from "vitest";
import { loadTables } from "../accessors/loadTables.ts";
import { StaticConstDataProxy } from "../accessors/StaticConstDataProxy.ts";
import { StaticDiamondDungeonProxy } from "../accessors/StaticDiamondDungeonProxy.ts";
import { StaticEpicChapterProxy } from "../accessors/StaticEpicChapterProxy.ts";
import { StaticGoldDungeon } from "../accessors/StaticGoldDungeon.ts";
import { Prop } from "./Prop.ts";
import type { ConstKey } from "./st_const_data.ts";
import { st_help } from "./st_help.ts";
import { st_prop } from "./st_prop.ts";

beforeAll(loadTables);

const constant = (key: ConstKey) => StaticConstDataProxy.getValueByKey(key);

/** The help texts quote numbers that players check. Whoever changes one must change the text. */
test.each([
  [1, () => `共有${StaticEpicChapterProxy.getGroups().length}关`],
  [2, () => `共有${StaticGoldDungeon.getMaxLv()}层`],
  [2, () => `每天共有${constant("gold_dungeon_times")}次机会`],
  [3, () => `每天可以失败${constant("tower_dungeon_times")}次`],
  [4, () => `共有${StaticDiamondDungeonProxy.getStageCount()}层`],
  [4, () => `每轮共有${constant("diamond_dungeon_times")}次机会`],
  [5, () => `巨龙每${constant("dragon_last_time")}天来袭一次`],
  [5, () => `需要消耗${constant("st_dragon_cost")}钻石`],
  [6, () => `再挑战${constant("st_infinite_buy_times")}次，每次${constant("st_infinite_buy_diamond")}钻石`],
  [6, () => `最高波数达到${constant("st_infinite_battle_hard_need_wave")}波后`],
  [8, () => `每个赛季持续${constant("element_last_day")}天`],
  [8, () => `每次挑战消耗${constant("element_cost")}点元素之力`],
  [8, () => `巡逻消耗${Number(constant("element_cost")) * Number(constant("element_sweep_bonus"))}点元素之力`],
  [8, () => `当前楼层奖励的${constant("element_sweep_bonus")}倍`],
  [8, () => `免费领取${constant("element_free_times")}次、购买${constant("element_buy_times")}次`],
])("help %i says what holds", (id, quote) => {
  expect(st_help[id].text).toContain(quote());
});

test("every item that code calls by name is an item", () => {
  const ids = Object.values(Prop).filter(value => typeof value === "number");
  expect(ids.filter(id => !st_prop[id])).toEqual([]);
});
