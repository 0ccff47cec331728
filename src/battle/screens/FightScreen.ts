import { create } from "@bufbuild/protobuf";
import { type Node, stage, storage } from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { isAsked } from "../../net/ask.ts";
import { CNet } from "../../net/CNet.ts";
import { errorReport } from "../../net/errorReport.ts";
import type { PackageIn } from "../../net/PackageIn.ts";
import { PackageOut } from "../../net/PackageOut.ts";
import { SFinishInfinityBattleSchema } from "../../proto/gen/pro_infinity_pb.ts";
import { CData } from "../../state/CData.ts";
import { endBattle } from "../../state/changes/battles.ts";
import type { BattleCmd } from "../sim/BattleCmd.ts";
import { CmdType } from "../sim/enums.ts";
import { BattleEvent } from "../view/BattleEvent.ts";
import type { BattleScreen } from "../view/BattleScreen.ts";
import type { Ending, Fought } from "./ending.ts";
import { FightCards } from "./FightCards.ts";
import type { Lifting } from "./overlays/Curtain.tsx";
import type { UseDragonSkillPanel } from "./overlays/UseDragonSkillPanel.tsx";
import { preloadResultPictures } from "./results/preloadResultPictures.ts";
import { verifyRecord } from "./verifyRecord.ts";

/** Game time of a step, in seconds. */
const STEP = 0.05;
const SPEED = { normal: 1, fast: 1.8, withCard: 2.5 };
/** Seconds for which the last monster or the wall is seen to fall before the result lies over it. */
const LAST_LOOK = { won: 0.8, lost: 1.6 };

/**
 * Runs one battle on the screen. It steps the simulation in real time, hands what happened to the playback, stops for
 * everything that the player has to see or to choose, and tells the server how it ended. Each mode is a small class of
 * its own that says what is different.
 */
export abstract class FightScreen extends FightCards implements BattleScreen {
  backBtn!: Node;
  /** Shown at the normal speed, at 1.8 and at 2.5. */
  speedBtn1!: Node;
  speedBtn2!: Node;
  speedBtn3!: Node;
  dragonSkillPanel!: UseDragonSkillPanel;
  curtain!: Lifting;
  /** That of the pause screen, which stays until the result comes: the field would flash up between them. */
  dusk!: Node;

  /** Commands that wait until the player has made a choice, and those that are shown in this frame. */
  protected cmdsQue: BattleCmd[] = [];
  protected cmdsTemp: BattleCmd[] = [];
  isGamePause = false;
  /** The simulation is stepped. */
  isLogicBattleRunning = false;
  /** Real seconds that no step has used yet, and those that a step takes. */
  restTime = 0;
  logicRunDeltaTime = STEP;
  isGoFinish = false;
  isWin = false;
  /** When the end of the battle has been seen, in seconds of the stage. */
  private seenAt = 0;
  /** The sequence number of the finish request: the same whenever it is sent. */
  packNo = 0;
  round = 2;
  currentRound = 1;
  storyIdx = 1;
  /** The stage or floor. */
  protected stageId = 0;
  /** The pause screen is open, or on its way. */
  private isPausedByPlayer = false;
  /** A developer has begun this battle, and the server knows nothing of it. */
  private isTrial = false;
  private isCleared = false;

  override onLoad() {
    super.onLoad();
    this.battleManger.hasRetreated = false;
    FEvent.inst.on(BattleEvent.GAME_CONTINUE, this.onContinueGame, this);
    FEvent.inst.on(this.exitEvent, this.gameExit, this);
    FEvent.inst.on(BattleEvent.GAME_FINISH, this.goGameFinish, this);
    FEvent.inst.on(GameEvent.BATTLE_RE_SEND, this.goFightFinish, this);
    this.backBtn.on("touchStart", this.onBack, this);
    this.speedBtn1.on("touchStart", this.onSpeed1, this);
    this.speedBtn2.on("touchStart", this.onSpeed2, this);
    this.speedBtn3.on("touchStart", this.onSpeed3, this);
    this.showSpeedButton(this.speedBtn1);
    this.dragonSkillPanel.prepare();
  }

  protected readonly exitEvent: typeof BattleEvent.GAME_EXIT | typeof BattleEvent.TOWER_GAME_EXIT =
    BattleEvent.GAME_EXIT;

  /** Called once by whoever opens the screen. */
  abstract setData(...start: never[]): void;

  /** What every mode shows of a battle that is prepared. */
  protected present(title?: string, wall = this.battleManger.battle!.MaxHp) {
    const { battle, curStageCfg } = this.battleManger;
    this.stageId = curStageCfg.config_id ?? curStageCfg.chapter_id ?? 0;
    this.addSkillCards(battle!.Cards);
    this.beginLevels();
    if (title !== undefined && this.stageTitle) this.stageTitle.text = title;
    this.raiseWall(wall);
    this.isTrial = GameConfig.isDev && this.battleManger.randomSeed !== CData.playerInfo.stageBase.seed;
    CData.isBattle = true;
    CData.battleSendOver = true;
  }

