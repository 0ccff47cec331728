import { st_buff } from "../../../config/battle/st_buff.ts";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import type { SkillCardRow } from "../../../config/battle/st_skill_card.ts";
import { Global, SkillType } from "../enums.ts";
import { applyCard } from "./cardEffects.ts";

/** What a skill's `special_param1` means, where it means anything. */
export enum SkillParamType {
  PT_SUB_DMG_RATE = 1,
  PT_BUFF = 2,
  PT_BURN_RATE = 3,
  PT_THROUGH = 4,
  PT_HITCOUNT = 5,
  PT_PULL = 6,
  PT_ADDMAXTIMES = 7,
  PT_MAXUSETIMES = 8,
  PT_LONELYDMGADD = 9,
  PT_MAXADDTIMES = 10,
}

const PARAM1: Record<number, SkillParamType> = {
  [SkillType.SKILL_ARCANE]: SkillParamType.PT_SUB_DMG_RATE,
  [SkillType.SKILL_BURN]: SkillParamType.PT_SUB_DMG_RATE,
  [SkillType.SKILL_SOUND]: SkillParamType.PT_SUB_DMG_RATE,
  [SkillType.SKILL_NOVA]: SkillParamType.PT_BUFF,
  [SkillType.SKILL_FIRE_BALL]: SkillParamType.PT_BURN_RATE,
  [SkillType.SKILL_PHOENIX]: SkillParamType.PT_BURN_RATE,
  [SkillType.SKILL_ICE]: SkillParamType.PT_THROUGH,
  [SkillType.SKILL_FLW_ICE1]: SkillParamType.PT_THROUGH,
  [SkillType.SKILL_FLW_ICE2]: SkillParamType.PT_THROUGH,
  [SkillType.SKILL_FLW_ICE3]: SkillParamType.PT_THROUGH,
  [SkillType.SKILL_LIGHTNING]: SkillParamType.PT_HITCOUNT,
  [SkillType.SKILL_VOTEX]: SkillParamType.PT_PULL,
  [SkillType.SKILL_ZEUS]: SkillParamType.PT_ADDMAXTIMES,
  [SkillType.SKILL_COUNTER_ATTACK]: SkillParamType.PT_MAXUSETIMES,
  [SkillType.SKILL_FROZEN_JUDGEMENT]: SkillParamType.PT_LONELYDMGADD,
  [SkillType.SKILL_METEOR]: SkillParamType.PT_MAXADDTIMES,
};

/**
 * Every number that a cast of one skill needs: its row at its level, with its cards folded in.
 * Casts share it, so it never changes once it is built. Rates are per mille of the hero's attack, additions per cent,
 * chances per mille, times milliseconds, distances pixels.
 */
export class SkillData {
  readonly cfg: SkillRow;
  readonly level: number;

  damageRate: number;
  /** Rate of child hits. */
  subDamageRate: number;
  /** Per cent of a hit that its burn deals. */
  burnRate: number;
  /** Monsters that a main missile hits before it ends. */
  through: number;
  /** Jumps of a chain lightning. */
  hitcount: number;
  pull: number;
  damageRateAdd = 0;
  subDamageRateAdd = 0;
  hurtType: number;
  isExplode: boolean;
  /** Size of the effect. May hold a fraction. */
  explodeRange: number;
  explodeRate: number;
  explodeRateAdd = 0;
  /** Repetitions of a cast, ticks of a continuous one. */
  maxTimes: number;
  effectSpeed: number;
  /** So many extra casts after so many normal ones. */
  extractUse = { afterTimes: 0, useTimes: 0 };
  hitback = 0;
  /** Missiles beside the first one. */
  bulletCount = 0;
  /** Missiles that a hit splits off; second rays, vortices and orbs. */
  subBulletCount = 0;
  buffs: number[] = [];
  isBuffDamageAdd = false;
  /** Chance by skill that a cast throws in one of that skill. */
  useSkillExt: Record<number, number> = {};
  hurtTypeAdd = { hurtType: 0, add: 0, max: 0 };
  subCD = 0;
  buffCrit = 0;
  buffDmgAdd = { buff: 0, dmg: 0 };
  subExploreDamageRate = 0;
  /** From a meteor's creation to its impact. */
  delayTime: number;
  useRangeAdd = 0;
  subInterval = 0;
  burnTransferRadius = 0;
  burnTransferPercent = 0;
  isRefract = false;
  refractCount = 1;
  firstDamageAdd = 0;
  waveReduceDamageAdd = 0;
  isLockBoss = false;
  bossDmgAdd = 0;
  timesAddByKill = 0;
  subLineRotateTime = 0;
  lastDamageAdd = 0;
  /** Time by skill that a cast takes off that skill's cooldown. */
  subSkillCD: Record<number, number> = {};
  hitSameTarget = false;
  frozeAgain = { count: 0, buff: 0 };
  bossSubCD = 0;
  burnTraceTime = 0;
  burnTraceInterval = 0;
  isBurnCrit = false;
  burnAfterRate = 0;
  centerDmgAgainRange = 0;
  isAroundExtra = false;
  soundNeedSubDmg = false;
  timeForUseAgain = 0;
  subSoundTargetCount = 0;
  hpOverDmg = { hp: 0, dmg: 0 };
  mainDmgAdd = 0;
  dmgGradAdd = { add: 0, max: 0 };
  killSubCD = 0;
  hpLowDmg = { hp: 0, dmg: 0 };
  hitBossAgain = false;
  hpDmgAdd = 0;
  refreshBuff = { buff: 0, rate: 0 };
  useAddSkillTimes = { skill: 0, times: 0 };
  beHitSubCD = 0;
  intervalAddHp = 0;
  /** `range` is per cent in the card and pixels here. */
  shake = { interval: 0, range: 0, buff: 0 };
  shootAngle = 0;
  isHitShake = false;
  maxUseTimes: number;
  rateExtUse = { rate: 0, max: 0 };
  transRate = { enemy: 0, boss: 0, dist: 0 };
  thunderAddMaxTimes: number;
  learnSkillAddDmg = 0;
  enemySubCD = 0;
  /** Frames of battle that bring one more phoenix. */
  bulletCountAddFrame = 0;
  bulletCountAddMaxTimes = 0;
  lonelyDmgAdd: number;
  maxAddTimes = 0;
  /** Width and strokes of the mirror's rays; no card widens them. */
  startWidth = 0;
  subRayTimes = 0;
  isMirrorRefact = false;
  isSubExplodeBoss = false;
  isHitClearCD = false;
  killSubCDMSec = 0;
  useSkillAddDmg = { hurtType: 0, dmg: 0, max: 0 };
  bossDmgTimesAdd = 0;
  releaseSubCD = 0;

