import { bundle, Component, type Label, type Node, type Skeleton, type Sparks } from "#engine";
import { constant } from "../../config/accessors/constant.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ask } from "../../net/ask.ts";
import { WxManager } from "../../net/WxManager.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimPatrol, patrolQuickly } from "../../state/changes/stages.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { promise, type VistaView } from "../blocks/index.ts";
import { showFollower, showHero } from "../cells/figures.ts";
import { RewardItem } from "../cells/RewardItem.ts";
import { goToMonthCards } from "../main/JumpHelper.ts";

/** Seconds before the first collection. */
const LEAST = 600;

/** What the hero has found on his rounds while the player was away. */
export class StagePatrolGetPanel extends Component {
  vista!: VistaView;
  hero!: Skeleton;
  followers: Skeleton[] = [];
  pet!: Skeleton;
  coins!: Sparks;
  time!: Label;
  tips!: Label;
  exp!: Label;
  gold!: Label;
  rewards!: Node;
  getBtn!: Node;
  patrolBtn!: Node;
  count!: Label;
  advBtn!: Node;
  jumpBtn!: Node;

  override onLoad() {
    this.tips.text = Text_ch.Stage_Patrol_Tip.join(String(constant("max_patrol_time")));
    this.showWalkers();
    this.updateView();
    this.every(1, () => this.loop());
    this.every(1.1, () =>
      this.coins.burst({
        picture: "item/1",
        count: 2,
        seconds: 1,
        speed: [260, 380],
        direction: [60, 120],
        gravity: 760,
        spread: 120,
        scale: [0.3, 0.42],
      }),
    );
  }

  private showWalkers() {
    const { useHero, useFollowers, lastPassStage } = CData;
    this.vista.show(lastPassStage?.stageCfg.island ?? 1);
    showHero(this.hero, useHero);
    this.followers.forEach((follower, i) => {
      const id = StaticFollowerProxy.getDataById(useFollowers[i]!)?.icon_id;
      showFollower(follower, id);
    });
    const pet = StaticPetProxy.getPet(CData.playerInfo.pets[CData.petOne]?.petId ?? 0);
    this.pet.puppet = (pet && bundle("Battle").puppet(`assets/spine/pet/${pet.spine_name}`)) ?? null;
    this.pet.play("idle1", true);
  }

  private get idleTime() {
    const since = CData.playerInfo.stagePatrol?.claimIdleTime;
    const passed = since ? DateManager.instance.nowTimestamp - since : 0;
    return Math.min(passed, constant("max_patrol_time") * 3600);
  }

  private loop() {
    this.time.text = DateManager.instance.secondsToStr(this.idleTime);
  }

  getClick() {
    if (this.idleTime < LEAST) return;
    ask(Stage.method.claimIdleReward, {}, ({ rewards }) => {
      claimPatrol(CData.playerInfo);
      this.claimed(rewards);
    });
  }

  patrolClick() {
    const { claimPatrolTimes = 0 } = CData.playerInfo.stagePatrol ?? {};
    if (claimPatrolTimes >= constant("fast_patrol_times") && !MonthHelper.isPerpetualRight(2)) return;
    if ((CData.playerInfo.player?.energy ?? 0) < constant("fast_patrol_energy"))
      return GameMainManager.instance.showMsgLabel("体力不足");
    this.patrol(false);
  }

  advClick() {
    const { claimPatrolFreeTimes = 0 } = CData.playerInfo.stagePatrol ?? {};
    if (claimPatrolFreeTimes >= constant("fast_ad_patrol_times")) return;
    WxManager.inst.showRewardedAd(
      () => this.patrol(true),
      () => GameMainManager.instance.showMsgLabel("观看广告失败"),
    );
  }

  jumpClick() {
    goToMonthCards();
  }

  private patrol(isFree: boolean) {
    ask(Stage.method.claimPatrolReward, { isFree }, ({ rewards }) => {
      patrolQuickly(CData.playerInfo, { isFree });
      if (!isFree) FEvent.emit(GameEvent.PASSPORT_UPDATE);
      this.claimed(rewards);
    });
  }

  /** The panel may be closed by now; the rewards are shown all the same. */
  private claimed(rewards: RewardInfo[]) {
    if (this.node.live) this.updateView();
    GameMainManager.instance.showLoopPanel(rewards, undefined, undefined, true);
    FEvent.emit(GameEvent.UPDATE_STAGE_INFO);
  }

  updateView() {
    const { minute_gold = 0, minute_exp = 0, minute_follower_exp_reward = 0 } = CData.lastPassStage?.stageCfg ?? {};
    const hourly = (amount: number) => `${60 * amount}/${Text_ch.Hour_Text}`;
    this.exp.text = hourly(minute_exp);
    this.gold.text = hourly(minute_gold);
    this.loop();

    const minutes = this.idleTime / 60;
    const found = [
      [1, Math.floor(minute_gold * minutes)],
      [4, Math.floor(minute_exp * minutes)],
      [102, -1],
      [103, -1],
      [115, minute_follower_exp_reward ? -1 : 0],
    ].filter(([, amount]) => amount) as [number, number][];
    UITool.RefreshScrollView(
      this.rewards.at("view/content"),
      (icon, i) => icon.get(RewardItem)._setUI(RewardType.PROP, ...found[i]!),
      found.length,
    );

    const { claimPatrolTimes = 0, claimPatrolFreeTimes = 0 } = CData.playerInfo.stagePatrol ?? {};
    const isUnlimited = MonthHelper.isPerpetualRight(2);
    const left = Math.max(constant("fast_patrol_times") - claimPatrolTimes, 0);
    const canPatrol =
      (left > 0 || isUnlimited) && (CData.playerInfo.player?.energy ?? 0) >= constant("fast_patrol_energy");
    this.count.text = isUnlimited ? "无限制" : String(left);
    this.jumpBtn.active = !canPatrol && !isUnlimited && ModuleUnLockHelper.isUnLock(Feature.MONTH_CARDS);
    this.patrolBtn.active = !this.jumpBtn.active;
    promise(this.getBtn, "claim", this.idleTime >= LEAST);
    promise(this.patrolBtn, "plain", canPatrol);
    promise(this.advBtn, "go", claimPatrolFreeTimes < constant("fast_ad_patrol_times"));
  }
}
