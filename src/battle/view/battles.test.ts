import { afterAll, expect, test } from "vitest";
import { stage } from "#engine";
import { above } from "../../core/Shell.ts";
import { Battle } from "../sim/Battle.ts";
import { BattleMode } from "../sim/enums.ts";
import { playOn, trialBattle } from "../sim/trialBattles.ts";
import { RNG } from "../sim/Util.ts";
import { FightType } from "./FightType.ts";
import { emptyScreen } from "./fixtures.tsx";

afterAll(() => {
  above.BattleManager = undefined;
});

const fightTypes: Partial<Record<BattleMode, FightType>> = {
  [BattleMode.DRAGON]: FightType.DRAGON,
  [BattleMode.ELEMENT]: FightType.ELEMENT,
  [BattleMode.ENDLESS]: FightType.ENDLESS,
  [BattleMode.TOWER]: FightType.TOWER,
};

test("battles of all kinds play on the field one after another, and leave nothing behind", () => {
  const { game, manager, panel } = emptyScreen();
  const errors: unknown[] = [];
  stage.report = error => errors.push(error);
  const layers = ["underEffectC", "monsterShaderC", "monsterC", "LightenFrameItem", "effectC", "numC"];
  const atRest = stage.running(() => true).length;
  for (let number = 1; number <= 16; number++) {
    const { group, input, seed, mode } = trialBattle(number);
    const battle = new Battle(group, input, seed, mode);
    Object.assign(manager, {
      battle,
      fightType: fightTypes[mode] ?? FightType.MAIN,
      gameRate: [1, 1.8, 2.5][number % 3],
    });
    let most = 0;
    playOn(battle, new RNG(number), 700, () => {
      for (const cmd of battle.AllCmd.splice(0)) manager.doCmd(cmd, panel);
      game.frames(1, 1 / 20);
      const alive = [...battle.allEnemys.values()].filter(({ hp }) => hp > 0).map(({ id }) => id);
      expect([...panel.monsters.keys()]).toEqual(alive);
      most = Math.max(most, panel.monsters.size);
      return false;
    });
    expect(most, `monsters of battle ${number}`).toBeGreaterThan(0);
    panel.clearBattle();
    game.frames(2);
    for (const layer of layers)
      expect(
        panel.battleC.at(layer).children.map(({ name }) => name),
        layer,
      ).toEqual([]);
    expect(stage.running(() => true).length).toBe(atRest);
    manager.initNumFloatNodes(panel.numC);
  }
  expect(errors).toEqual([]);
});
