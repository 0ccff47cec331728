import type { Battle } from "./Battle.ts";
import { Board } from "./enums.ts";
import type { Enemy } from "./monster/Enemy.ts";
import type { Point } from "./Point.ts";
import type { Rect } from "./Rect.ts";
import { distance } from "./Util.ts";

/*
 * How skills and monsters find each other. Where several will do, the one that was created first is taken.
 * A random pick never takes the last of several, and costs no draw when there is but one.
 */

const FAR = 2000;
/** How near to its striking place a boss draws the hero's aim. */
const NEAR_BOSS = 100;

function pick(battle: Battle, enemies: readonly Enemy[]): Enemy | undefined {
  return enemies[battle.random1(1, enemies.length) - 1];
}

/** Every monster that can be hit. */
const valid = (battle: Battle, test: (enemy: Enemy) => boolean) =>
  battle._enemyList.filter(enemy => !enemy.isInvalid() && test(enemy));

export const getEnemy = (battle: Battle, id: number) => battle._enemys.get(id);

/** Whom the hero aims at: a boss that is near the wall, else whoever is nearest to it, protected or not. */
export function getNearestEnemy(battle: Battle): Enemy | undefined {
  if (battle.IsDragon) return nearestSegment(battle);
  return getNearBoss(battle) ?? battle._enemySort[0];
}

/** One of the dragon's segments on the head's line, else on the line of the first one behind it. */
function nearestSegment(battle: Battle) {
  const [head, ...body] = battle._enemySort;
  if (body.length === 0) return undefined;
  const beside = body.filter(enemy => enemy.bottom === head.bottom);
  return pick(battle, beside.length > 0 ? beside : body.filter(enemy => enemy.bottom === body[0].bottom));
}

export function getNearBoss(battle: Battle): Enemy | undefined {
  for (const boss of battle._boss) if (boss.dist - boss.atkRange < NEAR_BOSS) return boss;
}

export const getBoss = (battle: Battle): Enemy | undefined => battle._boss[0];
export const getAllBoss = (battle: Battle): readonly Enemy[] => battle._boss;

export function getNearestEnemyByPos(battle: Battle, point: Point, skipId: number) {
  return nearest(battle, point, enemy => enemy.id !== skipId);
}

export function getNearestSameEnemyByPos(battle: Battle, point: Point, skipId: number, configId: number) {
  return nearest(battle, point, enemy => enemy.id !== skipId && enemy.configId === configId);
}

function nearest(battle: Battle, point: Point, test: (enemy: Enemy) => boolean) {
  let found: Enemy | undefined;
  let least = FAR;
  for (const enemy of battle._enemyList) {
    if (enemy.isInvalid() || !test(enemy)) continue;
    const d = distance(point, enemy.pos);
    if (d < least) {
      least = d;
      found = enemy;
    }
  }
  return found;
}

export const getNearEnemiesByPos = (battle: Battle, point: Point, range: number) =>
  valid(battle, enemy => distance(point, enemy.pos) <= range);

/** Anyone on the field but the dragon's head, protected or not. */
export function getRandomEnemy(battle: Battle): Enemy | undefined {
  const enemies = battle._enemySort;
  if (enemies.length === 0) return undefined;
  if (!enemies[0].isDragonHead) return pick(battle, enemies);
  return enemies.length === 1 ? undefined : enemies[battle.random1(2, enemies.length) - 1];
}

/** Prefers those at half the range. */
export function getRandomEnemyInRange(battle: Battle, from: Enemy, range: number, skipIds: ReadonlySet<number>) {
  const near: Enemy[] = [];
  const sums: number[] = [];
  let total = 0;
  for (const enemy of battle._enemyList) {
    if (enemy.isInvalid() || enemy === from || skipIds.has(enemy.id)) continue;
    const d = distance(from.pos, enemy.pos);
    if (d > range) continue;
    total += Math.floor(range - Math.abs(range / 2 - d) + 1);
    near.push(enemy);
    sums.push(total);
  }
  if (near.length === 0) return undefined;
  const drawn = battle.random1(1, total);
  return near[sums.findIndex(sum => sum >= drawn)];
}

export const getRandomEnemyInYRange = (battle: Battle, y: number) =>
  pick(
    battle,
    valid(battle, enemy => enemy.bottom >= y),
  );

export const getRandomEnemyInRect = (battle: Battle, rect: Rect) =>
  pick(
    battle,
    valid(battle, enemy => rect.isInserectPoint(enemy.pos)),
  );

export const getRandomOtherEnemy = (battle: Battle, id: number) =>
  pick(
    battle,
    valid(battle, enemy => enemy.id !== id),
  );

/** Someone on the other half of the field, else anyone. */
export function getOtherHalfEnemy(battle: Battle, enemy: Enemy | null | undefined) {
  if (enemy) {
    const { x } = enemy.pos;
    for (const other of battle._enemyList) {
      if (other.isInvalid()) continue;
      if ((x > Board.CENTERX && other.pos.x <= Board.CENTERX) || (x < Board.CENTERX && other.pos.x >= Board.CENTERX)) {
        return other;
      }
    }
  }
  return getRandomEnemy(battle);
}

/** The foremost one in the middle of the field that has not come too near. */
export function getCenterEnemy(battle: Battle) {
  let found: Enemy | undefined;
  for (const enemy of battle._enemyList) {
    const { x, y } = enemy.pos;
    if (x < Board.CENTER_LEFT || x > Board.CENTER_RIGHT || y <= 0 || y >= Board.WARNING_LINE) continue;
    if (!enemy.isInvalid() && (!found || y > found.bottom)) found = enemy;
  }
  return found;
}

export function getEnemyCountInYRange(battle: Battle, y: number) {
  let count = 0;
  for (const enemy of battle._enemyList) if (enemy.bottom >= y && !enemy.isInvalid()) count += 1;
  return count;
}

export function getHpMaxEnemyInRange(battle: Battle, y: number) {
  let found: Enemy | undefined;
  for (const enemy of battle._enemyList) {
    if (enemy.bottom >= y && !enemy.isInvalid() && (!found || enemy.hp > found.hp)) found = enemy;
  }
  return found;
}

/** Stable: of two at the same distance to the wall the one before stays before. Few have moved past each other. */
export function sortEnemys(battle: Battle) {
  const enemies = battle._enemySort;
  for (let i = 1; i < enemies.length; i++) {
    const enemy = enemies[i];
    const { y } = enemy._point;
    let place = i;
    while (place > 0 && enemies[place - 1]._point.y < y) {
      enemies[place] = enemies[place - 1];
      place -= 1;
    }
    enemies[place] = enemy;
  }
}

/** Takes a monster from the field; the others keep their order. */
export function removeEnemy(battle: Battle, enemy: Enemy) {
  battle._enemys.delete(enemy.id);
  for (const list of [battle._enemyList, battle._enemySort]) {
    const index = list.indexOf(enemy);
    if (index >= 0) list.splice(index, 1);
  }
}
