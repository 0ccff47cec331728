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

/** A round corner of shade, to be tinted: it lies over a scene, and what stands on it can be read. */
paint("ui/shade", 64, 64, (pen, w, h) => box(pen, 0, 0, w, h, 24, "#ffffff"), [28, 28, 28, 28]);

/** Soft light, and rays that spread from it, both to be tinted. */
paint("ui/glow", 256, 256, (pen, w) => {
  const light = pen.createRadialGradient(w / 2, w / 2, 0, w / 2, w / 2, w / 2);
  for (const [at, alpha] of [
    [0, "ff"],
    [0.3, "a0"],
    [0.65, "30"],
    [1, "00"],
  ] as const)
    light.addColorStop(at, `#ffffff${alpha}`);
  pen.fillStyle = light;
  pen.fillRect(0, 0, w, w);
});
paint("ui/rays", 480, 480, (pen, w) => {
  const middle = w / 2;
  const light = pen.createRadialGradient(middle, middle, 30, middle, middle, middle);
  light.addColorStop(0, "#ffffffc0");
  light.addColorStop(1, "#ffffff00");
  pen.fillStyle = light;
  for (let i = 0; i < 14; i++) {
    const angle = (i / 14) * Math.PI * 2;
    pen.beginPath();
    pen.moveTo(middle, middle);
    pen.arc(middle, middle, middle, angle, angle + (i % 2 ? 0.2 : 0.28));
    pen.fill();
  }
});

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

/** A band across the whole screen, for a moment that counts: it melts into the dark on both sides. */
paint(
  "ui/band",
  720,
  64,
  (pen, w, h) => {
    const across = (...stops: [at: number, colour: string][]) => {
      const fill = pen.createLinearGradient(0, 0, w, 0);
      for (const [at, colour] of stops) fill.addColorStop(at, colour);
      return fill;
    };
    pen.fillStyle = across(
      [0, "#4a3aa800"],
      [0.16, "#4a3aa8d8"],
      [0.5, "#6a4fd0f0"],
      [0.84, "#4a3aa8d8"],
      [1, "#4a3aa800"],
    );
    pen.fillRect(0, 4, w, h - 8);
    pen.fillStyle = across(
      [0.04, "#ffd23e00"],
      [0.3, "#ffd23e"],
      [0.5, "#fff6e0"],
      [0.7, "#ffd23e"],
      [0.96, "#ffd23e00"],
    );
    pen.fillRect(0, 0, w, 4);
    pen.fillRect(0, h - 4, w, 4);
  },
  [2, 12, 2, 12],
);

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
/** Over what isn't there yet. */
paint("ui/veil", 64, 64, (pen, w, h) => box(pen, 0, 0, w, h, 16, "#120c30a6"), [22, 22, 22, 22]);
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

/** What flies about when something is won or boils: white, to be tinted. */
paint("ui/spark", 48, 48, pen => {
  pen.fillStyle = "#ffffff";
  pen.fill(new Path2D("M24 1L29 19L47 24L29 29L24 47L19 29L1 24L19 19Z"));
});
paint("ui/bubble", 48, 48, pen => {
  pen.fillStyle = "#ffffff8c";
  pen.strokeStyle = "#ffffff";
  pen.lineWidth = 4;
  pen.beginPath();
  pen.arc(24, 24, 20, 0, 7);
  pen.fill();
  pen.stroke();
  box(pen, 13, 12, 10, 7, 3.5, "#ffffff");
});

/** White, to be tinted: shades, lines, backgrounds. It is painted over its edges, or they would be soft when it is stretched. */
paint("ui/white", 8, 8, (pen, w, h) => {
  pen.fillStyle = "#ffffff";
  pen.fillRect(-1, -1, w + 2, h + 2);
});
