import type { MonsterRow } from "../../../config/battle/st_monster.ts";
import type { Battle } from "../Battle.ts";
import { Board, BuffType, CmdType, Dragon, EnemyAttr, EnemySkillType, Global, HurtType } from "../enums.ts";
import { AttrCalc } from "../hero/AttrCalc.ts";
import { Point } from "../Point.ts";
import { Rect } from "../Rect.ts";
import { bLog } from "../Util.ts";
import type { Buff } from "./Buff.ts";
import { addBuffById, checkBuff } from "./buffs.ts";
import { type DragonState, dragonState } from "./dragonMove.ts";
import { EnemySkillEffect } from "./EnemySkillEffect.ts";
import { callEnemies, checkNearWallSkill, type EnemySkill, readSkills, skillAddBuff } from "./enemySkills.ts";

/** What a monster is made from: its row and the strength that its wave gives it, in per cent. */
export interface SpawnRecord {
  cfg: MonsterRow;
  hp_multi: number;
  attack_multi: number;
  hp_multi_boss: number;
  attack_multi_boss: number;
  boss: boolean;
  /** Base hit points of a dragon's segments, 0 for others. */
  hp_base: number;
}

/** Frames after its creation in which nothing hits a monster. */
const PROTECTED_FRAMES = 5;

/**
 * A monster on its way to the wall. Its status effects are in buffs.ts, its skills in enemySkills.ts, and how a dragon's
 * segment moves in dragonMove.ts.
 */
export class Enemy {
  readonly _battle: Battle;
  readonly _enemyId: number;
  readonly _cfg: MonsterRow;
  readonly _data: SpawnRecord;
  readonly _isBoss: boolean;
  readonly isDragonHead: boolean;

  _hp: number;
  readonly _maxHp: number;
  readonly _halfHp: number;
  readonly _attack: number;
  readonly _attrs: number[];

  /** Whole pixels: the middle of the feet, for a dragon's segment the centre. */
  readonly _point: Point;
  /** The same in hundredths of a pixel, from which `_point` follows. */
  readonly _pointMulti: Point;
  readonly _center = new Point(0, 0);
  readonly _rect: Rect;
  /** From `_point.y` up to the centre and to the top of the box. */
  readonly _centerUp: number;
  readonly _topUp: number;

  /** Hundredths of a pixel. */
  _movePerFrame: number;
  _frameForAttack: number;
  _frameForPreAttack: number;
  /** Start of the attack cycle: the last step, the last blow or the end of a stop. */
  _frame: number;
  _preAttack = false;
  readonly _invalidFrame: number;
  /** Which bound a flyer heads for. */
  _deltax = 0;

  // status effects: one for each type, a bit in `_slots` for each that is there
  readonly _buffs: (Buff | null)[] = new Array(BuffType.BUFF_MAX).fill(null);
  _slots = 0;
  /** Changed attributes, by ascending buff id. They last as long as the monster. */
  readonly _attrBuffs: Buff[] = [];
  /** What the effects add to each attribute since the last status step. */
  _buffAttrs: number[] | null = null;
  _isStop = false;
  /** Before this frame the status step would change nothing. Whoever gives, prolongs or ends an effect sets it to 0. */
  _calmUntil = 0;
  /** Per cent that the effects add to walking and to the time between blows. */
  _speedAdd = 0;
  _attackAdd = 0;

  // skills
  readonly _skills: ReadonlyMap<number, EnemySkill>;
  readonly _startSkills: readonly EnemySkill[];
  _distSkill: { bottom: number; maxBottom: number } | null = null;
  _decreaseSkillFrame = 0;
  _clearDebuffFrame = 0;
  _halfBuff = false;

  readonly _dragon: DragonState | null = null;

  constructor(battle: Battle, enemyId: number, data: SpawnRecord, point: Point) {
    const { cfg } = data;
    this._battle = battle;
    this._enemyId = enemyId;
    this._cfg = cfg;
    this._data = data;
    this._isBoss = data.boss;
    this.isDragonHead = cfg.config_id === Dragon.HEAD_ID;
    this._frame = battle.Frame;
    this._invalidFrame = this._frame + PROTECTED_FRAMES;
    if (battle.IsDragon) {
      this._hp = Math.floor((data.hp_base * data.hp_multi) / 100);
      this._attack = 0;
      this._dragon = dragonState(cfg.model_size_h);
    } else {
      this._hp = Math.floor((cfg.hp_base * (data.boss ? data.hp_multi_boss : data.hp_multi)) / 100);
      this._attack = Math.floor((cfg.attack_base * (data.boss ? data.attack_multi_boss : data.attack_multi)) / 100);
    }
    this._movePerFrame = Math.floor((100 * cfg.base_move) / Global.FPS);
    this._frameForAttack = Math.floor(cfg.attack_rate / Global.FRAME_MSEC);
    this._frameForPreAttack = this._frameForAttack - Math.floor(cfg.pre_attack / Global.FRAME_MSEC);

    const { model_size_w: w, model_size_h: h } = cfg;
    this._centerUp = this._dragon ? 0 : Math.floor(h / 2);
    this._topUp = this._dragon ? h / 2 : h;
    this._point = point;
    this._pointMulti = new Point(100 * point.x, 100 * point.y);
    this._rect = new Rect(point.x - w / 2, point.y - this._topUp, w, h);

    this._attrs = AttrCalc.Instance.getEnemyInitAttr();
    this._maxHp = this._hp;
    this._halfHp = this._hp / 2;
    if (cfg.fly) this._deltax = battle.random1(1, 2) === 1 ? 1 : -1;
    this.setAttr(EnemyAttr.ATTR_HP, this._maxHp);
    this.setAttr(EnemyAttr.ATTR_SPEED, cfg.base_move);
    this.setAttr(EnemyAttr.ATTR_RANGE, cfg.attack_range);
    const { skills, startSkills } = readSkills(cfg);
    this._skills = skills;
    this._startSkills = startSkills;
    if (cfg.property1 > 0) this.addAttr(cfg.property1, cfg.property1_num);
    if (cfg.property2 > 0) this.addAttr(cfg.property2, cfg.property2_num);
    if (cfg.property3 > 0) this.addAttr(cfg.property3, cfg.property3_num);
    this.initSkillTimers();
  }

