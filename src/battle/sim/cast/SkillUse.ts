import type { Battle } from "../Battle.ts";
import type { SkillDamageCmd } from "../BattleCmd.ts";
import { Board, CmdType, type DamageType, Global, SkillShapeType, SkillType } from "../enums.ts";
import { getRoleSkill } from "../hero/casting.ts";
import type { SkillData } from "../hero/SkillData.ts";
import type { Enemy } from "../monster/Enemy.ts";
import type { Point } from "../Point.ts";
import { getBoss, getEnemy, getEnemyCountInYRange, getNearestEnemyByPos } from "../queries.ts";
import { bLog, normalize, rotate } from "../Util.ts";
import { damage } from "./damage.ts";
import { EffectArea } from "./EffectArea.ts";
import { EffectAreaBurn } from "./EffectAreaBurn.ts";
import { EffectMirror } from "./EffectMirror.ts";
import { EffectMissile } from "./EffectMissile.ts";
import { createMissileEffect, makeEffects } from "./repetition.ts";
import type { SkillEffect } from "./SkillEffect.ts";

/** Frames in milliseconds. */
const passed = (from: number, to: number) => (to - from) * Global.FRAME_MSEC;

/**
 * One cast of a skill. It puts its effects on the field, one batch for each repetition, moves them and lets them hit.
 * A continuous skill makes its effects once; its repetitions are the ticks at which they hit.
 */
export class SkillUse {
  readonly _battle: Battle;
  readonly _data: SkillData;
  /** Where it is cast from. */
  readonly _point: Point;
  readonly isContinueSkill: boolean;
  /** Frame of the last repetition. */
  _frame = 0;
  _times = 0;
  _maxTimes: number;
  _isEffected = false;
  /** The first target of missiles, the last one of waves. */
  _lastEnemy: Enemy | null = null;
  _target: Enemy | null = null;
  /** Aim by hand: a direction and a place. */
  _tagDir: Point | null = null;
  _tagPos: Point | null = null;
  /** Started by an effect, with the skill's own numbers. */
  _isBase = false;

  _effects: SkillEffect[] = [];
  /** Monsters that a hit has reached. */
  readonly _effectEnemys = new Set<number>();
  /** What the acting effect does, as those who watch are told; none when nobody does. */
  _effectCmd: SkillDamageCmd | null = null;

  _frozenCount = 0;
  _gradAdd = 0;
  _shakeFrame: number;
  _isAddShake = false;
  /** When `_waitEnemys` are hit once more; 0 for never. */
  _waitFrame = 0;
  _waitEnemys: number[] = [];
  /** Places where an echo is due. */
  readonly _soundPos: Point[] = [];
  _useSkillAddDmgTimes = 0;

  constructor(battle: Battle, data: SkillData, point: Point) {
    this._battle = battle;
    this._data = data;
    this._point = point;
    this.isContinueSkill = data.cfg.effect_type === SkillShapeType.SET_CONTINUE;
    this._shakeFrame = battle.Frame;
    this._maxTimes = data.maxTimes;
    const { rate, max } = data.rateExtUse;
    if (rate > 0) for (let i = 0; i < max; i++) if (battle.probHapen(rate)) this._maxTimes += 1;
    if (data.thunderAddMaxTimes > 0) {
      const near = getEnemyCountInYRange(battle, Board.WALLY - this.useRange);
      this._maxTimes += Math.min(near, data.thunderAddMaxTimes);
    }
    if (data.hitBossAgain && getBoss(battle)) this._maxTimes += 1;
  }

  /** A skill may repeat more often with every cast. */
  withSkillUseTime(useTimes: number) {
    const { maxAddTimes } = this._data;
    if (maxAddTimes > 0) this._maxTimes = Math.min(this._maxTimes + useTimes - 1, maxAddTimes);
  }

  setUseSkillAddDmgTimes(n: number) {
    this._useSkillAddDmgTimes = n;
  }
  setTarget(enemy: Enemy | null) {
    this._target = enemy;
  }
  setTagDir(dir: Point, pos: Point) {
    this._tagDir = dir;
    this._tagPos = pos;
  }
  setBase() {
    this._isBase = true;
  }

