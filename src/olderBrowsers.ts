// All functions of the language that tsconfig.json allows and Safari 15 hasn't got
import "core-js/proposals/accessible-object-hasownproperty";
import "core-js/proposals/array-find-from-last";
import "core-js/proposals/change-array-by-copy-stage-4";
import "core-js/proposals/relative-indexing-method";

// What the game uses of the browser, down to Safari 15 and Chromium 92. Those that know `toSorted` never load this file.
AbortSignal.timeout ??= milliseconds => {
  const late = new AbortController();
  setTimeout(() => late.abort(), milliseconds);
  return late.signal;
};

/** Each corner may have its own radius, from the upper left on. */
function roundRect(this: CanvasPath, x: number, y: number, width: number, height: number, radii: number | number[]) {
  const [right, bottom] = [x + width, y + height];
  const [first = 0, second = first, third = first, fourth = second] = [radii].flat();
  this.moveTo(x + first, y);
  this.arcTo(right, y, right, bottom, second);
  this.arcTo(right, bottom, x, bottom, third);
  this.arcTo(x, bottom, x, y, fourth);
  this.arcTo(x, y, right, y, first);
  this.closePath();
}
for (const { prototype } of [CanvasRenderingContext2D, Path2D])
  prototype.roundRect ??= roundRect as CanvasPath["roundRect"];
