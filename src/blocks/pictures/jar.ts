import { paint } from "#engine";
import { box, down, type Pen } from "../pen.ts";
import { colours } from "../theme.ts";

/** The diamonds' jar: its back, what fills it, the uppermost diamonds, and the glass before them. */
export const inside = { width: 268, height: 284 } as const;

const hues = ["#6fd8ff", "#8fe6ff", "#58bdf8", "#a8c8ff", "#c8a8ff"];

function gem(pen: Pen, x: number, y: number, size: number, angle: number, colour: string) {
  const cut = (points: [number, number][], fill: string, line = 0) => {
    pen.beginPath();
    for (const [px, py] of points) pen.lineTo(px * size, py * size);
    pen.closePath();
    pen.fillStyle = fill;
    pen.fill();
    if (!line) return;
    pen.strokeStyle = colours.ink;
    pen.lineWidth = line;
    pen.stroke();
  };
  pen.save();
  pen.translate(x, y);
  pen.rotate(angle);
  pen.lineJoin = "round";
  cut(
    [
      [-0.56, -0.14],
      [-0.3, -0.46],
      [0.3, -0.46],
      [0.56, -0.14],
      [0, 0.54],
    ],
    colour,
    6,
  );
  cut(
    [
      [-0.3, -0.46],
      [0.3, -0.46],
      [0.2, -0.14],
      [-0.2, -0.14],
    ],
    "#ffffffb0",
  );
  cut(
    [
      [-0.56, -0.14],
      [-0.3, -0.46],
      [-0.2, -0.14],
    ],
    "#ffffff60",
  );
  cut(
    [
      [0.2, -0.14],
      [0.56, -0.14],
      [0, 0.54],
    ],
    "#1a2a8040",
  );
  cut(
    [
      [-0.56, -0.14],
      [-0.2, -0.14],
      [0, 0.54],
    ],
    "#ffffff38",
  );
  pen.restore();
}

const heap = (pen: Pen, width: number, from: number, to: number, inset = 14) => {
  let seed = 11;
  const random = () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  for (let y = from; y <= to; y += 30)
    for (let x = inset + (Math.round((y - from) / 30) % 2) * 24; x < width + 14 - inset; x += 46)
      gem(
        pen,
        x + random() * 12 - 6,
        y + random() * 12 - 6,
        54 + random() * 12,
        random() * 2 - 1,
        hues[Math.floor(random() * 5)],
      );
};

const body = (pen: Pen, width: number, height: number) => {
  pen.beginPath();
  pen.roundRect(0, 0, width, height, [66, 66, 70, 70]);
};

export const gems = paint("treasure/gems", inside.width, inside.height, (pen, width, height) => {
  pen.save();
  body(pen, width, height);
  pen.clip();
  pen.fillStyle = "#3a78d0";
  pen.fillRect(0, 0, width, height);
  heap(pen, width, -10, height + 20);
  pen.restore();
});
export const crest = paint("treasure/crest", inside.width, 76, (pen, width) => {
  pen.save();
  pen.beginPath();
  pen.rect(0, 0, width, 76);
  pen.clip();
  heap(pen, width, 40, 46, 38);
  pen.restore();
});

export const jarBack = paint("treasure/jar-back", 330, 400, (pen, width, height) => {
  pen.fillStyle = "#0a082266";
  pen.beginPath();
  pen.ellipse(width / 2, height - 18, 150, 18, 0, 0, 7);
  pen.fill();
  box(pen, 17, 72, 296, 312, 84, colours.paper);
  box(pen, 23, 78, 284, 300, 78, colours.ink);
  box(pen, 31, 86, 268, 284, 70, down(pen, 86, 370, "#2a3a86", "#1c2460"));
});
export const jarFront = paint("treasure/jar-front", 330, 400, (pen, width) => {
  box(pen, 31, 86, 268, 284, 70, "#bfe8ff1c");
  pen.lineCap = "round";
  for (const [x, from, to, wide] of [
    [54, 150, 300, 15],
    [78, 130, 190, 8],
    [280, 220, 310, 8],
  ] as const) {
    pen.strokeStyle = "#ffffff9c";
    pen.lineWidth = wide;
    pen.beginPath();
    pen.moveTo(x, from);
    pen.lineTo(x, to);
    pen.stroke();
  }
  box(pen, 40, 38, width - 80, 58, 20, colours.paper);
  box(pen, 46, 44, width - 92, 46, 15, colours.ink);
  box(pen, 52, 50, width - 104, 34, 10, down(pen, 50, 84, "#ffe28a", "#d8920e"));
  box(pen, 64, 54, width - 128, 6, 3, "#ffffff88");
});
