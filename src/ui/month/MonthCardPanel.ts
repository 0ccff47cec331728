import { Component, type Label, type Node, type Skeleton } from "#engine";
import { promise } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticMoonCardProxy } from "../../config/accessors/StaticMoonCardProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { WxManager } from "../../net/WxManager.ts";
import { Pay } from "../../proto/gen/pro_pay_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { buyMonthCard } from "../../state/changes/shop.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import { areBothRunning, areFirstMonthsOver, CardGoods } from "../../state/rules/monthCards.ts";
import { purchasesLeft } from "../../state/rules/shop.ts";
import { request } from "../shell/request.ts";
import { buy } from "../shop/buy.ts";

/** Who is on the cards. */
const holders = [6001, 6002, 6008];

/** One card: what it brings, and its price or the time that is left. */
export class MonthCardCell extends Component {
  /** 1 and 2 run for a month, 3 for ever. */
  idx = 1;
  holder!: Skeleton;
  now!: Label;
  daily!: Label;
  buy!: Node;
  price!: Label;
  bought!: Node;
  status!: Label;

  override onLoad() {
    const hero = holders[this.idx - 1];
    showHero(this.holder, hero);
    // Cards are higher on taller screens; the third holder has wings.
    this.holder.node.scale = Math.min(0.62 * (this.node.height / 264), this.idx === 3 ? 0.56 : 0.73);
  }

  updateInfo() {
    const { idx } = this;
    const row = StaticMoonCardProxy.getDataById(idx);
    const {
      monthCardTime1 = 0,
      monthCardTime2 = 0,
      monthCard1FirstTime = 0,
      monthCard2FirstTime = 0,
    } = CData.playerInfo.monthCard ?? {};
    const [end, first] = idx === 1 ? [monthCardTime1, monthCard1FirstTime] : [monthCardTime2, monthCard2FirstTime];
    const isActive = MonthHelper.isActive(idx);
    const isSecBuy = idx < 3 && !!first && (first !== end || !isActive);
    this.price.text = `x${row.price}`;
    this.now.text = String(isSecBuy ? row.second_buy_diamond : row.first_buy_diamond);
    this.daily.text = String(isSecBuy ? row.second_buy_diamond_daily : row.first_buy_diamond_daily);
    this.buy.active = !isActive;
    this.bought.active = isActive;
    if (idx < 3) this.status.text = Text_ch.Still_Text + DateManager.instance.getDayDiffTimes(end) + Text_ch.Day_Text;
  }

  buyClick() {
    const monthCardId = this.idx;
    CommonUtils.instance.costTicket(StaticMoonCardProxy.getDataById(monthCardId).price, () =>
      request(Pay.method.buyMonthCard, { monthCardId }, buyMonthCard, GameEvent.MONTH_UPDATE),
    );
  }
}

/** The month cards, and what those who hold them get besides. */
export class MonthCardPanel extends Component {
  cardCell!: MonthCardCell[];
  advDiamond!: Label;
  advTimes!: Label;
  advBtn!: Node;
  buySecondNode!: Node;
  buySecondBtn!: Node;
  buySecondItems!: RewardItem[];
  buySecondDaliyNode!: Node;
  buySecondDaliyBtn!: Node;
  buySecondDaliyItems!: RewardItem[];
  /** Back to where somebody came from who wanted a card for something. */
  afterwards?: () => void;

  override onLoad() {
    const rewards = (id: number) => StaticRewardProxy.getRIdsByConfId(StaticShopProxy.getDataById(id).get_reward) ?? [];
    this.advDiamond.text = `x${StaticRewardProxy.getRewardByIndex(rewards(CardGoods.DIAMONDS)[0]).arg1}`;
    for (const [icons, id] of [
      [this.buySecondItems, CardGoods.RENEWAL],
      [this.buySecondDaliyItems, CardGoods.DAILY],
    ] as const)
      icons.forEach((icon, i) => {
        const line = StaticRewardProxy.getRewardByIndex(rewards(id)[i] ?? -1);
        icon.node.active = !!line;
        if (line) icon.setLootData(line);
      });
    FEvent.inst.on(GameEvent.MONTH_UPDATE, this.updateInfo, this);
    this.updateInfo();
  }

  closeClick() {
    this.node.destroy();
    this.afterwards?.();
  }

  advClick() {
    if (!purchasesLeft(CData.playerInfo, CardGoods.DIAMONDS)) shell.showMsgLabel(Text_ch.AD_Limit);
    else WxManager.inst.showRewardedAd(() => buy(CardGoods.DIAMONDS, GameEvent.MONTH_UPDATE));
  }
  getSecondBuyClick() {
    if (areBothRunning(CData.playerInfo)) buy(CardGoods.RENEWAL, GameEvent.MONTH_UPDATE);
  }
  getSecondDaliyBuyClick() {
    if (areBothRunning(CData.playerInfo) && purchasesLeft(CData.playerInfo, CardGoods.DAILY))
      buy(CardGoods.DAILY, GameEvent.MONTH_UPDATE);
  }

  updateInfo() {
    for (const cell of this.cardCell) cell.updateInfo();
    const areOver = areFirstMonthsOver(CData.playerInfo);
    const areRunning = areBothRunning(CData.playerInfo);
    const left = purchasesLeft(CData.playerInfo, CardGoods.DIAMONDS);
    this.advTimes.text = `${Text_ch.Free_Text}(${left})`;
    promise(this.advBtn, "go", left > 0);
    this.buySecondNode.active = areOver && !CData.playerInfo.shops[CardGoods.RENEWAL];
    this.buySecondDaliyNode.active = areOver;
    promise(this.buySecondBtn, "claim", areRunning);
    promise(this.buySecondDaliyBtn, "claim", areRunning && purchasesLeft(CData.playerInfo, CardGoods.DAILY) > 0);
  }
}
