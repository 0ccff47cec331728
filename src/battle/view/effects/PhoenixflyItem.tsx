import { type Point, part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { phoenix } from "../../../core/figures/phoenix.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { aim, onField } from "../onField.ts";
import { enterView } from "../Pool.ts";
import type { Phoenix } from "./contracts.ts";
import { EffectView } from "./EffectView.ts";

/** The card that fans its fire. */
const FIRE = 6005031;
/** Seconds that it stays when it is home. */
const REST = 0.05;
/** Sums of frame times miss round numbers by less than this. */
const NEARLY = 1e-9;

/** The phoenix (6005): `setEffectPrev` gives it the points of each flight. */
export class PhoenixflyItem extends EffectView implements Phoenix {
  /** Where it still has to go. Places of the simulation. */
  path: Point[] = [];
  isPause = false;
  isLastPath = false;
  /** Seconds from point to point, and those since it was at the last one. */
  private pace = 0;
  private since = 0;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    this.path = [];
    this.isPause = this.isLastPath = false;
    this.node.angle = 0;
    this.skeletons[0].play(this.holdsCard(FIRE) ? "idle2" : "idle1", true);
    this.setSpeed();
  }

  setEffectPrev(_pos: Point, path: readonly Point[], interval: number, valid: boolean) {
    this.path.push(...path);
    this.isLastPath = !valid;
    this.pace = interval / 1000 / this.path.length / this.gameRate;
    this.since = 0;
  }

  override onUpdate(dt: number) {
    const { path, node, pace } = this;
    if (this.isPause || !path.length) return;
    this.since += dt;
    while (path.length && this.since >= pace - NEARLY) {
      this.since -= pace;
      const { x, y } = onField(path.shift()!);
      this.turnTo(x, y);
      this.posX = x;
      this.posY = y;
    }
    const [next] = path;
    const part = next ? this.since / pace : 0;
    const { x, y } = next ? onField(next) : { x: this.posX, y: this.posY };
    node.place(this.posX + (x - this.posX) * part, this.posY + (y - this.posY) * part);
  }

  private turnTo(x: number, y: number) {
    const from = { x: this.posX, y: this.posY };
    if (Math.hypot(x - from.x, y - from.y) > 0.01) this.node.angle = aim(from, { x, y });
  }

  override pause() {
    super.pause();
    this.isPause = true;
  }
  override resume() {
    super.resume();
    this.isPause = false;
  }
  override end() {
    this.after(REST / this.gameRate, () => this.reset());
  }
  override reset(destroy = false) {
    this.path = [];
    super.reset(destroy);
  }
}

enterView("Phoenixfly", "PhoenixflyItem", PhoenixflyItem, bird => (
  <node use={part(Skeleton, { puppet: phoenix }, bird.skeletons[0])} />
));
