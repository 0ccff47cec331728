import { ink, paint } from "#engine";

const pill = (
  pen: CanvasRenderingContext2D,
  inset: number,
  width: number,
  height: number,
  colour: string | CanvasGradient,
) => {
  pen.fillStyle = colour;
  pen.beginPath();
  pen.roundRect(inset, inset, width - 2 * inset, height - 2 * inset, height / 2 - inset);
  pen.fill();
};

/** The cream rim and dark bed of a boss's bar, and what fills it. */
export const barFrame = paint(
  "battle/bar",
  36,
  18,
  (pen, width, height) => {
    pill(pen, 0, width, height, "#fff6e0");
    pill(pen, 2, width, height, ink);
  },
  [9, 0, 9, 0],
);
export const barFill = paint(
  "battle/bar-fill",
  24,
  10,
  (pen, width, height) => {
    const red = pen.createLinearGradient(0, 0, 0, height);
    for (const [at, colour] of [
      [0, "#ff9a8a"],
      [0.35, "#f2555e"],
      [1, "#b8283f"],
    ] as const)
      red.addColorStop(at, colour);
    pill(pen, 0, width, height, red);
  },
  [5, 0, 5, 0],
);
