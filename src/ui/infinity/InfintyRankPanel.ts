import { Component, type Node, type RecyclingList, type Skeleton, type ToggleGroup } from "#engine";
import { showHero } from "../../cells/figures.ts";
import { StaticInfinityProxy } from "../../config/accessors/StaticInfinityProxy.ts";
import type { RankData } from "../../proto/gen/pro_rank_pb.ts";
import { RankCell } from "../rank/RankCell.ts";
import { InfinityRankRewardCell } from "./InfinityRankRewardCell.ts";

/** The week's infinity ranking, and what its places win. */
export class InfintyRankPanel extends Component {
  best!: Skeleton[];
  switchNodes!: ToggleGroup;
  rankNode!: Node;
  rewardDescNode!: Node;
  ownCell!: RankCell;
  layout!: RecyclingList;
  nobody!: Node;
  rewardPar!: RecyclingList;

  override onLoad() {
    this.switchNodes.onCheck = (_, i) => this.switchClick(i);
    this.switchClick(0);
  }

  updateInfo(selfData: RankData | undefined, rankData: RankData[]) {
    this.best.forEach((hero, i) => {
      const entry = rankData[i];
      hero.node.active = !!entry;
      if (entry) showHero(hero, entry.icon || 6001);
    });
    this.ownCell.updateInfinityInfo(selfData);
    this.nobody.active = !rankData.length;
    this.layout.show(rankData.length, (row, i) => row.get(RankCell).updateInfinityInfo(rankData[i]));
    this.rewardPar.show(StaticInfinityProxy.getRankData().length, (row, i) =>
      row.get(InfinityRankRewardCell).updateInfo(i, selfData?.rank ?? 0),
    );
  }

  private switchClick(page: number) {
    this.rankNode.active = page === 0;
    this.rewardDescNode.active = page === 1;
  }
}
