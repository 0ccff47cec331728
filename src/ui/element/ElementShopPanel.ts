import { Component, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GoodsCell } from "./GoodsCell.ts";

const shops = [ShopList.ELEMENT_COINS, ShopList.ELEMENT_SUPPLIES];

/** What the tower's coins buy, and packs for the season. */
export class ElementShopPanel extends Component {
  tabs!: ToggleGroup;
  list!: RecyclingList;

  override onLoad() {
    this.tabs.onCheck = () => this.refresh();
    FEvent.inst.on("record_change", this.refresh, this);
    this.refresh();
  }

  private refresh() {
    const ids = StaticShopProxy.getShopTypeById(shops[this.tabs.index]);
    this.list.show(ids.length, (cell, i) => cell.get(GoodsCell).updateInfo(ids[i]));
  }
}
