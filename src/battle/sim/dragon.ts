/*
 * Runs the dragon, a chain of segments that enter one at a time at the top centre and make for the
 * wall. Entry is paced by frames and takes the body table row by row; movement first closes the
 * gaps the dead have left, then moves the chain in order. The battle is lost when the head reaches
 * the wall or the last row has entered. Both halves share the lists and counters kept on the
 * battle.
 */
import { st_monster } from "../../config/battle/st_monster.ts";
import { st_dragon_body } from "../../config/seasonal/st_dragon_body.ts";
import type { Battle } from "./Battle.ts";
import { checkEnemyDead } from "./deaths.ts";
import { BattleResult, BattleStatus, Board, CmdType, Dragon } from "./enums.ts";
import { checkBuff } from "./monster/buffs.ts";
import { dragonMove, dragonMoveFollow } from "./monster/dragonMove.ts";
import { Point } from "./Point.ts";
import { addEnemy } from "./spawning.ts";
import { bLog } from "./Util.ts";

/** Lets the dragon's next segment in, its head first. */
export function createDragonEnemy(battle: Battle) {
  const frame = battle.Frame;
  // A stored frame of 0 means that nothing has entered yet, so the head need not wait. After a
  // segment at frame 40 the next comes at 60 at the earliest.
  if (battle._dragonCreateFrame !== 0 && frame - battle._dragonCreateFrame < Dragon.INTERVAL) return;
  battle._dragonCreateFrame = frame;
  if (battle._enemys.size === 0) {
    addSegment(battle, Dragon.HEAD_ID, 1);
    return;
  }
  const { hp_multi, is_skillbody } = st_dragon_body[battle._dragonBodyIdx];
  battle._dragonBodyIdx += 1;
  addSegment(battle, is_skillbody !== 0 ? Dragon.SKILL_ID : Dragon.BODY_ID, hp_multi);
  if (battle._dragonBodyIdx === st_dragon_body.length) {
    bLog("refresh last body, force finish.");
    battle.finish(BattleResult.BR_LOSE);
  }
}

function addSegment(battle: Battle, configId: number, hp_multi: number) {
  const record = {
    cfg: st_monster[configId],
    hp_multi,
    attack_multi: 0,
    hp_multi_boss: 0,
    attack_multi_boss: 0,
    boss: false,
    hp_base: battle._dragonHpBase,
  };
  addEnemy(battle, record, new Point(Board.CENTERX, 0));
}

/** Moves the dragon on. Dead segments stay known to the battle, but nothing meets them any more. */
export function dragonEnemyRun(battle: Battle) {
  if (battle._status !== BattleStatus.BS_PLAYING) return;
  for (const enemy of battle._enemyList) if (!enemy.isDead) checkBuff(enemy);
  // Has to run before the head is read, because it replaces the sorted list.
  closeUp(battle);
  const [head] = battle._enemySort;
  for (const enemy of battle._enemySort) {
    dragonMove(enemy);
    if (head.bottom >= Board.WALLY) {
      // One more than the hero has left: with 80 hit points it is 81.
      const sub = battle._player.hp + 1;
      battle._player.subHp(sub);
      battle.addCmd({ cmd: CmdType.CMD_ENEMY_DAMAGE, sub, hp: 0, effectId: 0 });
      battle.finish(BattleResult.BR_LOSE);
      break;
    }
    const { x, y } = enemy.pos;
    battle.addCmd({ cmd: CmdType.CMD_ENEMY_MOVE, enemyId: enemy.id, pos: { x, y }, angle: enemy.angle });
  }
  checkEnemyDead(battle);
}

/** Whoever is ahead of a gap falls back into it, the head as well. */
function closeUp(battle: Battle) {
  const chain = battle._enemySort;
  const living = chain.filter(enemy => !enemy.isDead);
  const gaps = chain.length - living.length;
  if (gaps === 0) return;
  // In a chain A, B, C, D with C dead there is one gap: A follows to B and B to C. D is already in
  // its place, which ends the loop. The old chain, dead included, is needed until this is done.
  for (let i = 0; i < living.length && living[i] !== chain[i + gaps]; i++) dragonMoveFollow(living[i], chain[i + gaps]);
  battle._enemySort = living;
  battle._enemyList = battle._enemyList.filter(enemy => !enemy.isDead);
}
