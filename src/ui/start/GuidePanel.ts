import { Component, ink, type Node, paint } from "#engine";
import { colours, pop } from "../../blocks/index.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";

/** How far the frame stands out on every side, and the arrow's place above the control. */
const MARGIN = 36;
const ABOVE = 90;
/** Seconds for which the screen is seen before the highlight comes, and in which it does. */
const [PAUSE, FADE] = [0.4, 0.3];

/** A golden line round the control, as far inside the picture as the frame stands out. */
paint(
  "guide/frame",
  120,
  120,
  (pen, width, height) => {
    for (const [thick, colour] of [
      [14, ink],
      [7, colours.gold],
    ] as const) {
      pen.lineWidth = thick;
      pen.strokeStyle = colour;
      pen.beginPath();
      pen.roundRect(MARGIN - 4, MARGIN - 4, width - 2 * MARGIN + 8, height - 2 * MARGIN + 8, 14);
      pen.stroke();
    }
  },
  [56, 56, 56, 56],
);

paint("guide/arrow", 96, 104, pen => {
  pen.lineJoin = "round";
  pen.beginPath();
  for (const [x, y] of [
    [34, 10],
    [62, 10],
    [62, 50],
    [86, 50],
    [48, 94],
    [10, 50],
    [34, 50],
  ] as const)
    pen.lineTo(x, y);
  pen.closePath();
  pen.lineWidth = 14;
  pen.strokeStyle = ink;
  pen.stroke();
  pen.fillStyle = colours.gold;
  pen.fill();
});

/** The tutorial's highlight: everything but one control lies in the dark and out of reach. */
export class GuidePanel extends Component {
  frame!: Node;
  arrow!: Node;
  /** Around the control: above, below, at its left and right. */
  shades: Node[] = [];
  private top!: Node;
  /** Seconds for which nothing has lain over the screen. */
  private clear = 0;

  override onLoad() {
    this.top = this.node.parent!.parent!.at("top");
    FEvent.inst.on(GameEvent.GUIDE, this.show, this);
    FEvent.inst.on(GameEvent.GUIDE_CLOSE, this.close, this);
    // whoever taps elsewhere sees at once where to
    for (const shade of this.shades)
      shade.on("touchStart", () => {
        this.clear = PAUSE + FADE;
        pop(this.arrow);
      });
    this.close();
  }

  /** The area has its lower left corner in the coordinates of the layers. */
  private show({ x, y, width, height }: { x: number; y: number; width: number; height: number }) {
    const { node, frame, arrow } = this;
    if (!node.active) this.clear = node.opacity = 0;
    node.active = true;
    node.width = width;
    node.height = height;
    node.place(x + width / 2, y + height / 2);
    arrow.place(0, height / 2 + ABOVE);
    frame.width = width + 2 * MARGIN;
    frame.height = height + 2 * MARGIN;
    const [above, below, left, right] = this.shades as [Node, Node, Node, Node];
    above.y = (height + above.height) / 2;
    below.y = -(height + below.height) / 2;
    left.height = right.height = height;
    left.x = -(width + left.width) / 2;
    right.x = (width + right.width) / 2;
  }

  /** It comes into sight when what the last tap has brought was seen, such as more combat power, but leads the touches before. */
  override onUpdate(dt: number) {
    this.clear = this.top.children.some(({ live }) => live) ? 0 : this.clear + dt;
    this.node.opacity = 255 * Math.min(1, Math.max(0, this.clear - PAUSE) / FADE);
  }

  private close() {
    this.node.active = false;
  }
}
