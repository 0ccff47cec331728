import { paint } from "#engine";
import { box, down, type Fill, type Pen } from "./pen.ts";
import { bars, colours, looks, type Tones } from "./theme.ts";

/** Frames and signs of the screens, painted in the paper style. Their names are pictures like any other. */

function shape(pen: Pen, path: string, fill: Fill, edge = 0) {
  const outline = new Path2D(path);
  if (edge) {
    pen.lineJoin = "round";
    pen.lineWidth = edge * 2;
    pen.strokeStyle = colours.ink;
    pen.stroke(outline);
  }
  pen.fillStyle = fill;
  pen.fill(outline);
}

/** A piece of thick paper: a shadow below, an ink edge, a lip, the face, and a light line on top. */
function raised(pen: Pen, w: number, h: number, r: number, { top, bottom, lip }: Tones, thick = 6) {
  const tall = h - 4;
  box(pen, 0, 4, w, tall, r, "#1a123088");
  box(pen, 0, 0, w, tall, r, colours.ink);
  box(pen, 3.5, 3.5, w - 7, tall - 7, r - 3.5, lip);
  box(pen, 3.5, 3.5, w - 7, tall - 7 - thick, r - 3.5, down(pen, 3.5, tall - thick, top, bottom));
  box(pen, r * 0.6, 7, w - r * 1.2, 4, 2, "#ffffff66");
}

for (const [look, tones] of Object.entries(looks))
  paint(`ui/button/${look}`, 80, 72, (pen, w, h) => raised(pen, w, h, 22, tones), [30, 24, 30, 32]);

/** The sheet that a window is made of. */
paint(
  "ui/panel",
  120,
  120,
  (pen, w, h) => {
    pen.shadowColor = "#0a082299";
    pen.shadowBlur = 24;
    pen.shadowOffsetY = 12;
    box(pen, 10, 8, w - 20, h - 22, 30, colours.ink);
    pen.shadowColor = "transparent";
    box(pen, 13, 11, w - 26, h - 28, 27, colours.paper);
    box(pen, 18, 16, w - 36, h - 38, 22, down(pen, 16, h - 22, "#443b90", colours.panel));
  },
  [44, 44, 44, 48],
);

/** A sheet as wide as the screen, that tabs stand on. */
paint(
  "ui/sheet",
  64,
  64,
  (pen, w, h) => {
    pen.fillStyle = colours.paper;
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = colours.panel;
    pen.fillRect(0, 5, w, h - 5);
  },
  [8, 16, 8, 8],
);
/** The dark bar at the screen's edge, with its line of paper. */
paint(
  "ui/edge",
  64,
  64,
  (pen, w, h) => {
    pen.fillStyle = colours.night;
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = `${colours.paper}cc`;
    pen.fillRect(0, h - 3, w, 3);
  },
  [8, 8, 8, 16],
);

/** A hollow for what lies inside a panel. */
paint(
  "ui/sunk",
  64,
  64,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, 22, colours.ink);
    box(pen, 3, 3, w - 6, h - 6, 19, down(pen, 3, 20, "#1c1647", colours.sunk));
  },
  [26, 26, 26, 26],
);

paint(
  "ui/row",
  72,
  72,
  (pen, w, h) => raised(pen, w, h, 18, { top: "#5d51b4", bottom: "#4a3f9c", lip: "#2c2468" }, 4),
  [26, 22, 26, 28],
);
paint(
  "ui/pill",
  64,
  48,
  (pen, w, h) => raised(pen, w, h, 22, { top: "#4b479e", bottom: "#30277c", lip: "#1f1858" }, 3),
  [28, 20, 28, 24],
);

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

paint(
  "ui/track",
  48,
  30,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, h / 2, colours.paper);
    box(pen, 3, 3, w - 6, h - 6, h / 2, colours.ink);
  },
  [16, 14, 16, 14],
);
for (const [colour, { top, bottom }] of Object.entries(bars))
  paint(
    `ui/bar/${colour}`,
    22,
    18,
    (pen, w, h) => {
      box(pen, 0, 0, w, h, h / 2, down(pen, 0, h, top, bottom));
      box(pen, 5, 3, w - 10, 3, 1.5, "#ffffff88");
    },
    [10, 8, 10, 8],
  );

paint("ui/knob", 52, 56, (pen, w, h) =>
  raised(pen, w, h, 26, { top: "#ffffff", bottom: "#f0e0bc", lip: "#b8a27a" }, 4),
);

paint("ui/dot", 32, 32, pen => {
  for (const [radius, fill] of [
    [15, colours.ink],
    [13.5, colours.paper],
    [10.5, "#ff3b4e"],
  ] as const) {
    pen.fillStyle = fill;
    pen.beginPath();
    pen.arc(16, 16, radius, 0, 7);
    pen.fill();
  }
  box(pen, 10, 9, 7, 5, 2.5, "#ffffffcc");
});

const tab = (w: number, h: number, inset: number, r: number) =>
  `M${inset} ${h}V${r + inset}Q${inset} ${inset} ${r + inset} ${inset}H${w - r - inset}Q${w - inset} ${inset} ${w - inset} ${r + inset}V${h}Z`;
paint(
  "ui/tab",
  80,
  64,
  (pen, w, h) => {
    shape(pen, tab(w, h, 0, 16), colours.ink);
    shape(pen, tab(w, h, 4, 13), down(pen, 4, h, "#6558b8", "#4c4198"));
  },
  [24, 24, 24, 8],
);
paint(
  "ui/tab-on",
  80,
  72,
  (pen, w, h) => {
    shape(pen, tab(w, h, 0, 18), colours.paper);
    shape(pen, tab(w, h, 5, 14), down(pen, 5, h, "#443b90", colours.panel));
  },
  [26, 26, 26, 8],
);

paint("ui/box", 48, 48, (pen, w, h) => {
  box(pen, 0, 0, w, h, 14, colours.paper);
  box(pen, 3, 3, w - 6, h - 6, 11, colours.ink);
  box(pen, 6, 6, w - 12, h - 12, 8, down(pen, 6, 20, "#1c1647", colours.sunk));
});
const sign = (name: string, path: string, top: string, bottom: string) =>
  paint(name, 48, 48, pen => shape(pen, path, down(pen, 8, 40, top, bottom), 4));
sign("ui/check", "M9 25L16 17L22 24L34 9L41 16L23 38Z", "#a4f08a", "#4fc05e");
sign("ui/close", "M11 17L17 11L24 18L31 11L37 17L30 24L37 31L31 37L24 30L17 37L11 31L18 24Z", "#ffffff", "#ffe0d8");
sign("ui/plus", "M20 10H28V20H38V28H28V38H20V28H10V20H20Z", "#ffffff", "#e8ffe8");
sign("ui/star", "M24 7L29 18L41 19L32 27L35 39L24 32L13 39L16 27L7 19L19 18Z", "#ffe88a", "#ffc02e");

/** White, to be tinted: shades, lines, backgrounds. It is painted over its edges, or they would be soft when it is stretched. */
paint("ui/white", 8, 8, (pen, w, h) => {
  pen.fillStyle = "#ffffff";
  pen.fillRect(-1, -1, w + 2, h + 2);
});
