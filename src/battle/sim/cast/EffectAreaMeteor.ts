/*
 * Does nothing until delayTime milliseconds' worth of frames have passed since the frame recorded
 * at construction, then strikes one circle and ends.
 */
import { DamageType, Global } from "../enums.ts";
import { EffectArea } from "./EffectArea.ts";

/** Comes down a while after it was called. */
export class EffectAreaMeteor extends EffectArea {
  readonly _effectFrame = this._frame;

  override effect() {
    const { _skillUse: use } = this;
    if ((this._battle.Frame - this._effectFrame) * Global.FRAME_MSEC < use.data.delayTime) return;
    this.damageCircle(this._point, use.explodeRange, DamageType.DT_MAIN);
    this._isOver = true;
  }
}
