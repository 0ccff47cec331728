import { Component, type Label, type Node, type Sprite } from "#engine";
import { promise } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { buy, mostAtOnce } from "../shop/buy.ts";

/** Something on the tower's shelves. */
export class GoodsCell extends Component {
  nameLabel!: Label;
  rewards: RewardItem[] = [];
  limit!: Node;
  limitText!: Label;
  limitNum!: Label;
  buy!: Node;
  costIcon!: Sprite;
  cost!: Label;
  got!: Node;
  private goods = 0;

  updateInfo(id: number) {
    this.goods = id;
    const { name, get_reward, cost_item_id, cost_num } = StaticShopProxy.getDataById(id);
    this.nameLabel.text = name;
    showRewards(this.rewards, Number(get_reward));
    const [left, label] = ModuleUnLockHelper.shopBuyLimit(id);
    this.limit.active = left !== undefined;
    this.limitText.text = label;
    this.limitNum.text = String(left ?? "");
    const isSoldOut = left === 0;
    this.buy.active = !isSoldOut;
    this.got.active = isSoldOut;
    GameAssetManager.setSprite(this.costIcon, "GameUI", `item/${cost_item_id}`);
    this.cost.text = String(cost_num);
    promise(this.buy, "go", CommonUtils.instance.getHasNum(cost_item_id) >= cost_num);
  }

  /** Coins gather over a season: whoever can pay several chooses how many. Packs come one by one. */
  buyClick() {
    const { goods } = this; // the cell may show others when the player has answered
    const row = StaticShopProxy.getDataById(goods);
    const send = (count = 1) => buy(goods, GameEvent.ELEMENT_REFRESH, count);
    const [left = Number.POSITIVE_INFINITY] = ModuleUnLockHelper.shopBuyLimit(goods);
    const most = mostAtOnce(row, left);
    if (most > 1 && StaticRewardProxy.getRIdsByConfId(row.get_reward).length === 1)
      return shell.showTopPanel("common/ItemBuy", choice => choice.updateInfo(goods, most, send));
    const { name } = StaticPropProxy.getPropById(row.cost_item_id);
    shell.showConfirmPanel(`是否花费${row.cost_num}${name}`, () => send());
  }
}