  constructor(cfg: SkillRow, level: number) {
    this.cfg = cfg;
    this.level = level;
    const base = cfg.base_damage_rate + cfg.level_damage_rate * (level - 1);
    this.damageRate = base;
    this.subDamageRate = Math.floor((base * this.getParam1(SkillParamType.PT_SUB_DMG_RATE)) / 100);
    this.explodeRate = Math.floor((base * cfg.explode_rate) / 100);
    const buff = this.getParam1(SkillParamType.PT_BUFF);
    if (buff > 0) this.buffs = [buff];
    this.burnRate = this.getParam1(SkillParamType.PT_BURN_RATE);
    this.through = this.getParam1(SkillParamType.PT_THROUGH);
    this.hitcount = this.getParam1(SkillParamType.PT_HITCOUNT);
    this.pull = this.getParam1(SkillParamType.PT_PULL);
    this.maxUseTimes = this.getParam1(SkillParamType.PT_MAXUSETIMES);
    this.lonelyDmgAdd = this.getParam1(SkillParamType.PT_LONELYDMGADD);
    this.thunderAddMaxTimes = this.getParam1(SkillParamType.PT_ADDMAXTIMES);
    this.delayTime = this.getParam1(SkillParamType.PT_MAXADDTIMES);
    this.hurtType = cfg.hurt_type;
    this.isExplode = cfg.is_explode !== 0;
    this.explodeRange = cfg.explode_area;
    this.maxTimes = cfg.times;
    this.effectSpeed = cfg.speed;
    switch (cfg.config_id) {
      case SkillType.SKILL_SUPER_ARCANE:
        this.bulletCount = cfg.special_param3;
        break;
      case SkillType.SKILL_ARCANE:
        this.subExploreDamageRate = Math.floor((base * cfg.special_param2) / 100);
        break;
      case SkillType.SKILL_PHOENIX:
        this.bulletCountAddFrame = Math.floor(cfg.special_param2 / Global.FRAME_MSEC);
        this.bulletCountAddMaxTimes = cfg.special_param3;
        break;
      case SkillType.SKILL_METEOR:
        this.maxAddTimes = cfg.special_param2;
        break;
    }
  }

  getParam1(type: SkillParamType) {
    return PARAM1[this.cfg.config_id] === type ? this.cfg.special_param1 : 0;
  }

  /** The effect's size before any card. */
  getOriginExploreRange() {
    return this.cfg.explode_area;
  }

  /** Folds the cards in, in the order in which the skill gained them. Percentages add up before they multiply. */
  update(cards: readonly SkillCardRow[]) {
    const percent = { burn: 100, size: 100, speed: 100 };
    for (const card of cards) applyCard(this, card, percent);
    this.explodeRange = (this.explodeRange * percent.size) / 100;
    this.burnRate = (this.burnRate * percent.burn) / 100;
    this.effectSpeed = (this.effectSpeed * percent.speed) / 100;
    this.shake.range = (this.explodeRange * (100 + this.shake.range)) / 100;
    this.buffs = strongestOfEachType(this.buffs);
  }
}

/** The highest id of every buff type, by ascending type. */
function strongestOfEachType(buffs: number[]) {
  const strongest: Record<number, number> = {};
  for (const id of buffs) {
    const type = st_buff[id].buff_type;
    if (!(strongest[type] >= id)) strongest[type] = id;
  }
  return Object.values(strongest);
}
