import {
  Component,
  type Label,
  type Node,
  type RecyclingList,
  type Skeleton,
  type Slider,
  type ToggleGroup,
} from "#engine";
import { short, showFigure } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { TOP_STAR } from "../../state/rules/heroes.ts";
import { itemCount } from "../../state/rules/items.ts";
import { isOnTab } from "./elementTabs.ts";
import { sellShards } from "./orders.ts";

export const shardsOf = (follower: number) => itemCount(CData.playerInfo, follower, RewardType.FOLLOWER_SHARD);
/** Only these have shards to spare. */
export const fullStars = () => Object.values(CData.playerInfo.followers).filter(({ star }) => star >= TOP_STAR);

export class PieceCell extends Component {
  item!: RewardItem;
  chosen!: Node;
}

/** Sells spare shards of one follower. */
export class FollowerPiecePanel extends Component {
  light!: Skeleton;
  saleNode!: Node;
  amountNode!: Node;
  item!: RewardItem;
  exp!: Label;
  dust!: Label;
  number!: Label;
  total!: Label;
  slider!: Slider;
  less!: Node;
  more!: Node;
  tabs!: ToggleGroup;
  content!: RecyclingList;
  /** The follower whose shards are for sale, and how many of them. */
  selected = 0;
  count = 1;

  override onLoad() {
    showFigure(this.light, "light/reward");
    this.tabs.onCheck = () => this.updateInfo();
    const step = (by: number) => () => this.choose(this.selected, this.count + by);
    this.less.onTap(step(-1));
    this.more.onTap(step(1));
    this.slider.onSlide = position => this.choose(this.selected, Math.floor(position * shardsOf(this.selected)));
    FEvent.inst.on(GameEvent.FOLLOW_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  /** Closes when nothing is left to sell. */
  updateInfo() {
    if (!fullStars().some(({ followerId }) => shardsOf(followerId))) return this.node.destroy();
    const rank = (id: number) => StaticFollowerProxy.getDataById(id).quality;
    const listed = fullStars()
      .filter(({ followerId: id }) => shardsOf(id) && isOnTab(id, this.tabs.index))
      .sort((a, b) => rank(a.followerId) - rank(b.followerId) || a.level - b.level || b.followerId - a.followerId)
      .map(({ followerId }) => followerId);
    const [first = 0] = listed;
    this.choose(first, first === this.selected ? this.count : 1);
    this.content.show(listed.length, (node, i) => {
      const id = listed[i];
      const cell = node.get(PieceCell);
      cell.item._setUI(RewardType.FOLLOWER_SHARD, id, shardsOf(id));
      cell.chosen.active = id === this.selected;
      cell.item.node.onTap(() => {
        this.choose(id, 1);
        this.content.count = listed.length;
      });
    });
  }

  soldAllClick() {
    shell.showTopPanel("equipPanel/MercenaryOnetouchSell");
  }

  soldClick() {
    const { selected, count } = this;
    if (!selected) return;
    sellShards({ [selected]: count }, () => {
      this.count = 1;
    });
  }

  private choose(follower: number, count: number) {
    const held = follower ? shardsOf(follower) : 0;
    this.selected = follower;
    this.count = Math.max(1, Math.min(count, held));
    this.saleNode.active = this.amountNode.active = follower > 0;
    if (!follower) return;
    const { sell_chip_exp, sell_chip_dust } = StaticFollowerProxy.getDataById(follower);
    this.item._setUI(RewardType.FOLLOWER_SHARD, follower, held);
    this.number.text = short(this.count);
    this.total.text = `/${short(held)}`;
    this.slider.position = this.count / held;
    this.exp.text = `x${short(sell_chip_exp * this.count)}`;
    this.dust.text = `x${short(sell_chip_dust * this.count)}`;
  }
}