  get pos() {
    return this._point;
  }
  get isFinish() {
    return this._times >= this._maxTimes && this._effects.length === 0;
  }
  get isWaiting() {
    return this._waitFrame > 0;
  }
  get isEffectMaxTimes() {
    return this._times >= this._maxTimes;
  }
  get isLastEffectTimes() {
    return this._times === this._maxTimes - 1;
  }
  get times() {
    return this._times;
  }
  get maxTimes() {
    return this._maxTimes;
  }
  get data() {
    return this._data;
  }
  get skillId() {
    return this._data.cfg.config_id;
  }
  get effectType() {
    return this._data.cfg.effect_type;
  }
  get skillTypeArg() {
    return this._data.cfg.arg;
  }
  get interval() {
    return this._data.cfg.interval - this._data.subInterval;
  }
  get useRange() {
    return this._data.cfg.range + this._data.useRangeAdd;
  }
  get effectSpeed() {
    return this._data.effectSpeed;
  }
  get isExplode() {
    return this._data.isExplode;
  }
  get explodeRange() {
    return this._data.explodeRange;
  }
  get through() {
    return this._data.through;
  }
  get hitcount() {
    return this._data.hitcount;
  }
  get subOtherSkillCD() {
    return this._data.subSkillCD;
  }
  get burnInterval() {
    return this._data.burnTraceInterval;
  }
  get burnTime() {
    return this._data.burnTraceTime;
  }
  /** Hits reach farther in this frame: at an interval, or because the orb has bounced. */
  get isShake() {
    const { interval } = this._data.shake;
    return this._isAddShake || (interval !== 0 && passed(this._shakeFrame, this._battle.Frame) >= interval);
  }
  get shakeRange() {
    return this._data.shake.range + this._data.explodeRange;
  }

  /** Another skill's cast prolongs this one, up to twice its length. */
  addMaxTimes(n: number) {
    this._maxTimes = Math.min(this._maxTimes + n, 2 * this._data.maxTimes);
  }
  addTimes() {
    this._times += 1;
  }
  setAddShake() {
    this._isAddShake = true;
  }
  addEffectEnemy(id: number) {
    this._effectEnemys.add(id);
  }
  isEnemyEffected(id: number) {
    return this._effectEnemys.has(id);
  }
  damage(enemy: Enemy, kind: DamageType, point?: Point) {
    damage(this, enemy, kind, point);
  }

  /** One frame. */
  update() {
    this.checkWaitTrigger();
    this.effect();
    for (const effect of this._effects) effect.move();
    if (this.isContinueSkill) {
      if (this.isAtInterval()) return;
      this._times += 1;
    }
    this.damagePass();
    if (this.isShake) {
      if (this._isAddShake) this._isAddShake = false;
      else this._shakeFrame = this._battle.Frame;
    }
    if (this.isContinueSkill) {
      this._frame = this._battle.Frame;
      if (this._effects.length === 0 && this.skillId === SkillType.SKILL_PHOENIX) this._times = this._maxTimes;
    }
  }

  private isAtInterval() {
    return passed(this._frame, this._battle.Frame) < this.interval;
  }

  /** Makes the next batch of effects when it is due. One without a target is spent all the same. */
  private effect() {
    if (this._times >= this._maxTimes || (this.isContinueSkill && this._isEffected) || this.isAtInterval()) return;
    this.commitEffects(makeEffects(this));
    if (!this.isContinueSkill) {
      this._times += 1;
      this._frame = this._battle.Frame;
      this.quickenNextCast();
    }
    this._isEffected = true;
  }

  /** After its last repetition a role skill may come back sooner when monsters are near. */
  private quickenNextCast() {
    const { enemySubCD } = this._data;
    if (enemySubCD <= 0 || this._times < this._maxTimes) return;
    // the range counts from the top of the field here
    if (getEnemyCountInYRange(this._battle, this.useRange) === 0) return;
    const skill = getRoleSkill(this._battle._player, this.skillId);
    skill?.subCD(Math.floor((skill.totalCD * enemySubCD) / 100));
  }