  private initSkillTimers() {
    const nearWall = this._skills.get(EnemySkillType.EST_NEAR_WALL);
    if (nearWall) this._distSkill = { bottom: this.bottom, maxBottom: Board.WALLY - nearWall.arg2 };
    const decrease = this._skills.get(EnemySkillType.EST_CLEAR_DECREASE);
    if (decrease) this._decreaseSkillFrame = this._frame + Math.floor(decrease.arg2 / Global.FRAME_MSEC);
    const cleanse = this._skills.get(EnemySkillType.EST_CLEAR_DEBUFF);
    if (cleanse) this._clearDebuffFrame = this._frame + Math.floor(cleanse.arg2 / Global.FRAME_MSEC);
  }

  /** After it has entered the battle: the effects that it comes with. */
  init() {
    for (const { arg1 } of this._startSkills) addBuffById(this, arg1, EnemySkillType.EST_START);
    checkBuff(this);
  }

  get id() {
    return this._enemyId;
  }
  get configId() {
    return this._cfg.config_id;
  }
  get hp() {
    return this._hp;
  }
  get maxHp() {
    return this._maxHp;
  }
  get hpPercent() {
    return Math.floor((100 * this._hp) / this._maxHp);
  }
  get isDead() {
    return this._hp <= 0;
  }
  get isBoss() {
    return this._isBoss;
  }
  get isDragonSkill() {
    return this._cfg.config_id === Dragon.SKILL_ID;
  }
  get pos() {
    return this._point;
  }
  /** Worked out when it is asked for: monsters walk more often than anyone aims at their middle. */
  get center() {
    this._center.x = this._point.x;
    this._center.y = this._point.y - this._centerUp;
    return this._center;
  }
  get rect() {
    return this._rect;
  }
  get bottom() {
    return this._point.y;
  }
  /** To the wall. */
  get dist() {
    return Board.WALLY - this._point.y;
  }
  get angle() {
    return this._dragon!.rotate;
  }
  /** Of one blow, before the wall's defence. */
  get damage() {
    return this._attack;
  }
  get skillSpeed() {
    return this._cfg.attack_speed;
  }
  get atkRange() {
    return this._cfg.attack_range;
  }
  get isInAttackRange() {
    return Board.WALLY - this._point.y <= this._cfg.attack_range;
  }
  get isStoped() {
    return this._isStop;
  }

  /** Not to be hit: dead, just created, or the dragon's head. */
  isInvalid() {
    return this._hp <= 0 || this._battle._frame <= this._invalidFrame || this.isDragonHead;
  }

  /** With what the status effects add, which the attribute's bounds don't hold. */
  getAttr(attr: EnemyAttr) {
    const index = attr - EnemyAttr.ATTR_HP;
    return this._buffAttrs ? this._attrs[index] + this._buffAttrs[index] : this._attrs[index];
  }
  addAttr(attr: EnemyAttr, value: number) {
    AttrCalc.Instance.addEnemyAttr(this._attrs, attr, value);
  }
  subAttr(attr: EnemyAttr, value: number) {
    AttrCalc.Instance.subEnemyAttr(this._attrs, attr, value);
  }
  setAttr(attr: EnemyAttr, value: number) {
    AttrCalc.Instance.setEnemyAttr(this._attrs, attr, value);
  }
  get critRateSub() {
    return this.getAttr(EnemyAttr.ATTR_DEF_CRIT_RATE);
  }
  /** Resistance to an element in per mille. */
  getDmgSub(hurtType: HurtType) {
    const all = this.getAttr(EnemyAttr.ATTR_DMG_SUB);
    if (hurtType < HurtType.HT_HOLY || hurtType > HurtType.HT_THUNDER) return all;
    return all + this.getAttr(EnemyAttr.ATTR_HOLY_SUB + hurtType - HurtType.HT_HOLY);
  }