  startBattle() {
    this.isStart = true;
    this.battleManger.battle!.Start();
    this.restTime = 0;
    this.isLogicBattleRunning = true;
    this.resumeGame();
    this.every(0.3, this.lookAround);
    this.after(3, preloadResultPictures);
    if (storage.get("isUseSpeed") === "1") this.onSpeed1();
  }

  /** What is checked a few times a second, not in every frame. */
  private lookAround = () => {
    if (!this.isGamePause) this.watchField();
  };
  protected watchField() {
    this.updateSibling();
  }

  // ---- Stepping

  override onUpdate(dt: number) {
    if (this.isLogicBattleRunning) {
      if (this.isGamePause || this.curtain.isDown) return;
      if (this.battleManger.battle!.IsFinish) this.isLogicBattleRunning = false;
      this.runSteps(dt);
    }
    for (const cmd of this.cmdsTemp.splice(0)) this.play(cmd);
  }

  /** An error in one command is reported and doesn't stop the others: the battle may wait for a panel that they open. */
  private play(cmd: BattleCmd) {
    try {
      this.battleManger.doCmd(cmd, this);
    } catch (error) {
      errorReport.reportError(error);
    }
  }

  /** As many steps as the time allows. After a stop the time of those that were still due is kept. */
  private runSteps(dt: number) {
    const manager = this.battleManger;
    const battle = manager.battle!;
    this.restTime += dt;
    let due = Math.floor(this.restTime / this.logicRunDeltaTime);
    this.restTime -= due * this.logicRunDeltaTime;
    for (; due > 0; due--) {
      manager.usedTime += 1;
      this.showTime(STEP * manager.usedTime);
      battle.Run();
      this.cmdsQue.push(...battle.AllCmd);
      battle.AllCmd.length = 0;
      const hasStopped = this.release();
      if (battle.IsFinish && !this.isGoFinish) this.finish();
      if (!hasStopped) continue;
      this.isLogicBattleRunning = false;
      this.restTime += (due - 1) * this.logicRunDeltaTime;
      return;
    }
  }

  /** Passes commands on, up to the first that needs the player's attention. Returns whether there was one. */
  protected release() {
    const stop = this.cmdsQue.findIndex(isStop);
    this.cmdsTemp.push(...this.cmdsQue.splice(0, stop < 0 ? this.cmdsQue.length : stop + 1));
    return stop >= 0;
  }

  // ---- Speed

  onSpeed1() {
    const { isHaveSpeedCard } = this.battleManger;
    this.changeSpeed(isHaveSpeedCard ? SPEED.withCard : SPEED.fast, isHaveSpeedCard ? this.speedBtn3 : this.speedBtn2);
    storage.set("isUseSpeed", "1");
  }
  onSpeed2() {
    this.changeSpeed(SPEED.normal, this.speedBtn1);
    storage.set("isUseSpeed", "2");
  }
  onSpeed3() {
    this.onSpeed2();
  }

  private changeSpeed(rate: number, button: Node) {
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    this.showSpeedButton(button);
    this.battleManger.gameRate = rate;
    this.resetGameRate();
  }
  private showSpeedButton(shown: Node) {
    for (const button of [this.speedBtn1, this.speedBtn2, this.speedBtn3]) button.active = button === shown;
  }

  resetGameRate() {
    this.logicRunDeltaTime = STEP / this.battleManger.gameRate;
    if (!this.isGamePause) this.renewSpeed();
  }

  // ---- Pause

  pauseGame() {
    if (this.isGamePause) return;
    this.isGamePause = true;
    this.isLogicBattleRunning = false;
    this.freeze();
  }

  /** Does nothing while an overlay is open: it calls this again when it closes. */
  resumeGame() {
    if (
      !this.isGamePause ||
      this.battleManger.hasRetreated ||
      this.isPausedByPlayer ||
      this.overlays.some(node => node?.active)
    )
      return;
    this.isGamePause = false;
    this.isLogicBattleRunning = this.isStart;
    this.unfreeze();
  }

  /** Each of them holds the battle. */
  protected get overlays(): (Node | undefined)[] {
    return [
      this.chooseSkillPanel?.node,
      this.bossSkillGetPanel?.node,
      this.dragonSkillPanel.node,
      this.choosedSkillsDescPanel.node,
    ];
  }

  /** Something has closed: the pause screen, the owned skills, or the pet's entrance, which can end beneath both. */
  onContinueGame() {
    const isPetsEnd = this.isPetComing && !this.dragonSkillPanel.node.active;
    if (isPetsEnd) this.isPetComing = false;
    else this.isPausedByPlayer = false;
    this.resumeGame();
  }
  private isPetComing = false;

  useDragonSkill() {
    this.pauseGame();
    this.isPetComing = true;
    this.dragonSkillPanel.show();
  }

