import { above } from "../../core/Shell.ts";
import { ShopList } from "../economy/ShopList.ts";
import { type ShopRow, st_shop } from "../economy/st_shop.ts";
import { type Groups, group, id } from "./group.ts";

/** The goods, by the list that offers them. */
export class StaticShopProxy {
  private static data: typeof st_shop;
  private static shopType: Groups<number>;

  static loadData() {
    this.data = st_shop;
    this.shopType = group(Object.values(st_shop), goods => goods.shop_id, id);
    for (const goods of Object.values(this.shopType)) goods.sort((a, b) => a - b);
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  /** The goods of one list. */
  static getShopTypeById(shop: ShopList) {
    return this.shopType[shop];
  }

  /** The gift of a main stage. Gifts stand in the order of their stages, so the search ends at the first later one. */
  static getDataByStageId(stage: number): ShopRow | undefined {
    const gift = this.shopType[ShopList.CHAPTER_GIFTS]?.map(id => this.data[id]).find(goods => goods.buy_arg >= stage);
    return gift?.buy_arg === stage ? gift : undefined;
  }
}

above.StaticShopProxy = StaticShopProxy;
