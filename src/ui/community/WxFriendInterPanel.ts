import { Component, type Label, type Node, type ProgressBar, type RichText, type Skeleton } from "#engine";
import { promise } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticWxInviteProxy } from "../../config/accessors/StaticWxInviteProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { Platform } from "../../proto/gen/pro_platform_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimInvitations } from "../../state/changes/platform.ts";
import { request } from "../shell/request.ts";
import { gather } from "./friends.tsx";

/** Invites friends, and rewards how many have come. */
export class WxFriendInterPanel extends Component {
  /** Those who came stand there, the others are shadows. */
  heroes!: Skeleton[];
  titleLabel!: Label;
  rewards!: RewardItem[];
  getNode!: Node;
  progressVal!: ProgressBar;
  progressLabel!: Label;
  descLabel!: RichText;

  private isCanGet = false;

  override onLoad() {
    FEvent.inst.on(GameEvent.WX_INVITE_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    const { inviteNum = 0, reward = 0 } = CData.playerInfo.wxInvite ?? {};
    const most = StaticWxInviteProxy.getDataLen();
    const tier = StaticWxInviteProxy.getDataById(Math.min(reward + 1, most));
    const missing = Math.max(0, tier.all_invite - inviteNum);
    gather(this.heroes, [6001, 6003, 6005, 6002, 6006], 1 + Math.floor((4 * inviteNum) / tier.all_invite));
    showRewards(this.rewards, tier.reward);
    this.titleLabel.text = tier.desc;
    this.progressLabel.text = `${inviteNum}/${tier.all_invite}`;
    this.progressVal.value = inviteNum / tier.all_invite;
    this.descLabel.text = `再邀请<color=#ffb327>${missing}</color>个好友即可领取`;
    this.isCanGet = !missing && reward < most;
    promise(this.getNode, "claim", this.isCanGet);
  }

  getClick() {
    if (this.isCanGet) request(Platform.method.claimWxInviteReward, {}, claimInvitations, GameEvent.WX_INVITE_REFRESH);
  }

  shareClick() {
    host.wechat?.invite();
  }
}
