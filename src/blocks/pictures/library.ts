import { paint } from "#engine";
import { box, down } from "../pen.ts";
import { colours, elementColours } from "../theme.ts";

/** What the library of magic is furnished with. */

const GOLD = "#ffd76a";

/** Spell books in the colour of their element: a spine, a golden line round the cover, pages below. */
for (const [element, { light, deep }] of Object.entries(elementColours))
  paint(
    `magic/book${element}`,
    120,
    120,
    (pen, w, h) => {
      box(pen, 0, 0, w, h - 1, 16, colours.ink);
      box(pen, 4, h - 30, w - 8, 25, 12, deep);
      box(pen, 8, h - 30, w - 18, 19, 9, colours.ink);
      box(pen, 8, h - 30, w - 21, 16, 7, "#fff0cc");
      box(pen, 14, h - 19, w - 30, 2, 1, "#cdb78c");
      box(pen, 0, 0, w, h - 19, 16, colours.ink);
      box(pen, 4, 4, w - 8, h - 27, 12, down(pen, 4, h, light, deep));
      box(pen, 8, 8, w - 12, h - 31, 10, down(pen, 8, h, `${deep}d8`, deep));
      pen.fillStyle = "#0d082250";
      pen.fillRect(8, 8, 12, h - 31);
      pen.fillStyle = `${light}70`;
      pen.fillRect(20, 8, 2, h - 31);
      pen.strokeStyle = `${GOLD}b0`;
      pen.lineWidth = 2;
      pen.beginPath();
      pen.roundRect(28, 14, w - 42, h - 43, 8);
      pen.stroke();
      pen.fillStyle = GOLD;
      for (const y of [8, h - 23]) {
        const inward = y < 20 ? 18 : -18;
        pen.beginPath();
        pen.moveTo(w - 4 - 20, y);
        pen.lineTo(w - 8, y);
        pen.lineTo(w - 8, y + inward);
        pen.fill();
      }
    },
    [36, 32, 32, 50],
  );

/** A board that books stand on. */
paint(
  "magic/shelf",
  64,
  28,
  (pen, w, h) => {
    pen.fillStyle = colours.ink;
    pen.fillRect(-1, 0, w + 2, h);
    pen.fillStyle = down(pen, 3, h, "#8d78cc", "#5a4a9a");
    pen.fillRect(-1, 3, w + 2, h - 10);
    pen.fillStyle = "#ffffff40";
    pen.fillRect(-1, 3, w + 2, 3);
  },
  [8, 12, 8, 12],
);

/** The dark behind the books. */
paint(
  "magic/niche",
  64,
  64,
  (pen, w, h) => {
    pen.fillStyle = down(pen, 0, h, "#120d33", "#221a55");
    pen.fillRect(-1, -1, w + 2, h + 2);
  },
  [8, 8, 8, 8],
);

const flag = (w: number, h: number, inset: number, notch: number) =>
  new Path2D(`M${inset} -1H${w - inset}V${h - inset * 1.6}L${w / 2} ${h - notch - inset}L${inset} ${h - inset * 1.6}Z`);

/** The pennant of a school of magic. */
for (const [element, { light, deep }] of Object.entries(elementColours))
  paint(
    `magic/pennant${element}`,
    48,
    120,
    (pen, w, h) => {
      pen.fillStyle = colours.ink;
      pen.fill(flag(w, h, 0, 18));
      pen.fillStyle = light;
      pen.fill(flag(w, h, 4, 18));
      pen.fillStyle = down(pen, 0, h, deep, deep);
      pen.fill(flag(w, h, 8, 18));
    },
    [12, 8, 12, 36],
  );

/** Bookmarks that hang out of the upper edge: the pages of this area. */
for (const [name, top, bottom] of [
  ["mark", "#5a4fb0", "#3f3590"],
  ["mark-on", "#e0506a", "#b32544"],
] as const)
  paint(
    `magic/${name}`,
    120,
    76,
    (pen, w, h) => {
      pen.save();
      pen.translate(0, 4);
      pen.fillStyle = "#0d082277";
      pen.fill(flag(w, h - 4, 0, 14));
      pen.restore();
      pen.fillStyle = colours.ink;
      pen.fill(flag(w, h - 4, 0, 14));
      pen.fillStyle = name === "mark" ? "#a89ae0" : colours.paper;
      pen.fill(flag(w, h - 4, 4, 14));
      pen.fillStyle = down(pen, 0, h, top, bottom);
      pen.fill(flag(w, h - 4, 8, 14));
    },
    [20, 8, 20, 36],
  );

/** Where a wish floats: a golden frame round the dark. */
paint("magic/wish", 108, 108, (pen, w, h) => {
  box(pen, 0, 0, w, h, 30, colours.ink);
  box(pen, 4, 4, w - 8, h - 8, 26, down(pen, 0, h, "#fff0b8", "#c8862a"));
  box(pen, 10, 10, w - 20, h - 20, 21, colours.ink);
  box(pen, 13, 13, w - 26, h - 26, 18, down(pen, 10, h, "#2a2068", "#5a48b8"));
});

