import type { Point } from "#engine";
import { SkillType } from "../../sim/enums.ts";
import { BattleManager } from "../BattleManager.ts";
import { aim } from "../onField.ts";
import type { ChainLightning } from "./contracts.ts";
import { EffectView } from "./EffectView.ts";
import { SEGMENT } from "./Lighting.tsx";

/** The chain lightning (1006). There is one for the whole battle; its segments and bursts come from their pools. */
export class LightenFrameItem extends EffectView implements ChainLightning {
  points: readonly Point[] = [];

  doShine(points: readonly Point[]) {
    this.points = points;
    for (let i = 1; i < points.length; i++) {
      const [from, to] = [points[i - 1], points[i]];
      const segment = BattleManager.instance.getLightItemItem();
      const { node } = segment;
      node.place(from.x, from.y);
      node.scaleX = 1;
      node.scaleY = Math.hypot(to.x - from.x, to.y - from.y) / SEGMENT;
      node.angle = aim(from, to);
      this.node.add(node);
      segment.setData();
    }
  }

  doBoom() {
    for (const { x, y } of this.points) {
      const boom = BattleManager.instance.getBoomItem();
      boom.node.scale = this.range / 50;
      this.node.add(boom.node.place(x, y));
      boom.setData(SkillType.SKILL_LIGHTNING);
    }
  }

  /** It stays on the screen and goes with it. */
  override reset() {}
}
