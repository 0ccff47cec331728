import { paint } from "#engine";
import { box, down, shape } from "../pen.ts";
import { colours } from "../theme.ts";

/** What hangs or flies: ribbons, banners, pennants. */

paint(
  "ui/ribbon",
  160,
  64,
  (pen, w, h) => {
    const cloth = (inset: number) => {
      const [l, r, t, b] = [inset * 2.4, w - inset * 2.4, inset, h - 4 - inset];
      const notch = 22 + inset * 0.4;
      return `M${l} ${t}H${r}L${r - notch + inset} ${(t + b) / 2}L${r} ${b}H${l}L${l + notch - inset} ${(t + b) / 2}Z`;
    };
    pen.save();
    pen.translate(0, 4);
    shape(pen, cloth(4), "#1a123077");
    pen.restore();
    shape(pen, cloth(4), colours.paper, 3);
    shape(pen, cloth(9), down(pen, 9, h - 12, "#e0506a", "#b32544"));
  },
  [44, 20, 44, 24],
);

/** Banners that hang down: what is pinned on them belongs together. */
for (const [name, top, bottom] of [
  ["blue", "#4f6ac8", "#30408e"],
  ["violet", "#8a52d0", "#55308e"],
  ["gold", "#d8903a", "#97541e"],
] as const)
  paint(
    `ui/cloth/${name}`,
    96,
    160,
    (pen, w, h) => {
      pen.fillStyle = colours.ink;
      pen.fillRect(0, 0, w, h);
      pen.fillStyle = down(pen, 0, h, top, bottom);
      pen.fillRect(4, 0, w - 8, h);
      pen.fillStyle = "#ffffff2e";
      pen.fillRect(10, 0, 3, h);
      pen.fillRect(w - 13, 0, 3, h);
      pen.fillStyle = down(pen, 0, 36, "#1a123066", "#1a123000");
      pen.fillRect(4, 0, w - 8, 36);
    },
    [20, 40, 20, 20],
  );

/** What they hang from. */
paint(
  "ui/rod",
  80,
  30,
  (pen, w, h) => {
    box(pen, 6, 5, w - 12, h - 10, 8, colours.ink);
    box(pen, 8, 8, w - 16, h - 16, 6, down(pen, 8, h - 8, "#ffe08a", "#b8762a"));
    for (const x of [0, w - 24]) {
      box(pen, x, 1, 24, h - 2, 12, colours.ink);
      box(pen, x + 3, 4, 18, h - 8, 9, down(pen, 4, h - 4, "#ffe9a8", "#d08a1e"));
    }
  },
  [28, 14, 28, 14],
);

/** Flags that hang side by side, one of them raised. */
for (const [name, rim, top, bottom] of [
  ["ui/pennant", "#8d80cc", "#5d50ac", "#41378a"],
  ["ui/pennant-on", colours.paper, "#f0607a", "#b32544"],
] as const)
  paint(
    name,
    96,
    104,
    (pen, w, h) => {
      const flag = (inset: number) =>
        `M${inset} 0H${w - inset}V${h - 26 - inset * 0.4}L${w / 2} ${h - 4 - inset * 1.3}L${inset} ${h - 26 - inset * 0.4}Z`;
      shape(pen, flag(3), rim, 3);
      shape(pen, flag(8), down(pen, 0, h, top, bottom));
    },
    [20, 20, 20, 40],
  );
