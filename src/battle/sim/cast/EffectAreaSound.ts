/*
 * Strikes the target and the area in one pass. A main blast also asks the skill use for echoes at
 * copies of the monsters' positions; one that is not main asks for none.
 */
import type { Enemy } from "../monster/Enemy.ts";
import { EffectArea } from "./EffectArea.ts";

/** A blast whose echoes go off later, on those it hit and on some of those it missed. */
export class EffectAreaSound extends EffectArea {
  override effect() {
    const { _skillUse: use, _battle: battle } = this;
    const { soundNeedSubDmg, subSoundTargetCount } = use.data;
    this.hitTarget();
    const missed: Enemy[] = [];
    for (const enemy of battle._enemyList) {
      if (enemy.isInvalid()) continue;
      if (!this.isInArea(enemy)) {
        if (this._isMain && subSoundTargetCount > 0) missed.push(enemy);
      } else if (!this.isHitApart(enemy)) {
        this.damage(enemy, this.kind);
        if (this._isMain && soundNeedSubDmg) use.effectAreaSoundAfter(enemy.pos.clone());
      }
    }
    if (this._isMain && subSoundTargetCount > 0) {
      // One draw sets the start and the walk wraps round, so nobody is picked twice: with 5
      // missed, start 3 and 4 wanted, it takes 3, 4, 0, 1.
      const start = battle.random1(1, missed.length) - 1;
      for (let i = 0; i < Math.min(subSoundTargetCount, missed.length); i++) {
        use.effectAreaSoundAfter(missed[(start + i) % missed.length].pos.clone());
      }
    }
    this._isOver = true;
  }
}
