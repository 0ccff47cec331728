import { Component, type Node, type Point } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { BattleEvent } from "./BattleEvent.ts";
import { BattleManager } from "./BattleManager.ts";
import type { BattleScreen } from "./BattleScreen.ts";
import type { ChainLightning } from "./effects/contracts.ts";
import type { EffectView } from "./effects/EffectView.ts";
import type { MonsterItem } from "./monsters/MonsterItem.tsx";
import type { MonsterMissileItem } from "./monsters/MonsterMissileItem.tsx";

/** The least screen that can show a battle, for tests and for watching: no controls, no choices, no pause. */
export class PlainScreen extends Component implements BattleScreen {
  battleC!: Node;
  underEffectC!: Node;
  monsterShaderC!: Node;
  monsterC!: Node;
  lightenFrame!: ChainLightning;
  effectC!: Node;
  numC!: Node;
  warning!: Node;

  monsters = new Map<number, MonsterItem>();
  monsterShaders = new Map<number, Node>();
  monsterEffects = new Map<number, MonsterMissileItem>();
  playerEffects = new Map<number, EffectView>();
  isThunderMasterStarted = false;
  thunderBall: Node | null = null;
  wallHp = 0;
  isLogicBattleRunning = true;
  curStageLvKilledMonsters = 0;
  curLevelTemp = 1;
  curExprienceLv = 1;
  storyIdx = 1;
  round = 1;
  currentRound = 1;

  override onLoad() {
    const manager = BattleManager.instance;
    manager.initNumFloatNodes(this.numC);
    manager.initNumFloatPassive(this.numC);
    const on = (event: string, listener: (...values: never[]) => void) => FEvent.inst.on(event, listener, this);
    on(BattleEvent.DO_MONSTER_HURT, (at: Point, damage: number, crit: boolean) =>
      manager.showHurtNum(at, damage, crit),
    );
    on(BattleEvent.DO_MONSTER_ADD_HP, (at: Point, amount: number) => manager.showAddHpNum(at, amount));
    on(BattleEvent.DO_MONSTER_MISS, (at: Point) => manager.showMiss(at));
    on(BattleEvent.DO_MONSTER_BLOCK, (at: Point) => manager.showBlock(at));
    on(BattleEvent.DO_WALL_HURT, (damage: number, crit: boolean) =>
      manager.showHurtNum({ x: 480 + 40 * Math.random(), y: -1200 + 50 * Math.random() }, damage, crit),
    );
    on(BattleEvent.DO_MONSTER_DEAD, this.doMonsterDead);
    this.every(0.3, () => this.updateSibling());
  }

  updateWallHp() {}
  pauseGame() {
    this.isLogicBattleRunning = false;
  }

  updateSibling() {
    const fromAfar = [...this.monsters.values()].sort((a, b) => b.node.y - a.node.y);
    for (const [i, monster] of fromAfar.entries()) monster.updateSibling(i);
  }

  private doMonsterDead(enemyId: number) {
    const manager = BattleManager.instance;
    const monster = this.monsters.get(enemyId);
    if (monster) {
      const { x, y } = monster.node;
      const death = manager.getMonsterDeadEffect();
      this.monsterC.add(death.node.place(x, y));
      death.setData(monster.cfg);
      manager.addDeadUnder(this.underEffectC, { x, y }, monster.cfg);
      this.monsters.delete(enemyId);
      monster.onDead();
    }
    this.monsterShaders.get(enemyId)?.detach();
    this.monsterShaders.delete(enemyId);
  }

  /** As a fight screen ends a battle. */
  clearBattle() {
    const manager = BattleManager.instance;
    manager.destroyNumFloatNodes();
    manager.onBattleEnd();
    for (const shown of [this.monsters, this.monsterShaders, this.monsterEffects, this.playerEffects]) shown.clear();
  }
}
