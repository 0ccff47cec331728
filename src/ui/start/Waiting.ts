import { Component, type Node, paint } from "#engine";
import { colours } from "../../blocks/index.ts";

/** A ring of magic with gaps: it turns while the game waits. */
paint("start/waiting", 150, 150, (pen, width, height) => {
  pen.translate(width / 2, height / 2);
  pen.lineCap = "round";
  for (const [thick, colour] of [
    [22, colours.ink],
    [12, colours.gold],
  ] as const) {
    pen.lineWidth = thick;
    pen.strokeStyle = colour;
    for (let i = 0; i < 3; i++) {
      const from = (i * 2 * Math.PI) / 3;
      pen.beginPath();
      pen.arc(0, 0, 52, from, from + 1.4);
      pen.stroke();
    }
  }
});

/** The waiting overlay. It takes touches at once, but shows itself only when the wait is long enough to be noticed. */
export class Waiting extends Component {
  sign!: Node;

  override onEnable() {
    this.sign.opacity = 0;
    this.stopAll();
    this.tween(this.sign).wait(0.5).to(0.2, { opacity: 255 });
  }
}
