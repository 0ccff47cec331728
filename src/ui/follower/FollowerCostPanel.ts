import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { type CostTag, promise, type RaiseTag, type RisingTag, type StarRow } from "../../blocks/index.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { followerStarPrice } from "../../state/rules/followers.ts";
import { followerLadder, payableLevel, purse } from "../../state/rules/growth.ts";
import { itemCount } from "../../state/rules/items.ts";
import { showGuard } from "./guard.ts";
import { addStar, raiseFollowers } from "./orders.ts";

/** Asks what a follower's next level, or next star, is worth to the player. */
export class FollowerCostPanel extends Component {
  ground!: Sprite;
  figure!: Skeleton;
  stars!: StarRow;
  level!: RisingTag;
  question!: Label;
  title!: Label;
  cost!: CostTag;
  ways!: RaiseTag;
  starNode!: Node;
  followerId = 0;
  /** For a level, not for a star. */
  isUpdate = true;

  override onLoad() {
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, () => this.updateInfo(this.followerId, this.isUpdate), this);
  }

  updateInfo(followerId: number, isUpdate = true) {
    Object.assign(this, { followerId, isUpdate });
    const { level, star } = CData.playerInfo.followers[followerId];
    const { skill, icon_id } = StaticFollowerProxy.getDataById(followerId);
    const steps = followerLadder(followerId, star);
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(skill).hurt_type}`;
    showGuard(this.figure, followerId);
    this.level.node.active = isUpdate;
    this.level.show(level, level < steps.top);
    this.stars.show(isUpdate ? star : star + 1);
    this.title.text = isUpdate ? "升 级" : "升 星";
    this.question.text = Text_ch.Followr_Cost_Tip[isUpdate ? 0 : 1];
    this.cost.gold.node.active = isUpdate;
    this.starNode.active = !isUpdate;
    this.ways.show(isUpdate, FollowerHelper.isShowLvTag(followerId));
    if (isUpdate) {
      this.cost.show(purse(CData.playerInfo, steps), steps.price(level), `item/${steps.item}`);
    } else {
      const held = itemCount(CData.playerInfo, followerId, RewardType.FOLLOWER_SHARD);
      const need = followerStarPrice(followerId, star);
      promise(this.starNode, "claim", this.cost.item.show(held, need, `item/${icon_id}`));
    }
  }

  lvUpClick() {
    this.raise(false);
  }

  lvAllClick() {
    this.raise(true);
  }

  /** After a single step the player may want another one. */
  private raise(isAll: boolean) {
    const { followerId } = this;
    const { level: from, star } = CData.playerInfo.followers[followerId];
    const level = payableLevel(CData.playerInfo, followerLadder(followerId, star), from, isAll);
    if (level === from) return shell.showMsgLabel(Text_ch.Item_Lack);
    raiseFollowers([{ followerId, level }], () => isAll && this.node.destroy());
  }

  starUpClick() {
    addStar(this.followerId, () => this.node.destroy());
  }
}
