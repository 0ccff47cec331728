import type { Tween } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { Board } from "../../sim/enums.ts";
import { EffectView } from "./EffectView.ts";

/** Seconds that it stays when it has hit last. */
const REST = 0.05;

/** Rises to the field's upper edge at its skill's speed. */
export abstract class Riser extends EffectView {
  doTween: Tween<EffectView["node"]> | null = null;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.rise(Board.WALLY);
  }

  /** Takes as long as the distance asks for. */
  private rise(distance: number) {
    this.doTween?.stop();
    const seconds = distance / this.skillCfg.speed / this.gameRate;
    this.doTween = this.tween(this.node).to(seconds, { x: this.posX, y: 0 });
  }

  override pause() {
    super.pause();
    this.doTween?.stop();
  }
  override resume() {
    super.resume();
    this.rise(Math.abs(this.node.y));
  }
  override end() {
    this.after(REST / this.gameRate, () => this.reset());
  }
}
