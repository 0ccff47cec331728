import { Board, Dragon } from "../enums.ts";
import type { Enemy } from "./Enemy.ts";

/** How a segment of the dragon flies. Steps in pixels per frame, angles in degrees. */
export interface DragonState {
  dir: { x: number; y: number };
  /** How it is drawn. */
  rotate: number;
  /** Progress of the present turn. */
  angle: number;
  /** Horizontal step before the present turn. */
  lastx: number;
  isRotate: boolean;
  isDown: boolean;
  /** U-turns done. */
  rotateTimes: number;
  rotateAngle: number;
}

export const dragonState = (height: number): DragonState => ({
  dir: { x: 0, y: Dragon.XSPEED },
  rotate: 90,
  angle: 0,
  lastx: 0,
  isRotate: false,
  isDown: true,
  rotateTimes: 0,
  rotateAngle: 180 / (height / Dragon.YSPEED),
});

/**
 * One frame on the dragon's path: down, a quarter turn, to and fro with U-turns, and down to the wall at last.
 * Angles grow by repeated addition, and turns end when the sum has passed its mark: no shorter formula ends in the same frame.
 */
export function dragonMove(enemy: Enemy) {
  const d = enemy._dragon!;
  const { x, y } = enemy.pos;
  if (d.isDown && y >= Dragon.TOP && !d.isRotate && d.rotateTimes === 0) {
    d.lastx = -Dragon.XSPEED;
    d.dir.x = Dragon.XSPEED * Dragon.XFACT;
    d.dir.y = Dragon.YSPEED;
    d.isRotate = true;
  }
  if (((x >= Dragon.RIGHT && d.dir.x > 0) || (x <= Dragon.LEFT && d.dir.x < 0)) && !d.isRotate) {
    d.isRotate = true;
    d.lastx = d.dir.x;
    d.dir.y = Dragon.YSPEED;
    d.dir.x *= Dragon.XFACT;
  }
  if (d.rotateTimes >= Dragon.ROTATE_TIMES && !d.isDown && x <= Board.CENTERX) {
    d.isDown = true;
    d.isRotate = true;
    d.dir.x = -Dragon.XSPEED * Dragon.XFACT;
    d.dir.y = Dragon.YSPEED;
  }
  if (d.isRotate) turn(d);
  enemy.forceMove(d.dir.x, d.dir.y);
}

function turn(d: DragonState) {
  const step = d.lastx > 0 ? d.rotateAngle : -d.rotateAngle;
  d.rotate += step;
  d.angle += step;
  const turned = Math.abs(d.angle);
  if (turned >= 180) {
    d.dir.y = 0;
    d.dir.x = -d.lastx;
    d.lastx = d.dir.x;
    d.angle = 0;
    d.isRotate = false;
    d.rotateTimes += 1;
  } else if (turned >= 90) {
    if (d.isDown) endQuarterTurn(d);
    else d.dir.x = -d.lastx * Dragon.XFACT;
  }
}

function endQuarterTurn(d: DragonState) {
  if (d.rotateTimes === 0) {
    d.isDown = false;
    d.dir.x = -d.lastx;
    d.dir.y = 0;
    d.lastx = d.dir.x;
  } else {
    d.dir.x = 0;
    d.dir.y = Dragon.XSPEED;
    d.lastx = 0;
  }
  d.isRotate = false;
  d.angle = 0;
}

/** Takes another segment's place and flight. The turning speed stays its own. */
export function dragonMoveFollow(enemy: Enemy, other: Enemy) {
  const { rotateAngle } = enemy._dragon!;
  Object.assign(enemy._dragon!, other._dragon!, { dir: { ...other._dragon!.dir }, rotateAngle });
  enemy._pointMulti.assign(other._pointMulti);
  enemy._point.assign(other._point);
  enemy._rect.assign(other._rect);
}
