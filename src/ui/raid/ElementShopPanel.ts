import { Component, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { GoodsCell } from "./GoodsCell.ts";

const shops = [16, 17];

/** What the tower's coins buy, and packs for the season. */
export class ElementShopPanel extends Component {
  tabs!: ToggleGroup;
  list!: RecyclingList;

  override onLoad() {
    this.tabs.onCheck = (_, i) => this.refresh(i);
    this.refresh(0);
  }

  refresh(page: number) {
    const ids = StaticShopProxy.getShopTypeById(shops[page]!) ?? [];
    this.list.show(ids.length, (cell, i) => cell.get(GoodsCell).updateInfo(ids[i]!));
  }
}
