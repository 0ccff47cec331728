import { bundle, Player, part, prefab, Skeleton } from "#engine";
import { marks } from "../../core/figures/effects.ts";
import { allPuppets } from "../../core/figures/index.ts";
import type { Battle } from "../sim/Battle.ts";
import type { BattleCmd, DamageEntry, SkillDamageCmd } from "../sim/BattleCmd.ts";
import { CmdType } from "../sim/enums.ts";
import { emptyField, spawn } from "../sim/fixtures.ts";
import { Skill } from "../sim/hero/Skill.ts";
import { BattleField } from "./BattleField.tsx";
import controller from "./BattleManager.prefab.tsx";
import { BattleManager } from "./BattleManager.ts";
import { PlainScreen } from "./PlainScreen.ts";

const plain = prefab("devtools", "PlainScreen", PlainScreen, screen => (
  <node layout={{ pin: { left: 0, right: 0, top: 0, bottom: 0 } }}>
    <BattleField screen={screen} place="meadow" />
    <node name="warning" hidden node={screen.warning} use={part(Skeleton, { puppet: marks.attack })} />
  </node>
));

/** For tests: a controller and an empty field, on a stage of their own. No battle runs: the test says what happens. */
export function emptyScreen(battle: Partial<Battle> = {}) {
  for (const [home, path, puppet] of allPuppets()) bundle(home).addPuppet(path, puppet);
  const game = new Player();
  game.root.add(controller.create());
  const manager = BattleManager.instance;
  manager.battle = { WaitTimes: 0, IsFinish: false, IsWin: false, Cards: [], ...battle } as Battle;
  const panel = game.root.add(plain.create()).get(PlainScreen);
  return { game, manager, panel };
}

/** Monster 1 and so on, in a row from the left, 100 pixels apart. */
export function monsters({ manager, panel }: ReturnType<typeof emptyScreen>, kinds: number[], hp = 100, boss = false) {
  for (const [i, configId] of kinds.entries())
    manager.doCmd(
      { cmd: CmdType.CMD_CREATE_ENEMY, enemyId: i + 1, pos: { x: 100 * (i + 1), y: 400 }, configId, hp, boss },
      panel,
    );
}

/** A pass of an effect that hits as the entries say. */
export const damage = (effects: Partial<DamageEntry>[], more: Partial<SkillDamageCmd> = {}): SkillDamageCmd => ({
  cmd: CmdType.CMD_SKILL_DAMAGE,
  effectId: 0,
  isExplode: false,
  isShake: false,
  shakeRange: 0,
  end: false,
  effects: effects.map(entry => ({ enemyId: 1, sub: 10, hp: 90, isMain: true, isMiss: false, ...entry })),
  ...more,
});

/** Game time of a step of the simulation, in seconds. */
export const STEP = 0.05;

/**
 * A skill is really cast at four monsters that bear it, and shown at this speed until nothing should be left of it.
 * `play` gets each command and shows it.
 */
export function castForReal(
  skillId: number,
  rate: number,
  play: (cmd: BattleCmd, field: ReturnType<typeof emptyScreen>) => void,
) {
  const battle = emptyField();
  const field = emptyScreen();
  Object.assign(field.manager, { battle, gameRate: rate });
  const patient = { base_move: 0, hp_base: 1e7, model_size_w: 40, model_size_h: 40 };
  const [target] = [
    [200, 700],
    [360, 500],
    [520, 400],
    [360, 800],
  ].map(([x, y]) => spawn(battle, patient, x, y));
  battle._frame = 100;
  const use = new Skill(skillId, 1, 0, 0).use(battle, battle.player.pos.clone());
  use.setTarget(target);
  battle._skillUses.push(use);
  let due = 0;
  let rest = 0;
  while (rest < 1 + 1.5 / rate) {
    field.game.frames(1);
    if (use.isFinish) rest += 1 / 60;
    for (due += rate / 60; due >= STEP - 1e-9; due -= STEP) {
      battle.Run();
      for (const cmd of battle.AllCmd.splice(0)) play(cmd, field);
    }
  }
  return field;
}
