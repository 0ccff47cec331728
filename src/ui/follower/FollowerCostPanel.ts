import { Component, type Label, type Node, type Skeleton, type Sprite } from "#engine";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { ConstColor } from "../../core/ConstColor.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { followerLadder, purse } from "../../state/rules/growth.ts";
import { itemCount } from "../../state/rules/items.ts";
import { promise, type StarRow, short } from "../blocks/index.ts";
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
  itemIcon!: Sprite;
  itemLab!: Label;
  goldNode!: Node;
  goldLab!: Label;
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
    UITool.SetLable(this.node, "bg/title/text", isUpdate ? "升 级" : "升 星");
    this.question.text = Text_ch.Followr_Cost_Tip[isUpdate ? 0 : 1]!;
    for (const node of [this.levelNode, this.goldNode, this.allNode, this.oneNode]) node.active = !!isUpdate;
    this.starNode.active = !isUpdate;
    if (isUpdate) {
      const steps = followerLadder(followerId, star);
      const [held, price] = [purse(CData.playerInfo, steps), steps.price(level)];
      this.itemIcon.picture = `item/${steps.item}`;
      this.write(this.itemLab, held.items, price.items, short(price.items));
      this.write(this.goldLab, held.gold, price.gold, short(price.gold));
      const canPay = FollowerHelper.isShowLvTag(followerId);
      promise(this.allNode, "quiet", canPay);
      promise(this.oneNode, "go", canPay);
    } else {
      const need = star < LATE_STAR ? row.upgrade_self1 : row.upgrade_self2;
      this.itemIcon.picture = `item/${row.icon_id}`;
      this.write(this.itemLab, itemCount(CData.playerInfo, followerId, RewardType.FOLLOWER_SHARD), need, `${need}`);
      promise(this.starNode, "claim", FollowerHelper.isShowStarTag(followerId));
    }
  }

  private write(label: Label, held: number, need: number, needed: string) {
    label.text = `${short(held)}/${needed}`;
    label.color = held < need ? ConstColor.ItemLack : "#ffffff";
  }
}
