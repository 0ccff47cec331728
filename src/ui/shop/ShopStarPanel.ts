import { Component, type Label, type Node, type ScrollView, type Skeleton, type Sprite } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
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

/** What gold and star stones buy, by the light of the stars. While it is open the bar above counts star stones, too. */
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
    const show = (cell: Node, i: number) => cell.get(StarCell).show(this.shops[i]);
    UITool.RefreshScrollView(this.scroll.content, show, this.shops.length);
  }
}

/** Something for gold or star stones. A tap buys it. */
export class StarCell extends Component {
  item!: RewardItem;
  glow!: Sprite;
  tag!: Sprite;
  costIcon!: Sprite;
  cost!: Label;
  period!: Label;
  limit!: Label;
  private id = 0;

  show(id: number) {
    this.id = id;
    const { cost_num, cost_item_id, get_reward } = StaticShopProxy.getDataById(id);
    const [left, period] = ModuleUnLockHelper.shopBuyLimit(id);
    const isSoldOut = left === 0;
    this.cost.text = `x${cost_num}`;
    this.costIcon.picture = `item/${cost_item_id}`;
    this.period.text = period;
    this.limit.text = left === undefined ? "" : left + Text_ch.Count_Text;
    this.item.setLootData(StaticRewardProxy.getRewardById(get_reward)!);
    for (const sprite of [this.glow, this.item.frame, this.item.icon, this.costIcon]) sprite.grey = isSoldOut;
    this.tag.picture = `shop-ui/tag${isSoldOut ? "-grey" : ""}`;
  }

  buyClick() {
    const { id } = this;
    if (ModuleUnLockHelper.shopBuyLimit(id)[0] === 0) return shell.showMsgLabel(Text_ch.Buy_Max_Text);
    const { cost_num, cost_item_id } = StaticShopProxy.getDataById(id);
    const question = `是否花费${cost_num}${StaticPropProxy.getPropById(cost_item_id).name}`;
    shell.showConfirmPanel(question, () => buy(id, GameEvent.STAR_CHANGE));
  }
}
