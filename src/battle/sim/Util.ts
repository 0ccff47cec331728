import { Point } from "./Point.ts";
import { cos, sin, sqrt } from "./trig.ts";

export function distance(a: Point, b: Point) {
  const dx = a.x - b.x;
  const dy = a.y - b.y;
  return sqrt(dx * dx + dy * dy);
}

export const magnitude = (v: Point) => sqrt(v.x * v.x + v.y * v.y);

/** The direction of a vector. Nothing stays nothing. */
export function normalize(v: Point) {
  const length = magnitude(v);
  return length === 0 ? new Point(0, 0) : new Point(v.x / length, v.y / length);
}

export const direction = (from: Point, to: Point) => normalize(new Point(to.x - from.x, to.y - from.y));

export function rotate(v: Point, degrees: number) {
  const angle = (degrees * Math.PI) / 180;
  const c = cos(angle);
  const s = sin(angle);
  return new Point(v.x * c - v.y * s, v.x * s + v.y * c);
}

/** Bounces a vector off a wall with the unit normal n. */
export function reflectVector(v: Point, n: Point) {
  const dot = v.x * n.x + v.y * n.y;
  return new Point(v.x - 2 * dot * n.x, v.y - 2 * dot * n.y);
}

/** Where the line through a and b has the height y, in whole pixels; 0 for a level line. */
export const linePointX = (a: Point, b: Point, y: number) => lineX(a.x, a.y, b.x, b.y, y);

export function lineX(ax: number, ay: number, bx: number, by: number, y: number) {
  if (ax === bx) return ax;
  if (ay === by) return 0;
  const k = (ay - by) / (ax - bx);
  const c = ay - k * ax;
  return Math.floor((y - c) / k);
}

/** The height of the line through a and b at x, in whole pixels; 0 for an upright line. */
export function linePointY(a: Point, b: Point, x: number) {
  if (a.x === b.x) return 0;
  const k = (a.y - b.y) / (a.x - b.x);
  const c = a.y - k * a.x;
  return Math.floor(k * x + c);
}

export const clamp = (v: number, min: number, max: number) => (v < min ? min : Math.min(v, max));

/** Entries in ascending id, wherever the record came from. */
export const byId = <T>(record: Record<number, T>): [number, T][] =>
  Object.keys(record)
    .map(Number)
    .sort((a, b) => a - b)
    .map(id => [id, record[id]]);

let saving = false;
const logs: string[] = [];

export function setSaveLog(save: boolean) {
  saving = save;
}

/** The battle's own log, kept only while saving is on. Pass the parts of a line: they are joined only when it is kept. */
export function bLog(...parts: unknown[]) {
  if (saving) logs.push(parts.join(""));
}

export const getLogs = () => logs;

/** Lists in [], records in {}, without a space. */
export function objToString(value: unknown, number?: (n: number) => string): string {
  if (typeof value === "number") return number ? number(value) : `${value}`;
  if (Array.isArray(value)) return `[${value.map(v => objToString(v, number)).join(",")}]`;
  if (value === null || typeof value !== "object") return `${value}`;
  return `{${Object.entries(value)
    .map(([key, v]) => `${key}:${objToString(v, number)}`)
    .join(",")}}`;
}

export function setToString(list: Iterable<unknown>) {
  let text = "<";
  for (const item of list) text += `${item},`;
  return `${text}>`;
}

/** A plain generator for tools. Battles draw from their own streams. */
export class RNG {
  private state: number;

  constructor(seed: number) {
    this.state = seed;
  }

  /** From 0 up to 1. */
  next() {
    this.state = (1664525 * this.state + 1013904223) % 2 ** 32;
    return this.state / 2 ** 32;
  }

  /** Both ends included. */
  randomInt(min: number, max: number) {
    return Math.floor(this.next() * (max - min + 1)) + min;
  }
}
