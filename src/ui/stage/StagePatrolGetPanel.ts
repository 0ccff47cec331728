import { bundle, Component, type Label, type Node, type ScrollView, type Skeleton, type Sparks } from "#engine";
import { promise, type VistaView } from "../../blocks/index.ts";
import { showFollower, showHero } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticPetProxy } from "../../config/accessors/StaticPetProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimPatrol } from "../../state/changes/stages.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { patrolsLeft, patrolTime, SHORTEST_PATROL } from "../../state/rules/stages.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { goToMonthCards } from "../main/JumpHelper.ts";
import { patrolForAdvertisement, patrolForEnergy, showFinds } from "./patrol.ts";

const showFound = (rewards: RewardInfo[]) => shell.showLoopPanel(rewards, undefined, undefined, true);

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
  rewards!: ScrollView;
  getBtn!: Node;
  patrolBtn!: Node;
  count!: Label;
  advBtn!: Node;
  jumpBtn!: Node;

  override onLoad() {
    this.tips.text = Text_ch.Stage_Patrol_Tip.join(String(constant("max_patrol_time")));
    FEvent.inst.on(GameEvent.UPDATE_STAGE_INFO, this.updateView, this);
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
      const id = StaticFollowerProxy.getDataById(useFollowers[i])?.icon_id;
      showFollower(follower, id);
    });
    const pet = StaticPetProxy.getPet(CData.playerInfo.pets[CData.petOne]?.petId ?? 0);
    this.pet.puppet = (pet && bundle("Battle").puppet(`assets/spine/pet/${pet.spine_name}`)) ?? null;
    this.pet.play("idle1", true);
  }

  private loop() {
    this.time.text = DateManager.instance.secondsToStr(patrolTime(CData.playerInfo));
  }

  onGetBtnClick() {
    if (patrolTime(CData.playerInfo) < SHORTEST_PATROL)
      return shell.showMsgLabel(`巡逻满${SHORTEST_PATROL / 60}分钟后可领取`);
    ask(Stage.method.claimIdleReward, {}, ({ rewards }) => {
      claimPatrol(CData.playerInfo);
      showFound(rewards);
      FEvent.emit(GameEvent.UPDATE_STAGE_INFO);
    });
  }

  onPatrolBtnClick() {
    if (!patrolsLeft(CData.playerInfo).paid) return;
    if (this.hasEnergy) patrolForEnergy(showFound);
    else shell.showMsgLabel("体力不足");
  }

  advClick() {
    if (patrolsLeft(CData.playerInfo).free) patrolForAdvertisement(showFound);
    else shell.showMsgLabel(Text_ch.AD_Limit);
  }

  jumpClick() {
    goToMonthCards();
  }

  private get hasEnergy() {
    return CData.playerInfo.player.energy >= constant("fast_patrol_energy");
  }

  updateView() {
    const { minute_gold = 0, minute_exp = 0 } = CData.lastPassStage?.stageCfg ?? {};
    const hourly = (amount: number) => `${60 * amount}/${Text_ch.Hour_Text}`;
    this.exp.text = hourly(minute_exp);
    this.gold.text = hourly(minute_gold);
    this.loop();

    const seconds = patrolTime(CData.playerInfo);
    showFinds(this.rewards, seconds);

    const { paid, free } = patrolsLeft(CData.playerInfo);
    const isUnlimited = paid === Number.POSITIVE_INFINITY;
    const canPatrol = paid > 0 && this.hasEnergy;
    this.count.text = isUnlimited ? "无限制" : String(paid);
    this.jumpBtn.active = !canPatrol && !isUnlimited && ModuleUnLockHelper.isUnLock(Feature.MONTH_CARDS);
    this.patrolBtn.active = !this.jumpBtn.active;
    promise(this.getBtn, "claim", seconds >= SHORTEST_PATROL);
    promise(this.patrolBtn, "plain", canPatrol);
    promise(this.advBtn, "go", free > 0);
  }
}
