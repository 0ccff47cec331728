import { Component, type Label, type Node, type Skeleton } from "#engine";
import { showFigure } from "../../blocks/index.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../config/economy/ShopList.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { buy } from "./buy.ts";

/** Gifts of cleared stages, once each: all of them in the shop, one at a time; or a single one in its own window. */
export class ShopChapterGiftPanel extends Component {
  nameLab!: Label;
  price!: Label;
  badge!: Node;
  percent!: Label;
  loot!: Node;
  light!: Skeleton;
  /** Can hardly wait to be unwrapped. */
  present!: Node;
  /** Lead to the other gifts. */
  arrows: Node[] = [];
  goodList: number[] = [];
  idx = 0;
  /** Opened for one stage, as a window of its own. */
  fromStage = 0;

  override onLoad() {
    this.every(2.4, () =>
      this.tween(this.present)
        .to(0.12, { scaleY: 0.9, scaleX: 1.06 }, "quadOut")
        .to(0.16, { scaleY: 1.08, scaleX: 0.96, angle: 4 }, "quadOut")
        .to(0.2, { scaleY: 1, scaleX: 1, angle: 0 }, "backOut"),
    );
    showFigure(this.light, "light/reward");
    FEvent.inst.on(GameEvent.BUY_CHAPTER_GIFT, this.updateInfo, this);
  }

  updateInfo() {
    if (this.fromStage) return this.RefreshFromStage(this.fromStage);
    const shown = this.goodList[this.idx] ?? 0;
    const { stages, shops } = CData.playerInfo;
    const rows = StaticShopProxy.getShopTypeById(ShopList.CHAPTER_GIFTS).map(id => StaticShopProxy.getDataById(id));
    const locked = rows.findIndex(row => !(row.buy_arg in stages));
    const reached = locked < 0 ? rows : rows.slice(0, locked);
    this.goodList = reached.map(row => row.config_id).filter(id => !(id in shops));
    const place = this.goodList.indexOf(shown);
    this.idx = place < 0 ? Math.max(0, Math.min(this.idx, this.goodList.length) - 1) : place;
    this.node.active = this.goodList.length > 0;
    for (const arrow of this.arrows) arrow.active = this.goodList.length > 1;
    this.refreshItem();
  }

  /** Offers the gift of one stage alone. Closes when there is none, or none any more. */
  RefreshFromStage(stage: number) {
    this.fromStage = stage;
    const { stages, shops } = CData.playerInfo;
    const gift = StaticShopProxy.getDataByStageId(stage);
    this.goodList = gift && stage in stages && !(gift.config_id in shops) ? [gift.config_id] : [];
    if (this.goodList.length) this.refreshItem();
    else this.node.destroy();
  }

  private refreshItem() {
    const row = StaticShopProxy.getDataById(this.goodList[this.idx] ?? 0);
    if (!row) return;
    this.nameLab.text = row.name;
    this.price.text = String(row.cost_num);
    this.badge.active = row.percent > 100;
    this.percent.text = `${Text_ch.Discount_Text}\n${row.percent}%`;
    const lines = StaticRewardProxy.getRIdsByConfId(row.get_reward);
    this.loot.children.forEach((icon, i) => {
      const line = StaticRewardProxy.getRewardByIndex(lines[i] ?? -1);
      icon.active = !!line;
      if (line) icon.get(RewardItem).setLootData(line);
    });
  }

  leftClick() {
    this.turn(-1);
  }
  rightClick() {
    this.turn(1);
  }
  private turn(step: number) {
    const { length } = this.goodList;
    this.idx = (this.idx + step + length) % length;
    this.refreshItem();
  }

  buyClick() {
    const id = this.goodList[this.idx];
    CommonUtils.instance.costTicket(StaticShopProxy.getDataById(id).cost_num, () => {
      buy(id, GameEvent.BUY_CHAPTER_GIFT);
    });
  }
}
