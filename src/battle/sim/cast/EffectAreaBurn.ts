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
    const frame = battle.Frame;
    if (!this._isMain && this._effectFrame > 0 && (frame - this._effectFrame) * Global.FRAME_MSEC < use.burnInterval)
      return;
    this.hitTarget();
    this.hitArea();
    this.hitCenterAgain();
    if (this._isMain) {
      if (use.burnTime > 0) use.effectAreaBurnAfter(point.clone(), false);
      this._isOver = true;
      return;
    }
    this._effectFrame = frame;
    if ((frame - this._frame) * Global.FRAME_MSEC < use.burnTime) return;
    if (!this._isGrandson && use.burnTime > 0 && battle.probHapen(use.data.burnAfterRate)) {
      use.effectAreaBurnAfter(new Point(point.x, point.y - 2 * use.explodeRange), true);
    }
    this._isOver = true;
  }
}
