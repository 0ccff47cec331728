import type { Point, Tween } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { EffectView } from "./EffectView.ts";

/** Pixels that it flies if nothing ends it: farther than every edge. */
const FAR = 3000;

/** Flies straight on at its skill's speed, whatever the simulation says meanwhile, until it is ended. */
export abstract class Flyer extends EffectView {
  /** Its way over the field, from the right, counter-clockwise. */
  radians = 0;
  doTween: Tween<EffectView["node"]> | null = null;

  /** Those that are split off are half as large. */
  override setData(record: EffectRecord, row: SkillRow, isMain = true) {
    super.setData(record, row);
    this.isMain = isMain;
    this.node.scale = isMain ? 1 : 0.5;
  }

  /** Turns it into the simulation's direction. `lean` is how far its picture leans to the left. */
  protected head({ x, y }: Point, lean = 0) {
    this.radians = Math.atan2(-y, x);
    this.node.angle = (this.radians * 180) / Math.PI - 90 - lean;
  }

  protected doFly() {
    const { posX, posY, radians, skillCfg } = this;
    this.doTween?.stop();
    this.doTween = this.tween(this.node).to(FAR / skillCfg.speed / this.gameRate, {
      x: posX + FAR * Math.cos(radians),
      y: posY + FAR * Math.sin(radians),
    });
  }

  override pause() {
    this.doTween?.stop();
  }
  override resume() {
    this.doFly();
  }
  override end() {
    this.reset();
  }
}
