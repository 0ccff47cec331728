import type { Battle } from "../Battle.ts";
import type { EffectRecord } from "../BattleCmd.ts";
import { BuffType, type DamageType } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import type { Point } from "../Point.ts";
import { damage } from "./damage.ts";
import type { SkillUse } from "./SkillUse.ts";

/**
 * The shape that a cast puts on the field: a missile, a blast, a ray. It moves once a frame, and hits once in every
 * damage pass of its cast until it is over.
 */
export class SkillEffect {
  // declared, so that engines don't define each of them first: a battle makes thousands of these
  declare readonly _battle: Battle;
  declare readonly _skillUse: SkillUse;
  declare readonly _effectId: number;
  /** Its creation; for moving shapes the last move. */
  declare _frame: number;
  declare _isOver: boolean;

  constructor(battle: Battle, skillUse: SkillUse) {
    this._battle = battle;
    this._skillUse = skillUse;
    this._effectId = battle.getEffectId();
    this._frame = battle.Frame;
    this._isOver = false;
  }

  get effectId() {
    return this._effectId;
  }
  get isOver() {
    return this._isOver;
  }

  move() {}

  /** The hit test. */
  effect() {}

  getCmd(): EffectRecord {
    return { effectId: this._effectId };
  }

  /** Whether monsters with a shield end it. */
  canBeBlock() {
    return false;
  }

  /** Radius of the explosions, 0 when hits don't explode. */
  get explodeRange() {
    return this._skillUse.isExplode ? this._skillUse.explodeRange : 0;
  }

  /** Frames since the last move. None in the frame of its creation, nor when a frame is run again. */
  protected elapsed() {
    const frame = this._battle.Frame;
    const elapsed = frame - this._frame;
    if (elapsed > 0) this._frame = frame;
    return elapsed;
  }

  damage(enemy: Enemy, kind: DamageType, point?: Point) {
    const { _skillUse: use } = this;
    damage(use, enemy, kind, point);
    if (enemy.isBoss) for (let i = 0; i < use.data.bossDmgTimesAdd; i++) damage(use, enemy, kind, point);
    if (enemy.hasBuff(BuffType.BUFF_BLOCK) && this.canBeBlock()) this._isOver = true;
  }

  /** Hits everyone whose box the circle reaches. */
  protected damageCircle(center: Point, radius: number, kind: DamageType, point?: Point) {
    for (const enemy of this._battle._enemyList) {
      if (enemy.rect.isInserectCircle(center, radius) && !enemy.isInvalid()) this.damage(enemy, kind, point);
    }
  }
}

/** A place as commands carry it. */
export const at = ({ x, y }: { x: number; y: number }) => ({ x, y });
