/*
 * Pins down the geometry and trigonometry that battles are reckoned with, and the switch of the
 * log. Many cases sit right on a border, where a touch counts as a hit, or record a result that
 * one would not expect from the shape alone.
 */
import { expect, test } from "vitest";
import { Point } from "./Point.ts";
import { Rect } from "./Rect.ts";
import { acos, cos, sin } from "./trig.ts";
import {
  bLog,
  getLogs,
  linePointX,
  linePointY,
  normalize,
  objToString,
  reflectVector,
  rotate,
  setSaveLog,
  setToString,
} from "./Util.ts";

const p = (x: number, y: number) => new Point(x, y);
const box = new Rect(0, 0, 100, 100);

// The second entry of a row is already the answer, worked out while the table is built; the test
// only compares it.
test.each([
  ["a point on a corner", box.isInserectPoint(p(100, 0)), true],
  ["a point beside", box.isInserectPoint(p(100.5, 0)), false],
  ["a circle from outside that reaches a corner", box.isInserectCircle(p(-3, -4), 5), true],
  ["a circle that only bulges through an edge", box.isInserectCircle(p(-5, 50), 10), false],
  ["a circle around a point inside", box.isInserectCircle(p(50, 50), 1), true],
  ["a box that shares an edge", box.isInserectRect(new Rect(100, 0, 5, 5)), true],
  ["a box apart", box.isInserectRect(new Rect(101, 0, 5, 5)), false],
  ["a line across", box.isInserectLine(p(-10, 50), p(110, 60)), true],
  ["a line past a corner", box.isInserectLine(p(-10, 5), p(5, -11)), false],
  ["a line along an edge, which it meets at the corners", box.isInserectLine(p(0, -10), p(0, 110)), true],
  ["a beam, its end far away", new Rect(381, 0, 10, 10).isInserectLineRange(p(360, 1030), p(360, 500), 40), false],
  ["a beam, counted endless", new Rect(380, 0, 10, 10).isInserectLineRange(p(360, 1030), p(360, 500), 40), true],
  [
    "between an upright line and another",
    new Rect(130, 7, 10, 10).isInserectTaper(p(120, 1030), p(120, 1030), p(135, 400)),
    true,
  ],
  ["beyond them", new Rect(136, 7, 10, 10).isInserectTaper(p(120, 1030), p(120, 1030), p(135, 400)), false],
])("%s", (_, hit, expected) => expect(hit).toBe(expected));

test("lines are read off in whole pixels, rounded down", () => {
  // The exact value is -0.5. Rounding goes down to -1, not toward zero.
  expect(linePointX(p(0, 0), p(-1, 2), 1)).toBe(-1);
  expect(linePointX(p(7, 0), p(7, 9), 4)).toBe(7);
  // A level line has no single x for a given y; the answer is then 0. The upright line below does
  // the same for y.
  expect(linePointX(p(0, 3), p(9, 3), 4)).toBe(0);
  expect(linePointY(p(0, 0), p(2, -1), 1)).toBe(-1);
  expect(linePointY(p(3, 0), p(3, 9), 1)).toBe(0);
});

test("vectors", () => {
  // A vector without length has no direction and must come back as zero, not as NaN.
  expect(normalize(p(0, 0))).toEqual(p(0, 0));
  expect(normalize(p(3, -4))).toEqual(p(0.6, -0.8));
  expect(rotate(p(0, -2), 90).x).toBeCloseTo(2, 14);
  expect(reflectVector(p(3, 4), p(-1, 0))).toEqual(p(-3, 4));
});

test("angles are as exact as the engine's own, and the same in every engine", () => {
  let worst = 0;
  let digits = 0;
  for (let degrees = -720; degrees <= 720; degrees++) {
    // Covers two full turns each way, while the same counter divided by 720 takes acos from -1 to
    // 1.
    const angle = (degrees * Math.PI) / 180;
    worst = Math.max(worst, Math.abs(sin(angle) - Math.sin(angle)), Math.abs(cos(angle) - Math.cos(angle)));
    worst = Math.max(worst, Math.abs(acos(degrees / 720) - Math.acos(degrees / 720)));
    // A running checksum: the factor 31 makes the order count, and the scaling by 2 to the 52nd
    // brings out differences far below the tolerance tested next.
    for (const value of [sin(angle), cos(angle), acos(degrees / 720)]) digits = (digits * 31 + value * 2 ** 52) % 1e9;
  }
  expect(worst).toBeLessThan(1e-14);
  // worked out once; another engine with other results fights other battles
  expect(digits).toBe(521988138);
});

test("the log keeps nothing until it is asked to", () => {
  bLog("nobody reads ", 1);
  setSaveLog(true);
  bLog("use skill ", 1001, " frame:", 7);
  setSaveLog(false);
  // The first message is missing because saving was off. The parts of the second are joined with
  // nothing between them.
  expect(getLogs().splice(0)).toEqual(["use skill 1001 frame:7"]);
  expect(objToString({ a: [1, { b: 2.5 }], c: "x" }, n => n.toFixed(1))).toBe("{a:[1.0,{b:2.5}],c:x}");
  expect(setToString([1, 2])).toBe("<1,2,>");
});
