import { Component, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import type { FollowerData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import type { Cell } from "../blocks/index.ts";
import { followerFace } from "../cells/faces.ts";
import { openTop } from "../shell/dialog.ts";
import { isOnTab } from "./elementTabs.ts";

const rowOf = ({ followerId }: FollowerData) => StaticFollowerProxy.getDataById(followerId);

export class FollowerBagCell extends Component {
  icon!: Cell;

  updateInfo({ followerId, isUse }: FollowerData) {
    this.icon.draw(followerFace(followerId));
    this.icon.worn.active = this.icon.chosen.active = isUse;
    this.icon.red.active = FollowerHelper.isShowStarTag(followerId);
    UITool.SetButton(this.icon.node, "", () => openTop("equipPanel/Mercenary", panel => panel.updateInfo(followerId)));
  }
}

/** All followers, by their elements: the best first. */
export class FollowerBagPanel extends Component {
  content!: RecyclingList;
  tabs!: ToggleGroup;
  sherdNode!: Node;
  groupNode!: Node;
  groupTag!: Node;
  empty!: Node;

  override onLoad() {
    UITool.SetButton(this.groupNode, "", () => openTop("equipPanel/MercenaryGroup"));
    UITool.SetButton(this.sherdNode, "", () => openTop("equipPanel/MercenaryPiece"));
    this.tabs.onCheck = () => {
      FEvent.emit(GameEvent.BUTTON_CLICK_SOUND);
      this.updateInfo();
    };
  }

  updateInfo() {
    const listed = Object.values(CData.playerInfo.followers)
      .filter(({ followerId }) => isOnTab(followerId, this.tabs.index))
      .sort(
        (a, b) =>
          rowOf(b).quality - rowOf(a).quality || b.star - a.star || b.level - a.level || b.followerId - a.followerId,
      );
    this.empty.active = !listed.length;
    this.groupTag.active = FollowerHelper.followerFriendRedPoint();
    this.content.show(listed.length, (cell, i) => cell.get(FollowerBagCell).updateInfo(listed[i]!));
  }
}
