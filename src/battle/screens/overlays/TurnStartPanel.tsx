import { Component, type Label, part, type Slot, Sprite } from "#engine";
import { colours, sizes, Text } from "../../../blocks/index.ts";
import { Board } from "../../sim/enums.ts";
import { BattleManager } from "../../view/BattleManager.ts";
import type { MonsterItem } from "../../view/monsters/MonsterItem.tsx";
import { barFrame } from "../../view/pictures.ts";
import { Digits } from "../hud/Digits.tsx";
import { largeDigits } from "../hud/fonts.ts";

const TICKS = 250;
const TICKS_A_SECOND = 50;
/** A monster stands behind the words when its feet are as far down the field as this, and so near to its middle. */
const [FROM, TO, HALF] = [745, 930, 190];
const FAINT = 180;

/** Five seconds until the next wave. It only shows the battle's own break: nothing waits for it. */
export class TurnStartPanel extends Component {
  timeLab!: Label;
  timeRange!: Sprite;
  /** Ticks that are left. */
  time = 5;
  isRunLogic = false;
  isPause = false;
  private isInTheWay = false;
  restTime = 0;
  /** Real seconds a tick. */
  logicRunDeltaTime = 0.05;

  show() {
    this.node.active = true;
    this.time = TICKS;
    this.timeLab.text = "5";
    this.timeRange.fill = 1;
    this.restTime = 0;
    this.rest(false);
    this.isRunLogic = true;
    this.setSpeed();
  }

  pause() {
    if (this.node.active) this.rest(true);
  }
  resume() {
    if (this.node.active) this.rest(false);
  }
  private rest(isPause: boolean) {
    this.isPause = isPause;
    this.showWords();
  }
  /** Monsters that have come this far matter more than those that will come: they show through it. */
  watch(monsters: Iterable<MonsterItem>) {
    this.isInTheWay = [...monsters].some(
      ({ posX, posY }) => -posY > FROM && -posY < TO && Math.abs(posX - Board.CENTERX) < HALF,
    );
    this.showWords();
  }
  /** Whatever the battle rests for lies over it, and it wouldn't be read but seen through it. */
  private showWords() {
    this.node.opacity = this.isPause ? 0 : this.isInTheWay ? FAINT : 255;
  }
  setSpeed() {
    if (this.node.active) this.logicRunDeltaTime = 1 / TICKS_A_SECOND / BattleManager.instance.gameRate;
  }

  override onUpdate(dt: number) {
    if (!this.isRunLogic || this.isPause) return;
    this.restTime += dt;
    const ticks = Math.floor(this.restTime / this.logicRunDeltaTime);
    this.restTime -= ticks * this.logicRunDeltaTime;
    for (let i = 0; i < ticks; i++) this.tick();
  }

  private tick() {
    if (this.time <= 0) {
      this.isRunLogic = false;
      this.node.active = false;
      return;
    }
    this.timeLab.text = String(Math.ceil(this.time / TICKS_A_SECOND));
    this.time -= 1;
    this.timeRange.fill = this.time / TICKS;
  }
}

/** Over the hero's head: monsters, numbers and effects are mostly farther up. */
export const Countdown = ({ ref }: { ref: Slot<TurnStartPanel> }) => {
  const panel = part(TurnStartPanel, {}, ref);
  return (
    <node
      name="turnCd"
      layout={{ pin: { left: 0, right: 0, bottom: 420 }, align: "center", gap: 2 }}
      hidden
      use={panel}
    >
      <node name="words" layout={{ row: true, gap: 12, align: "center" }}>
        <Text name="text" text="下一波怪物" size={sizes.large} color={colours.cream} />
        <Digits name="time" font={largeDigits} size={52} ref={panel.timeLab} />
      </node>
      <node
        name="bottom_countdown_battle"
        layout={{ width: 280, height: 20, padding: 4 }}
        use={part(Sprite, { picture: barFrame })}
      >
        <node
          name="bar_countdown_battle"
          layout={{ grow: 1 }}
          use={part(Sprite, { picture: "ui/bar/gold" }, panel.timeRange)}
        />
      </node>
    </node>
  );
};
