import type { Label, Skeleton } from "#engine";
import type { Battle } from "../../battle/sim/Battle.ts";
import type { BattleCmd } from "../../battle/sim/BattleCmd.ts";
import { CmdType } from "../../battle/sim/enums.ts";
import { pickCards, unwatched } from "../../battle/sim/trialBattles.ts";
import { RNG } from "../../battle/sim/Util.ts";
import { BattleManager } from "../../battle/view/BattleManager.ts";
import { PlainScreen } from "../../battle/view/PlainScreen.ts";
import { trial } from "./trial.ts";

/** Game time of a step of the simulation, in seconds. */
const STEP = 0.05;
/** Seconds that are played on the field before anybody looks, so that it is in full swing. */
export const LEAD = 5;

/** Runs the battle that the controller holds, and chooses cards at random. */
export class TrialFight extends PlainScreen {
  news!: Label;
  heroSpine?: Skeleton;
  archerxSpine?: Skeleton;
  wizardxSpine?: Skeleton;
  private restTime = 0;
  private picks = new RNG(1);

  override onLoad() {
    super.onLoad();
    for (const person of [this.heroSpine, this.archerxSpine, this.wizardxSpine])
      person?.play(person.has("idle1") ? "idle1" : "wait3", true);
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
    for (const { id, configId, hp, isBoss, _point } of battle.allEnemys.values()) {
      const pos = { x: _point.x, y: _point.y };
      manager.doCmd({ cmd: CmdType.CMD_CREATE_ENEMY, enemyId: id, configId, hp, boss: isBoss, pos }, this);
    }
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

  override updateWallHp() {
    this.news.text = `${this.wallHp} / ${BattleManager.instance.battle!.MaxHp}`;
  }
}
