import { Component, type Node, type Point } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { Board } from "../sim/enums.ts";
import { BattleEvent } from "./BattleEvent.ts";
import { BattleManager } from "./BattleManager.ts";
import type { BattleLayers } from "./BattleScreen.ts";
import type { ChainLightning } from "./effects/contracts.ts";
import type { EffectView } from "./effects/EffectView.ts";
import type { MonsterItem } from "./monsters/MonsterItem.tsx";
import type { MonsterMissileItem } from "./monsters/MonsterMissileItem.tsx";

/** Seconds in which a struck wall rings: blows that follow sooner can't be told apart. */
const RINGS = 0.4;

/** What every screen of a battle keeps of its field: who is on it, the numbers that fly over it, and its dead. */
export abstract class Battleground extends Component implements BattleLayers {
  battleManger!: BattleManager;

  // ---- What the tree binds

  battleC!: Node;
  underEffectC!: Node;
  monsterShaderC!: Node;
  monsterC!: Node;
  lightenFrame!: ChainLightning;
  effectC!: Node;
  numC!: Node;
  warning!: Node;

  // ---- What the playback keeps here

  readonly monsters = new Map<number, MonsterItem>();
  readonly monsterShaders = new Map<number, Node>();
  readonly monsterEffects = new Map<number, MonsterMissileItem>();
  readonly playerEffects = new Map<number, EffectView>();
  isThunderMasterStarted = false;
  thunderBall: Node | null = null;
  curStageLvKilledMonsters = 0;
  private isWallRinging = false;

  override onLoad() {
    this.battleManger = BattleManager.instance;
    this.battleManger.initNumFloatNodes(this.numC);
    FEvent.inst.on(BattleEvent.DO_MONSTER_HURT, this.doMonsterHurt, this);
    FEvent.inst.on(BattleEvent.DO_MONSTER_ADD_HP, this.doMonsterAddHp, this);
    FEvent.inst.on(BattleEvent.DO_MONSTER_MISS, this.doMonsterMiss, this);
    FEvent.inst.on(BattleEvent.DO_MONSTER_BLOCK, this.doMonsterBlock, this);
    FEvent.inst.on(BattleEvent.DO_WALL_HURT, this.doWallHurt, this);
    FEvent.inst.on(BattleEvent.DO_MONSTER_DEAD, this.doMonsterDead, this);
  }

  // ---- Numbers

  doMonsterHurt(at: Point, damage: number, red = false) {
    this.battleManger.showHurtNum(at, damage, red);
  }
  doMonsterAddHp(at: Point, amount: number, red = false) {
    this.battleManger.showAddHpNum(at, amount, red);
  }
  doMonsterMiss(at: Point) {
    this.battleManger.showMiss(at);
  }
  doMonsterBlock(at: Point) {
    this.battleManger.showBlock(at);
  }
  doWallHurt(damage: number, red: boolean) {
    const { random } = Math;
    this.battleManger.showHurtNum({ x: 480 + 40 * random(), y: -Board.WALLY - 170 + 50 * random() }, damage, red);
    if (this.isWallRinging) return;
    this.isWallRinging = true;
    AudioManager.inst.playOneShot("sound/wall_hit");
    this.after(RINGS, () => {
      this.isWallRinging = false;
    });
  }

  // ---- Deaths

  /** May be called twice for one monster: the second time only a shadow that is left is removed. */
  doMonsterDead(enemyId: number) {
    const monster = this.monsters.get(enemyId);
    if (monster) {
      this.countKill(monster);
      this.showDeath(monster);
      this.monsters.delete(enemyId);
      monster.onDead();
    }
    this.monsterShaders.get(enemyId)?.detach();
    this.monsterShaders.delete(enemyId);
  }

  protected countKill(_monster: MonsterItem) {
    this.curStageLvKilledMonsters += 1;
  }

  protected showDeath({ node: { x, y }, cfg }: MonsterItem) {
    const death = this.battleManger.getMonsterDeadEffect();
    this.monsterC.add(death.node.place(x, y));
    death.setData(cfg);
    this.battleManger.addDeadUnder(this.underEffectC, { x, y }, cfg);
  }

  /** Draws the monsters nearer to the wall above the others. */
  updateSibling() {
    const fromAfar = [...this.monsters.values()].sort((a, b) => b.node.y - a.node.y);
    for (const [i, monster] of fromAfar.entries()) monster.updateSibling(i);
  }

  /** Gives everything on the field back to the pools. */
  clearBattle() {
    this.battleManger.destroyNumFloatNodes();
    this.battleManger.onBattleEnd();
    for (const shown of [this.monsters, this.monsterShaders, this.monsterEffects, this.playerEffects]) shown.clear();
  }
}
