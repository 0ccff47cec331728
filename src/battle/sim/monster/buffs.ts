import { st_buff } from "../../../config/battle/st_buff.ts";
import { BuffType, CmdType, EnemyAttr, EnemySkillType, Global } from "../enums.ts";
import { bLog } from "../Util.ts";
import { Buff } from "./Buff.ts";
import type { Enemy } from "./Enemy.ts";
import { checkUseSkill } from "./enemySkills.ts";

/** Never taken by a dragon, which nothing stops, slows or hastens. */
const DRAGON_REFUSES = [
  BuffType.BUFF_SLOW,
  BuffType.BUFF_PALSY,
  BuffType.BUFF_FROZEN,
  BuffType.BUFF_BECRIT_ADD,
  BuffType.BUFF_CRAZY,
  BuffType.BUFF_IMPACT,
  BuffType.BUFF_STUN,
  BuffType.BUFF_FAST,
];

/** Effects that each refuse another one. */
const IMMUNITY: Partial<Record<BuffType, BuffType>> = {
  [BuffType.BUFF_FROZEN]: BuffType.BUFF_NO_FROZ,
  [BuffType.BUFF_SLOW]: BuffType.BUFF_NO_SLOW,
  [BuffType.BUFF_STUN]: BuffType.BUFF_NO_STUN,
  [BuffType.BUFF_PALSY]: BuffType.BUFF_NO_PALSY,
};

/**
 * Offers a monster an effect; returns whether it took it. A changed attribute is taken silently and returns false.
 * `stacks` adds the damage of the burn that it replaces.
 */
export function addBuff(enemy: Enemy, buff: Buff, stacks: boolean): boolean {
  const type = buff.buffType;
  if (enemy._battle.IsDragon && DRAGON_REFUSES.includes(type)) return false;
  const present = enemy.getBuff(type);
  if (stacks && type === BuffType.BUFF_BURN && present) buff.damage += present.damage;
  if (type === BuffType.BUFF_DMG_OVERLAY && present) buff.addOverlay(present.overlay);
  const immunity = IMMUNITY[type];
  if (immunity && enemy.hasBuff(immunity)) return false;
  if (buff.canDecrease && enemy.hasBuff(BuffType.BUFF_IMMUNE_TOUGH)) return false;
  enemy._calmUntil = 0;
  if (type === BuffType.BUFF_ADD_ATTR) {
    addAttrBuff(enemy, buff);
    return false;
  }
  if (present) {
    if (present.buffId > buff.buffId) return false;
    buffEnded(enemy, present);
  }
  enemy._buffs[type - 1] = buff;
  enemy._slots |= 1 << (type - 1);
  return true;
}

function addAttrBuff(enemy: Enemy, buff: Buff) {
  const buffs = enemy._attrBuffs;
  const index = buffs.findIndex(other => other.buffId >= buff.buffId);
  if (index < 0) buffs.push(buff);
  else buffs.splice(index, buffs[index].buffId === buff.buffId ? 1 : 0, buff);
}

/** Gives a monster an effect that no hit brought. `giver` is a monster skill's code or 0. */
export function addBuffById(enemy: Enemy, buffId: number, giver: number) {
  const row = st_buff[buffId];
  if (!row) {
    bLog("[ERR] not config buff ", buffId);
    return;
  }
  if (addBuff(enemy, new Buff(row, enemy._battle.Frame, giver, 0), false)) {
    enemy._battle.addCmd({ cmd: CmdType.CMD_ENEMY_BUFF, enemyId: enemy.id, buffId });
  }
}

function buffEnded(enemy: Enemy, buff: Buff) {
  enemy._battle.addCmd({ cmd: CmdType.CMD_BUFF_END, enemyId: enemy.id, buffId: buff.buffId });
}

const FOREVER = 2 ** 30;

/**
 * A monster's status step, before it acts: ends and ticks its effects and works out its pace, its stops and its
 * attributes. It is left out in frames in which it would change nothing. An effect that comes in during the step still
 * has its turn when its type is yet to come.
 */
