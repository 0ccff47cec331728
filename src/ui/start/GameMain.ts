import { create } from "@bufbuild/protobuf";
import {
  bundle,
  Camera,
  Component,
  type Label,
  loadOtherLetters,
  type Node,
  type ProgressBar,
  prepareAtlases,
  tween,
  untilNextTry,
} from "#engine";
import { AudioManager } from "../../core/AudioManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { above, shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { CNet } from "../../net/CNet.ts";
import { errorReport } from "../../net/errorReport.ts";
import { StageType } from "../../proto/gen/common_pb.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";
import { SStartStageSchema } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { MarqueeData } from "../../state/MarqueeData.ts";
import type { LoginPanel } from "./LoginPanel.ts";

/** The first battle, whose pictures are made ready while somebody types their name: it begins without a pause. */
const firstPackage = ["Fight", "assets/battle/meadow"];
/** The grounds of the main screens. */
const mainScreens = ["assets/main/BG2", "assets/shop/BG_zhanling", "assets/equip/BG_temp"];
/** One picture of each sheet without which the first of them looks empty. */
const firstSight = ["assets/main/stage_1", "assets/main/cloud_1", "assets/tab/stage", "assets/monster/2001/body"];

/** Seconds between two questions for news of other players. */
const marqueePeriod = 600;

/** The camera's way when something heavy falls, one place every 0.02 s. */
const jolts = [
  [5, 7],
  [-6, 7],
  [-10, 3],
  [3, -6],
  [-5, 5],
  [2, -8],
  [-8, -10],
  [3, 10],
  [0, 0],
] as const;

/** The start scene: leads from the launch to the main screen, then stays to serve the whole run. */
export class GameMain extends Component {
  loadingBar!: ProgressBar;
  loadingInfoLab!: Label;
  version!: Label;
  login!: LoginPanel;
  /** What shows until the game is loaded: the picture, the logo, how to start again, the bar. */
  ground!: Node;
  launch!: Node;
  logo!: Node;
  restart!: Node;
  progress!: Node;
  /** For whom the game is made, and the button that tells it. */
  ageAdvice!: Node;
  ageButton!: Node;
  notice!: Node;
  noticeText!: Label;
  /** How far the bar has come: reports may arrive out of order, and it never goes back. */
  private shown = 0;
  /** Ends when battles can begin. */
  private battles?: Promise<void>;
  /** Ends when all sounds are here. */
  private sounds?: Promise<void>;

  override onLoad() {
    this.version.text = GameConfig.showVersion + (host.wechat?.isRelease === false ? "a" : "");
    FEvent.inst.on("doAllLoading", this.loadGameUI, this);
    FEvent.inst.on("gamemsg", this.onGameMsg, this);
    FEvent.inst.on(GameEvent.GET_GATEWAY_BACK, this.gateWayMsg, this);
    FEvent.inst.on(GameEvent.BUTTON_CLICK_SOUND, this.playClickEffect, this);
    FEvent.inst.on("CameraShake", this.cameraShake, this);
    host.bytedance?.onShow(location => {
      CData.ttSldOpen = location === "sidebar_card";
      FEvent.emit(GameEvent.DY_SLIDER_UPDATE);
    });
    AudioManager.inst.init();
    (host.wechat ?? host.bytedance)?.initPlatformOpt();
  }

  override onStart() {
    shell.init(this);
    GameConfig.init();
    this.logo.active = GameConfig.type !== 4;
    tween(this.logo).to(1.6, { scale: 1.04 }, "quadInOut").to(1.6, { scale: 1 }, "quadInOut").repeat();
    CData.init();
    errorReport.initReport();
    this.checkSDKInit();
    if (GameConfig.isDev)
      globalThis.addEventListener?.("keydown", ({ key, target }) => {
        if (!(target instanceof HTMLInputElement)) this.onCheatKeyDown(key); // somebody may be typing a name
      });
  }

  // ---- From the launch to the login

  private checkSDKInit() {
    if (host.android?.isInitSDK() === false) this.after(1, () => this.checkSDKInit());
    else
      this.open("GameUI").then(() => {
        CNet.connectServer(() => this.onServerConnected());
        this.battles = this.loadBattles();
      });
  }

  /** More than half of what a first visit loads: the login form doesn't wait for it. */
  private async loadBattles() {
    await this.open("Battle");
    if (typeof globalThis.history?.state === "number") history.replaceState(null, ""); // index.html counts anew
    shell.initBattleManger();
    const missing = await bundle("Battle").loadAll(firstPackage);
    if (missing.size) console.error("loadFirstPackage err:", [...missing.keys()]);
    loadOtherLetters();
    this.sounds = AudioManager.inst.prepare();
  }

