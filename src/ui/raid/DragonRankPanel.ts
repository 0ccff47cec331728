import { Component, type Label, type RecyclingList } from "#engine";
import { StaticDragonChampionProxy } from "../../config/accessors/StaticDragonChampionProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { DragonRankCell } from "./DragonRankCell.ts";
import { rivals } from "./rivals.ts";

const GROUP = 15;

/** The player's group in the order of its scores, and who of it rises or falls. */
export class DragonRankPanel extends Component {
  list!: RecyclingList;
  oneSelf!: DragonRankCell;
  tipLabel!: Label;

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    const dan = CData.playerInfo.dragon?.dan || 1;
    const tier = (id: number) => StaticDragonChampionProxy.getDataById(id)!;
    const { player_up: up, player_down: down } = tier(dan);
    const markOf = (rank: number) => (rank <= up ? dan + 1 : down > 0 && rank > GROUP - down ? dan - 1 : 0);
    const { entries, own } = rivals();
    const ranked = entries.filter(entry => entry.score > 0);
    this.list.show(ranked.length, (row, i) =>
      row.get(DragonRankCell).updateInfo(ranked[i]!, String(i + 1), markOf(i + 1)),
    );
    const place = ranked.findIndex(entry => entry.playerId === own);
    if (place < 0) this.oneSelf.updateInfo({}, "--");
    else
      this.oneSelf.updateInfo(
        { ...ranked[place], name: CData.playerInfo.player!.name },
        String(place + 1),
        markOf(place + 1),
      );
    const [first, rise, , fall] = Text_ch.Dragon_Rank_Tip;
    this.tipLabel.text = [
      up > 0 && `${first}${up}${rise}${tier(dan + 1).name}`,
      down > 0 && `${GROUP - down}${fall}${tier(dan - 1).name}`,
    ]
      .filter(Boolean)
      .join(",");
  }
}
