import { Component, type Label, type Node, type RecyclingList, type Sprite, type ToggleGroup } from "#engine";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { ask } from "../../net/ask.ts";
import { Rank, RankType, type SGetRankData } from "../../proto/gen/pro_rank_pb.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import { showRewards } from "../cells/showRewards.ts";
import { RankCell } from "../rank/RankCell.ts";

const LAST = 99999;
/** So many brackets have a wreath before their words. */
const WREATHS = 3;
/** One bracket of places: what they get at the season's end. */
export class BracketCell extends Component {
  ribbon!: Sprite;
  title!: Label;
  mine!: Node;
  rewards: RewardItem[] = [];

  updateInfo(id: number, own: number) {
    const { start_rank, end_rank, reward } = StaticElementProxy.getRank(id)!;
    const to = end_rank === start_rank || end_rank === LAST ? "" : `~${end_rank}`;
    this.title.node.layout({ margin: { left: id <= WREATHS ? 48 : 0 } });
    this.title.text = `第${start_rank}${to}名${end_rank === LAST ? "以后" : ""}`;
    this.ribbon.picture = `raid/bottom_reward_${Math.min(9, Math.max(1, 10 - id))}`;
    this.mine.active = own >= start_rank && own <= end_rank;
    showRewards(this.rewards, reward);
  }
}

/** Whoever is in the ranking without a place of his own comes after all that are listed. */
const UNLISTED = 101;

/** The season's ranking of the tower, and its rewards. */
export class ElementRankPanel extends Component {
  tabs!: ToggleGroup;
  rank!: Node;
  reward!: Node;
  list!: RecyclingList;
  nobody!: Node;
  brackets!: RecyclingList;
  own!: RankCell;

  override onLoad() {
    this.tabs.onCheck = (_, i) => this.turn(i);
    this.turn(0);
    this.updateInfo({ rankData: [] });
    ask(Rank.method.getRankData, { rankType: RankType.ELEMENT }, ranking => this.isValid && this.updateInfo(ranking));
  }

  updateInfo({ rankData, selfData }: Pick<SGetRankData, "rankData" | "selfData">) {
    this.own.updateElmInfo(selfData);
    this.nobody.active = !rankData.length;
    this.list.show(rankData.length, (row, i) => row.get(RankCell).updateElmInfo(rankData[i]!));
    const place = selfData ? selfData.rank || UNLISTED : 0;
    const ids = Object.keys(StaticElementProxy.getRankData()).map(Number);
    this.brackets.show(ids.length, (row, i) => row.get(BracketCell).updateInfo(ids[i]!, place));
  }

  private turn(page: number) {
    this.rank.active = page === 0;
    this.reward.active = page === 1;
  }
}
