import { DamageType } from "../enums.ts";
import { damage } from "./damage.ts";
import { SkillEffect } from "./SkillEffect.ts";

/** Snows on everyone. Bosses are hit once, whatever other skills do to them. */
export class EffectBlizzard extends SkillEffect {
  override effect() {
    for (const enemy of this._battle._enemyList) damage(this._skillUse, enemy, DamageType.DT_MAIN);
    this._isOver = this._skillUse.isEffectMaxTimes;
  }

  override getCmd() {
    const { explodeRange, maxTimes } = this._skillUse;
    return { effectId: this._effectId, range: explodeRange, maxTimes };
  }
}
