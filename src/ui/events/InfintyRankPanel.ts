import { Component, type Node, type RecyclingList, type Skeleton, type ToggleGroup } from "#engine";
import { StaticInfinityProxy } from "../../config/accessors/StaticInfinityProxy.ts";
import { showHero } from "../cells/figures.ts";
import { RankCell, type RankEntry } from "../rank/RankCell.ts";
import { InfinityRankRewardCell } from "./InfinityRankRewardCell.ts";

const names = [
  "星河旅人",
  "小鱼干",
  "不吃香菜",
  "月下独酌的老魔法师",
  "Aurora",
  "团子大家族",
  "风起时",
  "一只猫",
  "北极星",
  "阿拉灯",
];
const example: RankEntry[] = Array.from({ length: 46 }, (_, i) => ({
  name: names[i] ?? `魔法学徒${3117 + 71 * i}`,
  icon: 6008 - ((i * 3) % 8),
  score: Math.round(1286400 * 0.88 ** i),
  rank: i + 1,
}));

/** The week's infinity ranking, and what its places win. */
export class InfintyRankPanel extends Component {
  best!: Skeleton[];
  switchNodes!: ToggleGroup;
  rankNode!: Node;
  rewardDescNode!: Node;
  ownCell!: RankCell;
  layout!: RecyclingList;
  rewardPar!: RecyclingList;

  override onLoad() {
    this.switchNodes.onCheck = (_, i) => this.turn(i);
    this.turn(0);
    this.updateInfo({ name: "我", icon: 6001, score: 354200, rank: 37 }, example);
  }

  updateInfo(selfData: RankEntry, rankData: RankEntry[]) {
    this.best.forEach((hero, i) => {
      const icon = rankData[i]?.icon;
      hero.node.active = !!icon;
      showHero(hero, icon);
    });
    this.ownCell.updateInfinityInfo(selfData);
    this.layout.show(rankData.length, (row, i) => row.get(RankCell).updateInfinityInfo(rankData[i]!));
    this.rewardPar.show(StaticInfinityProxy.getRankData().length, (row, i) =>
      row.get(InfinityRankRewardCell).updateInfo(i, selfData.rank),
    );
  }

  private turn(page: number) {
    this.rankNode.active = page === 0;
    this.rewardDescNode.active = page === 1;
  }
}
