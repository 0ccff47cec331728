import { Component, type Node, type ScrollView, type Skeleton, Sprite } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { buy } from "./buy.ts";

/** What star stones buy, by the light of the stars. While it is open the bar above counts star stones. */
export class ShopStarPanel extends Component {
  scroll!: ScrollView;
  keeper!: Skeleton;
  light!: Skeleton;
  shops: number[] = [];

  override onLoad() {
    showFigure(this.keeper, "assets/spine/hero/7010/7010");
    showFigure(this.light, "light/summon");
    FEvent.inst.on(GameEvent.STAR_CHANGE, this.refresh, this);
  }
  override onEnable() {
    this.refresh();
    FEvent.emit("refresh_star");
  }
  override onDisable() {
    FEvent.emit("close_star");
  }

  refresh() {
    this.shops = StaticShopProxy.getShopTypeById(ShopList.STARS).filter(id => ModuleUnLockHelper.isUnLockShop(id));
    UITool.RefreshScrollView(this.scroll.content, (cell, i) => this.fill(cell, this.shops[i]!), this.shops.length);
  }

  private fill(cell: Node, id: number) {
    const { cost_num, cost_item_id, get_reward } = StaticShopProxy.getDataById(id);
    const [left, period] = ModuleUnLockHelper.shopBuyLimit(id);
    const isSoldOut = left === 0;
    UITool.SetLable(cell, "Button_buy/layout/num", `x${cost_num}`);
    UITool.SetSprite(cell, "Button_buy/layout/icon", `item/${cost_item_id}`);
    UITool.SetLable(cell, "limit/layout/text", period);
    UITool.SetLable(cell, "limit/layout/num", left === undefined ? "" : left + Text_ch.Count_Text);
    cell.at("item/ItemIcon").get(RewardItem).setLootData(StaticRewardProxy.getRewardById(get_reward)!);
    for (const path of ["item/bg", "item/ItemIcon", "item/ItemIcon/icon", "Button_buy/layout/icon"])
      cell.at(path).get(Sprite).grey = isSoldOut;
    cell.at("Button_buy").get(Sprite).picture = `shop-ui/tag${isSoldOut ? "-grey" : ""}`;
    cell.onTap(() => {
      if (isSoldOut) return shell.showMsgLabel(Text_ch.Buy_Max_Text);
      shell.showConfirmPanel(`是否花费${cost_num}${StaticPropProxy.getPropById(cost_item_id).name}`, () =>
        buy(id, GameEvent.STAR_CHANGE),
      );
    });
  }
}
