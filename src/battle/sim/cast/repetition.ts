/*
 * Decides what a cast sends out in its next repetition: which effects, how many, and where they
 * start or aim. `makeEffects` picks a builder by the shape of the skill, and the builder takes its
 * aim from the cast or asks the battle for a monster. The cast carries state between repetitions:
 * `_lastEnemy` is set here and `_soundPos` is used up here. An empty list is a valid answer, for
 * instance when a missile finds no target.
 */
import { Board, SkillShapeType, SkillType } from "../enums.ts";
import type { Enemy } from "../monster/Enemy.ts";
import { Point } from "../Point.ts";
import {
  getBoss,
  getCenterEnemy,
  getHpMaxEnemyInRange,
  getNearBoss,
  getNearestEnemy,
  getOtherHalfEnemy,
  getRandomEnemy,
  getRandomOtherEnemy,
} from "../queries.ts";
import { bLog, normalize, rotate } from "../Util.ts";
import { EffectArea } from "./EffectArea.ts";
import { EffectAreaBurn } from "./EffectAreaBurn.ts";
import { EffectAreaMeteor } from "./EffectAreaMeteor.ts";
import { EffectAreaSound } from "./EffectAreaSound.ts";
import { EffectArenaHolyLight } from "./EffectArenaHolyLight.ts";
import { EffectBall } from "./EffectBall.ts";
import { EffectBlizzard } from "./EffectBlizzard.ts";
import { EffectFireLine } from "./EffectFireLine.ts";
import { EffectFocusLine } from "./EffectFocusLine.ts";
import { EffectFrozenJudgement } from "./EffectFrozenJudgement.ts";
import { EffectLightning } from "./EffectLightning.ts";
import { EffectMirror } from "./EffectMirror.ts";
import { EffectMissile } from "./EffectMissile.ts";
import { EffectPhoenix } from "./EffectPhoenix.ts";
import { EffectVotex } from "./EffectVotex.ts";
import { EffectWave } from "./EffectWave.ts";
import type { SkillEffect } from "./SkillEffect.ts";
import type { SkillUse } from "./SkillUse.ts";

/** The effects of a cast's next repetition. */
export function makeEffects(use: SkillUse): SkillEffect[] {
  switch (use.effectType) {
    case SkillShapeType.SET_MISSILE:
      return onMissileEffect(use);
    case SkillShapeType.SET_WAVE:
      return onWaveEffect(use);
    case SkillShapeType.SET_CONTINUE:
      return onContinueEffect(use);
    case SkillShapeType.SET_LIGHTNING:
      return onLightningEffect(use);
    case SkillShapeType.SET_AREA:
      return onAreaEffect(use);
    default:
      bLog("error effect type:", use.effectType);
      return [];
  }
}

const alive = (enemy: Enemy | null | undefined) => (enemy && !enemy.isDead ? enemy : null);
/**
 * A target that has died since the cast began is replaced by the nearest monster; null means that
 * there is none.
 */
const targetOrNearest = (use: SkillUse) => alive(use._target) ?? getNearestEnemy(use._battle) ?? null;

/** Degrees from the first missile to those beside it. There are no more places than these. */
const SIDE_ANGLES = [5, -5, 10, -10, 15, -15];
const SIDE_ANGLES_BY_HAND = [5, -5, 10, -10];

function onMissileEffect(use: SkillUse): SkillEffect[] {
  const { bulletCount } = use._data;
  // Comes before the check for a direction, so this skill flies straight up even if one is set.
  if (use.skillId === SkillType.SKILL_SUPER_ARCANE) return missileRow(use, bulletCount);
  if (use._tagDir) return createMissileEffectByDir(use, use._point, use._tagDir, bulletCount, false);
  // The first repetition goes for the target and later ones for a random monster, but the arcane
  // skill keeps to its target throughout.
  const aims = use._times === 0 || use.skillId === SkillType.SKILL_ARCANE;
  const target = aims ? targetOrNearest(use) : getRandomEnemy(use._battle);
  if (!target) {
    bLog("not find target!");
    return [];
  }
  // Keeps the first target; later repetitions do not replace it.
  use._lastEnemy ??= target;
  return createMissileEffect(use, use._point, target, bulletCount, false);
}

/** Missiles side by side across the field, straight up. */
function missileRow(use: SkillUse, count: number) {
  // Here `count` is the whole number of missiles and not those beside a first one. Rounding down
  // leaves a gap on the right: a width of 720 and 7 missiles give strips of 102, with the last
  // missile at 51 + 6 * 102 = 663.
  const width = Math.floor(Board.WIDTH / count);
  const half = Math.floor(width / 2);
  return Array.from({ length: count }, (_, i) =>
    new EffectMissile(use._battle, use).init(
      new Point(width * i + half, Board.PLAYERY),
      new Point(0, -1),
      null,
      true,
      false,
    ),
  );
}

