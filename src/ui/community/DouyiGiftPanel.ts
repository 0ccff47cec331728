import { Component, type Node, type Skeleton } from "#engine";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { constant } from "../../config/accessors/constant.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimSideGift } from "../../state/changes/player.ts";
import { request } from "../shell/request.ts";
import { gather } from "./friends.tsx";

/** The reward for coming in from the side bar. */
export class DouyiGiftPanel extends Component {
  heroes!: Skeleton[];
  reward!: RewardItem;
  getNode!: Node;
  goNode!: Node;

  override onLoad() {
    gather(this.heroes, [6001]);
    showRewards([this.reward], constant("douyin_cebian_reward"));
    this.getNode.active = CData.ttSldOpen;
    this.goNode.active = !CData.ttSldOpen;
  }

  getClick() {
    request(Account.method.claimSideReward, {}, claimSideGift, GameEvent.DY_SLIDER_UPDATE, () => this.node.destroy());
  }

  goClick() {
    this.node.destroy();
    host.bytedance?.openSideBar();
  }
}
