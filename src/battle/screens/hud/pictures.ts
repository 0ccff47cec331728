import { type Colour, ink, paint } from "#engine";
import { box, down, type Fill, type Pen } from "../../../blocks/pen.ts";

/** What only the display of a battle is made of. */

const sheet = (pen: Pen, inset: number, w: number, h: number, radius: number, fill: Fill) =>
  box(pen, inset, inset, w - 2 * inset, h - 2 * inset, radius - inset, fill);

const paper: Colour = "#fff6e0";

/** The dark paper at the screen's lower edge, torn off along a line. */
paint(
  "hud/foot",
  64,
  64,
  (pen, w, h) => {
    pen.fillStyle = "#1d1640";
    pen.fillRect(-1, 0, w + 2, h + 1);
    pen.fillStyle = `${paper}cc`;
    pen.fillRect(-1, 0, w + 2, 3);
  },
  [8, 16, 8, 8],
);

/** Where a skill will lie. */
paint("hud/socket", 96, 96, (pen, w, h) => {
  sheet(pen, 2, w, h, 24, "#00000066");
  sheet(pen, 5, w, h, 24, "#2b2260");
  sheet(pen, 8, w, h, 24, "#201a4c");
  // A star, faintly: magic will be here.
  pen.fillStyle = "#8a7ce04d";
  pen.beginPath();
  for (let i = 0; i < 8; i++) {
    const [far, angle] = [i % 2 ? 6 : 20, (i * Math.PI) / 4];
    pen.lineTo(w / 2 + far * Math.sin(angle), h / 2 - far * Math.cos(angle));
  }
  pen.fill();
});
/** The shade over a skill that is not ready. */
paint("hud/shade", 96, 96, (pen, w, h) => sheet(pen, 2, w, h, 22, "#0d0a28b8"));
/** The line round a skill that is being cast. */
paint("hud/ring", 96, 96, (pen, w, h) => {
  const line = (width: number, colour: string) => {
    pen.strokeStyle = colour;
    pen.lineWidth = width;
    pen.beginPath();
    pen.roundRect(6, 6, w - 12, h - 12, 18);
    pen.stroke();
  };
  line(10, ink);
  line(6, "#ffffff");
});
/** A round badge with a paper edge, for a number. */
for (const [name, top, bottom] of [
  ["gold", "#ffd76a", "#e0901a"],
  ["blue", "#4aa4f0", "#2468c0"],
] as const)
  paint(`hud/badge/${name}`, 48, 48, (pen, w, h) => {
    sheet(pen, 0, w, h, 24, ink);
    sheet(pen, 2.5, w, h, 24, paper);
    sheet(pen, 6, w, h, 24, down(pen, 4, h - 4, top, bottom));
  });
/** What the wall has just lost. */
paint("hud/lost", 32, 18, (pen, w, h) => sheet(pen, 0, w, h, h / 2, "#fff6e0a0"), [10, 8, 10, 8]);

/** Light that runs along the wall; its colour is given by the shield. */
paint("hud/shield", 180, 16, (pen, w, h) => {
  for (let x = 0; x < w; x += 2) {
    const wave = 0.55 + 0.45 * Math.sin((x / w) * 2 * Math.PI);
    pen.fillStyle = down(pen, 0, h, "#ffffff00", `rgba(255,255,255,${wave.toFixed(2)})`, "#ffffff00");
    pen.fillRect(x, 0, 2, h);
  }
});

/** What flies when the wall falls. */
paint("hud/stone", 44, 34, (pen, w, h) => {
  sheet(pen, 0, w, h, 9, ink);
  sheet(pen, 3, w, h, 9, down(pen, 3, h - 3, "#c4c8dc", "#8f95b8"));
});

/** What the flames at the wall burn on. */
paint("hud/torch", 22, 44, pen => {
  const plank = (x: number, y: number, w: number, h: number, colour: string) => {
    pen.fillStyle = ink;
    pen.fillRect(x - 2.5, y - 2.5, w + 5, h + 5);
    pen.fillStyle = colour;
    pen.fillRect(x, y, w, h);
  };
  plank(7, 10, 8, 30, "#7a4a2c");
  plank(4, 4, 14, 8, "#b98a4a");
});
