import { Component, type Label, type Node, type RichText, type Skeleton, type Sprite, tween } from "#engine";
import { type Countdown, promise, showFigure, showPrice } from "../../blocks/index.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import type { ExtractRow } from "../../config/shop/st_extract.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { WxManager } from "../../net/WxManager.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { wishFrom } from "../../state/rules/equipment.ts";
import { drawPieces } from "./draws.ts";

const FIRST_LIMITED = 3;

const owned = (item: number) => CommonUtils.instance.getHasNum(item);

/** What all cells of equipment draws have in common: a pool, its chances, and how often it may still be drawn from. */
abstract class PoolCell extends Component {
  poolId = 0;
  limit!: Label;

  protected get row(): ExtractRow {
    return StaticExtractProxy.getDataById(this.poolId);
  }
  protected get record() {
    return CData.playerInfo.equipExtracts[this.poolId];
  }
  private get left() {
    return Math.max(this.row.times_oneday - (this.record?.extractTimes ?? 0), 0);
  }

  protected showLeft() {
    this.limit.text = this.left + Text_ch.Count_Text;
  }

  /** Says so when today's draws are used up. */
  protected mayDraw() {
    if (!this.left) shell.showMsgLabel(Text_ch.Buy_Max_Text);
    return this.left > 0;
  }

  rateClick() {
    shell.showTopPanel("shopPanel/Rate", rates => rates.updateInfo(this.poolId));
  }
}

/** A supply box, opened with its key. */
export class EquipSmallGachaCell extends PoolCell {
  override poolId = 1;
  chest!: Node;
  light!: Skeleton;
  floor!: RichText;
  free!: Node;
  freeLab!: Label;
  buy!: Node;
  buyLab!: Label;
  costIcon!: Sprite;
  costLab!: Label;
  red!: Node;

  /** The chest can hardly wait to be opened. */
  override onLoad() {
    showFigure(this.light, "light/reward", "animation");
    this.every(2.6 + this.poolId * 0.7, () =>
      tween(this.chest)
        .to(0.08, { angle: 5 })
        .to(0.1, { angle: -5 })
        .to(0.1, { angle: 4 })
        .to(0.1, { angle: -2 })
        .to(0.08, { angle: 0 }),
    );
  }

  private get isFree() {
    return !DateManager.instance.isSameDay(this.record?.adExtractTime ?? 0);
  }

  /** With ten keys the box is opened ten times at once. */
  private get price() {
    const { price_type, price_num, price_10_num } = this.row;
    const keys = owned(price_type);
    return { key: price_type, keys, isTen: keys >= 10, need: keys >= 10 ? price_10_num : price_num };
  }

  updateInfo() {
    const { row, record, isFree } = this;
    const { key, keys, need, isTen } = this.price;
    this.showLeft();
    this.freeLab.text = `${Text_ch.Free_Text}(${isFree ? 1 : 0})`;
    promise(this.free, "go", isFree);
    this.buyLab.text = `${Text_ch.Buy_Text}${need}${Text_ch.Count_Text}`;
    this.costIcon.picture = `item/${key}`;
    promise(this.buy, isTen ? "claim" : "go", showPrice(this.costLab, keys, need, "needed"));
    this.red.active = keys > 0;
    this.floor.text =
      Text_ch.Equip_Gacha_Floor1[0] +
      (row.pool_base1 - (record?.poolBase1 ?? 0)) +
      (this.poolId === 1 ? Text_ch.Equip_Small_Floor1 : Text_ch.Equip_Small_Floor2);
  }

  freeClick() {
    if (!this.isFree) return shell.showMsgLabel(Text_ch.AD_Limit);
    WxManager.inst.showRewardedAd(() => this.sendMgs(true, false));
  }

  buyClick() {
    const { key, need, isTen } = this.price;
    if (this.mayDraw() && CommonUtils.instance.canPay(key, need)) this.sendMgs(false, isTen);
  }

  private sendMgs(isAd: boolean, isTen: boolean) {
    const again = () => {
      const { key, need, isTen: canTen } = this.price;
      const isOne = !isTen || !canTen;
      const costNum = isOne ? this.row.price_num : need;
      return { draw: () => this.buyClick(), cost: { isOne, costId: key, costNum } };
    };
    drawPieces({ configId: this.poolId, isTen, isAd, useDiamond: false }, isAd ? undefined : again);
  }
}

/** What pays a draw from the larger pools. */
enum Pays {
  /** Coupons if there are enough, or else diamonds. */
  EITHER = 0,
  COUPONS = 1,
  DIAMONDS = 2,
}

