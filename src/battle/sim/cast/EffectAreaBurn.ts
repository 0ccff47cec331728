import { Global } from "../enums.ts";
import { Point } from "../Point.ts";
import { EffectArea } from "./EffectArea.ts";

/** A blast that may leave burning ground, which hits again and again and may spread once more up the field. */
export class EffectAreaBurn extends EffectArea {
  /** Last hit of the burning ground. */
  _effectFrame = 0;
  _isGrandson = false;

  setGrandSon() {
    this._isGrandson = true;
  }

  override effect() {
    const { _skillUse: use, _battle: battle, _point: point } = this;
    const { burnTime } = use;
    const frame = battle.Frame;
    const sinceHit = (frame - this._effectFrame) * Global.FRAME_MSEC;
    if (!this._isMain && this._effectFrame > 0 && sinceHit < use.burnInterval) return;
    super.effect();
    if (this._isMain) {
      if (burnTime > 0) use.effectAreaBurnAfter(point.clone(), false);
      return;
    }
    this._effectFrame = frame;
    this._isOver = (frame - this._frame) * Global.FRAME_MSEC >= burnTime;
    if (this._isOver && !this._isGrandson && battle.probHapen(use.data.burnAfterRate)) {
      use.effectAreaBurnAfter(new Point(point.x, point.y - 2 * use.explodeRange), true);
    }
  }
}
