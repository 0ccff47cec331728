import { Component, type Label, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import type { Dot } from "../../blocks/index.ts";
import { shell } from "../../core/Shell.ts";
import type { EquipData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { EquipHelper } from "../../state/EquipHelper.ts";
import { bestFirst, kindOf, worthierEquipment } from "../../state/rules/equipment.ts";
import { EquipItem } from "./EquipItem.ts";
import { mergeAllLow } from "./equipment.ts";

/** The pieces that aren't worn, all of them or those of one part, and the ways to merge them. */
export class EquipBagPanel extends Component {
  /** All parts, then each. */
  tabs!: ToggleGroup;
  content!: RecyclingList;
  nothing!: Node;
  count!: Label;
  mergeAllTag!: Dot;
  equipList: EquipData[] = [];

  override onLoad() {
    this.tabs.onCheck = () => {
      this.updateInfo();
      this.content.scroll.position = 1;
    };
  }

  updateInfo() {
    const part = this.tabs.index;
    const bag = Object.values(CData.playerInfo.equips).filter(piece => !piece.isTake);
    this.equipList = bag.filter(piece => !part || kindOf(piece).part === part).sort(bestFirst);
    const worthier = Object.values(worthierEquipment(CData.playerInfo));
    this.content.show(this.equipList.length, (cell, i) => {
      const piece = this.equipList[i];
      cell.get(EquipItem).updataInfo(piece, worthier.includes(piece));
    });
    this.count.text = String(bag.length);
    this.nothing.active = !this.equipList.length;
    this.mergeAllTag.show(EquipHelper.ShowEquipMergeLow());
  }

  mergeClick() {
    shell.showTopPanel("equipPanel/EquipMerge");
  }

  mergeAllClick() {
    mergeAllLow();
  }
}
