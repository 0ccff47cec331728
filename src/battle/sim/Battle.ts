import { st_dragon_battle } from "../../config/seasonal/st_dragon_battle.ts";
import { st_dragon_body } from "../../config/seasonal/st_dragon_body.ts";
import type { BattleCmd } from "./BattleCmd.ts";
import type { BattleInput, ChooseRule, ReplayRecord } from "./BattleInput.ts";
import type { SkillUse } from "./cast/SkillUse.ts";
import { checkInput } from "./checkInput.ts";
import { chooseCards, getChooseCount, newEntry, randomCards } from "./choices.ts";
import { onBuffKillEnemy, onEnemyDead } from "./deaths.ts";
import { createDragonEnemy, dragonEnemyRun } from "./dragon.ts";
import { enemyRun } from "./enemyHalf.ts";
import { BattleMode, BattleResult, BattleStatus, CmdType, Global, PassiveType } from "./enums.ts";
import { allCards, getSkillCardCount } from "./hero/cardPool.ts";
import { setUseDefaultSkill, setUseDefaultSkillTarget, skillCDCmd, subSkillCDPercent } from "./hero/casting.ts";
import { addSkillCards } from "./hero/offers.ts";
import { PlayerData } from "./hero/PlayerData.ts";
import { playerAttack, useBaseSkill, useBaseSkillByPos } from "./heroHalf.ts";
import type { Buff } from "./monster/Buff.ts";
import type { Enemy, SpawnRecord } from "./monster/Enemy.ts";
import type { EnemySkillEffect } from "./monster/EnemySkillEffect.ts";
import type { Point } from "./Point.ts";
import { lanesRun } from "./pvp.ts";
import { Stage } from "./Stage.ts";
import { addEnemy, createEndlessEnemy, createEnemy } from "./spawning.ts";

/** The endless group with the hard rules. */
const HARD_ENDLESS = 6002;

/**
 * One fight, in frames of 50 ms. A seed, an input and the choices of cards decide everything that happens in it: client
 * and server fight the same battle. It knows no clock, no screen and no network; what happens comes out as commands.
 *
 * This class holds the battle's state and the order of a frame. The rest is found by what it does: heroHalf.ts and
 * enemyHalf.ts, spawning.ts, deaths.ts, queries.ts, choices.ts, and dragon.ts and pvp.ts for those modes.
 */
export class Battle {
  /** False: the battle makes no commands, and runs ten times as fast. The outcome is the same. */
  static IsNeedCmd = true;

  readonly _monsterGroupId: number;
  readonly _mode: BattleMode;
  _seed1: number;
  _seed2: number;
  _status = BattleStatus.BS_READY;
  _result = BattleResult.BR_NONE;
  _frame = 0;
  /** The cards of a level-up were just chosen: the next run keeps the frame number. */
  _isPause = false;

  readonly _player!: PlayerData;
  /** None for the dragon and in PvP. */
  readonly _stage: Stage | null = null;
  /** In order of creation, as a map by id and as a list. */
  readonly _enemys = new Map<number, Enemy>();
  _enemyList: Enemy[] = [];
  /** The same monsters, the nearest to the wall first. */
  _enemySort: Enemy[] = [];
  readonly _boss: Enemy[] = [];
  readonly _deads: number[] = [];
  _enemyEffects: EnemySkillEffect[] = [];
  _skillUses: SkillUse[] = [];
  _waitSkillUses: SkillUse[] = [];
  _effectIdGen = 1;
  _enemyIdGen = 1;
  _cmds: BattleCmd[] = [];
  readonly _skillDamages = new Map<number, number>();
  _killCount = 0;
  readonly _enemyExtCfg: { enemyBuffs: readonly number[]; bossBuffs: readonly number[] };

