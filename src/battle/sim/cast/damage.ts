import type { Battle } from "../Battle.ts";
import type { DamageEntry, PassiveDamage } from "../BattleCmd.ts";
import {
  Board,
  BuffType,
  DamageType,
  EnemyAttr,
  HurtType,
  PassiveType,
  PlayAttr,
  SkillKind,
  SkillShapeType,
  SkillType,
} from "../enums.ts";
import { getHurtTypeAdd } from "../hero/casting.ts";
import type { PlayerData } from "../hero/PlayerData.ts";
import type { SkillData } from "../hero/SkillData.ts";
import type { Enemy } from "../monster/Enemy.ts";
import type { Point } from "../Point.ts";
import { afterHit } from "./afterHit.ts";
import { explode, extraHits, killed } from "./extraHits.ts";
import type { SkillUse } from "./SkillUse.ts";

export const isMainDamageType = (kind: DamageType) =>
  kind === DamageType.DT_MAIN ||
  kind === DamageType.DT_FIRST ||
  kind === DamageType.DT_LAST ||
  kind === DamageType.DT_LONELY;

/**
 * One hit of a cast on one monster. Every product is worked out from left to right and rounded down only where it says
 * so, and every draw is made in this order: the server does the same sums. `point` is what the hit pulls toward.
 */
export function damage(use: SkillUse, enemy: Enemy, kind: DamageType, point?: Point) {
  if (enemy.isInvalid()) return;
  const { _battle: battle, _data: data, _effectCmd: record } = use;
  const hero = battle._player;
  const isMain = isMainDamageType(kind);

  const miss = enemy.getAttr(EnemyAttr.ATTR_MISS) - hero.getAttr(PlayAttr.ATTR_HIT);
  if (miss > 0 && battle.probHapen(miss)) {
    record?.effects.push({ enemyId: enemy.id, sub: 0, hp: enemy.hp, isMain, isMiss: true });
    return;
  }

  const crit = isCritical(battle, hero, data, enemy) ? hero.critAdd - enemy.getAttr(EnemyAttr.ATTR_DEF_CRIT_DMG) : 1000;
  let sub = hitDamage(use, hero, enemy, kind, isMain, crit);

  let passive: PassiveDamage[] | null = record ? [] : null;
  const total = sub + extraHits(use, hero, enemy, sub, passive);
  const isBlock = !enemy.subHp(total);
  if (isBlock) {
    sub = 0;
    // the strike at all bosses was dealt, and those who watch must learn whom it killed
    if (passive) passive = passive.filter(extra => extra.type === PassiveType.PT_HOLY_EXT_DMG);
  } else battle.addSkillDamage(use.skillId, total, enemy.id);
  if (data.hurtType === HurtType.HT_FIRE && enemy.isDead) explode(use, hero, enemy, passive);

  use.addEffectEnemy(enemy.id);
  const entry: DamageEntry | null = passive && {
    enemyId: enemy.id,
    sub,
    hp: enemy.hp,
    isMain,
    isMiss: false,
    isBlock,
    isCrit: crit > 1000,
    buffs: [],
    hitback: null,
    transmit: null,
    addTimes: 0,
    passive,
  };
  if (enemy.isDead) {
    killed(use, hero, enemy);
    // the last kill may lift the cast above its cap
    if (data.timesAddByKill > 0 && use._maxTimes < 2 * data.maxTimes) {
      use._maxTimes += data.timesAddByKill;
      if (entry) entry.addTimes = data.timesAddByKill;
    }
  } else if (!isBlock) {
    afterHit(use, enemy, kind, sub, entry, point);
    const { count, buff } = data.frozeAgain;
    if (count > use._frozenCount && enemy.hasBuff(buff)) {
      battle.useBaseSkill(use.skillId, enemy);
      use._frozenCount += 1;
    }
  }
  if (entry) record!.effects.push(entry);
}

/** Draws a random number even when the chance is 0, unless a buff makes the hit critical. */
function isCritical(battle: Battle, hero: PlayerData, data: SkillData, enemy: Enemy) {
  if (data.isBurnCrit && (enemy.hasBuff(BuffType.BUFF_BURN) || enemy.hasBuff(BuffType.BUFF_BURN2))) return true;
  if (data.buffCrit > 0 && enemy.hasBuff(data.buffCrit)) return true;
  return battle.random1(1, 1000) <= hero.critRate - enemy.critRateSub;
}

