import { part, Sprite } from "#engine";
import type { EnemyAttackCmd } from "../../sim/BattleCmd.ts";
import { enterView } from "../Pool.ts";
import { PooledView } from "../PooledView.ts";

/** Monsters whose projectile has a picture. That of others is not seen. */
const pictured = new Set([1003, 1008, 1019, 1020, 2003, 2014, 2015, 2018]);

/** What a monster throws at the wall. */
export class MonsterMissileItem extends PooledView {
  sprite!: Sprite;
  /** The simulation's number of it. */
  id = 0;
  posX = 0;
  posY = 0;

  setData({ effectId, pos }: EnemyAttackCmd, configId: number) {
    this.begin();
    this.id = effectId;
    this.posX = pos.x;
    this.posY = -pos.y;
    this.node.angle = 180; // drawn pointing up
    this.sprite.picture = pictured.has(configId) ? `monsterSkill/${configId}` : null;
    this.sprite.fit();
  }

  updatePos(x: number, y: number) {
    this.posX = x;
    this.posY = y;
    this.node.place(x, y);
  }
}

enterView("monsterMissible", "MonsterMissileItem", MonsterMissileItem, missile => (
  <node use={part(Sprite, {}, missile.sprite)} />
));