/** A missile at the target, and up to six beside it. */
export function createMissileEffect(use: SkillUse, from: Point, target: Enemy, count: number, isRefract: boolean) {
  const way = normalize(new Point(target.pos.x - from.x, target.pos.y - from.y));
  // A target exactly at the start gives no direction, and the missile would stand still; up is the
  // way to the monsters.
  const dir = way.x === 0 && way.y === 0 ? new Point(0, -1) : way;
  return createMissileEffectByDir(use, from, dir, count, isRefract, SIDE_ANGLES, target);
}

function createMissileEffectByDir(
  use: SkillUse,
  from: Point,
  dir: Point,
  count: number,
  isRefract: boolean,
  angles = SIDE_ANGLES_BY_HAND,
  target: Enemy | null = null,
) {
  const missile = (way: Point, aim: Enemy | null) =>
    new EffectMissile(use._battle, use).init(from.clone(), way, aim, true, isRefract);
  // A negative count must become 0, because `slice(0, -1)` would keep all sides but the last. A
  // count above the number of places is cut by `slice` itself.
  const sides = angles.slice(0, Math.max(count, 0));
  // Only the middle missile knows the target. With a count of 2 there are three: straight, 5 and
  // -5 degrees.
  return [missile(dir, target), ...sides.map(angle => missile(normalize(rotate(dir, angle)), null))];
}

function onWaveEffect(use: SkillUse): SkillEffect[] {
  const point = new Point(Board.CENTERX, Board.WALLY);
  // A wave as wide as the field stays in the centre and needs no target.
  if (use.explodeRange < Board.WIDTH) {
    if (use._tagPos) point.x = use._tagPos.x;
    else {
      // while another wave of the cast is on its way, the next one takes the other side
      const target =
        use._effects.length === 0 ? targetOrNearest(use) : (getOtherHalfEnemy(use._battle, use._lastEnemy) ?? null);
      if (target) point.x = target.pos.x;
      // Remembered even when null, since the next wave looks for the half opposite to this
      // monster.
      use._lastEnemy = target;
    }
    // Overrides whatever place was found above.
    if (use.skillId === SkillType.SKILL_COUNTER_ATTACK) point.x = Board.CENTERX;
  }
  return [new EffectWave(use._battle, use).init(point)];
}

function onContinueEffect(use: SkillUse): SkillEffect[] {
  const { _battle: battle, _data: data } = use;
  bLog("make continue at frame:", battle.Frame);
  switch (use.skillId) {
    case SkillType.SKILL_FIRE_LINE:
      return fireLines(use);
    case SkillType.SKILL_FOCUS_LINE:
      return [new EffectFocusLine(battle, use).init(targetOrNearest(use), use._point.clone())];
    case SkillType.SKILL_VOTEX: {
      const votex = new EffectVotex(battle, use).init(true);
      return data.subBulletCount > 0 ? [votex, new EffectVotex(battle, use).init(false)] : [votex];
    }
    case SkillType.SKILL_BLIZZARD:
      return [new EffectBlizzard(battle, use)];
    case SkillType.SKILL_BALL: {
      const ball = new EffectBall(battle, use).init(null, true);
      // A second ball needs a start of its own, in the centre and one blast range above the wall;
      // the first is given none.
      if (data.subBulletCount <= 0) return [ball];
      const start = new Point(Board.CENTERX, Board.WALLY - data.explodeRange);
      return [ball, new EffectBall(battle, use).init(start, false)];
    }
    case SkillType.SKILL_PHOENIX:
      return phoenixes(use);
    case SkillType.SKILL_FROZEN_JUDGEMENT: {
      const target = getHpMaxEnemyInRange(battle, Board.PLAYERY - use.useRange) ?? use._target;
      // A copy, so that the effect does not share its point with a monster. With nobody to aim at
      // it goes to the centre, at the limit of the range.
      const point = target?.pos.clone() ?? new Point(Board.CENTERX, Board.PLAYERY - use.useRange);
      return [new EffectFrozenJudgement(battle, use).init(point)];
    }
    case SkillType.SKILL_MIRROR: {
      const target = getHpMaxEnemyInRange(battle, Board.PLAYERY - use.useRange) ?? use._target;
      return [new EffectMirror(battle, use).init(target, null, new Point(Board.CENTERX, Board.WALLY), true)];
    }
    default:
      return [];
  }
}

function fireLines(use: SkillUse) {
  const { _battle: battle, _data: data } = use;
  // The order is the priority: any boss if the skill locks on to one, then a near boss, the
  // central monster and at last the nearest.
  const target =
    (data.isLockBoss ? getBoss(battle) : undefined) ??
    getNearBoss(battle) ??
    getCenterEnemy(battle) ??
    getNearestEnemy(battle);
  const rays = [new EffectFireLine(battle, use).init(use._point, target, true)];
  for (let i = 0; i < data.subBulletCount; i++) {
    // The first extra ray looks to the other half of the field, later ones go anywhere and may
    // meet a monster that already has a ray. The first failure ends the loop, so there can be
    // fewer rays than asked for.
    const other = i === 0 ? getOtherHalfEnemy(battle, target) : getRandomEnemy(battle);
    if (!other) {
      bLog("Fireline not find another target.");
      break;
    }
    rays.push(new EffectFireLine(battle, use).init(use._point, other, false));
  }
  return rays;
}

