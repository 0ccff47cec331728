import { paint } from "#engine";
import { box, down, type Fill, type Pen, shape } from "../pen.ts";
import { bars, colours, looks, type Tones } from "../theme.ts";

/** What screens and their parts stand on: sheets, buttons, tabs, rows, bars. Borders keep their size when stretched. */

/** A piece of thick paper: a shadow below, an ink edge, a lip, the face, and a light line on top. */
function raised(pen: Pen, w: number, h: number, r: number, { top, bottom, lip }: Tones, thick = 6) {
  const tall = h - 4;
  box(pen, 0, 4, w, tall, r, "#1a123088");
  box(pen, 0, 0, w, tall, r, colours.ink);
  box(pen, 3.5, 3.5, w - 7, tall - 7, r - 3.5, lip);
  box(pen, 3.5, 3.5, w - 7, tall - 7 - thick, r - 3.5, down(pen, 3.5, tall - thick, top, bottom));
  box(pen, r * 0.6, 7, w - r * 1.2, 4, 2, "#ffffff66");
}

const tab = (w: number, h: number, inset: number, r: number) =>
  `M${inset} ${h}V${r + inset}Q${inset} ${inset} ${r + inset} ${inset}H${w - r - inset}Q${w - inset} ${inset} ${w - inset} ${r + inset}V${h}Z`;

/** The main button has a paper rim, so that it stands out of any scene. */
paint(
  "ui/button/main",
  104,
  100,
  (pen, w, h) => {
    box(pen, 0, 6, w, h - 6, 34, "#0a082266");
    box(pen, 0, 0, w, h - 6, 34, colours.paper);
    pen.save();
    pen.translate(5, 5);
    raised(pen, w - 10, h - 12, 29, looks.main, 9);
    pen.restore();
    box(pen, 16, 16, w - 32, 22, 11, "#ffffff2e");
  },
  [42, 42, 42, 50],
);

for (const [look, tones] of Object.entries(looks))
  if (look !== "main")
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

