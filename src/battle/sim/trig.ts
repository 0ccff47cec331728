/*
 * The engines' own sine, cosine and arc cosine differ in their last digit from one browser, phone or server to the next,
 * and one digit can turn a hit into a miss. These use nothing but arithmetic that every engine rounds alike.
 */

export const { sqrt } = Math;

/** Half of pi in two parts: the first has few digits, so that its multiples are exact. */
const HALF_PI_HIGH = 1.5707963267341256;
const HALF_PI_LOW = 6.077100506506192e-11;

/** Sine of a quarter turn around 0, as a series. */
function sineNearZero(x: number) {
  const s = x * x;
  let sum = 0;
  for (let n = 20; n > 1; n -= 2) sum = (-s * (1 + sum)) / (n * (n + 1));
  return x + x * sum;
}

function cosineNearZero(x: number) {
  const s = x * x;
  let sum = 0;
  for (let n = 19; n > 0; n -= 2) sum = (-s * (1 + sum)) / (n * (n + 1));
  return 1 + sum;
}

/** Sine of an angle in radians, `turns` quarter turns ahead. */
function wave(angle: number, turns: number) {
  const quarters = Math.round(angle / (HALF_PI_HIGH + HALF_PI_LOW));
  const rest = angle - quarters * HALF_PI_HIGH - quarters * HALF_PI_LOW;
  const quadrant = (quarters + turns) & 3;
  const value = quadrant & 1 ? cosineNearZero(rest) : sineNearZero(rest);
  return quadrant & 2 ? -value : value;
}

export const sin = (angle: number) => wave(angle, 0);
export const cos = (angle: number) => wave(angle, 1);

/** The angle in radians, from 0 to pi. */
export function acos(x: number) {
  if (x >= 1) return 0;
  if (x <= -1) return Math.PI;
  const near = Math.abs(x);
  let angle = sqrt(1 - near) * (1.5707288 + near * (-0.2121144 + near * (0.074261 - near * 0.0187293)));
  for (let i = 0; i < 3; i++) angle += (cos(angle) - near) / sin(angle);
  return x < 0 ? Math.PI - angle : angle;
}
