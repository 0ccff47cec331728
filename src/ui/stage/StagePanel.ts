import { Component, type Label, type Node, type Skeleton, type Sprite, stopTweens, storage } from "#engine";
import { BattleEvent } from "../../battle/view/BattleEvent.ts";
import { hasGrown, rise } from "../../blocks/index.ts";
import { showMonster } from "../../cells/figures.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import type { MainChapterRow } from "../../config/stages/st_main_chapter.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import type { StageData } from "../../proto/gen/pro_player_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { PushFaceHelper } from "../../state/PushFaceHelper.ts";
import { infinityDots } from "../../state/rules/infinity.ts";
import { patrolsLeft, patrolTime, SHORTEST_PATROL } from "../../state/rules/stages.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { bossOf, monstersOf } from "../../state/rules/waves.ts";
import { ElmSystem } from "../element/ElmSystem.ts";
import { BANNER_DAY } from "../events/PushBannerPanel.ts";
import { openInfinity } from "../infinity/openInfinity.ts";
import { Guide, pointAt } from "../main/guide.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";
import type { StageRewardItem } from "./StageRewardItem.ts";
import { stagePrice, startStage } from "./startStage.ts";

const STAR_BAR = 340;
/** How much larger than in a fight the boss stands on its island. */
export const BOSS_SCALE = 2.1;
/** From the feet to the title's ribbon, in the scene's pixels. Taller figures are drawn smaller. */
const HEADROOM = 322;

/** From the tap to the battle. */
const FADE_SECONDS = 0.27;
const OPEN_AFTER = 0.25;
/** From this level on the infinity mode shows what it waits for. */
const INFINITY_LEVEL = 30;

/** The battle tab: one main stage at a time, floating in its sky. */
export class StagePanel extends Component {
  sky!: Sprite;
  /** All that goes before a battle. */
  content!: Node;
  mission!: Node;
  stageName!: Label;
  left!: Node;
  right!: Node;
  island!: Sprite;
  sp!: Skeleton;
  /** The boss's company. */
  company: Skeleton[] = [];
  ruler!: Label;
  exp!: Node;
  chests: StageRewardItem[] = [];
  fight!: Node;
  cost!: Label;
  patrol!: Node;
  patrolRed!: Node;
  tips!: Node;
  getRewardNode!: Node;
  jumpNode!: Node;
  endlessFireNode!: Node;
  endlessFireRed!: Node;
  elementNode!: Node;
  elementRed!: Node;
  chapterGiftNode!: Node;
  /** For players who come in from the side bar of the app around the game. */
  sideBarNode!: Node;
  sideBarRed!: Node;
  currentStages: { stage?: StageData; stageCfg: MainChapterRow }[] = [];
  currentStageIndex = 0;

  override onLoad() {
    FEvent.inst.on(BattleEvent.GAME_EXIT, this.comeBack, this);
    FEvent.inst.on(GameEvent.UPDATE_STAGE_INFO, this.updateView, this);
    FEvent.inst.on(GameEvent.BUY_CHAPTER_GIFT, this.RefreshChapterGiftNode, this);
    FEvent.inst.on(GameEvent.UNLOCK_UPDATE, this.updateView, this);
    FEvent.inst.on(GameEvent.INFINITY_REFRESH, this.refreshEndLessTag, this);
    FEvent.inst.on(GameEvent.DY_SLIDER_UPDATE, this.dyUpdate, this);
    FEvent.inst.on(GameEvent.END_FIGHT, this.checkGuide, this);
  }

  override onEnable() {
    this.onStageUpdate();
    if (!CData.needGuide) shell.inTurn("offer", () => this.showPushFacePanel());
    else if (CData.guideStep === Guide.FIGHT) pointAt(this.fight);
  }

  /** Somebody new claims the first mission after the first battle. */
  private checkGuide() {
    if (!CData.needGuide || CData.guideStep !== Guide.FIRST_BATTLE) return;
    CData.guideStep = Guide.REWARD;
    pointAt(this.mission);
  }

