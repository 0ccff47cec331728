import { bundle, Player, part, prefab, Skeleton } from "#engine";
import { marks } from "../../core/figures/effects.ts";
import { allPuppets } from "../../core/figures/index.ts";
import type { Battle } from "../sim/Battle.ts";
import type { DamageEntry, SkillDamageCmd } from "../sim/BattleCmd.ts";
import { CmdType } from "../sim/enums.ts";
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
