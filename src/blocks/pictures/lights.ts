import { paint } from "#engine";
import { box } from "../pen.ts";

/** Light and shade, white where it is to be tinted. */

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

/** Over what isn't there yet. */
paint("ui/veil", 64, 64, (pen, w, h) => box(pen, 0, 0, w, h, 16, "#120c30a6"), [22, 22, 22, 22]);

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
