import { Component, type Label, type Node, type RecyclingList, type Sprite, type ToggleGroup } from "#engine";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { CData } from "../../state/CData.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { showRewards } from "../cells/showRewards.ts";
import { RankCell, type RankEntry } from "../rank/RankCell.ts";

const LAST = 99999;
const names = [
  "星河旅人",
  "月下独酌",
  "阿狸",
  "风之翼",
  "糖果小巫师",
  "Merlin",
  "夜雨声烦",
  "橘子汽水",
  "龙息",
  "小火柴",
];

/** Until the server is asked. */
const climbers = Array.from(
  { length: 100 },
  (_, i): RankEntry => ({ name: names[i % 10]!, icon: 6001 + ((i * 3 + 1) % 8), score: 312 - 2 * i, rank: i + 1 }),
);

/** One bracket of places: what they get at the season's end. */
export class BracketCell extends Component {
  ribbon!: Sprite;
  title!: Label;
  mine!: Node;
  rewards: RewardItem[] = [];

  updateInfo(id: number, own: number) {
    const { start_rank, end_rank, reward } = StaticElementProxy.getRank(id)!;
    const to = end_rank === start_rank || end_rank === LAST ? "" : `~${end_rank}`;
    this.title.text = `第${start_rank}${to}名${end_rank === LAST ? "以后" : ""}`;
    this.ribbon.picture = `raid/bottom_reward_${Math.min(9, Math.max(1, 10 - id))}`;
    this.mine.active = own >= start_rank && own <= end_rank;
    showRewards(this.rewards, reward);
  }
}

/** The season's ranking of the tower, and its rewards. */
export class ElementRankPanel extends Component {
  tabs!: ToggleGroup;
  rank!: Node;
  reward!: Node;
  list!: RecyclingList;
  brackets!: RecyclingList;
  own!: RankCell;

  override onLoad() {
    const { name = "", icon = 6001 } = CData.playerInfo.player ?? {};
    const self = { name, icon, score: CData.playerInfo.element?.chapter ?? 0, rank: 37 };
    this.list.show(climbers.length, (row, i) => row.get(RankCell).updateElmInfo(climbers[i]!));
    this.own.updateElmInfo(self);
    const ids = Object.keys(StaticElementProxy.getRankData()).map(Number);
    this.brackets.show(ids.length, (row, i) => row.get(BracketCell).updateInfo(ids[i]!, self.rank));
    this.tabs.onCheck = (_, i) => this.show(i);
    this.show(0);
  }

  private show(page: number) {
    this.rank.active = page === 0;
    this.reward.active = page === 1;
  }
}