  commitEffects(effects: readonly SkillEffect[]) {
    if (effects.length === 0) return;
    this._effects.push(...effects);
    if (!this._battle.IsNeedCmd) return;
    this._battle.addCmd({
      cmd: CmdType.CMD_SKILL_EFFECT,
      skillId: this.skillId,
      effects: effects.map(effect => effect.getCmd()),
      isLast: this.isLastEffectTimes,
    });
  }

  /** Every effect hits once, those among them that are made meanwhile. The ones that are over leave. */
  private damagePass() {
    const kept: SkillEffect[] = [];
    for (const effect of this._effects) if (this.act(effect)) kept.push(effect);
    this._effects = kept;
  }

  private act(effect: SkillEffect) {
    if (this._battle.IsNeedCmd) this.actOnRecord(effect);
    else effect.effect();
    const { intervalAddHp } = this._data;
    if (intervalAddHp > 0 && this.skillId === SkillType.SKILL_BLIZZARD) {
      this._battle._player.addHpPercent(intervalAddHp);
    }
    return !effect.isOver;
  }

  private actOnRecord(effect: SkillEffect) {
    const record: SkillDamageCmd = {
      cmd: CmdType.CMD_SKILL_DAMAGE,
      effectId: effect.effectId,
      isExplode: this.isExplode,
      isShake: this.isShake,
      shakeRange: this.shakeRange,
      effects: [],
      end: false,
    };
    this._effectCmd = record;
    this._battle.addCmd(record);
    effect.effect();
    record.end = effect.isOver;
    if (record.effects.length === 0 && !record.end && !this.isContinueSkill) this._battle.popCmd();
    this._effectCmd = null;
  }

  /** Hits once more those for whom the time has come. Also called when the cast itself is over. */
  checkWaitTrigger() {
    if (this._waitFrame === 0 || this._battle.Frame < this._waitFrame) return;
    const again: SkillEffect[] = [];
    for (const id of this._waitEnemys) {
      const enemy = getEnemy(this._battle, id);
      if (!enemy || enemy.isDead) continue;
      again.push(new EffectArea(this._battle, this).init(enemy, enemy.pos.clone(), false));
    }
    this._waitFrame = 0;
    this._waitEnemys = [];
    this.commitEffects(again);
  }

  /** A missile that leaves the field turns to the monster nearest to it. */
  refract(pos: Point) {
    if (!this._data.isRefract) return;
    const last = this._lastEnemy;
    const target = getNearestEnemyByPos(this._battle, pos, last?.id ?? 0) ?? (last?.isDead ? null : last);
    if (target) this.commitEffects(createMissileEffect(this, pos, target, this._data.refractCount - 1, true));
    else bLog("refract not find target!");
  }

  /** A main missile that hit splits. */
  effectMissileAfter(pos: Point, dir: Point, enemy: Enemy) {
    const { subBulletCount, isSubExplodeBoss } = this._data;
    if (subBulletCount <= 0) return;
    let angle = this._battle.random1(1, 120) - 60;
    const children: SkillEffect[] = [];
    for (let i = 0; i < subBulletCount; i++) {
      const child = new EffectMissile(this._battle, this);
      child.init(pos.clone(), normalize(rotate(dir, angle)), null, false, false);
      if (!(isSubExplodeBoss && enemy.isBoss)) child.setSkipEnemy(enemy);
      children.push(child);
      angle += 10;
    }
    this.commitEffects(children);
  }

  /** An echo is one more repetition, wherever its monster will be by then. */
  effectAreaSoundAfter(pos: Point) {
    this._soundPos.push(pos);
    this._maxTimes += 1;
  }

  effectAreaBurnAfter(pos: Point, isGrandson: boolean) {
    const ground = new EffectAreaBurn(this._battle, this);
    ground.init(null, pos, false);
    if (isGrandson) ground.setGrandSon();
    this.commitEffects([ground]);
  }

  /** A ray leaps from one monster to another. */
  mirrorRefract(from: Enemy, to: Enemy) {
    this.commitEffects([new EffectMirror(this._battle, this).init(to, from, from.pos.clone(), false)]);
  }
}