  /** What wants to be seen: the season's banner once a run, and offers that are new. */
  private showPushFacePanel() {
    if (!this.live) return;
    const isQuietDay = DateManager.instance.isSameDay(Number(storage.get(BANNER_DAY) ?? 0));
    if (ModuleUnLockHelper.isUnLock(Feature.HERO_EVENT) && !CData.showActiveBanner && !isQuietDay) {
      CData.showActiveBanner = true;
      shell.showTopPanel("stagePanel/activity_banner");
    } else if (PushFaceHelper.instance.getData().some(offer => offer.isShow))
      shell.showTopPanel("stagePanel/main_gift");
  }

  private comeBack() {
    stopTweens(this.content);
    this.content.opacity = 255;
    FEvent.emit(GameEvent.PLAYER_INFO_UPDATE);
    this.onStageUpdate();
  }

  /** After a fight the next stage stands ready. */
  onStageUpdate() {
    this.calocStages();
    this.updateView();
    if (hasGrown(this, this.currentStages.length)) rise(this.island.node.parent!);
  }

  /** Starts a battle on the stage that is shown. */
  onStage() {
    if (CData.needGuide && CData.guideStep === Guide.FIGHT) {
      FEvent.emit(GameEvent.GUIDE_CLOSE);
      CData.needGuide = false;
    }
    startStage(this.stageId, fight => this.battleAni(fight));
  }

  private get stageId() {
    return this.currentStages[this.currentStageIndex].stageCfg.config_id;
  }

  /** Everything but the land fades before the battle opens. */
  private battleAni(fight: () => void) {
    if (!this.live) return fight();
    shell.setMask(true);
    GameMainManager.instance.mainPanel?.battleAni();
    this.tween(this.content).to(FADE_SECONDS, { opacity: 0 }, "quartOut");
    this.after(OPEN_AFTER, () => {
      shell.setMask(false);
      fight();
    });
  }

  /** Who comes in the stage, and who has won it of late. */
  stageDescClick() {
    const { stageId } = this;
    shell.showTopPanel("stagePanel/StageDesc", panel => {
      panel.updateInfo(stageId);
      ask(Stage.method.queryStageFinishData, { stageId }, ({ data }) => {
        if (panel.isValid) panel.updateInfo(stageId, data);
      });
    });
  }

  onPatrol() {
    GameMainManager.instance.showStagePatrolGetPanel();
  }
  endlessClick() {
    openInfinity();
  }
  elementClick() {
    shell.showTopPanel("stagePanel/element/ElementStagePanel");
  }
  chapterGiftClick() {
    const { stageId } = this;
    shell.showTopPanel("stagePanel/chapter_gift", gift => gift.RefreshFromStage(stageId));
  }

  dySliderClick() {
    shell.showTopPanel("stagePanel/DouyinGift");
  }

  private dyUpdate() {
    this.sideBarNode.active = false;
    host.bytedance?.findSideBar(isThere => {
      if (!this.isValid) return;
      this.sideBarNode.active = isThere && !CData.playerInfo.playerExt.claimSideReward;
      this.sideBarRed.active = CData.ttSldOpen;
    });
  }

  private refreshEndLessTag() {
    const isOpen = ModuleUnLockHelper.isUnLock(Feature.INFINITY);
    this.endlessFireRed.active = isOpen && infinityDots(CData.playerInfo).some(Boolean);
  }

  /** A cleared stage has a gift that is sold once. */
  private RefreshChapterGiftNode() {
    const { stage, stageCfg } = this.currentStages[this.currentStageIndex];
    const gift = stage && StaticShopProxy.getDataByStageId(stageCfg.config_id);
    this.chapterGiftNode.active =
      ModuleUnLockHelper.isUnLock(Feature.SHOP) && gift !== undefined && !(gift.config_id in CData.playerInfo.shops);
  }

  onLeft() {
    this.show(this.currentStageIndex - 1);
  }
  onRight() {
    this.show(this.currentStageIndex + 1);
  }

