import { type Node, type Point, part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { rays } from "../../../core/figures/rays.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { aim, onField } from "../onField.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";

/** The length that a mirror's light is drawn with. */
const LENGTH = 775;
/** A mirror is shown so large. */
const MIRROR = 0.7;
/** Seconds that the light takes to go out. */
const FADE = 0.9;

/** The mirrors of light (6008): three of them throw their light on one monster. */
export class Skill6008Item extends EffectView {
  /** From each mirror to the monster. */
  mainLine: Node[] = [];
  lights: Node[] = [];
  mirrors: Node[] = [];
  /** What is seen on the monster, and around it. */
  effects: Node[] = [];

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const [left, right] = record.otherPos!;
    for (const [i, x] of [this.posX, left.x, right.x].entries()) this.mainLine[i].place(x, this.posY);
    for (const light of this.lights) light.scaleX = 1;
    for (const mirror of this.mirrors) mirror.scale = MIRROR;
    const [blaze, around] = this.effects;
    blaze.scale = 1;
    around.scale = this.range / 250;
    for (const sp of this.skeletons) sp.play("idle1", true);
    around.get(Skeleton).play("idle2", true);
    this.setSpeed();
    this.shineOn(onField(record.toPos!));
  }

  /** The mirrors stay, the monster has moved. */
  override updatePos(x: number, y: number) {
    this.shineOn({ x, y });
  }

  private shineOn(target: Point) {
    for (const [i, line] of this.mainLine.entries()) {
      const { x, y } = line;
      this.lights[i].scaleY = Math.hypot(target.x - x, target.y - y) / LENGTH;
      line.angle = aim({ x, y }, target);
    }
    for (const effect of this.effects) effect.place(target.x, target.y);
  }

  override end() {
    const seconds = FADE / this.gameRate;
    for (const light of this.lights) this.tween(light).to(seconds, { scaleX: 0, scaleY: 1 });
    for (const shrinking of [...this.mirrors, ...this.effects]) this.tween(shrinking).to(seconds, { scale: 0 });
    this.after(seconds, () => this.reset());
  }
}

enterView("skill6008", "Skill6008Item", Skill6008Item, view => (
  <node>
    {[0, 1, 2].map(i => (
      <node name={`line${i}`} node={view.mainLine[i]}>
        <node name="light" node={view.lights[i]} use={part(Skeleton, { puppet: rays.cone }, view.skeletons[2 * i])} />
        <node
          name="mirror"
          node={view.mirrors[i]}
          use={part(Skeleton, { puppet: rays.mirror }, view.skeletons[2 * i + 1])}
        />
      </node>
    ))}
    {[0, 1].map(i => (
      <node
        name={`effect${i}`}
        node={view.effects[i]}
        use={part(Skeleton, { puppet: rays.blaze }, view.skeletons[6 + i])}
      />
    ))}
  </node>
));
