import type { BattleCmd } from "../../sim/BattleCmd.ts";
import { CmdType } from "../../sim/enums.ts";
import type { BattleManager } from "../BattleManager.ts";
import type { BattleScreen } from "../BattleScreen.ts";
import * as battle from "./battle.ts";
import { skillDamage } from "./damage.ts";
import * as monsters from "./monsters.ts";
import * as skills from "./skills.ts";

type Play<Cmd> = (cmd: Cmd, panel: BattleScreen, manager: BattleManager) => void;

const plays: { [Code in CmdType]: Play<Extract<BattleCmd, { cmd: Code }>> } = {
  [CmdType.CMD_CREATE_ENEMY]: monsters.create,
  [CmdType.CMD_ENEMY_MOVE]: monsters.move,
  [CmdType.CMD_ENEMY_START_ATTACK]: ({ enemyId }, { monsters }) => monsters.get(enemyId)?.attack(),
  [CmdType.CMD_ENEMY_ATTACK]: monsters.attack,
  [CmdType.CMD_ENEMY_EFFECT_MOVE]: ({ effectId, pos }, { monsterEffects }) =>
    monsterEffects.get(effectId)?.updatePos(pos.x, -pos.y),
  [CmdType.CMD_ENEMY_DAMAGE]: battle.hitWall,
  [CmdType.CMD_ENEMY_BUFF]: ({ enemyId, buffId }, { monsters }) => monsters.get(enemyId)?.addBuff(buffId),
  [CmdType.CMD_USE_SKILL]: skills.cast,
  [CmdType.CMD_SKILL_EFFECT]: skills.show,
  [CmdType.CMD_SKILL_EFFECT_MOVE]: skills.move,
  [CmdType.CMD_SKILL_EFFECT_PREV]: skills.announce,
  [CmdType.CMD_SKILL_DAMAGE]: skillDamage,
  [CmdType.CMD_LEVELUP]: battle.levelUp,
  [CmdType.CMD_SKILL_CD]: battle.showCooldowns,
  [CmdType.CMD_BUFF_EFFECT]: ({ enemyId, buffId, sub = 0, add = 0, hp }, { monsters }) =>
    monsters.get(enemyId)?.buffEffect(buffId, sub, add, hp),
  [CmdType.CMD_BUFF_END]: ({ enemyId, buffId }, { monsters }) => monsters.get(enemyId)?.removeBuff(buffId),
  [CmdType.CMD_ADD_HP]: battle.healWall,
  [CmdType.CMD_ENEMY_ADD_HP]: ({ enemyId, add, hp }, { monsters }) => monsters.get(enemyId)?.addHp(add, hp),
  [CmdType.CMD_ENEMY_DISAPPEAR]: monsters.disappear,
  [CmdType.CMD_WAIT_NEXT_ENEMY]: battle.awaitRound,
  [CmdType.CMD_BOSS_RANDOM_CARDS]: battle.showBossCards,
};

/** Shows one command. Commands for monsters or effects that are not on the field are ignored. */
export function doCmd(manager: BattleManager, cmd: BattleCmd, panel: BattleScreen) {
  (plays[cmd.cmd] as Play<BattleCmd> | undefined)?.(cmd, panel, manager);
}
