import type { BuffRow } from "../../../config/battle/st_buff.ts";
import { BuffType, Global } from "../enums.ts";

const frames = (ms: number, tough: number) => Math.floor(((ms / Global.FRAME_MSEC) * (1000 - tough)) / 1000);

/** A status effect on a monster. */
export class Buff {
  readonly _cfg: BuffRow;
  readonly _skillId: number;
  /** First frame in which it counts as over. */
  _endFrame: number;
  _nextEffectFrame = 0;
  /** Of one tick of a burn. */
  damage = 0;
  /** Hits that a shield took. */
  _times = 0;
  /** Stacks. */
  _overlay = 1;

  /** `skillId` is the giver: a skill, a monster skill's code or 0. `tough` shortens it, in per mille. */
  constructor(cfg: BuffRow, frame: number, skillId: number, tough: number) {
    this._cfg = cfg;
    this._skillId = skillId;
    this._endFrame = frame + frames(cfg.arg2, tough);
  }

  get cfg() {
    return this._cfg;
  }
  get buffId() {
    return this._cfg.config_id;
  }
  get skillId() {
    return this._skillId;
  }
  get buffType() {
    return this._cfg.buff_type;
  }
  get arg1() {
    return this._cfg.arg1;
  }
  get arg3() {
    return this._cfg.arg3;
  }
  get times() {
    return this._times;
  }
  get overlay() {
    return this._overlay;
  }
  /** The monster neither walks nor strikes. */
  get isStop() {
    const type = this._cfg.buff_type;
    return type === BuffType.BUFF_PALSY || type === BuffType.BUFF_FROZEN || type === BuffType.BUFF_STUN;
  }
  /** Toughness shortens it, control immunity refuses it. */
  get canDecrease() {
    return this._cfg.can_decrease !== 0;
  }
  get isDebuff() {
    return this._cfg.isdebuff !== 0;
  }

  isEnd(frame: number) {
    return frame >= this._endFrame;
  }

  /** Whether it ticks now; sets the next tick. */
  onEffect(frame: number) {
    if (frame < this._nextEffectFrame) return false;
    this._nextEffectFrame = frame + Math.floor(this._cfg.arg1 / Global.FRAME_MSEC);
    return true;
  }

  setEnd() {
    this._endFrame = 0;
  }

  refresh(frame: number, tough: number) {
    this._nextEffectFrame = 0;
    this._endFrame = frame + frames(this._cfg.arg2, tough);
  }

  /** A hit was absorbed. The one that goes beyond `arg1` is absorbed as well and ends the shield. */
  addTimes() {
    this._times += 1;
    if (this._times > this._cfg.arg1) this.setEnd();
  }

  addOverlay(n: number) {
    this._overlay += n;
  }
}