export function checkBuff(enemy: Enemy) {
  const frame = enemy._battle._frame;
  if (frame < enemy._calmUntil) return;
  let calmUntil = FOREVER;
  enemy._calmUntil = frame;
  if (enemy._skills.size > 0) checkSkillTimers(enemy, frame);
  if (enemy._isStop) {
    enemy._frame = frame;
    enemy._isStop = false;
    enemy._preAttack = false;
  }
  enemy._buffAttrs?.fill(0);
  let speed = 0;
  let attack = 0;
  for (let slots = enemy._slots; slots !== 0; ) {
    const slot = 31 - Math.clz32(slots & -slots);
    const buff = enemy._buffs[slot]!;
    if (buff.isEnd(frame)) {
      enemy._buffs[slot] = null;
      enemy._slots &= ~(1 << slot);
      buffEnded(enemy, buff);
    } else {
      calmUntil = Math.min(calmUntil, buff._endFrame);
      switch (buff.buffType) {
        case BuffType.BUFF_BURN:
        case BuffType.BUFF_BURN2:
          if (buff.onEffect(frame)) {
            burn(enemy, buff);
            if (enemy.isDead) return;
          }
          calmUntil = Math.min(calmUntil, buff._nextEffectFrame);
          break;
        case BuffType.BUFF_ADD_HP:
          // the time of a tick passes also when there is nothing to heal
          if (buff.onEffect(frame) && enemy._hp < enemy._maxHp) heal(enemy, buff, frame);
          calmUntil = Math.min(calmUntil, buff._nextEffectFrame);
          break;
        case BuffType.BUFF_SLOW:
          speed -= buff.arg1;
          break;
        case BuffType.BUFF_CRAZY:
          speed += buff.arg1;
          attack -= buff.arg3;
          break;
        case BuffType.BUFF_IMPACT:
        case BuffType.BUFF_FAST:
          speed += buff.arg1;
          break;
        case BuffType.BUFF_BECRIT_ADD:
          addToAttr(enemy, EnemyAttr.ATTR_DEF_CRIT_RATE, -buff.arg1);
          break;
        default:
          if (buff.isStop) enemy._isStop = true;
      }
    }
    slots = enemy._slots & (-2 << slot);
  }
  for (const buff of enemy._attrBuffs) addToAttr(enemy, buff.arg1, buff.arg3);
  if (speed !== enemy._speedAdd || attack !== enemy._attackAdd) setPace(enemy, speed, attack);
  if (enemy._decreaseSkillFrame > 0) calmUntil = Math.min(calmUntil, enemy._decreaseSkillFrame);
  if (enemy._clearDebuffFrame >= frame) calmUntil = frame;
  // unless something came or ended during the step
  if (enemy._calmUntil !== 0) enemy._calmUntil = calmUntil;
}

function addToAttr(enemy: Enemy, attr: number, value: number) {
  enemy._buffAttrs ??= enemy._attrs.map(() => 0);
  enemy._buffAttrs[attr - EnemyAttr.ATTR_HP] += value;
}

function setPace(enemy: Enemy, speed: number, attack: number) {
  const { base_move, attack_rate, pre_attack } = enemy._cfg;
  enemy._speedAdd = speed;
  enemy._attackAdd = attack;
  enemy._movePerFrame = Math.floor((base_move * (100 + speed)) / Global.FPS);
  enemy._frameForAttack = Math.floor((attack_rate * (100 + attack)) / 100 / Global.FRAME_MSEC);
  enemy._frameForPreAttack =
    enemy._frameForAttack - Math.floor((pre_attack * (100 + attack)) / 100 / Global.FRAME_MSEC);
}

function burn(enemy: Enemy, buff: Buff) {
  const damage = buff.damage > enemy._hp ? enemy._hp + 1 : buff.damage;
  enemy.subHp(damage);
  enemy._battle.addSkillDamage(buff.skillId, damage, enemy.id);
  if (enemy.isDead) enemy._battle.onBuffKillEnemy(buff, enemy);
  enemy._battle.addCmd({
    cmd: CmdType.CMD_BUFF_EFFECT,
    enemyId: enemy.id,
    buffId: buff.buffId,
    sub: buff.damage,
    hp: enemy._hp,
  });
}

function heal(enemy: Enemy, buff: Buff, frame: number) {
  const less = enemy.getBuff(BuffType.BUFF_ADDHP_SUB);
  const percent = less && !less.isEnd(frame) ? Math.floor((buff.arg3 * (100 - less.arg1)) / 100) : buff.arg3;
  if (percent <= 0) return;
  const missing = enemy._maxHp - enemy._hp;
  const share = Math.floor((enemy._maxHp * percent) / 100);
  const add = share > missing ? missing + 1 : share;
  enemy._hp = Math.min(enemy._hp + add, enemy._maxHp);
  enemy._battle.addCmd({ cmd: CmdType.CMD_BUFF_EFFECT, enemyId: enemy.id, buffId: buff.buffId, add, hp: enemy._hp });
}

function checkSkillTimers(enemy: Enemy, frame: number) {
  if (enemy._decreaseSkillFrame > 0 && frame >= enemy._decreaseSkillFrame) {
    checkUseSkill(enemy, EnemySkillType.EST_CLEAR_DECREASE);
    enemy._decreaseSkillFrame = 0;
  }
  // it cleanses as long as the time it set itself has not passed: with a period above 0 in every frame
  const cleanse = enemy._clearDebuffFrame >= frame ? enemy._skills.get(EnemySkillType.EST_CLEAR_DEBUFF) : undefined;
  if (cleanse) {
    endBuffs(enemy, buff => buff.isDebuff);
    enemy._clearDebuffFrame = frame + Math.floor(cleanse.arg2 / Global.FRAME_MSEC);
  }
}

/** Ends effects. They leave in the status step. */
export function endBuffs(enemy: Enemy, which: (buff: Buff) => boolean) {
  for (const buff of enemy._buffs) if (buff && which(buff)) buff.setEnd();
  enemy._calmUntil = 0;
}