/** One, and one more for every stretch of battle that has passed. */
function phoenixes(use: SkillUse) {
  const { bulletCountAddFrame, bulletCountAddMaxTimes } = use._data;
  // At frame 950 with a stretch of 300 there would be three more, and a maximum of 2 cuts that to
  // two, so three phoenixes fly. A stretch of 0 has to be caught, as dividing by it would give the
  // maximum at once.
  const more =
    bulletCountAddFrame > 0
      ? Math.min(Math.floor(use._battle.Frame / bulletCountAddFrame), Math.max(bulletCountAddMaxTimes, 0))
      : 0;
  return Array.from({ length: 1 + more }, () => new EffectPhoenix(use._battle, use).init(use._point));
}

function onLightningEffect(use: SkillUse): SkillEffect[] {
  const { _battle: battle, _data: data } = use;
  const target = targetOrNearest(use);
  if (!target) return [];
  const bolts = [new EffectLightning(battle, use).init(target)];
  for (let i = 0; i < data.bulletCount; i++) {
    // `bulletCount` counts the bolts beyond the first. If no other monster is left, they strike
    // the same target again or are dropped, depending on `hitSameTarget`.
    const other = getRandomOtherEnemy(battle, target.id) ?? (data.hitSameTarget ? target : undefined);
    if (!other) break;
    bolts.push(new EffectLightning(battle, use).init(other));
  }
  return bolts;
}

function onAreaEffect(use: SkillUse): SkillEffect[] {
  const { _battle: battle, _data: data } = use;
  // Each waiting echo takes up one repetition, and nothing else of the cast happens in it.
  const echo = use._soundPos.shift();
  if (echo) return [new EffectAreaSound(battle, use).init(null, echo, false)];

  let target = data.hitBossAgain && use._times > 0 ? (getBoss(battle) ?? null) : use._target;
  // A given place wins over any monster. In that case the target is passed on as it is, even if it
  // is dead or null.
  let point = use._tagPos ?? (use._isBase ? use._point : null);
  if (!point) {
    target = alive(target) ?? getNearestEnemy(battle) ?? null;
    point = target?.pos.clone() ?? new Point(0, Board.WALLY);
  }
  switch (use.skillId) {
    case SkillType.SKILL_SOUND:
      return [new EffectAreaSound(battle, use).init(target, point, true)];
    case SkillType.SKILL_BURN: {
      const blast = new EffectAreaBurn(battle, use).init(target, point, true);
      // The ring is cast through the battle as skills of its own, so it is not in the list
      // returned here.
      if (data.isAroundExtra) burnAround(use, point);
      return [blast];
    }
    case SkillType.SKILL_HOLY_LIGHT:
      return [new EffectArenaHolyLight(battle, use).init(target, new Point(Board.CENTERX, Board.PLAYERY), true)];
    case SkillType.SKILL_METEOR: {
      const place = getRandomEnemy(battle)?.pos.clone() ?? new Point(Board.CENTERX, 515);
      return [new EffectAreaMeteor(battle, use).init(null, place, true)];
    }
    case SkillType.SKILL_ELECT_NET: {
      const line = Board.WALLY - use.useRange;
      // If the target is missing or still beyond the range, the net is laid at the limit of the
      // range. Otherwise the switch ends without a result, and the common area effect below is
      // made at the target.
      if (!target || target.bottom < line) return [new EffectArea(battle, use).init(null, new Point(0, line), true)];
    }
  }
  return [new EffectArea(battle, use).init(target, point, true)];
}

const ROOT_HALF = Math.SQRT1_2;

/** Eight blasts more on a ring around the first. They are plain ones and make no ring of their own. */
function burnAround(use: SkillUse, { x, y }: Point) {
  // All eight places are `r` away from the centre, the diagonal ones by `s` on both axes: for an
  // `r` of 200 that is about 141 each way.
  const r = use.explodeRange + use._data.getOriginExploreRange();
  const s = r * ROOT_HALF;
  for (const [dx, dy] of [
    [-r, 0],
    [-s, -s],
    [0, -r],
    [s, -s],
    [r, 0],
    [s, s],
    [0, r],
    [-s, s],
  ]) {
    const place = new Point(x + dx, y + dy);
    // Places up to `r` outside still count. A centre within the field therefore keeps its whole
    // ring, while one at x = -10 with an `r` of 200 loses the place at -210.
    if (place.x < -r || place.x > Board.WIDTH + r || place.y < -r || place.y > Board.HEIGHT + r) {
      bLog(place, " is out of screen, ignore.");
    } else use._battle.useBaseSkillByPos(use.skillId, place);
  }
}
