import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { showFigure } from "../blocks/index.ts";
import { RewardItem } from "../cells/RewardItem.ts";
import { ShopDaliyCell, ShopDiamondCell, ShopGoldCell } from "./ShelfCells.ts";

const [DIAMOND, GOLD, DAILY, CHAPTER] = [1, 2, 3, 4];

/** The gifts of the chapters, one after the other. */
export class ShopChapterGiftPanel extends Component {
  price!: Label;
  badge!: Node;
  percent!: Label;
  loot!: Node;
  light!: Skeleton;
  /** Can hardly wait to be unwrapped. */
  present!: Node;
  idx = 0;

  override onLoad() {
    this.every(2.4, () =>
      this.tween(this.present)
        .to(0.12, { scaleY: 0.9, scaleX: 1.06 }, "quadOut")
        .to(0.16, { scaleY: 1.08, scaleX: 0.96, angle: 4 }, "quadOut")
        .to(0.2, { scaleY: 1, scaleX: 1, angle: 0 }, "backOut"),
    );
    showFigure(this.light, "light/reward");
  }

  updateInfo() {
    const isOpen = (id: number) => CData.playerInfo.stages[StaticShopProxy.getDataById(id)!.buy_arg];
    const goods = StaticShopProxy.getShopTypeById(CHAPTER)!.filter(id => isOpen(id) && !CData.playerInfo.shops[id]);
    this.node.active = goods.length > 0;
    const row = StaticShopProxy.getDataById(goods[this.idx] ?? 0);
    if (!row) return;
    UITool.SetLable(this.node, "item/ChaptergiftItem/title/text", row.name);
    this.price.text = String(row.cost_num);
    this.badge.active = row.percent > 100;
    this.percent.text = `${Text_ch.Discount_Text}\n${row.percent}%`;
    const lines = StaticRewardProxy.getRIdsByConfId(row.get_reward) ?? [];
    this.loot.children.forEach((icon, i) => {
      const line = StaticRewardProxy.getRewardByIndex(lines[i] ?? -1);
      icon.active = !!line;
      if (line) icon.get(RewardItem).setLootData(line);
    });
  }
}

/** Gifts of the chapters, goods of the day, diamonds and gold: all on shelves. */
export class ShopGiftPanel extends Component {
  chapterGiftPanel!: ShopChapterGiftPanel;
  /** The shelves of diamonds, gold and goods of the day; the first thing on each is the pattern of the others. */
  cellPar!: Node[];

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    this.chapterGiftPanel.updateInfo();
    this.fill(this.cellPar[0]!, DIAMOND, ShopDiamondCell);
    this.fill(this.cellPar[1]!, GOLD, ShopGoldCell);
    this.fill(this.cellPar[2]!, DAILY, ShopDaliyCell);
  }

  private fill<Cell extends ShopDiamondCell | ShopGoldCell | ShopDaliyCell>(
    shelf: Node,
    shop: number,
    kind: new () => Cell,
  ) {
    const goods = StaticShopProxy.getShopTypeById(shop)!;
    UITool.RefreshScrollView(shelf, (cell, i) => cell.get(kind).updateInfo(goods[i]!), goods.length);
  }
}
