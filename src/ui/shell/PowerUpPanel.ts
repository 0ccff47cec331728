import { bundle, Component, type Label, type Node, type Skeleton } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { CData } from "../../state/CData.ts";

const STEPS = 10;
/** Ticks of 0.01 s for which the new power stays. */
const HOLD = 80;

/** Combat power that has just risen, counted up; then it goes by itself. */
export class PowerUpPanel extends Component {
  allLabel!: Label;
  addLabel!: Label;
  rise!: Node;
  sp!: Skeleton;
  show = -1;
  showTimes: number[] = [];
  showIdx = 0;
  animOver = false;
  waitTimes = 0;
  isShowLab = false;

  override onLoad() {
    this.allLabel.node.active = this.rise.active = false;
    AudioManager.inst.playOneShot("sound/power"); // once, however many levels are taken in a row
    this.sp.onComplete = () => {
      this.isShowLab = this.allLabel.node.active = true;
    };
    this.sp.puppet = bundle("GameUI").puppet("light/power") ?? null;
    this.sp.timeScale = 2.5; // the number waits for its end
    this.sp.play("idle1");
    this.every(0.01, () => this.refreshShow());
  }

  updateInfo(before: number) {
    if (before < this.show) return;
    if (this.show === -1 || this.animOver) {
      this.show = before;
      this.rise.active = this.animOver = false;
      this.waitTimes = 0;
    }
    const rise = CData.power - this.show;
    for (let k = 0; k < STEPS; k++) this.showTimes.push(before + Math.floor(rise / STEPS) * k);
    this.addLabel.text = `+${rise}`;
    this.write(this.showTimes[this.showIdx++]);
  }

  private write(power: number) {
    this.allLabel.text = String(power);
  }

  private refreshShow() {
    if (!this.isShowLab) return;
    if (this.showIdx < this.showTimes.length) this.write(this.showTimes[this.showIdx++]);
    else if (!this.animOver) {
      this.animOver = this.rise.active = true;
      this.write(CData.power);
    } else if (++this.waitTimes >= HOLD) this.node.destroy();
  }
}