/** The edge of such a sheet alone: it frames a scene that fills the panel as far as 19 pixels from its sides. */
paint(
  "ui/rim",
  120,
  120,
  (pen, w, h) => {
    const ring = (inset: number, r: number, fill: Fill) => {
      const path = new Path2D();
      path.roundRect(10 + inset, 8 + inset, w - 20 - 2 * inset, h - 22 - 2 * inset, r);
      path.roundRect(21, 19, w - 42, h - 44, 19);
      pen.fillStyle = fill;
      pen.fill(path, "evenodd");
    };
    ring(0, 30, colours.ink);
    ring(3, 27, colours.paper);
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

/** The main screen's upper edge, hanging down a little in the middle. */
paint("ui/top", 720, 104, (pen, w, h) => {
  const edge = (sag: number) => new Path2D(`M0 0H${w}V${h - 16 - sag}Q${w / 2} ${h - sag} 0 ${h - 16 - sag}Z`);
  for (const [fill, up] of [
    ["#0a082266", 0],
    [colours.paper, 5],
    [down(pen, 0, h, "#2a2160", colours.night), 9],
  ] as const) {
    pen.fillStyle = fill;
    pen.fill(edge(up));
  }
});

/** The main screen's lower edge, which the tabs stand on. */
paint(
  "ui/bottom",
  64,
  116,
  (pen, w, h) => {
    pen.fillStyle = colours.paper;
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = down(pen, 4, h, "#2a2160", colours.night);
    pen.fillRect(0, 4, w, h - 4);
  },
  [8, 16, 8, 8],
);

/** The tab whose screen shows: it stands out of the lower edge. */
paint(
  "ui/tab-chosen",
  96,
  148,
  (pen, w, h) => {
    shape(pen, tab(w, h, 0, 22), colours.paper);
    shape(pen, tab(w, h, 5, 18), down(pen, 5, h, "#8a5ee4", "#5b3cb4"));
    box(pen, 20, 10, w - 40, 5, 2.5, "#ffffff44");
  },
  [30, 30, 30, 8],
);

/** The round frame of a portrait, and the ground in it. */
paint("ui/medallion", 96, 96, (pen, w) => {
  const disc = (radius: number, fill: Fill, y = 0) => {
    pen.fillStyle = fill;
    pen.beginPath();
    pen.arc(w / 2, w / 2 + y, radius, 0, 7);
    pen.fill();
  };
  disc(45, "#0a082280", 3);
  disc(45, colours.ink);
  disc(42.5, colours.paper);
  disc(38, colours.ink);
  disc(35.5, down(pen, 12, 84, "#8f9cf4", "#4a4ab4"));
});

/** A sheet of parchment for long texts, dark on light. */
paint(
  "ui/parchment",
  96,
  96,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, 24, colours.ink);
    box(pen, 4, 4, w - 8, h - 8, 20, down(pen, 4, h, "#fff3d4", "#f2dcae"));
    pen.strokeStyle = "#c89a5a66";
    pen.lineWidth = 3;
    pen.beginPath();
    pen.roundRect(13, 13, w - 26, h - 26, 12);
    pen.stroke();
  },
  [34, 34, 34, 34],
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

/** The same strip when the player has taken what is on it. */
paint(
  "ui/row-chosen",
  72,
  72,
  (pen, w, h) => {
    box(pen, 0, 0, w, h - 4, 18, "#7af0c8");
    box(pen, 5, 5, w - 10, h - 14, 14, down(pen, 5, h, "#3d8f96", "#3a5aa8"));
  },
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

/** Round what has been chosen. */
paint(
  "ui/chosen",
  96,
  96,
  (pen, w, h) => {
    const ring = (inset: number, thick: number, fill: string) => {
      pen.strokeStyle = fill;
      pen.lineWidth = thick;
      pen.beginPath();
      pen.roundRect(inset, inset, w - 2 * inset, h - 2 * inset, 24);
      pen.stroke();
    };
    pen.shadowColor = "#ffe98a";
    pen.shadowBlur = 9;
    ring(7, 11, colours.ink);
    pen.shadowColor = "transparent";
    ring(7, 6, "#fff2a8");
  },
  [34, 34, 34, 34],
);

/** An empty place that waits for something. */
paint(
  "ui/slot",
  96,
  96,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, 20, "#1a1230b0");
    pen.strokeStyle = "#cfc6f470";
    pen.lineWidth = 3;
    pen.setLineDash([12, 9]);
    pen.beginPath();
    pen.roundRect(7, 7, w - 14, h - 14, 14);
    pen.stroke();
  },
  [0, 0, 0, 0],
);

/** A frame of paper with nothing in it. */
paint(
  "ui/pane",
  96,
  96,
  (pen, w, h) => {
    const ring = (inset: number, thick: number, r: number, fill: string) => {
      pen.strokeStyle = fill;
      pen.lineWidth = thick;
      pen.beginPath();
      pen.roundRect(inset, inset, w - 2 * inset, h - 2 * inset, r);
      pen.stroke();
    };
    ring(7, 14, 21, colours.ink);
    ring(7, 8, 21, colours.paper);
  },
  [36, 36, 36, 36],
);

/** Cards to choose from, plain and golden. */
for (const [name, rim, top, bottom] of [
  ["ui/card", colours.paper, "#6d5fc4", "#3a3080"],
  ["ui/card-gold", "#ffd76a", "#c8802e", "#6a3420"],
] as const)
  paint(
    name,
    120,
    140,
    (pen, w, h) => {
      box(pen, 0, 0, w, h, 30, colours.ink);
      box(pen, 4, 4, w - 8, h - 8, 26, rim);
      box(pen, 12, 12, w - 24, h - 24, 19, colours.ink);
      box(pen, 15, 15, w - 30, h - 30, 16, down(pen, 15, h - 15, top, bottom));
      box(pen, 26, 19, w - 52, 4, 2, "#ffffff66");
    },
    [44, 44, 44, 44],
  );
