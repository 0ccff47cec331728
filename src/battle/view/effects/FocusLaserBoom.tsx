import { AudioSource, type Node, type Point, part, Skeleton } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import { rays } from "../../../core/figures/rays.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { aim } from "../onField.ts";
import { enterView } from "../Pool.ts";
import type { FocusBeam } from "./contracts.ts";
import { EffectView } from "./EffectView.ts";
import { HAT } from "./LinearLaserItem.tsx";

/** The length that the beam is drawn with. */
const LENGTH = 360;

/** The focus beam (1012): it stays on one monster until that is dead. */
export class FocusLaserBoom extends EffectView implements FocusBeam {
  beam!: Node;
  /** What is seen where it ends: it burns, bursts, or shakes the ground. */
  effects: Node[] = [];

  override setData(record: EffectRecord, row: SkillRow, target: Point) {
    super.setData(record, row);
    this.resetTarget(target);
    this.doExplode(false);
    const [beam, lens, ...ends] = this.skeletons;
    beam.play("idle1", true);
    lens.play("idle1", true);
    for (const [i, end] of ends.entries()) end.play(`idle${i + 1}`, true);
    this.setSpeed();
  }

  resetTarget(target: Point) {
    const [x, y] = [target.x - this.posX, target.y - this.posY];
    const length = Math.hypot(x, y);
    this.beam.scaleY = length / LENGTH;
    this.node.angle = aim({ x: 0, y: 0 }, { x, y });
    for (const end of this.effects) {
      end.place(0, length - 5);
      end.angle = -this.node.angle; // it bursts upright
    }
  }

  override updatePos(x: number, y: number) {
    this.resetTarget({ x, y });
  }

  doExplode(on: boolean, size = -1) {
    const [burning, bursting, shaking] = this.effects;
    burning.active = !on;
    bursting.active = on && size === -1;
    shaking.active = on && size !== -1;
    if (shaking.active) shaking.scale = size / 200;
  }

  override end() {
    this.reset();
  }
}

enterView("focusLaserBoom", "FocusLaserBoom", FocusLaserBoom, beam => {
  const [light, lens, ...ends] = [0, 1, 2, 3, 4].map(i => beam.skeletons[i]);
  return (
    <node use={part(AudioSource, { clip: "sound/ray_1012", loop: true, autoplay: true, volume: 0 }, beam.hum)}>
      <node name="Tx_focuslaserboombase1" node={beam.beam} use={part(Skeleton, { puppet: rays.needle }, light)} />
      <node name="lens" y={HAT} use={part(Skeleton, { puppet: rays.lens }, lens)} />
      {[1, 3, 4].map((kind, i) => (
        <node
          name={`Tx_focuslaserboom${kind}`}
          node={beam.effects[i]}
          use={part(Skeleton, { puppet: rays.focus }, ends[i])}
        />
      ))}
    </node>
  );
});
