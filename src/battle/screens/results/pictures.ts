import { paint } from "#engine";
import { down } from "../../../blocks/pen.ts";

const ribbons = {
  won: ["#ff6f82", "#b32544", "#6e1434"],
  lost: ["#7d86b4", "#4a5080", "#2a2c54"],
} as const;

/** A ribbon with folded ends, over the result of a battle. */
for (const [name, [top, bottom, fold]] of Object.entries(ribbons))
  paint(
    `result/${name}`,
    300,
    110,
    (pen, w, h) => {
      const shape = (points: readonly (readonly [number, number])[], fill: string | CanvasGradient, edge = 0) => {
        const path = new Path2D();
        for (const [x, y] of points) path.lineTo(x, y);
        path.closePath();
        pen.lineJoin = "round";
        for (const [width, colour] of [
          [edge + 7, "#1a1230"],
          [edge, "#fff6e0"],
        ] as const)
          if (edge) {
            pen.lineWidth = width;
            pen.strokeStyle = colour;
            pen.stroke(path);
          }
        pen.fillStyle = fill;
        pen.fill(path);
      };
      for (const side of [1, -1]) {
        const at = (x: number) => (side > 0 ? x : w - x);
        shape(
          [
            [at(8), 34],
            [at(70), 34],
            [at(70), h - 8],
            [at(8), h - 8],
            [at(28), (h + 26) / 2],
          ],
          bottom,
          7,
        );
        shape(
          [
            [at(44), h - 22],
            [at(70), h - 22],
            [at(70), h - 8],
          ],
          fold,
        );
      }
      shape(
        [
          [44, 9],
          [w - 44, 9],
          [w - 44, h - 22],
          [44, h - 22],
        ],
        down(pen, 8, h - 20, top, bottom),
        7,
      );
      pen.fillStyle = "#ffffff44";
      pen.fillRect(52, 14, w - 104, 4);
    },
    [80, 40, 80, 40],
  );