  readonly _unionChoose: ChooseRule;
  readonly _startChoose: ChooseRule;
  readonly _lvChoose: ChooseRule;
  _unionChooseCount: number;
  _waitCardTimes: number;
  _levelUpTimes = 0;
  _randomCards: number[] = [];
  _curOp = newEntry();
  readonly _replay: ReplayRecord = { unions: [], starts: [], levels: [] };

  /** Frame in which the last round was complete. */
  _roundFrame = 0;
  readonly _dragonHpBase: number = 0;
  _dragonBodyIdx = 0;
  _dragonCreateFrame = 0;
  readonly _pvpDamages: number[][] = [];

  constructor(monsterGroupId: number, input: BattleInput, seed: number, mode = BattleMode.NORMAL) {
    checkInput(monsterGroupId, input, seed, mode);
    this._monsterGroupId = monsterGroupId;
    this._mode = mode;
    this._seed1 = seed;
    this._seed2 = seed;
    const { player, follower, enemy, choose } = input;
    if (this.IsPvP && !player.passiveSkills.includes(Global.PVP_PASSIVE)) player.passiveSkills.push(Global.PVP_PASSIVE);
    this._player = new PlayerData(this, player, follower);
    if (this.IsDragon) this._dragonHpBase = st_dragon_battle[monsterGroupId].hp_base;
    else if (!this.IsPvP) {
      this._stage = new Stage(monsterGroupId, this);
      this._player.setLevels(this._stage.levels);
    }
    this._enemyExtCfg = enemy ?? { enemyBuffs: [], bossBuffs: [] };
    this._unionChoose = choose?.union ?? { randomCount: 0, chooseCount: 0, times: 0 };
    this._startChoose = choose?.start ?? { randomCount: 0, chooseCount: 0, times: 0 };
    this._lvChoose = choose?.level ?? {
      randomCount: Global.RANDOM_SKILL_COUNT,
      chooseCount: Global.CHOOSE_SKILL_COUNT,
      times: 1,
    };
    this._unionChooseCount = this._unionChoose.times;
    this._waitCardTimes = this._unionChoose.times || this._startChoose.times;
  }

  /** Begins, once every choice before the battle is made. */
  Start() {
    if (this._waitCardTimes !== 0) return;
    this._status = BattleStatus.BS_PLAYING;
    if (this.IsEndless) this._stage!.readyEndless(this);
  }

  /** One frame. */
  Run() {
    if (this._status !== BattleStatus.BS_PLAYING) return;
    if (!this._isPause) this._frame += 1;
    playerAttack(this);
    if (this.levelUp()) return;
    this.runEnemies();
    if (this.IsFinish || this.levelUp()) return;
    if (this.IsNeedCmd) this.addCmd({ cmd: CmdType.CMD_SKILL_CD, cds: skillCDCmd(this._player) });
    this._isPause = false;
  }

  /**
   * Takes the levels that are due. Returns whether the battle waits for a choice of cards now. It does so even when the
   * hero fell in this frame: the choice brings the battle back to life.
   */
  private levelUp() {
    const hero = this._player;
    while (hero.checkLevelUp()) {
      if (this._lvChoose.times > 0) this._status = BattleStatus.BS_PAUSE;
      this.addCmd({ cmd: CmdType.CMD_LEVELUP, level: hero.level, count: hero.killCount });
      this._levelUpTimes += 1;
      this._waitCardTimes = this._lvChoose.times;
      const heal = hero.getPassiveSkill(PassiveType.PT_HP_ADD_LVUP);
      if (heal) hero.addHpPercent(heal.effect_arg1, PassiveType.PT_HP_ADD_LVUP);
    }
    return this.IsWaitChoose;
  }

