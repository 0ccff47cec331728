import { Component, type Label, type Node, type RichText, type Skeleton, type Sprite, tween } from "#engine";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticRewardPoolProxy } from "../../config/accessors/StaticRewardPoolProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { propCount } from "../../state/rules/items.ts";
import { type Countdown, promise, short, showFigure } from "../blocks/index.ts";

const COUPON = 121;
const DIAMOND = 2;
const FIRST_LIMITED = 3;

const owned = (item: number) => propCount(CData.playerInfo, item);
const record = (pool: number) => CData.playerInfo.equipExtracts[pool];
const left = (pool: number) =>
  `${Math.max(StaticExtractProxy.getDataById(pool)!.times_oneday - (record(pool)?.extractTimes ?? 0), 0)}${Text_ch.Count_Text}`;

/** A supply box, opened with its key. */
export class EquipSmallGachaCell extends Component {
  poolId = 1;
  chest!: Node;
  light!: Skeleton;
  floor!: RichText;
  limit!: Label;
  free!: Node;
  freeLab!: Label;
  buy!: Node;
  buyLab!: Label;
  costIcon!: Sprite;
  costLab!: Label;
  rate!: Node;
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

  updateInfo() {
    const { poolId } = this;
    const row = StaticExtractProxy.getDataById(poolId)!;
    const isFree = !DateManager.instance.isSameDay(record(poolId)?.adExtractTime ?? 0);
    const keys = owned(row.price_type);
    const need = keys >= 10 ? row.price_10_num : row.price_num;
    this.limit.text = left(poolId);
    this.freeLab.text = `${Text_ch.Free_Text}(${isFree ? 1 : 0})`;
    promise(this.free, "go", isFree);
    this.buyLab.text = `${Text_ch.Buy_Text}${need}${Text_ch.Count_Text}`;
    this.costLab.text = `${short(keys)}/${need}`;
    this.costIcon.picture = `item/${row.price_type}`;
    promise(this.buy, need > 1 ? "claim" : "go", keys >= need);
    this.red.active = keys > 0;
    this.floor.text =
      Text_ch.Equip_Gacha_Floor1[0]! +
      (row.pool_base1 - (record(poolId)?.poolBase1 ?? 0)) +
      (poolId === 1 ? Text_ch.Equip_Small_Floor1 : Text_ch.Equip_Small_Floor2);
  }
}

/** What the wish pool and the limited pools have in common: draws for coupons or diamonds. */
class CouponCell extends Component {
  poolId = 0;
  light!: Skeleton;
  rate!: Node;
  limit!: Label;
  one!: Node;
  oneIcon!: Sprite;
  oneLab!: Label;
  ten!: Node;
  tenIcon!: Sprite;
  tenLab!: Label;

  override onLoad() {
    showFigure(this.light, "light/shine5");
  }

  protected refresh(pool: number) {
    this.poolId = pool;
    const row = StaticExtractProxy.getDataById(pool)!;
    UITool.SetLable(this.node, "window/title/text", row.pool_name);
    this.limit.text = left(pool);
    const { diamond = 0 } = CData.playerInfo.player ?? {};
    for (const [button, look, icon, label, coupons, diamonds] of [
      [this.one, "go", this.oneIcon, this.oneLab, row.price_num, row.diamond_num],
      [this.ten, "claim", this.tenIcon, this.tenLab, row.price_10_num, row.diamond_10_num],
    ] as const) {
      const byCoupon = owned(COUPON) >= coupons;
      promise(button, look, byCoupon || diamond >= diamonds);
      icon.picture = `item/${byCoupon ? COUPON : DIAMOND}`;
      label.text = byCoupon ? `${short(owned(COUPON))}/${coupons}` : `${short(diamond)}/${diamonds}`;
    }
    return row;
  }
}

/** A set of equipment that is offered for a few days. */
export class EquipLimitGachaCell extends CouponCell {
  window!: Sprite;
  pieces!: Sprite[];
  time!: Countdown;
  floor!: RichText;

  updateInfo(pool: number) {
    const row = this.refresh(pool);
    this.window.picture = `shop/window${pool - FIRST_LIMITED + 3}`;
    const pieces = StaticRewardPoolProxy.getRewardListByRewardId(row.pool1) ?? [];
    this.pieces.forEach((piece, i) => {
      const entry = StaticRewardPoolProxy.getRewardByIndex(pieces[i] ?? -1);
      piece.picture = entry ? `equip_icon/${entry.prop_id}` : null;
    });
    const now = DateManager.instance.nowTimestamp;
    const today = DateManager.instance.getDayDiffTimes(CData.playerInfo.player?.createTime ?? now) + 1;
    const days = row.open_arg1 + row.open_arg2 - today;
    this.time.show(DateManager.instance.getTodayStartTime() + days * 86400);
    this.floor.text =
      Text_ch.Equip_Limit_Floor[0]! + (row.pool_base1 - (record(pool)?.poolBase1 ?? 0)) + Text_ch.Equip_Limit_Floor[1];
  }
}

/** The pool whose best piece the player chooses. */
export class EquipChooseGachaCell extends CouponCell {
  choose!: Node;
  chooseLab!: Label;
  wish!: Sprite;
  floor1!: RichText;
  floor2!: RichText;

  updateInfo(pool: number) {
    const row = this.refresh(pool);
    const { wishEquip = 0, poolBase1 = 0, poolBase2 = 0 } = record(pool) ?? {};
    this.wish.picture = wishEquip ? `equip_icon/${wishEquip}` : "common/temp";
    this.chooseLab.text = Text_ch.Equip_Gacha_Tip[wishEquip ? 0 : 1]!;
    const [one, two] = [Text_ch.Equip_Gacha_Floor1, Text_ch.Equip_Gacha_Floor2];
    this.floor1.text = one[0]! + (row.pool_base2 - poolBase2) + one[1];
    this.floor2.text = two[0]! + (row.pool_base1 - poolBase1) + two[1];
  }
}
