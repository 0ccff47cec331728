import { Component, type Label, type Node, type RecyclingList } from "#engine";
import { StaticDragonChampionProxy } from "../../config/accessors/StaticDragonChampionProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { dragonPlace, dragonTier, GROUP_SIZE, tierAfter } from "../../state/rules/dragon.ts";
import { DragonRankCell } from "./DragonRankCell.ts";

/** The player's group in the order of its scores, and who of it rises or falls. */
export class DragonRankPanel extends Component {
  list!: RecyclingList;
  nothing!: Node;
  oneSelf!: DragonRankCell;
  tipLabel!: Label;

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    const tier = dragonTier(CData.playerInfo);
    const group = CData.dragonRankData;
    const show = (cell: DragonRankCell, place: number) =>
      cell.updateInfo(group[place - 1], String(place), tierAfter(tier, place));
    const count = group.filter(({ score }) => score > 0).length;
    this.nothing.active = !count;
    this.list.show(count, (row, i) => show(row.get(DragonRankCell), i + 1));
    const place = dragonPlace(group, CData.loginInfo!.playerId);
    if (place) show(this.oneSelf, place);
    else this.oneSelf.updateInfo({}, "--", tier);
    this.tipLabel.text = promise(tier);
  }
}

/** How many of a tier rise and fall, and where to. */
function promise(tier: number) {
  const { player_up, player_down } = StaticDragonChampionProxy.getDataById(tier);
  const nameOf = (tier: number) => StaticDragonChampionProxy.getDataById(tier).name;
  const [first, rise, , fall] = Text_ch.Dragon_Rank_Tip;
  return [
    player_up && `${first}${player_up}${rise}${nameOf(tier + 1)}`,
    player_down && `${GROUP_SIZE - player_down}${fall}${nameOf(tier - 1)}`,
  ]
    .filter(Boolean)
    .join(",");
}
