import { paint } from "#engine";
import { box, down, shape } from "../pen.ts";
import { colours, looks } from "../theme.ts";

/** Small signs, and the badges that numbers and words stand on. */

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

const sign = (name: string, path: string, top: string, bottom: string) =>
  paint(name, 48, 48, pen => shape(pen, path, down(pen, 8, 40, top, bottom), 4));
sign("ui/check", "M9 25L16 17L22 24L34 9L41 16L23 38Z", "#a4f08a", "#4fc05e");
sign("ui/close", "M11 17L17 11L24 18L31 11L37 17L30 24L37 31L31 37L24 30L17 37L11 31L18 24Z", "#ffffff", "#ffe0d8");
sign("ui/plus", "M20 10H28V20H38V28H28V38H20V28H10V20H20Z", "#ffffff", "#e8ffe8");
sign("ui/minus", "M10 20H38V28H10Z", "#ffffff", "#e8ffe8");
sign("ui/star", "M24 7L29 18L41 19L32 27L35 39L24 32L13 39L16 27L7 19L19 18Z", "#ffe88a", "#ffc02e");

/** Fine lines beside a heading: they swell towards it and end in a stud. */
for (const [name, mirrored] of [
  ["ui/rule", false],
  ["ui/rule-end", true],
] as const)
  paint(
    name,
    80,
    12,
    (pen, w, h) => {
      if (mirrored) pen.transform(-1, 0, 0, 1, w, 0);
      const fade = pen.createLinearGradient(0, 0, w, 0);
      fade.addColorStop(0, "#ffd76a00");
      fade.addColorStop(0.6, "#ffd76a");
      pen.fillStyle = fade;
      pen.fillRect(0, h / 2 - 1.5, w - 10, 3);
      shape(pen, `M${w - 7} 1L${w - 2} 6L${w - 7} 11L${w - 12} 6Z`, "#ffd76a");
    },
    mirrored ? [14, 2, 2, 2] : [2, 2, 14, 2],
  );
sign("ui/star-off", "M24 7L29 18L41 19L32 27L35 39L24 32L13 39L16 27L7 19L19 18Z", "#5f559a", "#453b80");

/** The higher kind of star: deeper, with a light in it. */
paint("ui/star-high", 48, 48, pen => {
  shape(pen, "M24 5L30 17L43 19L33 28L36 41L24 34L12 41L15 28L5 19L18 17Z", down(pen, 5, 41, "#ff9ae6", "#c02ee0"), 4);
  shape(pen, "M24 13L27 20L35 21L29 26L31 33L24 29L17 33L19 26L13 21L21 20Z", "#ffe4fa");
});

/** A small word that hangs on something: worn, for all. */
paint(
  "ui/tag",
  44,
  32,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, 12, colours.ink);
    box(pen, 3, 3, w - 6, h - 6, 9, down(pen, 3, h - 3, looks.go.top, looks.go.bottom));
  },
  [14, 12, 14, 12],
);

const badge = (name: string, top: string, bottom: string) =>
  paint(
    name,
    72,
    48,
    (pen, w, h) => {
      box(pen, 0, 0, w, h, 16, colours.ink);
      box(pen, 3, 3, w - 6, h - 6, 13, down(pen, 3, h - 3, top, bottom));
      box(pen, 12, 6, w - 24, 4, 2, "#ffffff40");
    },
    [24, 20, 24, 20],
  );
badge("ui/badge", "#ffc768", "#d98212");
badge("ui/badge-off", "#4a4385", "#352e6c");

/** A word on a prize that waits to be claimed. */
paint(
  "ui/tag/claim",
  64,
  34,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, h / 2, colours.ink);
    box(pen, 3, 3, w - 6, h - 6, h / 2, down(pen, 3, h - 3, "#ffb63e", "#e0760e"));
    box(pen, 12, 5, w - 24, 3, 1.5, "#ffffff88");
  },
  [18, 16, 18, 16],
);

/** Holds a number on a bar or on a rope; the second is not reached yet. */
for (const [name, rim, top, bottom] of [
  ["ui/peg", colours.paper, "#6a3a9a", "#4a2578"],
  ["ui/peg-off", "#8a84b4", "#3f3970", "#332d60"],
] as const)
  paint(
    name,
    56,
    38,
    (pen, w, h) => {
      box(pen, 0, 0, w, h, 14, colours.ink);
      box(pen, 3, 3, w - 6, h - 6, 11, rim);
      box(pen, 6, 6, w - 12, h - 12, 8, down(pen, 6, h - 6, top, bottom));
    },
    [18, 16, 18, 16],
  );

/** A red seal: what is written on it is a bargain. */
paint("ui/seal", 150, 150, (pen, w) => {
  const star = (radius: number, fill: string | CanvasGradient) => {
    pen.fillStyle = fill;
    pen.beginPath();
    for (let i = 0; i < 36; i++) {
      const [angle, far] = [(i / 36) * Math.PI * 2, i % 2 ? radius : radius * 0.88];
      pen.lineTo(w / 2 + Math.sin(angle) * far, w / 2 - Math.cos(angle) * far);
    }
    pen.fill();
  };
  star(75, colours.ink);
  star(71, colours.paper);
  star(64, colours.ink);
  star(61, down(pen, 16, 134, "#ff6a5a", "#c21f44"));
});

/** The badges of levels, reached or not. */
for (const [name, rim, top, bottom] of [
  ["ui/level", "#ffe9a8", "#ffc24a", "#d9780e"],
  ["ui/level-off", "#a8a2cc", "#5f5890", "#3f3970"],
] as const)
  paint(name, 72, 72, (pen, w) => {
    const ring = (radius: number, fill: string | CanvasGradient) => {
      pen.fillStyle = fill;
      pen.beginPath();
      for (let i = 0; i < 16; i++) {
        const [angle, far] = [(i / 16) * Math.PI * 2, i % 2 ? radius : radius * 0.9];
        pen.lineTo(w / 2 + Math.sin(angle) * far, w / 2 - Math.cos(angle) * far);
      }
      pen.fill();
    };
    ring(36, colours.ink);
    ring(32, rim);
    ring(27, colours.ink);
    ring(24.5, down(pen, 12, 60, top, bottom));
  });

/** Seven nights, from the first sickle to the full moon; not yet risen, they are dark. */
for (const night of [1, 2, 3, 4, 5, 6, 7])
  for (const [name, rim, dark, lit] of [
    [`ui/moon/${night}`, "#fff0c8", "#6a5aa8", "#ffd76a"],
    [`ui/moon/${night}-off`, "#6a6398", "#2b2558", "#4a4380"],
  ] as const)
    paint(name, 72, 72, pen => {
      const disc = (radius: number, fill: string) => {
        pen.fillStyle = fill;
        pen.beginPath();
        pen.arc(36, 36, radius, 0, 7);
        pen.fill();
      };
      disc(36, colours.ink);
      disc(32.5, rim);
      disc(29, colours.ink);
      disc(26.5, dark);
      const bulge = 26.5 * (1 - (2 * night) / 7); // of the edge between light and dark
      pen.fillStyle = lit;
      pen.beginPath();
      pen.arc(36, 36, 26.5, -Math.PI / 2, Math.PI / 2);
      pen.ellipse(36, 36, Math.abs(bulge), 26.5, 0, Math.PI / 2, -Math.PI / 2, bulge > 0);
      pen.fill();
    });