  private runEnemies() {
    const isTimeUp = this._frame >= Global.MAX_FRAME;
    if (this.IsPvP) {
      lanesRun(this);
      return;
    }
    if (this.IsDragon) {
      createDragonEnemy(this);
      dragonEnemyRun(this);
      if (isTimeUp) this.finish(BattleResult.BR_LOSE);
      return;
    }
    if (this.IsEndless) createEndlessEnemy(this);
    else createEnemy(this);
    enemyRun(this);
    // the last monster's death wins, even when the wall has fallen in the same frame
    if (this._enemys.size === 0 && this._stage!.isFinish) {
      this._player.checkHalfHpPassiveAddEnd();
      this.finish(BattleResult.BR_WIN);
    } else if (isTimeUp && !this.IsEndless) this.finish(BattleResult.BR_LOSE);
  }

  finish(result: BattleResult) {
    this._status = BattleStatus.BS_FINISH;
    this._result = result;
  }

  /** A blow reaches the wall. `effectId` is what landed, 0 for nothing that was seen to fly. */
  playerSubHp(damage: number, _enemyId: number, effectId: number) {
    const hero = this._player;
    hero.subHp(damage);
    this.addCmd({ cmd: CmdType.CMD_ENEMY_DAMAGE, sub: damage, hp: hero.hp, effectId });
    hero.checkHalfHpPassiveAdd();
    if (hero.isDead) this.finish(BattleResult.BR_LOSE);
  }

  get IsFinish() {
    return this._status === BattleStatus.BS_FINISH;
  }
  get IsWin() {
    return this._result === BattleResult.BR_WIN;
  }
  /** A level-up waits for its cards. */
  get IsWaitChoose() {
    return this._status === BattleStatus.BS_PAUSE;
  }
  get Frame() {
    return this._frame;
  }
  /** The commands since the list was last emptied. It is the battle's own list: empty it after every run. */
  get AllCmd() {
    return this._cmds;
  }
  get KillCount() {
    return this._killCount;
  }
  /** From 1; 0 as long as the hero is being made. */
  get Level() {
    return this._player ? this._player.level : 0;
  }
  /** Kills that each level needs. */
  get Levels(): readonly number[] {
    return this._stage?.levels ?? [];
  }
  /** Monsters on the field and those to come. */
  get RestCount() {
    if (this.IsDragon) return st_dragon_body.length - this._killCount;
    return this._enemys.size + (this._stage?.restCount ?? 0);
  }
  get Cards() {
    return allCards(this._player);
  }
  get Skills() {
    return this._player._skills.map(skill => skill.skillId);
  }
  get MaxHp() {
    return this._player.maxHp;
  }
  /** Cards that a passive gave the hero before the battle. */
  get PassiveAddCards() {
    return this._player._passiveAddCards;
  }
  /** Choices that are still due, the one in hand included. */
  get WaitTimes() {
    return this._waitCardTimes;
  }
  get Replay() {
    return this._replay;
  }
  /** By skill, in the order in which they first did damage. */
  get SkillDamages(): ReadonlyMap<number, number> {
    return this._skillDamages;
  }
  get TotalDamage() {
    let total = 0;
    for (const damage of this._skillDamages.values()) total += damage;
    return Math.floor(total);
  }
  get DamageBossHpPercent() {
    return this._boss.length === 0 ? 0 : 100 - this._boss[0].hpPercent;
  }
  /** Damage in each lane, a row for every second. */
  get PvpDamage() {
    return this._pvpDamages;
  }
  get player() {
    return this._player;
  }
  get allEnemys(): ReadonlyMap<number, Enemy> {
    return this._enemys;
  }
  get IsDragon() {
    return this._mode === BattleMode.DRAGON;
  }
  get IsEndless() {
    return this._mode === BattleMode.ENDLESS;
  }
  get IsElement() {
    return this._mode === BattleMode.ELEMENT;
  }
  get IsTower() {
    return this._mode === BattleMode.TOWER;
  }
  get IsPvP() {
    return this._mode === BattleMode.PVP;
  }
  get IsHardEndless() {
    return this.IsEndless && this._monsterGroupId === HARD_ENDLESS;
  }