  /** To a stage with a chest to claim. */
  getRewardClick() {
    this.show(this.claimable());
  }

  /** To a stage that still lacks stars. */
  jumpClick() {
    this.show(this.imperfect());
  }

  private show(index: number) {
    if (index >= 0) this.currentStageIndex = index;
    this.updateView();
  }

  private claimable() {
    return this.other(({ star, rewarded }) => rewarded.some((claimed, i) => i < star && !claimed));
  }

  private imperfect() {
    return this.other(({ star }) => star < 3);
  }

  /** The first other stage of that kind, or -1. */
  private other(fits: (stage: StageData) => boolean) {
    return this.currentStages.findIndex(({ stage }, i) => i !== this.currentStageIndex && !!stage && fits(stage));
  }

  calocStages() {
    const { stages } = CData.playerInfo;
    const rows = StaticMainChapterProxy.getAllStages();
    const next = rows.findIndex(row => !(row.config_id in stages));
    this.currentStages = rows
      .slice(0, next < 0 ? rows.length : next + 1)
      .map(stageCfg => ({ stage: stages[stageCfg.config_id], stageCfg }));
    this.currentStageIndex = this.currentStages.length - 1;
    CData.lastPassStage = this.currentStages.findLast(({ stage }) => stage);
  }

  /** How tall the boss is, is only known once its pictures are here. */
  override onUpdate() {
    const { node, top } = this.sp;
    const place = node.parent!;
    const reach = top * node.scale * place.scale;
    if (reach > HEADROOM) place.scale *= HEADROOM / reach;
    this.ruler.node.active = reach > 0; // no name without its bearer
  }

  updateView() {
    const { currentStages: list, currentStageIndex: index } = this;
    const { stage, stageCfg } = list[index];
    this.sky.picture = `main/sky_${stageCfg.island}`;
    this.island.picture = `main/stage_${stageCfg.island}`;
    this.stageName.text = stageCfg.chapter_name;
    this.left.active = index > 0;
    this.right.active = index < list.length - 1;
    this.tips.active = index > 0;
    this.patrol.active = !!CData.lastPassStage;

    const [ruler, ...company] = monstersOf(stageCfg.monster_group) as [number, ...number[]];
    showMonster(this.sp, ruler);
    this.sp.node.parent!.scale = bossOf(stageCfg.monster_group) ? BOSS_SCALE : BOSS_SCALE * 0.66;
    this.ruler.text = StaticMonsterProxy.getMonsterById(ruler).monster_name;
    this.company.forEach((view, i) => {
      view.node.active = i < company.length;
      if (company[i]) showMonster(view, company[i]);
    });

    this.exp.width = stage ? (STAR_BAR * (stage.star - 1)) / 2 : 0;
    const { star_reward1, star_reward2, star_reward3 } = stageCfg;
    this.chests.forEach((chest, i) => {
      chest.setData(i, stage, [star_reward1, star_reward2, star_reward3][i]);
    });
    this.patrolRed.active = patrolTime(CData.playerInfo) > SHORTEST_PATROL || patrolsLeft(CData.playerInfo).free > 0;
    this.elementNode.active = ModuleUnLockHelper.isUnLock(Feature.ELEMENT_TOWER);
    this.elementRed.active = this.elementNode.active && ElmSystem.instance.elmRedpoint();
    this.endlessFireNode.active =
      !this.elementNode.active &&
      (CData.playerInfo.player.level >= INFINITY_LEVEL || ModuleUnLockHelper.isUnLock(Feature.INFINITY));
    this.cost.text = String(stagePrice(stageCfg.config_id));

    this.refreshEndLessTag();
    this.RefreshChapterGiftNode();
    this.dyUpdate();

    const isOpen = ModuleUnLockHelper.isUnLock(Feature.SHOP);
    this.getRewardNode.active = isOpen && this.claimable() >= 0;
    this.jumpNode.active = isOpen && !this.getRewardNode.active && this.imperfect() >= 0;
  }
}
