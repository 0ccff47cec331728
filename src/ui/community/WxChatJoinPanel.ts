import { Component, type Node, type Skeleton } from "#engine";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { type ClubButton, host } from "../../core/host.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Platform, VisitType } from "../../proto/gen/pro_platform_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimGameClub } from "../../state/changes/platform.ts";
import { request } from "../shell/request.ts";
import { gather } from "./friends.tsx";

/** Invites into the game club, and rewards whoever has joined. */
export class WxChatJoinPanel extends Component {
  heroes!: Skeleton[];
  rewards!: RewardItem[];
  jumpNode!: Node;
  getNode!: Node;
  private wxButton: ClubButton | undefined;

  override onLoad() {
    gather(this.heroes, [6003, 6005, 6006]);
    showRewards(this.rewards, Number(StaticConstDataProxy.getValueByKey("st_wx_yxq_guanzhu")));
    this.after(UiOpenAnim.duration, () => {
      if (this.jumpNode.active) this.wxButton = host.wechat?.clubButton(this.jumpNode);
    });
    FEvent.inst.on(GameEvent.WX_CLUB_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    const isFollowing = CData.playerInfo.wxYxq.followTime > 0;
    this.getNode.active = isFollowing;
    this.jumpNode.active = !isFollowing;
    if (isFollowing) this.wxButton?.hide();
    else this.wxButton?.show();
  }

  getClick() {
    request(Platform.method.claimWxYxqReward, { type: VisitType.WX_FOLLOW }, claimGameClub, GameEvent.WX_CLUB_REFRESH);
    this.node.destroy();
  }

  override onDestroy() {
    this.wxButton?.destroy();
  }
}
