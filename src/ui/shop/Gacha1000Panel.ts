import { Component, type Label, type Node, type RecyclingList } from "#engine";
import { promise } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { WxManager } from "../../net/WxManager.ts";
import { Account } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimLoginGift } from "../../state/changes/player.ts";
import { hasLoginGift } from "../../state/rules/events.ts";
import { request } from "../shell/request.ts";

const days = () => constant("st_login_present_day");
/** The coupons of one day. */
const gift = () => StaticRewardProxy.getRewardById(constant("st_login_present_reward"))!;

/** One day of the calendar. */
export class Gacha1000Cell extends Component {
  rewardCell!: RewardItem;
  dayLabel!: Label;
  /** What marks the day that can be claimed now. */
  canGet!: Node[];
  maskNode!: Node;

  updateInfo(isOpen: boolean, index: number) {
    const { loginReward } = CData.playerInfo.playerExt;
    this.maskNode.active = index < loginReward;
    for (const node of this.canGet) node.active = isOpen && index === loginReward;
    this.dayLabel.text = `第${index + 1}${Text_ch.Day_Text}`;
    this.rewardCell.setLootData(gift());
  }
}

/** Free draws for every day on which the player comes. */
export class Gacha1000Panel extends Component {
  getNode!: Node;
  nowProgressLabel!: Label;
  machine!: Node;
  list!: RecyclingList;

  override onLoad() {
    this.every(2.2, () =>
      this.tween(this.machine)
        .to(0.07, { angle: 3 })
        .to(0.09, { angle: -3 })
        .to(0.09, { angle: 2 })
        .to(0.07, { angle: 0 }),
    );
  }

  override onStart() {
    this.updateInfo();
  }

  updateInfo() {
    const { loginReward } = CData.playerInfo.playerExt;
    const isOpen = hasLoginGift(CData.playerInfo);
    this.list.show(days(), (cell, i) => cell.get(Gacha1000Cell).updateInfo(isOpen, i));
    promise(this.getNode, "go", isOpen);
    this.nowProgressLabel.text = `${gift().arg1 * (days() - loginReward)}/${gift().arg1 * days()}`;
    this.list.scrollTo(loginReward);
  }

  getClick() {
    if (hasLoginGift(CData.playerInfo)) WxManager.inst.showRewardedAd(() => this.sendMsg());
  }

  private sendMsg() {
    const close = () => this.node.destroy();
    request(Account.method.claimLoginReward, {}, claimLoginGift, GameEvent.Gacha1000_REFRESH, close);
  }
}
