/*
 * Rows of two test tables become labelled entries here, and a chosen row becomes a battle. Each
 * entry carries its row along, which is what `startPreset` takes to fill the shared battle state
 * before the panel opens.
 */
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { StaticHeroProxy } from "../../config/accessors/StaticHeroProxy.ts";
import { st_test_battle, type TestBattleRow } from "../../config/devtools/st_test_battle.ts";
import { st_virtual_battle } from "../../config/devtools/st_virtual_battle.ts";
import { StringUtil } from "../../core/StringUtil.ts";
import { presetBattle } from "../../state/battleInput/index.ts";
import { CData } from "../../state/CData.ts";
import { GameMainManager } from "../../ui/shell/GameMainManager.ts";
import type { Ready } from "./Mode.ts";

const INFINITY = 6001;
const place = (group: number) => {
  // Tested first, since 6001 is also above 1000 and would read as stage 5001. Otherwise 1001 gives
  // stage 1, while 1000 is still a monster group.
  if (group === INFINITY) return "无限火力";
  return group > 1000 ? `第${group - 1000}关` : `怪物组${group}`;
};

const describe = (row: TestBattleRow) => ({
  row,
  hero: row.hero_skill,
  name: `${StaticHeroProxy.getHeroById(row.hero_skill).name}·${place(row.monster_group)}`,
  note: `攻击${StringUtil.numStringState(row.prop2)}  英雄${row.hero_star}星  魔法${row.all_skill_level}级`,
});

/** The battles that the test tables describe. */
export const presets = () => [...st_test_battle, ...st_virtual_battle].map(describe);

/** They are nobody's: the server neither knows nor rewards them. */
export function startPreset(row: TestBattleRow, ready: Ready) {
  // Stage and setup are stored before `ready` gets its callback, so they are in place even if it
  // runs at once.
  CData.selectStageConfigId = row.monster_group;
  BattleManager.instance.curStageInfo = { seed: row.seed, setup: presetBattle(row) };
  ready(() => GameMainManager.instance.showCheatFightPanel());
}
