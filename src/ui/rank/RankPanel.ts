import { Component, type Label, type RecyclingList } from "#engine";
import type { RankData, SGetRankData } from "../../proto/gen/pro_rank_pb.ts";
import { RankCell } from "./RankCell.ts";
import type { WinnersView } from "./Winners.tsx";

/** Who of the zone has come furthest through the main stages. */
export class RankPanel extends Component {
  podium!: WinnersView;
  areaLabel: Label[] = [];
  ownItem!: RankCell;
  layout!: RecyclingList;
  rankData: RankData[] = [];
  selfData?: RankData;

  updateInfo({ rankData, selfData, zoneId }: Pick<SGetRankData, "rankData" | "selfData" | "zoneId">) {
    Object.assign(this, { rankData, selfData });
    for (const label of this.areaLabel) label.text = `第${zoneId}赛区`;
    this.podium.show(rankData);
    if (selfData) this.ownItem.updateInfo(selfData, -1);
    this.layout.show(rankData.length, (row, i) => row.get(RankCell).updateInfo(rankData[i], i));
  }
}
