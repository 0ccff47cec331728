import { Component, Sparks } from "#engine";

/** Embers rise over the whole breadth of the place. */
export class Embers extends Component {
  override onLoad() {
    const sparks = this.node.use(Sparks);
    this.every(0.16, () =>
      sparks.burst({
        picture: "raid-ui/ember",
        count: 1,
        x: 720 * (Math.random() - 0.5),
        y: -420 + 300 * Math.random(),
        seconds: [2.5, 5],
        speed: [70, 150],
        direction: [75, 105],
        scale: [0.5, 1.2],
        scaleTo: 0.2,
        colors: ["#ffd27a", "#ff9a4a", "#ff6a3a"],
        glow: true,
      }),
    );
  }
}
