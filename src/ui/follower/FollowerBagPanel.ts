import { Component, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import type { Cell } from "../../blocks/index.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import type { FollowerData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { TOP_STAR } from "../../state/rules/heroes.ts";
import { isOnTab } from "./elementTabs.ts";
import { shardsOf } from "./FollowerPiecePanel.ts";
import { updateFollowerInfo } from "./followerCell.ts";

const rowOf = ({ followerId }: FollowerData) => StaticFollowerProxy.getDataById(followerId);

export class FollowerBagCell extends Component {
  icon!: Cell;

  updateInfo({ followerId, isUse }: FollowerData) {
    updateFollowerInfo(this.icon, followerId);
    this.icon.worn.active = this.icon.chosen.active = isUse;
  }
}

/** All followers, by their elements: the best first. */
export class FollowerBagPanel extends Component {
  content!: RecyclingList;
  tabs!: ToggleGroup;
  groupTag!: Node;
  empty!: Node;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.updateInfo, this);
    this.tabs.onCheck = () => this.updateInfo();
  }

  updateInfo() {
    const listed = this.listed.sort(
      (a, b) =>
        rowOf(b).quality - rowOf(a).quality || b.star - a.star || b.level - a.level || b.followerId - a.followerId,
    );
    this.empty.active = !listed.length;
    this.groupTag.active = FollowerHelper.followerFriendRedPoint();
    this.content.show(listed.length, (cell, i) => cell.get(FollowerBagCell).updateInfo(listed[i]));
  }

  private get listed() {
    return Object.values(CData.playerInfo.followers).filter(({ followerId }) => isOnTab(followerId, this.tabs.index));
  }

  groupClick() {
    shell.showTopPanel("equipPanel/MercenaryGroup");
  }

  /** Shards are for sale once their follower has all stars: of those who are listed here. */
  sherdClick() {
    const full = this.listed.filter(({ star }) => star >= TOP_STAR);
    if (full.some(({ followerId }) => shardsOf(followerId) > 0)) shell.showTopPanel("equipPanel/MercenaryPiece");
    else shell.showMsgLabel(full.length ? Text_ch.Follower_Piece_Sold_Tip : Text_ch.Follower_Star_Max_Tip);
  }
}
