import { Component, type Label, type Node, type Sprite } from "#engine";
import { colours } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import type { StageData } from "../../proto/gen/pro_player_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { claimStar } from "../../state/changes/stages.ts";
import { request } from "../shell/request.ts";

/** A chest for one, two or three stars: locked, ready or claimed. Held down while locked, it tells what is in it. */
export class StageRewardItem extends Component {
  icon!: Sprite;
  star!: Sprite;
  shining!: Node;
  got!: Node;
  caption!: Label;
  tip!: Node;
  reward!: RewardItem;
  index = 0;
  isCanShowRewardTip = false;
  isCanGet = false;
  private stageId = 0;

  override onLoad() {
    this.node.onTap(() => this.onGet());
    this.node.on("touchStart", () => {
      this.tip.active = this.isCanShowRewardTip;
    });
    for (const end of ["touchEnd", "touchCancel"] as const)
      this.node.on(end, () => {
        this.tip.active = false;
      });
  }

  onGet() {
    if (!this.isCanGet) return;
    const claim = { stageId: this.stageId, star: this.index + 1 };
    request(Stage.method.claimStageStarReward, claim, claimStar, GameEvent.UPDATE_STAGE_INFO, () => {
      host.bytedance?.reportAnalytics("getChapterReward", { chapter: claim.stageId, mark: claim.star });
    });
  }

  setData(index: number, stage: StageData | undefined, rewardId: number) {
    const isWon = !!stage && stage.star > index;
    const isClaimed = isWon && stage.rewarded[index] === 1;
    this.index = index;
    this.stageId = stage?.stageId ?? 0;
    this.isCanShowRewardTip = !isWon;
    this.isCanGet = isWon && !isClaimed;
    this.icon.picture = `chest/${index + 1}${isClaimed ? "-open" : ""}`;
    this.star.picture = isWon ? "sign/star" : "sign/star-off";
    this.shining.active = this.isCanGet;
    this.got.active = isClaimed;
    this.caption.color = isWon ? colours.gold : colours.white;
    const line = StaticRewardProxy.getRewardById(rewardId);
    if (line) this.reward.setLootData(line);
  }
}