function hitDamage(use: SkillUse, hero: PlayerData, enemy: Enemy, kind: DamageType, isMain: boolean, crit: number) {
  const { _data: data } = use;
  const add = cardBonus(use, hero, enemy, kind, countHitForBonus(use));
  let sub = Math.floor((((((hero.attack * rateOf(data, kind)) / 1000) * crit) / 1000) * (100 + add)) / 100);

  let more = enemy.dmgBuffAdd;
  let less = 0;
  const mainAdd = enemy.getBuff(BuffType.BUFF_MAIN_ADD);
  if (mainAdd) {
    if (isMain) more += mainAdd.arg1;
    else less += mainAdd.arg1;
  }
  const far = hero.getPassiveSkill(PassiveType.PT_ADD_DIST_DMG);
  if (far && enemy.bottom > Board.WALLY - far.effect_arg1) {
    more += Math.floor((far.effect_arg2 * (Board.WALLY - enemy.bottom)) / far.effect_arg1);
  }
  const orbSub = isSendSkill(use.skillId) ? enemy.getBuff(BuffType.BUFF_SEND_DMG_SUB) : null;
  if (orbSub) less += orbSub.arg1;
  const scales = kind === DamageType.DT_EXPLODED ? enemy.getBuff(BuffType.BUFF_DRAGON) : null;
  if (scales) less += scales.arg1;
  const stacks = enemy.getBuff(BuffType.BUFF_DMG_OVERLAY);
  if (stacks && stacks.arg3 === use.skillId) more += stacks.arg1 * stacks.overlay;

  sub = Math.floor((sub * (100 + more)) / 100);
  sub = Math.floor((sub * (100 - Math.min(less, 95))) / 100);
  // the bonus of all elements counts twice: within the element's and by itself
  const element = hero.getDmgAdd(data.hurtType);
  const cards = hero._hurtTypeDmgAdd.get(data.hurtType) ?? 0;
  sub = Math.floor((sub * (1000 + element + cards + hero.getAttr(PlayAttr.ATTR_DMG_ADD))) / 1000);
  sub = Math.floor((sub * (1000 - Math.min(enemy.getDmgSub(data.hurtType), 950))) / 1000);
  sub = Math.floor((sub * (1000 + (enemy.isBoss ? hero.bossDmgAdd : hero.monsterDmgAdd))) / 1000);
  return casterDamage(sub, hero, data.cfg.skill_type);
}

/** The four skills that shoot or send something, which some monsters shrug off. */
const isSendSkill = (skillId: number) => skillId >= SkillType.SKILL_ARCANE && skillId <= SkillType.SKILL_WAVE;

/** What the hero's character, the pet and the followers make of it. */
function casterDamage(sub: number, hero: PlayerData, skillType: number) {
  if (skillType === SkillKind.HERO) return sub;
  if (skillType === SkillKind.ROLE) return Math.floor((sub * (1000 + hero.heroDmgAdd)) / 1000);
  if (skillType === SkillKind.PET) return Math.floor((sub * (1000 + hero.petDmgAdd)) / 1000);
  const strength = hero.getAttr(skillType === SkillKind.ARCHER ? PlayAttr.ATTR_ARCHER_DMG : PlayAttr.ATTR_WIZARD_DMG);
  return Math.floor((((sub * strength) / 1000) * (1000 + hero.followerDmgAdd)) / 1000);
}

function rateOf(data: SkillData, kind: DamageType) {
  switch (kind) {
    case DamageType.DT_CHILD:
      return data.subDamageRate;
    case DamageType.DT_EXPLODED:
      return data.explodeRate;
    case DamageType.DT_SUB_EXPLORED:
      return data.subExploreDamageRate;
    default:
      return data.damageRate;
  }
}

function kindAdd(data: SkillData, kind: DamageType) {
  switch (kind) {
    case DamageType.DT_MAIN:
      return data.mainDmgAdd;
    case DamageType.DT_CHILD:
      return data.subDamageRateAdd;
    case DamageType.DT_EXPLODED:
    case DamageType.DT_SUB_EXPLORED:
      return data.explodeRateAdd;
    case DamageType.DT_FIRST:
      return data.firstDamageAdd;
    case DamageType.DT_LAST:
      return data.lastDamageAdd;
    default:
      return 0;
  }
}

/** Some casts grow with every hit, up to a limit. Counts this hit; returns what it gains by that, in per cent. */
function countHitForBonus(use: SkillUse) {
  const { add, max } = use._data.dmgGradAdd;
  if (add <= 0 || use._gradAdd >= max) return 0;
  use._gradAdd += 1;
  return add * use._gradAdd;
}

/** Everything that the skill's cards add, in per cent. `growth` is what this hit gains by those before it. */
function cardBonus(use: SkillUse, hero: PlayerData, enemy: Enemy, kind: DamageType, growth: number) {
  const { _data: data } = use;
  let add = data.damageRateAdd + kindAdd(data, kind);
  if (data.bossDmgAdd > 0 && enemy.isBoss) add += data.bossDmgAdd;
  if (data.waveReduceDamageAdd > 0 && data.cfg.effect_type === SkillShapeType.SET_WAVE) {
    add += Math.floor(data.waveReduceDamageAdd * (1 + enemy.bottom / Board.WALLY));
  }
  if (data.hpOverDmg.dmg > 0 && enemy.hpPercent >= data.hpOverDmg.hp) add += data.hpOverDmg.dmg;
  add += growth;
  if (data.hpLowDmg.hp > 0 && enemy.hpPercent <= data.hpLowDmg.hp) add += data.hpLowDmg.dmg;
  if (data.buffDmgAdd.dmg > 0 && enemy.hasBuff(data.buffDmgAdd.buff)) add += data.buffDmgAdd.dmg;
  if (data.learnSkillAddDmg > 0) add += data.learnSkillAddDmg * hero._skills.length;
  if (data.useSkillAddDmg.dmg > 0) add += data.useSkillAddDmg.dmg * use._useSkillAddDmgTimes;
  add += getHurtTypeAdd(hero, data.hurtType);
  if (data.hpDmgAdd > 0) add += Math.floor((data.hpDmgAdd * (100 - enemy.hpPercent)) / 100);
  return kind === DamageType.DT_LONELY ? Math.floor((add * (data.lonelyDmgAdd + 100)) / 100) : add;
}
