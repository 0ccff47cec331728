import { Component, type Node, type Skeleton } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { CData } from "../../state/CData.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { showRewards } from "../cells/showRewards.ts";
import { gather } from "./friends.ts";

/** Invites into the game club, and rewards whoever has joined. */
export class WxChatJoinPanel extends Component {
  heroes!: Skeleton[];
  rewards!: RewardItem[];
  jumpNode!: Node;
  getNode!: Node;

  override onLoad() {
    gather(this.heroes, [6003, 6005, 6006]);
    showRewards(this.rewards, Number(StaticConstDataProxy.getValueByKey("st_wx_yxq_guanzhu")));
    const isFollowing = !!CData.playerInfo.wxYxq?.followTime;
    this.getNode.active = isFollowing;
    this.jumpNode.active = !isFollowing;
  }
}
