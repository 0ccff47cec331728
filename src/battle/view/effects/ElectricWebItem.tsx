import { Material, type Node, part, Sprite } from "#engine";
import type { SkillRow } from "../../../config/battle/st_skill.ts";
import type { EffectRecord } from "../../sim/BattleCmd.ts";
import { Board } from "../../sim/enums.ts";
import { BattleManager } from "../BattleManager.ts";
import { enterView } from "../Pool.ts";
import { EffectView } from "./EffectView.ts";
import { Electirc } from "./Electirc.tsx";

/** The card that raises the net's voltage, at both of its levels. */
const HIGH_VOLTAGE = [1011061, 1011062];

/** The electric net (1011): bolts one above the other, from side to side. */
export class ElectricWebItem extends EffectView {
  light!: Node;

  override setData(record: EffectRecord, row: SkillRow) {
    super.setData(record, row);
    const animation = this.holdsCard(...HIGH_VOLTAGE) ? "idle2" : "idle1";
    const [lowest, ...others] = boltHeights(this.range);
    this.add(lowest, animation, () => this.reset());
    for (const height of others) this.add(height, animation);
    this.light.width = this.range * 1.6;
    this.light.y = this.range / 2;
    this.light.opacity = 255;
    this.tween(this.light).to(0.6, { opacity: 0 });
  }

  private add(height: number, animation: string, onComplete?: () => void) {
    const bolt = BattleManager.instance.getelectricItem();
    this.node.add(bolt.node.place(0, height));
    bolt.setData(animation, onComplete);
  }

  /** The net goes with its lowest bolt, and takes the others along. */
  override reset(destroy = false) {
    for (const { node } of this.node.children.flatMap(child => child.seek(Electirc) ?? [])) node.get(Electirc).reset();
    super.reset(destroy);
  }
}

/** Above its lower edge, some 40 pixels apart. */
export function boltHeights(range: number) {
  const between = Math.max(0, Math.ceil(range / 40) - 2);
  const step = (range - 80) / between;
  return [20, ...Array.from({ length: between }, (_, k) => 40 + step * k), range - 20];
}

enterView("electricWeb", "ElectricWebItem", ElectricWebItem, web => (
  <node>
    <node
      name="light"
      angle={90}
      height={Board.WIDTH}
      node={web.light}
      use={part(Sprite, { picture: "effect/halo", color: "#ffb34780", material: new Material({ glow: 1 }) })}
    />
  </node>
));