/** The round stage that mages and pets stand on. */
paint("magic/dais", 300, 84, (pen, w) => {
  const oval = (y: number, across: number, up: number, fill: string) => {
    pen.fillStyle = fill;
    pen.beginPath();
    pen.ellipse(w / 2, y, across, up, 0, 0, 7);
    pen.fill();
  };
  oval(46, 148, 37, `${colours.ink}70`);
  oval(42, 142, 34, colours.ink);
  oval(40, 137, 30, "#b8862e");
  oval(33, 137, 30, "#ffd76a");
  oval(32, 120, 25, colours.ink);
  oval(32, 116, 22, "#7a52c8");
  oval(32, 82, 15, "#9a72e8");
});

/** The dark that words stand on where a scene ends. */
paint("magic/dusk", 16, 96, (pen, w, h) => {
  pen.fillStyle = down(pen, 0, h, "#120d3300", "#120d33d0", "#120d33f0");
  pen.fillRect(-1, 0, w + 2, h);
});

/** A bowl of straw: the egg in it is drawn before it. */
paint("pet/nest", 168, 64, (pen, w, h) => {
  pen.lineCap = "round";
  pen.fillStyle = "#1a123066";
  pen.beginPath();
  pen.ellipse(w / 2, h - 12, 80, 12, 0, 0, 7);
  pen.fill();
  const bowl = new Path2D("M6 14Q84 40 162 14Q158 58 84 58Q10 58 6 14Z");
  pen.lineWidth = 8;
  pen.lineJoin = "round";
  pen.strokeStyle = colours.ink;
  pen.stroke(bowl);
  pen.fillStyle = down(pen, 14, h, "#f0c060", "#a86a34");
  pen.fill(bowl);
  pen.lineWidth = 3;
  for (let i = 0; i < 26; i++) {
    const x = 14 + ((i * 53) % 136);
    const y = 28 + ((i * 29) % 22);
    pen.strokeStyle = i % 3 ? "#ffe09a" : "#8a5230";
    pen.beginPath();
    pen.moveTo(x - 10, y - ((i * 7) % 9) + 3);
    pen.lineTo(x + 12, y + ((i * 5) % 9) - 3);
    pen.stroke();
  }
});

/** Beads on the way of a skill. */
for (const [name, rim, top, bottom] of [
  ["bead", "#7a70b8", "#3a3180", "#241d58"],
  ["bead-on", "#fff0b8", "#ffe27a", "#e8900c"],
] as const)
  paint(`magic/${name}`, 40, 40, (pen, w, h) => {
    const gem = (inset: number) =>
      new Path2D(`M${w / 2} ${inset}L${w - inset} ${h / 2}L${w / 2} ${h - inset}L${inset} ${h / 2}Z`);
    for (const [inset, fill] of [
      [1, colours.ink],
      [5, rim],
      [9, down(pen, 8, h - 8, top, bottom)],
    ] as const) {
      pen.fillStyle = fill;
      pen.fill(gem(inset));
    }
  });

/** The dark that a skill, a pet or a merge shines in, inside a window. */
paint(
  "magic/stage",
  80,
  80,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, 26, colours.ink);
    box(pen, 3, 3, w - 6, h - 6, 23, down(pen, 3, h, "#191145", "#2a2068"));
  },
  [30, 30, 30, 30],
);

/** Two streams of light that rise from below and meet in the middle, to be tinted. */
paint("magic/streams", 480, 220, (pen, w, h) => {
  pen.lineCap = "round";
  for (const side of [-1, 1])
    for (const [width, alpha] of [
      [34, "22"],
      [20, "44"],
      [8, "cc"],
    ] as const) {
      pen.lineWidth = width;
      pen.strokeStyle = `#ffffff${alpha}`;
      pen.beginPath();
      pen.moveTo(w / 2 + side * 200, h - 24);
      pen.quadraticCurveTo(w / 2 + side * 190, 60, w / 2 + side * 20, 34);
      pen.stroke();
    }
});

/** A hand of cards, for whatever gives more of them. */
paint("magic/cards", 64, 64, (pen, w, h) => {
  for (const [turn, top, bottom] of [
    [-0.32, "#8fe1ff", "#1f62b8"],
    [0, "#d8c0ff", "#5a2cae"],
    [0.32, "#ffe08a", "#c8701c"],
  ] as const) {
    pen.save();
    pen.translate(w / 2, h + 8);
    pen.rotate(turn);
    box(pen, -15, -62, 30, 44, 7, colours.ink);
    box(pen, -12.5, -59.5, 25, 39, 5, colours.paper);
    box(pen, -9.5, -56.5, 19, 33, 3, down(pen, -56, -24, top, bottom));
    pen.restore();
  }
});
