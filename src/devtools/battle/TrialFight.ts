import { Component, type Label, type Node, type Point, type Skeleton } from "#engine";
import type { Battle } from "../../battle/sim/Battle.ts";
import type { BattleCmd } from "../../battle/sim/BattleCmd.ts";
import { CmdType } from "../../battle/sim/enums.ts";
import { pickCards, unwatched } from "../../battle/sim/fixtures.ts";
import { RNG } from "../../battle/sim/Util.ts";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import type { BattleScreen } from "../../battle/view/BattleScreen.ts";
import type { ChainLightning } from "../../battle/view/effects/contracts.ts";
import type { EffectView } from "../../battle/view/effects/EffectView.ts";
import type { MonsterItem } from "../../battle/view/monsters/MonsterItem.tsx";
import type { MonsterMissileItem } from "../../battle/view/monsters/MonsterMissileItem.tsx";
import { FEvent } from "../../core/FEvent.ts";
import { trial } from "./trial.ts";

/** Game time of a step of the simulation, in seconds. */
const STEP = 0.05;
/** Seconds that are played on the field before anybody looks, so that it is in full swing. */
export const LEAD = 5;

/** The least fight screen: runs the battle that the controller holds, chooses cards at random, and never pauses. */
export class TrialFight extends Component implements BattleScreen {
  battleC!: Node;
  underEffectC!: Node;
  monsterShaderC!: Node;
  monsterC!: Node;
  lightenFrame!: ChainLightning;
  effectC!: Node;
  numC!: Node;
  warning!: Node;
  news!: Label;
  people!: Skeleton[];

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
  private restTime = 0;
  private picks = new RNG(1);

  override onLoad() {
    BattleManager.instance.initNumFloatNodes(this.numC);
    const on = (event: string, listener: (...values: never[]) => void) => FEvent.inst.on(event, listener, this);
    on(BattleEvent.DO_MONSTER_HURT, this.doMonsterHurt);
    on(BattleEvent.DO_MONSTER_ADD_HP, this.doMonsterAddHp);
    on(BattleEvent.DO_MONSTER_MISS, this.doMonsterMiss);
    on(BattleEvent.DO_MONSTER_BLOCK, this.doMonsterBlock);
    on(BattleEvent.DO_MONSTER_DEAD, this.doMonsterDead);
    on(BattleEvent.DO_WALL_HURT, this.doWallHurt);
    this.every(0.3, () => this.updateSibling());
    for (const person of this.people) if (person) person.play(person.has("idle1") ? "idle1" : "wait3", true);
  }

  override onStart() {
    const battle = BattleManager.instance.battle!;
    while (battle.WaitTimes > 0) pickCards(battle, this.picks);
    battle.Start();
    this.fightUnseen(Math.max(0, trial.seconds - LEAD) / STEP);
    this.wallHp = battle.player.hp;
    this.updateWallHp();
  }

  /** Comes to a later moment quickly: only the monsters that are there then are put on the field. */
  private fightUnseen(steps: number) {
    const manager = BattleManager.instance;
    const battle = manager.battle!;
    unwatched(() => {
      for (let i = 0; i < steps; i++) this.step(battle);
    });
    for (const {
      id,
      configId,
      hp,
      isBoss,
      _point: { x, y },
    } of battle.allEnemys.values())
      manager.doCmd({ cmd: CmdType.CMD_CREATE_ENEMY, enemyId: id, configId, hp, boss: isBoss, pos: { x, y } }, this);
  }

  private step(battle: Battle) {
    battle.Run();
    while (battle.IsWaitChoose) pickCards(battle, this.picks);
  }

  override onUpdate(dt: number) {
    const manager = BattleManager.instance;
    const battle = manager.battle!;
    const cmds: BattleCmd[] = [];
    for (this.restTime += dt * manager.gameRate; this.restTime >= STEP; this.restTime -= STEP) {
      this.step(battle);
      cmds.push(...battle.AllCmd);
      battle.AllCmd.length = 0;
    }
    for (const cmd of cmds) manager.doCmd(cmd, this);
  }

  updateWallHp() {
    const { battle } = BattleManager.instance;
    this.news.text = `${this.wallHp} / ${battle!.MaxHp}`;
  }
  pauseGame() {}

  updateSibling() {
    const byDistance = [...this.monsters.values()].sort((a, b) => b.node.y - a.node.y);
    for (const [i, monster] of byDistance.entries()) monster.updateSibling(i);
  }

  private doMonsterHurt(at: Point, damage: number, crit: boolean) {
    BattleManager.instance.showHurtNum(at, damage, crit);
  }
  private doMonsterAddHp(at: Point, amount: number) {
    BattleManager.instance.showAddHpNum(at, amount);
  }
  private doMonsterMiss(at: Point) {
    BattleManager.instance.showMiss(at);
  }
  private doMonsterBlock(at: Point) {
    BattleManager.instance.showBlock(at);
  }
  private doWallHurt(damage: number, crit: boolean) {
    const { random } = Math;
    BattleManager.instance.showHurtNum({ x: 480 + 40 * random(), y: -1200 + 50 * random() }, damage, crit);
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
}
