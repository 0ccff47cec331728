import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { followerLadder } from "../../state/rules/growth.ts";
import { itemCount } from "../../state/rules/items.ts";
import { type CostTag, promise, type StarRow } from "../blocks/index.ts";
import { showCost } from "../cells/showCost.ts";
import { showGuard } from "./guard.ts";

/** From this star on a star takes other amounts of shards. */
const LATE_STAR = 5;

/** Asks what a follower's next level, or next star, is worth to the player. */
export class FollowerCostPanel extends Component {
  ground!: Sprite;
  figure!: Skeleton;
  stars!: StarRow;
  levelNode!: Node;
  level!: Label;
  next!: Label;
  question!: Label;
  title!: Label;
  cost!: CostTag;
  allNode!: Node;
  oneNode!: Node;
  starNode!: Node;
  followerId = 0;
  /** For a level, not for a star. */
  isUpdate = true;

  updateInfo(followerId: number, isUpdate: boolean | number = true) {
    Object.assign(this, { followerId, isUpdate: !!isUpdate });
    const { level = 1, star = 0 } = CData.playerInfo.followers[followerId] ?? {};
    const row = StaticFollowerProxy.getDataById(followerId);
    this.ground.picture = `chamber/temple${StaticSkillProxy.getSkillById(row.skill).hurt_type}`;
    showGuard(this.figure, followerId);
    this.stars.show(isUpdate ? star : star + 1);
    this.level.text = `Lv.${level}`;
    this.next.text = `Lv.${level + 1}`;
    this.title.text = isUpdate ? "升 级" : "升 星";
    this.question.text = Text_ch.Followr_Cost_Tip[isUpdate ? 0 : 1]!;
    for (const node of [this.levelNode, this.cost.gold.node, this.allNode, this.oneNode]) node.active = !!isUpdate;
    this.starNode.active = !isUpdate;
    if (isUpdate) {
      const canPay = showCost(this.cost, followerLadder(followerId, star), level);
      promise(this.allNode, "quiet", canPay);
      promise(this.oneNode, "go", canPay);
    } else {
      const need = star < LATE_STAR ? row.upgrade_self1 : row.upgrade_self2;
      const held = itemCount(CData.playerInfo, followerId, RewardType.FOLLOWER_SHARD);
      promise(this.starNode, "claim", this.cost.item.show(held, need, `item/${row.icon_id}`));
    }
  }
}
