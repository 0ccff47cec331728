import { paint } from "#engine";
import { box, down } from "../pen.ts";
import { colours } from "../theme.ts";

/** From one board to the next. */
export const board = 232;

/** A cupboard with three boards. */
export const shelf = paint("bag/shelf", 600, 3 * board + 16, (pen, width, height) => {
  box(pen, 0, 0, width, height, 26, colours.ink);
  box(pen, 5, 5, width - 10, height - 10, 22, down(pen, 0, height, "#9a6238", "#6e3f24"));
  box(pen, 16, 16, width - 32, height - 32, 14, colours.ink);
  for (let i = 0; i < 3; i++) {
    const top = 20 + i * board - (i ? 12 : 0);
    const low = 8 + (i + 1) * board - 44;
    pen.fillStyle = down(pen, top, low, "#2c1c3c", "#4c2f56");
    pen.fillRect(20, top, width - 40, low - top);
    const light = pen.createRadialGradient(width / 2, low, 20, width / 2, low, width * 0.5);
    light.addColorStop(0, "#ffe6a840");
    light.addColorStop(1, "#ffe6a800");
    pen.fillStyle = light;
    pen.fillRect(20, top, width - 40, low - top);
    pen.fillStyle = colours.ink;
    pen.fillRect(12, low, width - 24, 44);
    pen.fillStyle = down(pen, low, low + 40, "#c98a52", "#8a5230");
    pen.fillRect(12, low + 4, width - 24, 36);
    pen.fillStyle = "#ffffff44";
    pen.fillRect(12, low + 4, width - 24, 4);
  }
});