  /** Nobody can leave a battle that has ended, nor one whose finish request is on its way. */
  protected get isOver() {
    return this.isGoFinish || this.isTelling;
  }
  protected get isTelling() {
    return !!this.ending && isAsked(this.ending.method);
  }

  onBack() {
    if (this.isOver || this.isPausedByPlayer) return;
    FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
    this.pauseGame();
    this.isPausedByPlayer = true;
    this.battleManger.gameLevel = this.curExprienceLv;
    shell.showFightPausePanel();
  }

  // ---- The end

  private finish() {
    const manager = this.battleManger;
    const battle = manager.battle!;
    this.isGoFinish = true;
    manager.gameLevel = this.reachedLevel;
    manager.star = battle.GetStar();
    this.isWin = battle.IsWin;
    this.stopTimers();
    const isLost = !this.isWin && battle.player.isDead;
    this.seenAt = stage.now + (isLost ? LAST_LOOK.lost : LAST_LOOK.won);
    if (isLost) this.loseWall();
    this.goFightFinish();
  }
  protected get reachedLevel() {
    return this.curExprienceLv;
  }

  /** The player retreats. */
  goGameFinish() {
    if (this.isOver) return;
    this.pauseGame();
    this.dusk.active = true;
    this.battleManger.hasRetreated = true;
    this.isPausedByPlayer = false;
    this.battleManger.gameLevel = this.curExprienceLv;
    this.battleManger.star = this.starsOfRetreat;
    this.isWin = this.starsOfRetreat > 0;
    this.goFightFinish();
  }
  protected readonly starsOfRetreat: number = 0;

  /** How the mode's battles end for the server. It knows nothing of those that have none. */
  protected readonly ending?: Ending;

  /** Tells the server how the battle ended. Also when the session is back after the answer was lost. */
  goFightFinish() {
    if (!this.ending || this.isTrial) return this.onFightFinishBack();
    // The session, once restored, asks for it again.
    if (!CNet.isConnect) return shell.showLoading();
    this.packNo ||= ++PackageOut.packNo;
    const { randomSeed: seed, battle } = this.battleManger;
    const { Level: gameLevel, KillCount: monsterCount } = battle!;
    const verifyData = verifyRecord(this.battleManger);
    const { method, claim } = this.ending;
    // a message that has no such field leaves it out
    const finish = { seed, gameLevel, monsterCount, verifyData, ...claim(this.fought, verifyData) };
    CNet.call(PackageOut.pack(method, finish, this.packNo), reply => this.onFightFinishBack(reply));
  }

  private get fought(): Fought {
    const { stageId, isWin } = this;
    const { star, battle } = this.battleManger;
    return { stageId, isWin, star, gameLevel: battle!.Level, battle: battle! };
  }

  /** Nothing is owed any more. Without a reply the server wasn't asked, and there is nothing to win. */
  onFightFinishBack(reply?: PackageIn) {
    this.isGoFinish = true; // also after a retreat: it can't be left once more
    CData.battleSendOver = false;
    const result = reply?.getProtoFormatData(this.ending!.method.output) ?? create(SFinishInfinityBattleSchema);
    this.battleManger.finishPanelSkillLvs = this.skillCdPanel.getSkillLvs();
    // a screen that is gone meanwhile shows nothing more
    if (this.isValid) this.conclude(() => this.showResult(result));
    if (!reply) return;
    endBattle(CData.playerInfo);
    this.ending!.change(CData.playerInfo, this.fought);
    FEvent.emitAll(this.ending!.events);
  }

  /** Waits until everybody has seen how the battle ended, and the cards that an elite stage's last boss has left. */
  private conclude(show: () => void) {
    const left = this.seenAt - stage.now;
    if (left > 0) this.after(left, () => this.conclude(show));
    else if (this.battleManger.battle!.IsFinish && this.bossSkillGetPanel?.node.active)
      FEvent.inst.once(BattleEvent.DO_BOSS_SKILL_GETTED, show, this);
    else show();
  }

  protected showResult(result: unknown) {
    this.battleManger.curStageResult = result;
    shell.showFightFinishPanel(this.isWin);
  }

  /** `goesOn`: the next battle follows at once, and the music with it. */
  gameExit(goesOn = false) {
    this.clearBattle();
    this.node.destroy();
    if (!goesOn) AudioManager.inst.play("sound/bgm_main");
  }

  override clearBattle() {
    this.isLogicBattleRunning = false;
    this.isCleared = true;
    super.clearBattle();
  }

  /** Also when the screen was taken away without an exit, unless the next battle has begun already. */
  override onDestroy() {
    if (!this.isCleared && this.battleManger.numC === this.numC) this.clearBattle();
  }
}

/** What the player has to see or to choose before the battle goes on. */
export const isStop = ({ cmd }: BattleCmd) => cmd === CmdType.CMD_LEVELUP || cmd === CmdType.CMD_BOSS_RANDOM_CARDS;