  /** Opens a bundle, however long the network is away. The bar follows, unless news of a login without a form stand there. */
  private async open(name: string): Promise<void> {
    const isTold = () => name === "GameUI" || CData.isLogin || this.login.node.active;
    this.shown = 0;
    try {
      await bundle(name).open((done, total) => {
        const part = this.reach(done / total);
        if (isTold()) this.setProgressBar(part, 1);
      });
    } catch (error) {
      errorReport.reportError(error);
      if (isTold()) this.onGameMsg("加载失败，请检查网络，或更新浏览器后再试");
      await untilNextTry();
      await this.open(name);
    }
  }

  private reach(part: number) {
    this.shown = Math.max(this.shown, part);
    return this.shown;
  }

  /** Kind 1 is the first package, any other an update of the game's files. */
  setProgressBar(part: number, kind: number) {
    this.loadingBar.value = part;
    const doing = kind === 1 ? Text_ch.Load_Frsit_Package_Tip : Text_ch.Load_Down_Hot_Tip;
    this.loadingInfoLab.text = `${doing}${Math.floor(part * 100)}%`;
  }

  private onServerConnected() {
    if (this.loadingInfoLab.isValid) this.setProgressBar(this.shown, 1); // it may still say that the network is missing
    this.login.doLogin();
    if (host.android) this.version.text = host.android.hotUpdate(this);
  }

  upToDate() {
    this.restart.active = false;
  }

  /** The gateway says why nobody may come in. */
  private gateWayMsg({ ret, data }: { ret: number; data: string }) {
    if (ret !== 1001) return;
    this.noticeText.text = data;
    this.notice.active = true;
  }

  closeNotice() {
    this.notice.active = false;
    if (CData.isLogin) CNet.serverError(); // nothing brings this session back
  }

  /** News of the login, and of what went wrong on the way. */
  private onGameMsg(text: string) {
    if (this.loadingInfoLab.isValid) this.loadingInfoLab.text = text;
  }

  // ---- From the login to the main screen

  private async loadGameUI() {
    this.progress.active = true;
    this.setProgressBar(this.shown, 1);
    await this.battles;
    this.takeUpBattle();
    const isFighting = !!CData.playerInfo.stageBase?.battleType; // then sounds are needed first
    if (isFighting) this.sounds?.then(prepareAtlases);
    else prepareAtlases();
    this.shown = 0;
    this.loadingBar.value = 0;
    this.loadingInfoLab.text = "loading……0%";
    const wanted = isFighting ? mainScreens : [...mainScreens, ...firstSight];
    await bundle("GameUI").loadAll(wanted, (done, total) => {
      this.loadingBar.value = this.reach(done / total);
      this.loadingInfoLab.text = `loading……加载UI ${Math.floor(this.shown * 100)}%`;
    });
    this.assetAllLoaded();
    this.requestMarquee();
    this.every(marqueePeriod, () => this.requestMarquee());
  }

  private assetAllLoaded() {
    this.progress.destroy();
    shell.showMainPanel();
    this.ground.active = false;
    for (const node of [this.launch, this.ageAdvice, this.ageButton]) node.destroy();
  }

  /** Somebody new is in their first battle. One that was never finished starts over, with the seed that it had. */
  private takeUpBattle() {
    const { BattleManager } = above;
    const { seed = 0, stageId = 0, battleType } = CData.playerInfo.stageBase ?? {};
    if (!BattleManager) return;
    BattleManager.isReconnect = false;
    if (battleType === StageType.MainStage) {
      CData.selectStageConfigId = stageId;
      BattleManager.curStageInfo = create(SStartStageSchema, { seed });
      shell.showFight();
    } else if (battleType === StageType.GoldStage) {
      BattleManager.initGoldFight(seed, stageId);
      shell.showGoldFightPanel();
    } else if (battleType === StageType.DiamondStage) {
      BattleManager.initDiamondFight(seed, stageId);
      shell.showDiamondFightPanel();
    }
  }

  // ---- For the whole run

  private requestMarquee() {
    // Nobody waits for it: a session that is just coming back isn't bothered.
    if (!CNet.isConnect) return;
    ask(Account.method.querySystemMarquee, {}, reply => MarqueeData.pushMarqueeList(reply.marquees));
  }

  private playClickEffect() {
    AudioManager.inst.playOneShot("sound/button");
  }

  private cameraShake() {
    const camera = this.node.get(Camera);
    Object.assign(camera, { x: 0, y: 0 });
    const shaking = this.tween(camera);
    for (const [x, y] of jolts) shaking.to(0.02, { x, y });
  }

  showTweenager() {
    this.ageAdvice.active = true;
  }

  reloadClick() {
    if (host.android) this.after(1, CNet.reload);
    else CNet.reload();
  }

  private onCheatKeyDown(key: string) {
    if (key.toLowerCase() === "j") shell.refreshCheap();
    if (key.toLowerCase() === "k") FEvent.emit("CameraShake");
  }
}
