import { type Point, part, Sprite } from "#engine";
import { GameAssetManager } from "../../../core/GameAssetManager.ts";
import type { EnemyAttackCmd } from "../../sim/BattleCmd.ts";
import { BattleManager } from "../BattleManager.ts";
import { aim, onField } from "../onField.ts";
import { enterView } from "../Pool.ts";
import { PooledView } from "../PooledView.ts";

const EYEBALL = 1015;

/** The beam by which some monsters strike the wall from afar. */
export class MonsterLinearLaserItem extends PooledView {
  sprite!: Sprite;
  id = 0;

  setData({ effectId, pos }: EnemyAttackCmd, configId: number, target: Point) {
    this.begin();
    this.id = effectId;
    const from = onField(pos);
    GameAssetManager.setSprite(this.sprite, "Battle", `monsterSkill/${configId}_zidan`);
    const { node } = this;
    node.width = configId === EYEBALL ? 16 : 37;
    node.height = Math.hypot(target.x - from.x, target.y - from.y) + 5;
    node.angle = aim(from, target);
    this.after(0.2 / BattleManager.instance.gameRate, () => this.reset());
  }
}

enterView("monsterLineLaser", "MonsterLinearLaserItem", MonsterLinearLaserItem, beam => (
  <node x={0} y={0} anchor={[0.5, 0]} layout={{}}>
    <node
      name="bar_loading2"
      layout={{ pin: { left: 0, right: 0, top: 0, bottom: 0 } }}
      use={part(Sprite, {}, beam.sprite)}
    />
  </node>
));
