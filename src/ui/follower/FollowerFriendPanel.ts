import { Component, type Label, type Node, type ScrollView, type Sprite } from "#engine";
import { type Cell, colours, hasRisen, pop, promise } from "../../blocks/index.ts";
import { attributeSign } from "../../cells/attributeSigns.ts";
import { followerFace } from "../../cells/faces.ts";
import { StaticFollowerFriendshipProxy } from "../../config/accessors/StaticFollowerFriendshipProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { Follower } from "../../proto/gen/pro_follower_pb.ts";
import { CData } from "../../state/CData.ts";
import { raiseBond } from "../../state/changes/followers.ts";
import { TOP_STAR } from "../../state/rules/heroes.ts";
import { request } from "../shell/request.ts";
import { bondAt, bondBonusText } from "./bonds.ts";
import { followersChanged } from "./orders.ts";

/** One bond: who belongs to it, what it gives, and what its next level waits for. */
export class FollowerFriendCell extends Component {
  ground!: Sprite;
  plate!: Sprite;
  level!: Label;
  nameLab!: Label;
  sign!: Sprite;
  bonus!: Label;
  chain!: Sprite;
  cells: Cell[] = [];
  condition!: Label;
  count!: Label;
  activeNode!: Node;
  levelNode!: Node;
  tag!: Node;

  private index = 0;

  updateInfo(index: number) {
    this.index = index;
    const { row, members, level, met, isReady } = bondAt(index);
    const shown = level || 1;
    const target = level + 1;
    const isFull = shown >= TOP_STAR;
    const { followers } = CData.playerInfo;
    this.ground.picture = level ? "ui/row" : "ui/sunk";
    this.plate.picture = level ? "ui/badge" : "ui/badge-off";
    this.chain.color = level ? colours.white : "#5a5090";
    this.level.text = `Lv.${shown}`;
    this.nameLab.text = row.name;
    this.sign.picture = attributeSign(row.property_type);
    this.bonus.text = bondBonusText(row, shown);
    this.bonus.color = level ? colours.gain : colours.soft;
    members.forEach((id, i) => {
      this.cells[i].drawMember(followerFace(id), !followers[id]);
    });
    const [before, after] = Text_ch.Follower_Friendship_Cond_Tip;
    this.condition.text = isFull ? Text_ch.Follower_Friendship_Max_Tip : `${before}${target}${after}`;
    this.count.text = isFull ? "" : `(${met}/5)`;
    this.activeNode.active = !level;
    this.levelNode.active = level > 0 && isReady;
    this.tag.active = isReady;
    promise(this.activeNode, "go", isReady);
    if (hasRisen(this, level, index)) for (const { node } of [this.plate, this.bonus]) pop(node);
  }

  descClick() {
    shell.showTopPanel("equipPanel/MercenaryGroupAttr", panel => panel.updateInfo(this.index));
  }

  updateClick() {
    const { index } = this;
    const { row, level, isReady } = bondAt(index);
    if (!isReady) return;
    const asked = { configId: row.config_id, level: level + 1 };
    request(Follower.method.activeFollowerFriendShip, asked, raiseBond, followersChanged);
  }
}

/** All bonds between followers. */
export class FollowerFriendPanel extends Component {
  list!: ScrollView;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  private updateInfo() {
    UITool.RefreshScrollView(
      this.list.content,
      (cell, i) => cell.get(FollowerFriendCell).updateInfo(i),
      StaticFollowerFriendshipProxy.getData().length,
    );
  }
}
