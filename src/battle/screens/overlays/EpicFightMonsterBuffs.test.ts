import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FEvent } from "../../../core/FEvent.ts";
import { CData } from "../../../state/CData.ts";
import { newPlayer } from "../../../state/fixtures.ts";
import { BattleEvent } from "../../view/BattleEvent.ts";
import { FightScreen } from "../FightScreen.ts";
import { dragonFight, epicFight } from "../Fights.prefab.tsx";
import { Table } from "../fixtures.ts";
import type { EpicFightMonsterBuffs } from "./EpicFightMonsterBuffs.tsx";
import { MonsterBuffBigItem } from "./MonsterBuffItem.tsx";

let table: Table;
beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  table = new Table();
});
afterEach(() => table.close());

const anyFight = FightScreen as abstract new () => FightScreen & { fightBuff: EpicFightMonsterBuffs };
const shown = ({ fightBuff }: { fightBuff: EpicFightMonsterBuffs }) => {
  const cards = fightBuff.current.content.children.map(card => card.get(MonsterBuffBigItem));
  expect(fightBuff.all.content.children).toHaveLength(cards.length);
  return cards.map(({ title, bg }) => [title.text, bg.picture]);
};

test("an elite stage shows its buffs in their order, the boss's last, and begins when they have been seen", async () => {
  table.manager.initEliteFight(1, 2003);
  Object.assign(table.manager, {
    curStageCfg: { ...table.manager.curStageCfg, buff1: 0, buff2: 2011, buff3: 0, buff4: 2019, buff_boss: 2020 },
  });
  const screen = await table.open(epicFight, anyFight);
  expect(shown(screen)).toEqual([
    ["重生II", "UI/bottom_debuff_sr"],
    ["魔法外壳III", "UI/bottom_debuff_ssr"],
    ["魔王之躯", "UI/bottom_debuff_ssr"],
  ]);
  expect([screen.fightBuff.none.active, screen.isStart]).toEqual([false, false]);
  table.game.tap("EpicFight/FightBuff/bg/Button");
  expect([screen.fightBuff.node.active, screen.isStart]).toEqual([false, true]);
});

test("a stage without buffs says so and can be begun", async () => {
  table.manager.initEliteFight(1, 2003);
  Object.assign(table.manager, { curStageCfg: { config_id: 2003, name: "" } });
  const screen = await table.open(epicFight, anyFight);
  expect([shown(screen), screen.fightBuff.none.active]).toEqual([[], true]);
  table.game.tap("EpicFight/FightBuff/bg/Button");
  expect(screen.isStart).toBe(true);
});

test.each([
  [undefined, 1],
  [3, 2],
  [7, 3],
])("the dragon of somebody in tier %s has %i buffs, as many as the battle gives it", async (dan, count) => {
  table.close();
  table = new Table(newPlayer(dan ? { dragon: { dan } } : {}));
  const heard = vi.fn();
  FEvent.inst.on(BattleEvent.GAME_DRAGON_CONFIRM_BUFF, heard, table);
  const season = { battleId: 3, buffConfigId: 2 };
  CData.dragonData = season as never;
  table.manager.initDragonFight(1, season);
  const screen = await table.open(dragonFight, anyFight);
  expect(shown(screen)).toHaveLength(count);
  expect(table.manager.playerData!.enemy!.enemyBuffs).toHaveLength(count);
  table.game.tap("DragonFight/FightBuff/bg/Button");
  expect(heard).toHaveBeenCalledOnce();
});
