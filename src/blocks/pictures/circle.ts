import { paint } from "#engine";
import type { Pen } from "../pen.ts";

const TURN = Math.PI * 2;

/** Strokes round the rim that look like writing, and are none. */
function runes(pen: Pen, radius: number, count: number) {
  let seed = 7;
  const random = () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  for (let i = 0; i < count; i++) {
    pen.save();
    pen.rotate((i / count) * TURN);
    pen.translate(0, -radius);
    pen.beginPath();
    pen.moveTo(random() < 0.5 ? -7 : 0, -11);
    for (let stroke = 0; stroke < 3; stroke++) pen.lineTo(-8 + random() * 16, -6 + stroke * 8);
    if (random() < 0.5) {
      pen.moveTo(-8, 2);
      pen.lineTo(8, -3);
    }
    pen.stroke();
    pen.restore();
  }
}

/** White, to be tinted: two rings with runes between them, a star of eight points and a ring in its middle. */
paint("magic/circle", 480, 480, pen => {
  const ring = (radius: number, width: number) => {
    pen.lineWidth = width;
    pen.beginPath();
    pen.arc(0, 0, radius, 0, TURN);
    pen.stroke();
  };
  pen.translate(240, 240);
  pen.strokeStyle = "#ffffff";
  pen.lineJoin = pen.lineCap = "round";
  pen.shadowColor = "#ffffff";
  pen.shadowBlur = 14;
  ring(226, 5);
  ring(214, 2);
  ring(168, 4);
  ring(92, 3);
  ring(82, 2);
  pen.lineWidth = 4;
  runes(pen, 191, 26);
  for (const turn of [0, TURN / 8]) {
    pen.beginPath();
    for (let i = 0; i < 4; i++)
      pen.lineTo(168 * Math.sin(turn + (i * TURN) / 4), 168 * Math.cos(turn + (i * TURN) / 4));
    pen.closePath();
    pen.lineWidth = 3;
    pen.stroke();
  }
  pen.fillStyle = "#ffffff";
  for (let i = 0; i < 8; i++) {
    pen.beginPath();
    pen.arc(168 * Math.sin((i * TURN) / 8), 168 * Math.cos((i * TURN) / 8), 9, 0, TURN);
    pen.fill();
  }
});

paint("magic/mote", 28, 28, pen => {
  pen.fillStyle = "#ffffff";
  pen.beginPath();
  for (let corner = 0; corner < 8; corner++) {
    const reach = corner % 2 ? 3 : 13;
    pen.lineTo(14 + Math.sin((corner * TURN) / 8) * reach, 14 + Math.cos((corner * TURN) / 8) * reach);
  }
  pen.fill();
});
