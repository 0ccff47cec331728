import { paint } from "#engine";
import { box, down, type Pen } from "../pen.ts";
import { colours } from "../theme.ts";

/** What the shop is built of: the cloths of its awning, shelves, niches, price tags. */

/** A cloth of the awning, with three scallops at its hem. */
function cloth(pen: Pen, w: number, h: number, top: string, bottom: string, hem: string) {
  const outline = (inset: number) => {
    const path = new Path2D();
    const [l, r, low] = [inset, w - inset, h - 26 - inset];
    path.moveTo(l, 0);
    path.lineTo(l, low);
    const step = (r - l) / 3;
    for (let i = 0; i < 3; i++) path.ellipse(l + step * (i + 0.5), low, step / 2, 18, 0, Math.PI, 0, true);
    path.lineTo(r, 0);
    path.closePath();
    return path;
  };
  pen.save();
  pen.translate(0, 7);
  pen.fillStyle = "#0d0a2666";
  pen.fill(outline(2));
  pen.restore();
  pen.fillStyle = colours.ink;
  pen.fill(outline(0));
  pen.fillStyle = hem;
  pen.fill(outline(3));
  pen.save();
  pen.translate(0, -8);
  pen.fillStyle = down(pen, 0, h, top, bottom);
  pen.fill(outline(3));
  pen.restore();
  pen.fillStyle = down(pen, 0, h, top, bottom);
  pen.fillRect(3, 0, w - 6, 20);
  const fold = pen.createLinearGradient(0, 0, w, 0);
  for (const [at, shade] of [
    [0, "#00000038"],
    [0.12, "#00000000"],
    [0.3, "#ffffff1c"],
    [0.5, "#00000014"],
    [0.72, "#ffffff1c"],
    [0.9, "#00000000"],
    [1, "#00000038"],
  ] as const)
    fold.addColorStop(at, shade);
  pen.fillStyle = fold;
  pen.fill(outline(3));
}
const whole = [4, 10, 4, 48] as const;
paint("shop-ui/cloth", 180, 92, (pen, w, h) => cloth(pen, w, h, "#8f2444", "#d8486a", colours.paper), whole);
paint("shop-ui/cloth-on", 180, 108, (pen, w, h) => cloth(pen, w, h, "#fff6e0", "#ffe3b0", "#ffb43e"), whole);

/** A board that goods stand on. */
paint(
  "shop-ui/plank",
  80,
  34,
  (pen, w, h) => {
    box(pen, 0, 8, w, h - 8, 8, "#0d0a2655");
    box(pen, 0, 0, w, h - 8, 7, colours.ink);
    box(pen, 3, 3, w - 6, 10, 4, down(pen, 3, 13, "#e8ad74", "#cf8d58"));
    box(pen, 3, 13, w - 6, h - 24, 3, down(pen, 13, h - 8, "#a5643e", "#83492f"));
  },
  [12, 14, 12, 16],
);

/** The same from wall to wall: boards of neighbours join. */
paint(
  "shop-ui/shelf",
  40,
  40,
  (pen, w, h) => {
    const shade = down(pen, 24, h, "#0d0a2680", "#0d0a2600");
    for (const [y, height, fill] of [
      [24, 16, shade],
      [0, 27, colours.ink],
      [3, 9, down(pen, 3, 12, "#f0b880", "#d29560")],
      [12, 12, down(pen, 12, 24, "#a5643e", "#83492f")],
    ] as const) {
      pen.fillStyle = fill;
      pen.fillRect(-1, y, w + 2, height);
    }
  },
  [4, 28, 4, 8],
);

/** A hollow in the wall, with light falling into it. */
paint(
  "shop-ui/niche",
  80,
  80,
  (pen, w, h) => {
    box(pen, 0, 0, w, h, 24, colours.ink);
    box(pen, 3, 3, w - 6, h - 6, 21, "#c98a5a");
    box(pen, 6, 6, w - 12, h - 12, 18, colours.ink);
    box(pen, 8, 8, w - 16, h - 16, 16, down(pen, 8, h - 8, "#54265e", "#351846"));
  },
  [30, 30, 30, 30],
);

/** A price on paper that hangs from the shelf. */
const tag = (name: string, top: string, bottom: string, lip: string) =>
  paint(
    name,
    72,
    56,
    (pen, w, h) => {
      box(pen, 0, 5, w, h - 6, 14, "#0d0a2666");
      box(pen, 0, 0, w, h - 4, 14, colours.ink);
      box(pen, 3, 3, w - 6, h - 10, 11, lip);
      box(pen, 3, 3, w - 6, h - 14, 11, down(pen, 3, h - 12, top, bottom));
    },
    [18, 20, 18, 24],
  );
tag("shop-ui/tag", "#fffaf0", "#ffe8c0", "#d0a878");
tag("shop-ui/tag-free", "#7ddb88", "#3fa854", "#1f7a36");
tag("shop-ui/tag-grey", "#a8a4bc", "#7c788e", "#565268");

/** A small flag that hangs over an edge. */
paint(
  "shop-ui/flag",
  68,
  36,
  (pen, w, h) => {
    const flag = (inset: number, fill: string | CanvasGradient) => {
      pen.fillStyle = fill;
      pen.fill(
        new Path2D(
          `M${inset} ${inset}H${w - inset}L${w - 9 - inset * 0.6} ${h / 2}L${w - inset} ${h - inset}H${inset}Z`,
        ),
      );
    };
    flag(0, colours.ink);
    flag(3, colours.paper);
    flag(6, down(pen, 4, h - 4, "#ff7a5a", "#d8284a"));
  },
  [14, 12, 22, 12],
);
