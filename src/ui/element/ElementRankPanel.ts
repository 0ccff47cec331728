import { Component, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import { ask } from "../../net/ask.ts";
import { Rank, RankType, type SGetRankData } from "../../proto/gen/pro_rank_pb.ts";
import { BracketCell } from "../rank/Bracket.tsx";
import { RankCell } from "../rank/RankCell.ts";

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
    this.list.show(rankData.length, (row, i) => row.get(RankCell).updateElmInfo(rankData[i]));
    const place = selfData ? selfData.rank || UNLISTED : 0;
    const brackets = Object.values(StaticElementProxy.getRankData());
    this.brackets.show(brackets.length, (row, i) => row.get(BracketCell).show(brackets[i], i + 1, place));
  }

  private turn(page: number) {
    this.rank.active = page === 0;
    this.reward.active = page === 1;
  }
}
