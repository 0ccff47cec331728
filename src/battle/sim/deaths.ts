import type { Battle } from "./Battle.ts";
import { BuffType, CmdType } from "./enums.ts";
import { getSkill } from "./hero/casting.ts";
import { addSkillCards, randomSkillCards } from "./hero/offers.ts";
import { Buff } from "./monster/Buff.ts";
import { addBuff } from "./monster/buffs.ts";
import type { Enemy } from "./monster/Enemy.ts";
import { whenDead } from "./monster/enemySkills.ts";
import { getEnemy, getNearestEnemyByPos, removeEnemy } from "./queries.ts";

/** A monster has no hit points left. It stays on the field until the next clean-up. */
export function onEnemyDead(battle: Battle, enemyId: number, isBoss: boolean) {
  const enemy = getEnemy(battle, enemyId);
  if (!enemy) return;
  if (enemy.isDragonSkill) {
    battle._player.addLevelUp();
    return;
  }
  battle._deads.push(enemyId);
  battle._killCount += 1;
  if (!isBoss) battle._player.addKillCount();
}

/** A monster has vanished in the wall: a kill for the hero's level, but not for the battle. */
export function onEnemyDisappear(battle: Battle, enemyId: number) {
  battle._player.addKillCount();
  battle.addCmd({ cmd: CmdType.CMD_ENEMY_DISAPPEAR, enemyId });
}

export function onBuffKillEnemy(battle: Battle, buff: Buff, enemy: Enemy) {
  if (buff.buffType === BuffType.BUFF_BURN) passBurnOn(battle, buff, enemy);
  onEnemyDead(battle, enemy.id, enemy.isBoss);
}

/**
 * The fire leaps to another monster. The radius stands where the query takes the monster to leave out, so it leaps
 * however far that is.
 */
function passBurnOn(battle: Battle, buff: Buff, enemy: Enemy) {
  const data = getSkill(battle._player, buff.skillId)?.data;
  if (!data || data.burnTransferRadius <= 0) return;
  const receiver = getNearestEnemyByPos(battle, enemy.pos, data.burnTransferRadius);
  if (!receiver) return;
  const burn = new Buff(buff.cfg, battle.Frame, buff.skillId, 0);
  burn.damage = Math.min(Math.floor((buff.damage * data.burnTransferPercent) / 100), battle._player.maxHp);
  if (addBuff(receiver, burn, data.isBuffDamageAdd)) {
    battle.addCmd({ cmd: CmdType.CMD_ENEMY_BUFF, enemyId: receiver.id, buffId: burn.buffId });
  }
}

/** The dead leave the field; some do so with a bang. A dragon's segments stay. */
export function checkEnemyDead(battle: Battle) {
  const deads = battle._deads;
  if (deads.length === 0) return;
  if (!battle.IsDragon) for (const id of deads) bury(battle, id);
  deads.length = 0;
}

function bury(battle: Battle, id: number) {
  const enemy = getEnemy(battle, id);
  if (enemy) {
    whenDead(enemy);
    removeEnemy(battle, enemy);
  }
  const bosses = battle._boss;
  const index = bosses.findIndex(boss => boss.id === id);
  if (index < 0) return;
  // the last boss takes the place: the order changes, and with it whom others aim at
  const last = bosses.pop()!;
  if (index < bosses.length) bosses[index] = last;
  randomBossCards(battle);
  if (battle.IsEndless && bosses.length === 0) {
    battle._stage!.readyEndless(battle);
    battle._player.addLevelUp();
  }
}

/** Cards for a dead boss, given at once. Luck may add to their number; it is drawn even when there are none. */
export function randomBossCards(battle: Battle) {
  if (battle.IsEndless || battle.IsElement || battle.IsTower) return;
  const luck = battle.random2(1, 100);
  const hero = battle._player;
  if (hero.bossCardCount === 0) return;
  const count = luck > 90 ? 4 : luck > 70 ? 3 : luck > 40 ? 2 : hero.bossCardCount;
  const cards = randomSkillCards(hero, count, 0);
  addSkillCards(hero, cards);
  battle.addCmd({ cmd: CmdType.CMD_BOSS_RANDOM_CARDS, cards });
}
