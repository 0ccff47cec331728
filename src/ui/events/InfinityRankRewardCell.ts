import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticInfinityProxy } from "../../config/accessors/StaticInfinityProxy.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { showRewards } from "../cells/showRewards.ts";

const ALL_BELOW = 99999;

/** What the places of one bracket win. */
export class InfinityRankRewardCell extends Component {
  rankLab!: Label;
  rewards!: RewardItem[];
  titleBg!: Sprite;
  nowRank!: Node;

  updateInfo(index: number, ownRank: number) {
    const { start_rank: from, end_rank: to, reward } = StaticInfinityProxy.getRankDataById(index)!;
    this.rankLab.text = to === ALL_BELOW ? `第${from}名以后` : from === to ? `第${from}名` : `第${from}~${to}名`;
    showRewards(this.rewards, reward);
    this.titleBg.picture = `raid/bottom_reward_${Math.max(1, 9 - index)}`;
    this.nowRank.active = from <= ownRank && ownRank <= to;
  }
}
