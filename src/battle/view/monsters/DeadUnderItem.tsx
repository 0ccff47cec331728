import { Material, part, Sprite } from "#engine";
import type { MonsterRow } from "../../../config/battle/st_monster.ts";
import { BattleManager } from "../BattleManager.ts";
import { enterView } from "../Pool.ts";
import { PooledView } from "../PooledView.ts";

/** How far a stain has come when its view is free. It is gone from 1 on. */
const OVER = 3;

/** What is left of a monster on the ground, until it has been eaten away. */
export class DeadUnderItem extends PooledView {
  stain!: Sprite;
  private material = new Material();

  override onLoad() {
    this.stain.material = this.material;
  }

  setData({ model_size_w }: MonsterRow) {
    this.begin();
    this.stain.picture = `stain/${Math.floor(Math.random() * 4)}`;
    this.stain.fit();
    this.stain.node.scale = model_size_w / (65 + 30 * Math.random());
    let threshold = 0;
    this.material.dissolveThreshold = 0;
    this.every(0.02 / BattleManager.instance.gameRate, () => {
      if (threshold >= OVER) return this.reset();
      threshold += 0.02;
      this.material.dissolveThreshold = threshold;
    });
  }
}

enterView("deadUnderEffct", "DeadUnderItem", DeadUnderItem, item => (
  <node>
    <node name="sp" use={part(Sprite, {}, item.stain)} />
  </node>
));