/** What the wish pool and the limited pools have in common: draws for coupons or diamonds. */
abstract class CouponCell extends PoolCell {
  title!: Label;
  light!: Skeleton;
  one!: Node;
  oneIcon!: Sprite;
  oneLab!: Label;
  ten!: Node;
  tenIcon!: Sprite;
  tenLab!: Label;

  override onLoad() {
    showFigure(this.light, "light/shine5");
    this.one.onTap(() => this.buyClick(1));
    this.ten.onTap(() => this.buyClick(10));
  }

  private price(isTen: boolean, pays: Pays) {
    const { price_type, price_num, price_10_num, diamond_num, diamond_10_num } = this.row;
    const coupons = isTen ? price_10_num : price_num;
    const useDiamond = pays === Pays.EITHER ? owned(price_type) < coupons : pays === Pays.DIAMONDS;
    const diamonds = isTen ? diamond_10_num : diamond_num;
    return useDiamond
      ? { useDiamond, costId: Prop.DIAMOND, costNum: diamonds }
      : { useDiamond, costId: price_type, costNum: coupons };
  }

  protected refresh(pool: number) {
    this.poolId = pool;
    this.title.text = this.row.pool_name;
    this.showLeft();
    for (const [button, look, icon, label, isTen] of [
      [this.one, "go", this.oneIcon, this.oneLab, false],
      [this.ten, "claim", this.tenIcon, this.tenLab, true],
    ] as const) {
      const { costId, costNum } = this.price(isTen, Pays.EITHER);
      icon.picture = `item/${costId}`;
      promise(button, look, showPrice(label, owned(costId), costNum, "needed"));
    }
  }

  buyClick(count: 1 | 10, pays = Pays.EITHER) {
    const isTen = count === 10;
    const { useDiamond, costId, costNum } = this.price(isTen, pays);
    if (!this.mayDraw() || !this.isReady() || !CommonUtils.instance.canPay(costId, costNum)) return;
    drawPieces({ configId: this.poolId, isTen, isAd: false, useDiamond }, () => ({
      draw: () => this.buyClick(count, useDiamond ? Pays.DIAMONDS : Pays.COUPONS),
      cost: { isOne: !isTen, costId, costNum },
    }));
  }

  protected isReady() {
    return true;
  }
}

/** A set of equipment that is offered for a few days. */
export class EquipLimitGachaCell extends CouponCell {
  window!: Sprite;
  pieces!: Sprite[];
  time!: Countdown;
  floor!: RichText;

  updateInfo(pool: number) {
    this.refresh(pool);
    const { row, record } = this;
    this.window.picture = `shop/window${pool - FIRST_LIMITED + 3}`;
    const pieces = StaticRewardPoolProxy.getRewardListByRewardId(row.pool1) ?? [];
    this.pieces.forEach((piece, i) => {
      const entry = StaticRewardPoolProxy.getRewardByIndex(pieces[i] ?? -1);
      piece.picture = entry ? `equip_icon/${entry.prop_id}` : null;
    });
    const days = row.open_arg1 + row.open_arg2 - 1;
    this.time.show(DateManager.instance.getEndTime(CData.playerInfo.player.createTime, days * DAY), () => {
      FEvent.emit(GameEvent.EQUIP_UPDATE);
      FEvent.emit(GameEvent.SHOP_EQUIP_UPDATE); // the next set moves in
    });
    this.floor.text =
      Text_ch.Equip_Limit_Floor[0] + (row.pool_base1 - (record?.poolBase1 ?? 0)) + Text_ch.Equip_Limit_Floor[1];
  }
}

/** The pool whose best piece the player chooses. */
export class EquipChooseGachaCell extends CouponCell {
  chooseLab!: Label;
  wish!: Sprite;
  floor1!: RichText;
  floor2!: RichText;

  updateInfo(pool: number) {
    this.refresh(pool);
    const { row } = this;
    const { poolBase1 = 0, poolBase2 = 0 } = this.record ?? {};
    const wish = wishFrom(CData.playerInfo, pool);
    this.wish.picture = wish ? `equip_icon/${wish}` : "common/temp";
    this.chooseLab.text = Text_ch.Equip_Gacha_Tip[wish ? 0 : 1];
    const [one, two] = [Text_ch.Equip_Gacha_Floor1, Text_ch.Equip_Gacha_Floor2];
    this.floor1.text = one[0] + (row.pool_base2 - poolBase2) + one[1];
    this.floor2.text = two[0] + (row.pool_base1 - poolBase1) + two[1];
  }

  chooseClick() {
    shell.showTopPanel("shopPanel/equip_choose_window", choice => choice.updateInfo(this.poolId));
  }

  protected override isReady() {
    const isChosen = wishFrom(CData.playerInfo, this.poolId) > 0;
    if (!isChosen) shell.showMsgLabel(Text_ch.Equip_Choose_Tip);
    return isChosen;
  }
}
