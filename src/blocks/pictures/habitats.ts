import { type Colour, paint } from "#engine";
import { down, type Pen } from "../pen.ts";
import { colours } from "../theme.ts";

/** The places of the battles, small, in the cases of the handbook. */

export type Habitat = "meadow" | "harvest" | "snow" | "volcano" | "marsh" | "tower" | "lair" | "elements";

/** Sky from top to horizon, the moon, woods far and near, ground from back to front. */
const palettes: Record<Habitat, readonly [string, string, string, string, string, string, string]> = {
  meadow: ["#2a2358", "#8a5a9c", "#fff0cc", "#4a3f80", "#2c4a66", "#3b6a72", "#5f9c60"],
  harvest: ["#4a2358", "#f0905a", "#ffe0a0", "#8a4a6a", "#6a3a54", "#946050", "#d8a45a"],
  snow: ["#22306e", "#7a9ad8", "#ffffff", "#4a66a8", "#3a5290", "#7a9fd0", "#bcd8f4"],
  volcano: ["#33184a", "#c84a32", "#ffb84a", "#6a2444", "#46183a", "#6e3040", "#a0503c"],
  marsh: ["#241a58", "#7a50b8", "#e0ccff", "#4a3a88", "#343a74", "#44587c", "#5a8088"],
  tower: ["#241e48", "#5a4a90", "#d8ccff", "#44397c", "#332b62", "#4f4482", "#7a6cae"],
  lair: ["#240a20", "#a02036", "#ff8a6a", "#561630", "#3a1028", "#5a2440", "#8a3a44"],
  elements: ["#2e2a80", "#a060c8", "#ffe8ff", "#6a50b0", "#4a4498", "#5a78c0", "#8fb4ea"],
};

/** A row of firs, or of rocks where nothing grows. */
function woods(pen: Pen, w: number, foot: number, high: number, step: number, fill: Colour) {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.moveTo(0, foot);
  for (let x = 0, i = 0; x <= w; x += step, i++) {
    pen.lineTo(x, foot - high * 0.4);
    pen.lineTo(x + step / 2, foot - high * (0.75 + 0.25 * Math.sin(i * 2.3)));
  }
  pen.lineTo(w, foot);
  pen.fill();
}

const hill = (pen: Pen, w: number, h: number, top: number, bend: number, fill: string | CanvasGradient) => {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.moveTo(0, top);
  pen.quadraticCurveTo(w / 2, top - bend, w, top + bend / 2);
  pen.lineTo(w, h);
  pen.lineTo(0, h);
  pen.fill();
};

/** A case of the handbook: a piece of landscape behind a frame, lit from above. */
for (const [place, [sky, dusk, moon, far, near, back, front]] of Object.entries(palettes))
  paint(`book/${place}`, 224, 196, (pen, w, h) => {
    const inside = new Path2D();
    inside.roundRect(8, 8, w - 16, h - 20, 16);
    pen.fillStyle = colours.ink;
    pen.beginPath();
    pen.roundRect(0, 0, w, h - 4, 24);
    pen.fill();
    pen.fillStyle = down(pen, 0, h, "#a894e0", "#5a4a9a");
    pen.beginPath();
    pen.roundRect(3, 3, w - 6, h - 10, 21);
    pen.fill();
    pen.save();
    pen.clip(inside);
    pen.fillStyle = down(pen, 0, h * 0.6, sky, dusk);
    pen.fillRect(0, 0, w, h);
    for (const [radius, alpha] of [
      [44, "26"],
      [32, "40"],
      [21, "ff"],
    ] as const) {
      pen.fillStyle = `${moon}${alpha}`;
      pen.beginPath();
      pen.arc(w * 0.74, 54, radius, 0, 7);
      pen.fill();
    }
    woods(pen, w, 118, 50, 26, far);
    woods(pen, w, 124, 34, 19, near);
    hill(pen, w, h, 116, 8, back);
    hill(pen, w, h, 142, -8, down(pen, 136, h, front, back));
    const lamp = pen.createRadialGradient(w / 2, 150, 0, w / 2, 150, 90);
    lamp.addColorStop(0, "#fff6d066");
    lamp.addColorStop(1, "#fff6d000");
    pen.fillStyle = lamp;
    pen.fillRect(0, 0, w, h);
    pen.restore();
    pen.lineWidth = 4;
    pen.strokeStyle = colours.ink;
    pen.stroke(inside);
  });
