import { type SkillRow, st_skill } from "../../../config/battle/st_skill.ts";
import { type SkillCardRow, st_skill_card } from "../../../config/battle/st_skill_card.ts";
import type { Battle } from "../Battle.ts";
import { SkillUse } from "../cast/SkillUse.ts";
import { Global, SkillKind, SkillShapeType, SkillType } from "../enums.ts";
import type { Point } from "../Point.ts";
import { bLog } from "../Util.ts";
import { SkillData } from "./SkillData.ts";

/** `available_condition` of cards that grant their skill. */
export const LEARN = 1;

/** The learn card of a skill. */
export const learnCard = (skillId: number) => skillId * 1000 + 11;

/** A skill that the hero, a follower or the pet has for the whole battle: its cards, its numbers and its cooldown. */
export class Skill {
  readonly _cfg: SkillRow;
  readonly _cards: SkillCardRow[] = [];
  /** Milliseconds left; cuts in per cent may leave a fraction. */
  _cd = 0;
  _totalCD = 0;
  _data!: SkillData;
  /** The cast of a continuous skill that still runs. */
  _skillUsing: SkillUse | null = null;
  /** Extra casts left in a burst. A thrown-in cast may take it below zero, which means none as well. */
  _extraTimes = 0;
  _extraFrame = 0;
  /** Normal casts since the last burst began. */
  _useTimes = 0;
  _level: number;
  readonly _bookCD: number;
  readonly _attrCD: number;
  _isFitCond = false;
  _condUseTimes = 0;
  _useSkillAddDmgTimes = 0;

  constructor(skillId: number, level: number, bookCD: number, attrCD: number) {
    this._cfg = st_skill[skillId];
    this._level = level;
    this._bookCD = bookCD;
    this._attrCD = attrCD;
    this.append(learnCard(skillId));
    this.updateData();
    if (this._cfg.skill_type !== SkillKind.PET) return;
    bLog("cd:", this._totalCD);
    this._cd = Math.floor(this._totalCD / 2);
  }

  get skillId() {
    return this._cfg.config_id;
  }
  get level() {
    return this._level;
  }
  get cd() {
    return this._cd;
  }
  get totalCD() {
    return this._totalCD;
  }
  get data() {
    return this._data;
  }
  get hurtType() {
    return this._cfg.hurt_type;
  }
  get isReady() {
    return this._cd === 0;
  }
  /** One of the hero's learnable skills. */
  get isNormal() {
    return this._cfg.skill_type === SkillKind.HERO;
  }
  get useRange() {
    return this._cfg.range + this._data.useRangeAdd;
  }
  get interval() {
    return this._cfg.interval - this._data.subInterval;
  }
  get needExtraUse() {
    return this._extraTimes > 0 && this._extraFrame <= 0;
  }
  /** Only the first two role skills wait for something. */
  get isFitCond() {
    return this._isFitCond || this._cfg.config_id >= SkillType.SKILL_HOLY_LIGHT;
  }
  get isUseMaxTimes() {
    return this._data.maxUseTimes > 0 && this._useTimes >= this._data.maxUseTimes;
  }
  get isUsing() {
    return this._skillUsing !== null;
  }
  get usingTimes() {
    return this._skillUsing ? this._skillUsing.times : 0;
  }
  get usingMaxTimes() {
    return this._skillUsing ? this._skillUsing.maxTimes : 0;
  }

  getAllCardIds() {
    return this._cards.map(card => card.config_id);
  }

  addCard(cardId: number) {
    bLog("add card ", cardId);
    const row = st_skill_card[cardId];
    if (row?.available_condition === LEARN && this._cards.includes(row)) return;
    if (this.append(cardId)) this.updateData();
  }

  /** Unlike `addCard` it takes a learn card that the skill has. */
  addCards(cardIds: readonly number[]) {
    for (const id of cardIds) {
      bLog("add card ", id);
      this.append(id);
    }
    this.updateData();
  }

  private append(cardId: number) {
    const row = st_skill_card[cardId];
    if (row) this._cards.push(row);
    else bLog("not config st_skill_card:", cardId);
    return row !== undefined;
  }

  /** Normal casts notice it with the next card. */
  addLevel(n: number) {
    this._level += n;
  }

  /** A new total counts from the next cast. */
  updateData() {
    this._data = new SkillData(this._cfg, this._level);
    this._data.update(this._cards);
    const percent = Math.max(100 - this._bookCD - this._data.subCD - this._attrCD, 20);
    this._totalCD = Math.floor((this._cfg.cooldown * percent) / 100);
  }

  /** One frame. The cooldown waits until a continuous cast is over. */
  update() {
    if (this._skillUsing !== null) {
      if (!this._skillUsing.isFinish) return;
      this._skillUsing = null;
    }
    this._cd = Math.max(this._cd - Global.FRAME_MSEC, 0);
    this._extraFrame = Math.max(this._extraFrame - Global.FRAME_MSEC, 0);
  }

  use(battle: Battle, pos: Point, isExtra = false) {
    const data = this._data;
    if (isExtra) {
      this._extraFrame = this.interval;
      this._extraTimes -= 1;
    } else {
      this._useTimes += 1;
      this._cd = this._totalCD;
      if (data.bossSubCD > 0 && battle._boss.length > 0) {
        this._cd -= Math.floor((data.bossSubCD * this._totalCD) / 100);
      }
      if (data.releaseSubCD > 0) this._cd -= Math.floor((data.releaseSubCD * this._totalCD) / 100);
      if (this._cd < 0) this._cd = 0;
      bLog("use skill ", this.skillId, " frame:", battle.Frame, " cd:", this._cd);
    }
    const use = new SkillUse(battle, data, pos);
    use.withSkillUseTime(this._useTimes);
    if (!isExtra && this._cfg.effect_type === SkillShapeType.SET_CONTINUE) this._skillUsing = use;
    if (data.extractUse.afterTimes > 0 && this._useTimes >= data.extractUse.afterTimes) this.beginExtractUse();
    this._isFitCond = false;
    this._condUseTimes = 0;
    if (this._useSkillAddDmgTimes > 0) use.setUseSkillAddDmgTimes(this._useSkillAddDmgTimes);
    return use;
  }

  /** A cast that an effect starts: the skill's own level without cards, and no cooldown. */
  useBase(battle: Battle, pos: Point) {
    bLog("use base skill ", this.skillId, " frame:", battle.Frame);
    return new SkillUse(battle, new SkillData(this._cfg, this._level), pos);
  }

  beginExtractUse() {
    this._useTimes = 0;
    this._extraTimes = this._data.extractUse.useTimes;
    this._extraFrame = this.interval;
  }

  subCD(ms: number) {
    this._cd = Math.max(this._cd - ms, 0);
    bLog("sub skill ", this.skillId, " cd to ", this._cd);
  }

  clearCD() {
    this._cd = 0;
  }

  setFitCond() {
    this._isFitCond = true;
  }

  /** A normal cast of the hero charges the arcane barrage. */
  addCondUseTimes() {
    this._condUseTimes += 1;
    if (this._condUseTimes >= this._cfg.special_param2) this._isFitCond = true;
  }

  addUseSkillDmgTimes() {
    this._useSkillAddDmgTimes = Math.min(this._useSkillAddDmgTimes + 1, this._data.useSkillAddDmg.max);
  }
}
