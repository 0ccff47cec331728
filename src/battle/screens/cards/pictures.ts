import { ink, paint } from "#engine";
import { box, down, type Fill, type Pen } from "../../../blocks/pen.ts";
import { elementCount, elementLook } from "../elements.ts";

/** What cards are made of, painted once for each element. */

const RADIUS = 30;
const edges = {
  normal: ["#fff6e0", "#e6d3ac"],
  elite: ["#fff3b0", "#e89a1e"],
} as const;
export type Edge = keyof typeof edges;

/** A card's outline, or what lies so far inside it. */
const sheet = (pen: Pen, inset: number, w: number, h: number, fill: Fill) =>
  box(pen, inset, inset, w - 2 * inset, h - 2 * inset, RADIUS - inset * 0.8, fill);

export const cardPicture = (edge: Edge, element: number) => `card/${edge}/${element}`;

for (let element = 0; element < elementCount; element++) {
  const { main, plate, deep } = elementLook(element);
  for (const edge of ["normal", "elite"] as const)
    paint(
      cardPicture(edge, element),
      96,
      128,
      (pen, w, h) => {
        pen.save();
        pen.translate(0, 3);
        sheet(pen, 1, w, h - 3, "#0a082299");
        pen.restore();
        sheet(pen, 0, w, h - 6, ink);
        sheet(pen, 4, w, h - 6, down(pen, 0, h, ...edges[edge]));
        sheet(pen, edge === "elite" ? 13 : 11, w, h - 6, ink);
        sheet(pen, edge === "elite" ? 16 : 14, w, h - 6, down(pen, 0, h, plate, plate, deep));
        pen.fillStyle = `${main}55`;
        pen.fillRect(34, 16, w - 68, 3);
      },
      [40, 44, 40, 60],
    );
}

/** Light behind the icon. */
paint("card/rays", 200, 200, (pen, w, h) => {
  const light = pen.createRadialGradient(w / 2, h / 2, 20, w / 2, h / 2, w / 2);
  light.addColorStop(0, "#ffffff66");
  light.addColorStop(1, "#ffffff00");
  pen.fillStyle = light;
  for (let i = 0; i < 12; i++) {
    pen.beginPath();
    pen.moveTo(w / 2, h / 2);
    pen.arc(w / 2, h / 2, w / 2, ((i - 0.22) * Math.PI) / 6, ((i + 0.22) * Math.PI) / 6);
    pen.fill();
  }
});
/** A gleam that runs over a card; most of the time it is beyond its edge. */
paint("card/sheen", 256, 128, (pen, _, h) => {
  const light = pen.createLinearGradient(0, 0, 44, 0);
  light.addColorStop(0, "#ffffff00");
  light.addColorStop(0.5, "#ffffff70");
  light.addColorStop(1, "#ffffff00");
  pen.transform(1, 0, -0.5, 1, 70, 0);
  pen.fillStyle = light;
  pen.fillRect(0, 0, 44, h);
});

/** The lighter sheet that says what a card does. */
paint(
  "card/words",
  64,
  64,
  (pen, w, h) => {
    sheet(pen, 0, w, h, "#0f0a2e88");
    pen.strokeStyle = "#ffffff2a";
    pen.lineWidth = 2;
    pen.beginPath();
    pen.roundRect(1, 1, w - 2, h - 2, RADIUS - 2);
    pen.stroke();
  },
  [28, 28, 28, 28],
);

/** The flag over a card: a new skill, or the level that the card brings. */
for (const [name, top, bottom] of [
  ["new", "#ff6a7c", "#c92846"],
  ["level", "#61b0f8", "#2b6fc2"],
] as const)
  paint(
    `card/flag/${name}`,
    72,
    40,
    (pen, w, h) => {
      const flag = (inset: number) => {
        pen.beginPath();
        pen.moveTo(inset, inset);
        pen.lineTo(w - inset, inset);
        pen.lineTo(w - 12 - inset, h / 2);
        pen.lineTo(w - inset, h - inset);
        pen.lineTo(inset, h - inset);
        pen.lineTo(12 + inset, h / 2);
        pen.closePath();
      };
      pen.fillStyle = ink;
      flag(0);
      pen.fill();
      pen.fillStyle = "#fff6e0";
      flag(2.5);
      pen.fill();
      pen.fillStyle = down(pen, 0, h, top, bottom);
      flag(5.5);
      pen.fill();
    },
    [24, 10, 24, 10],
  );

/** Behind a card that is picked, as a wide edge with a glow; and over those that can't be picked any more. */
paint(
  "card/picked",
  112,
  112,
  (pen, w, h) => {
    pen.shadowColor = "#ffd23e";
    pen.shadowBlur = 16;
    sheet(pen, 12, w, h, ink);
    pen.shadowColor = "#ffd23e00";
    sheet(pen, 15, w, h, down(pen, 0, h, "#fff3b0", "#ffc21e"));
  },
  [50, 50, 50, 50],
);
paint("card/locked", 96, 96, (pen, w, h) => sheet(pen, 0, w, h, "#120b30a8"), [40, 40, 40, 40]);

/** Light round the skill that is looked at. */
paint("card/chosen", 104, 104, (pen, w, h) => {
  for (const [inset, fill] of [
    [0, ink],
    [3, "#ffd23e"],
    [8, ink],
  ] as const)
    sheet(pen, inset, w, h, fill);
});
/** How far a skill reaches. */
paint(
  "card/range",
  64,
  44,
  (pen, w, h) => {
    pen.fillStyle = "#8fe1ff";
    pen.fillRect(-1, h - 5, w + 2, 4);
    pen.fillStyle = "#ffffff";
    pen.fillRect(-1, h - 4, w + 2, 1.5);
  },
  [4, 4, 4, 8],
);