  GetStar() {
    if (!this.IsWin) return 0;
    const { hp, maxHp } = this._player;
    return hp >= maxHp ? 3 : hp >= 0.5 * maxHp ? 2 : 1;
  }
  GetSkillCardCount(skillId: number) {
    return getSkillCardCount(this._player, skillId);
  }

  /** Whether the hero casts its first skill by itself. It does unless it is told otherwise. */
  SetAuto(isAuto: boolean) {
    this._player._isAuto = isAuto;
  }
  UseDefaultSkill(x: number, y: number) {
    setUseDefaultSkill(this._player, x, y);
  }
  UseDefaultSkillToEnemy(enemyId: number) {
    setUseDefaultSkillTarget(this._player, enemyId);
  }

  /** Draws an offer for the choice that is due. Every call counts as one more draw. */
  RandomCards() {
    return randomCards(this);
  }
  /** Cards to be picked from the present offer. */
  GetChooseCount() {
    return getChooseCount(this);
  }
  /** Picks cards of the last offer by their positions from 1. Returns what the hero gained, null for a wrong choice. */
  ChooseCards(indexes: readonly number[]) {
    return chooseCards(this, indexes);
  }
  /** Gives the hero a card that no offer holds. The replay record does not know of it. */
  AddFixCard(cardId: number) {
    return addSkillCards(this._player, [cardId]);
  }
  /** Brings the next round forward. */
  Accelerate() {
    this._stage?.skipFrame(this._frame);
  }

  /** From min up to, but never, max. The combat's own stream; without a choice it does not move. */
  random1(min: number, max: number) {
    if (max - min <= 0) return min;
    this._seed1 = nextState(this._seed1);
    return Math.floor(this._seed1 % (max - min)) + min;
  }
  /** The same for everything that has to do with cards. */
  random2(min: number, max: number) {
    if (max - min <= 0) return min;
    this._seed2 = nextState(this._seed2);
    return Math.floor(this._seed2 % (max - min)) + min;
  }
  /** A chance in per mille. Everything but 0 costs a draw. */
  probHapen(chance: number) {
    return chance !== 0 && this.random1(1, 1000) < chance;
  }

  get IsNeedCmd() {
    return Battle.IsNeedCmd;
  }
  addCmd(cmd: BattleCmd) {
    if (Battle.IsNeedCmd) this._cmds.push(cmd);
  }
  popCmd() {
    if (Battle.IsNeedCmd) this._cmds.pop();
  }
  ClearCmd() {
    this._cmds = [];
  }
  getEffectId() {
    return this._effectIdGen++;
  }

  addSkillDamage(skillId: number, damage: number, enemyId: number) {
    this._skillDamages.set(skillId, (this._skillDamages.get(skillId) ?? 0) + damage);
    if (this.IsPvP && enemyId >= 1 && enemyId <= 5) this._pvpDamages.at(-1)![enemyId - 1] += damage;
  }
  subSkillCdPercent(skillId: number, percent: number) {
    subSkillCDPercent(this._player, skillId, percent);
  }

  // what monsters and effects ask of the battle
  addEnemy(record: SpawnRecord, point: Point) {
    addEnemy(this, record, point);
  }
  onEnemyDead(enemyId: number, isBoss: boolean) {
    onEnemyDead(this, enemyId, isBoss);
  }
  onBuffKillEnemy(buff: Buff, enemy: Enemy) {
    onBuffKillEnemy(this, buff, enemy);
  }
  useBaseSkill(skillId: number, enemy: Enemy) {
    useBaseSkill(this, skillId, enemy);
  }
  useBaseSkillByPos(skillId: number, point: Point) {
    useBaseSkillByPos(this, skillId, point);
  }
}

/** The product is too large for a double to hold exactly. That rounding is part of the sequence: no BigInt here. */
const nextState = (state: number) => Math.floor((1103515245 * state + 123456) % 4294967295);
