import { Component, part, prefab, Sprite } from "#engine";

/** A beam that seems to roll: its width swings from one side to the other, a step a frame, and leaps over the middle. */
export class RollLaserItem extends Component {
  /** 0.3 to 0.9: it is never narrower for long. */
  minScale = 0.5;
  /** 1 to 2. */
  maxScale = 1;
  /** 0.01 to 0.2. */
  step = 0.1;
  curStep = 0.1;

  /** A beam keeps what its prefab gave it. */
  setParam(_min = 0.5, _max = 1, _step = 0.1) {}

  override onUpdate() {
    const { node, minScale, maxScale, step } = this;
    let x = node.scaleX;
    if (x >= maxScale) this.curStep = -step;
    else if (x <= -maxScale) this.curStep = step;
    if (x > 0 && x <= minScale) x -= 2 * minScale;
    else if (x < 0 && x > -minScale) x += 2 * minScale;
    node.scaleX = x + this.curStep;
  }
}

export default prefab("Battle", "Prefab/effect/RollLaserItem", RollLaserItem, () => (
  <node width={108} height={768} use={part(Sprite, { picture: "effect/fire/torrent" })} />
));
