import { StaticInfinityProxy } from "../../config/accessors/StaticInfinityProxy.ts";
import { BracketCell } from "../rank/Bracket.tsx";

/** What the places of one bracket win. */
export class InfinityRankRewardCell extends BracketCell {
  updateInfo(index: number, own: number) {
    this.show(StaticInfinityProxy.getRankDataById(index), index + 1, own);
  }
}
