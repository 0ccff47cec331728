import { Component, type Node, type ScrollView, type Skeleton, Sprite } from "#engine";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { showFigure } from "../blocks/index.ts";
import { RewardItem } from "../cells/RewardItem.ts";

const STAR_SHOP = 14;

/** What star stones buy, by the light of the stars. */
export class ShopStarPanel extends Component {
  scroll!: ScrollView;
  keeper!: Skeleton;
  light!: Skeleton;
  shops: number[] = [];

  override onLoad() {
    showFigure(this.keeper, "assets/spine/hero/7010/7010");
    showFigure(this.light, "light/summon");
    this.refresh();
  }

  refresh() {
    this.shops = StaticShopProxy.getShopTypeById(STAR_SHOP)!.filter(id => ModuleUnLockHelper.isUnLockShop(id));
    UITool.RefreshScrollView(this.scroll.content, (cell, i) => this.fill(cell, this.shops[i]!), this.shops.length);
  }

  private fill(cell: Node, id: number) {
    const row = StaticShopProxy.getDataById(id)!;
    const [left, period] = ModuleUnLockHelper.shopBuyLimit(id);
    UITool.SetLable(cell, "Button_buy/layout/num", `x${row.cost_num}`);
    UITool.SetSprite(cell, "Button_buy/layout/icon", `item/${row.cost_item_id}`);
    UITool.SetLable(cell, "limit/layout/text", period);
    UITool.SetLable(cell, "limit/layout/num", left === undefined ? "" : left + Text_ch.Count_Text);
    cell.at("item/ItemIcon").get(RewardItem).setLootData(StaticRewardProxy.getRewardById(row.get_reward)!);
    for (const path of ["item/bg", "item/ItemIcon", "item/ItemIcon/icon", "Button_buy/layout/icon"])
      cell.at(path).get(Sprite).grey = left === 0;
    cell.at("Button_buy").get(Sprite).picture = `shop-ui/tag${left === 0 ? "-grey" : ""}`;
  }
}
