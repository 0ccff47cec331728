import { paint } from "#engine";
import { box, down } from "../pen.ts";
import { colours } from "../theme.ts";

/** Where the three best stand, from the left: their place, the middle of the step, and its height. */
export const steps = [
  { rank: 2, x: -176, height: 122, top: "#f2f6ff", bottom: "#9aa8d0" },
  { rank: 1, x: 0, height: 164, top: "#ffe58a", bottom: "#d8920e" },
  { rank: 3, x: 176, height: 92, top: "#ffc79a", bottom: "#b86a34" },
] as const;

/** Three steps of paper: gold in the middle, silver and bronze beside it. */
export const podium = paint("ui/podium", 560, 190, (pen, width, height) => {
  box(pen, 0, height - 20, width, 20, 10, "#0a082266");
  for (const { x, height: tall, top, bottom } of [steps[0], steps[2], steps[1]]) {
    const [left, wide, up] = [width / 2 + x - 92, 184, height - 8 - tall];
    box(pen, left, up, wide, tall, 16, colours.ink);
    box(pen, left + 4, up + 4, wide - 8, tall - 8, 12, colours.paper);
    box(pen, left + 8, up + 30, wide - 16, tall - 38, 8, down(pen, up + 30, height, top, bottom));
    box(pen, left + 8, up + 8, wide - 16, 18, 8, top);
    box(pen, left + 18, up + 38, wide - 36, 5, 2.5, "#ffffff77");
  }
});