  hasBuff(type: BuffType) {
    return (this._slots & (1 << (type - 1))) !== 0;
  }
  /** The effect of a type, also one that has ended and waits for the next status step. */
  getBuff(type: BuffType) {
    return this._buffs[type - 1];
  }
  /** Per cent that hits gain on it. */
  get dmgBuffAdd() {
    return this.getBuff(BuffType.BUFF_DMG_ADD)?.arg1 ?? 0;
  }

  /** One step toward the wall, once a frame. */
  move(frame: number) {
    if (this._frame === frame) return;
    this._frame = frame;
    this._pointMulti.y += this._movePerFrame;
    const y = Math.floor(this._pointMulti.y / 100);
    this._point.y = y;
    this._rect.y = y - this._topUp;
    if (this._deltax !== 0) this.keepFlyerInside();
    if (this._distSkill) checkNearWallSkill(this);
  }

  private keepFlyerInside() {
    if (this._deltax < 0 && this._point.x < 0) {
      this._point.x = 0;
      this._deltax = 1;
    } else if (this._deltax > 0 && this._point.x > Board.WIDTH) {
      this._point.x = Board.WIDTH;
      this._deltax = -1;
    }
    this.fixRect();
  }

  /** Pushes and pulls it, past every bound. */
  forceMove(dx: number, dy: number) {
    this._pointMulti.add(100 * dx, 100 * dy);
    this._point.x = Math.floor(this._pointMulti.x / 100);
    this._point.y = Math.floor(this._pointMulti.y / 100);
    this.fixRect();
  }

  /** The box follows the position. */
  fixRect() {
    this._rect.x = this._point.x - this._rect.width / 2;
    this._rect.y = this._point.y - this._topUp;
  }

  /** Winds up or strikes when it is time to. A blow yields its projectile. */
  attack() {
    const frame = this._battle._frame;
    const waited = frame - this._frame;
    if (!this._preAttack && waited >= this._frameForPreAttack) {
      this._preAttack = true;
      this._battle.addCmd({ cmd: CmdType.CMD_ENEMY_START_ATTACK, enemyId: this._enemyId });
      return null;
    }
    if (waited < this._frameForAttack) return null;
    const effect = new EnemySkillEffect(this._battle, this);
    this._frame = frame;
    this._preAttack = false;
    const impact = this.getBuff(BuffType.BUFF_IMPACT);
    if (impact) {
      effect.addDmg(impact.arg3);
      impact.setEnd();
      this._calmUntil = 0;
    }
    const call = this._skills.get(EnemySkillType.EST_ATK_CALL);
    if (this._skills.has(EnemySkillType.EST_MAKE_LOSE)) effect.setTakeSkill(EnemySkillType.EST_MAKE_LOSE);
    else if (this._skills.has(EnemySkillType.EST_DISAPPEAR)) effect.setTakeSkill(EnemySkillType.EST_DISAPPEAR);
    else if (call) callEnemies(this, call.arg1, call.arg2);
    return effect;
  }

  /** Returns false when the monster refuses the damage, which counts as a block. */
  subHp(damage: number) {
    if (this._battle.IsPvP) return true;
    if (this._hp <= 0 || damage <= 0) {
      bLog("no damage to ", this._enemyId, " hp:", this._hp, " damage:", damage);
      return false;
    }
    const frame = this._battle._frame;
    const shield = this.getBuff(BuffType.BUFF_DEF_TIMES);
    if (shield && !shield.isEnd(frame)) {
      shield.addTimes();
      this._calmUntil = 0;
      return false;
    }
    const rescue = damage > this._hp ? this.getBuff(BuffType.BUFF_ON_DEAD) : null;
    if (rescue && !rescue.isEnd(frame)) {
      const add = Math.floor((rescue.arg1 * this._halfHp * 2) / 100);
      this._hp = Math.min(this._hp + add, this._maxHp);
      rescue.setEnd();
      this._calmUntil = 0;
      this._battle.addCmd({
        cmd: CmdType.CMD_BUFF_EFFECT,
        enemyId: this._enemyId,
        buffId: rescue.buffId,
        add,
        hp: this._hp,
      });
      return false;
    }
    this._hp = Math.max(this._hp - damage, 0);
    if (!this._halfBuff && this._hp > 0 && this._hp < this._halfHp) {
      this._halfBuff = true;
      skillAddBuff(this, EnemySkillType.EST_HALF_HP, this);
    }
    return true;
  }

  addHp(add: number) {
    this._hp = Math.min(this._hp + add, this._maxHp);
    this._battle.addCmd({ cmd: CmdType.CMD_ENEMY_ADD_HP, enemyId: this._enemyId, add, hp: this._hp });
  }

  /** The share of its hit points, in per mille, that a passive of the hero takes as it enters. */
  subHpPercentStart(perMille: number) {
    this._hp -= Math.floor((this._maxHp * perMille) / 1000);
  }
}
