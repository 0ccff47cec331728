import { type Node, type Point, storage } from "#engine";
import { MonthCard } from "../../config/shop/MonthCard.ts";
import { above } from "../../core/Shell.ts";
import type { SStartPvpBattle } from "../../proto/gen/pro_pvp_pb.ts";
import type { RandomChoose } from "../../proto/gen/verify_pb.ts";
import type { BattleSetup } from "../../state/battleInput/setup.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import type { Battle } from "../sim/Battle.ts";
import type { BattleCmd } from "../sim/BattleCmd.ts";
import type { BattleInput } from "../sim/BattleInput.ts";
import { BattlePools } from "./BattlePools.ts";
import type { BattleScreen } from "./BattleScreen.ts";
import { FightType } from "./FightType.ts";
import type { MessageFloat } from "./numbers/MessageFloat.tsx";
import type { NumFloat } from "./numbers/NumFloat.tsx";
import type { NumFloatPassive } from "./numbers/NumFloatPassive.tsx";
import * as numbers from "./numbers/numbers.ts";
import type { ObjPool } from "./numbers/ObjPool.ts";
import { doCmd } from "./playback/doCmd.ts";
import type { StageCfg } from "./setup/StageCfg.ts";
import * as setups from "./setup/setups.ts";

/**
 * The battle view controller, one for the whole run. It prepares the battle of each mode, holds what the parts of a
 * battle's screen share, keeps the pools of all that is seen, and shows what the simulation tells.
 *
 * What it does stands in other files: setup/, playback/, numbers/, BattlePools.ts.
 */
export class BattleManager extends BattlePools {
  static instance: BattleManager;

  // ---- The battle, from its setup to the next one

  battle: Battle | null = null;
  playerData: BattleInput | null = null;
  randomSeed = 0;
  fightType = FightType.MAIN;
  /** The start reply of a main, endless or test battle, which those screens prepare themselves. */
  curStageInfo: { seed: number; setup?: BattleSetup } | undefined;
  curStageCfg!: StageCfg;
  /** Kills that each level needs. */
  stageLvs: readonly number[] = [];
  pvpData!: SStartPvpBattle;
  isReconnect = false;

  // ---- How it is shown

  /** 1, 1.8, or 2.5 with the permanent month card. */
  gameRate = 1;
  /** Whether the player may fight at that last speed. */
  get isHaveSpeedCard() {
    return MonthHelper.isActive(MonthCard.PERMANENT);
  }
  isShowDamage = false;

  // ---- The choice of cards

  chooseCardRefreshTimes = 1;
  /** The battle's first new draw has been paid with an advertisement. */
  advRefresh = false;
  curChoseCard: RandomChoose | null = null;
  chooseCards: RandomChoose[] = [];
  choosedCardNum = 0;
  maxChoosedCardsTimes = 0;
  /** How much further a picked card is eaten away every 0.02 s. */
  readonly choosCardDispearSpeed = 0.06;

  // ---- How far it has come, and how it ended

  /** Steps that have been run. */
  usedTime = 0;
  /** The player has left before it had an end of its own. */
  hasRetreated = false;
  star = 0;
  gameLevel = 0;
  waveTimes = 0;
  finishPanelSkillLvs: Record<number, number> = {};
  /** The reply to the finish request. */
  curStageResult: unknown = null;
  dragonFinshScore = 0;
  /** Of an endless battle that is over; 0 in all other modes. */
  endlessScore = 0;

  // ---- Numbers that float over the field

  numC: Node | null = null;
  passiveC: Node | null = null;
  numFloatPool: ObjPool<NumFloat> | null = null;
  msgFloatPool: ObjPool<MessageFloat> | null = null;
  elmFloatNumPool: ObjPool<NumFloatPassive> | null = null;
  numFloatTotal = 0;
  msgFloatTotal = 0;

  override onLoad() {
    BattleManager.instance = this;
    above.BattleManager = this;
    this.initBattleSetting();
  }

  initBattleSetting() {
    this.isShowDamage = storage.get("isShowDamage") !== "1";
  }

  /** The hero casts the first skill by itself. */
  setSkillAuto() {
    this.battle?.SetAuto(true);
  }

  // ---- Setting up a battle, by mode

  init() {
    setups.mainFight(this);
  }
  initGoldFight(seed: number, stageId: number) {
    setups.goldFight(this, seed, stageId);
  }
  initEliteFight(seed: number, stageId: number) {
    setups.eliteFight(this, seed, stageId);
  }
  initTowerFight(seed: number, floor: number) {
    setups.towerFight(this, seed, floor);
  }
  /** The floor after a won one, with the hit points and cards that are left. */
  createTowerNextFight(seed: number, floor: number, hp: number, cards: readonly number[]) {
    setups.nextTowerFight(this, seed, floor, hp, cards);
  }
  initDiamondFight(seed: number, stageId: number) {
    setups.diamondFight(this, seed, stageId);
  }
  initDragonFight(seed: number, dragonInfo: { battleId: number; buffConfigId: number }) {
    setups.dragonFight(this, seed, dragonInfo);
  }
  initElementFight(seed: number, chapterId: number) {
    setups.elementFight(this, seed, chapterId);
  }
  initEndlessFightPanel(isHard: boolean) {
    setups.endlessFight(this, isHard);
  }
  initPvpFightPanel(pvpData: SStartPvpBattle) {
    setups.pvpFight(this, pvpData);
  }
  initCheatFightPanel() {
    setups.testFight(this);
  }

  // ---- Showing it

  /** Shows one command of the simulation on the screen that runs the battle. */
  doCmd(cmd: BattleCmd | undefined, panel: BattleScreen) {
    if (cmd) doCmd(this, cmd, panel);
  }

  initNumFloatNodes(container: Node) {
    numbers.initNumFloatNodes(this, container);
  }
  initNumFloatPassive(container: Node) {
    numbers.initNumFloatPassive(this, container);
  }
  showHurtNum(pos: Point, value: number, crit = false) {
    numbers.showHurtNum(this, pos, value, crit);
  }
  showAddHpNum(pos: Point, value: number, _crit = false) {
    numbers.showAddHpNum(this, pos, value);
  }
  showMiss(pos: Point) {
    numbers.showMiss(this, pos);
  }
  showBlock(pos: Point) {
    numbers.showBlock(this, pos);
  }
  showElmPassiveNum(pos: Point, value: number, type: number) {
    numbers.showElmPassiveNum(this, pos, value, type);
  }
  collectFloatNum(item: NumFloat) {
    this.numFloatPool?.collect(item);
  }
  collectMsgNum(item: MessageFloat) {
    this.msgFloatPool?.collect(item);
  }
  collectElmPassiveNum(item: NumFloatPassive) {
    this.elmFloatNumPool?.collect(item);
  }
  destroyNumFloatNodes() {
    numbers.destroyNumFloatNodes(this);
  }
}
