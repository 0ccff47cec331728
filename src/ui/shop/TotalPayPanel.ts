import type { DescMethodUnary } from "@bufbuild/protobuf";
import {
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type ScrollView,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { short, showNextStep } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticRechargBonusProxy } from "../../config/accessors/StaticRechargBonusProxy.ts";
import type { ConstKey } from "../../config/general/st_const_data.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Active } from "../../proto/gen/pro_active_pb.ts";
import { Shop } from "../../proto/gen/pro_shop_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimLadder } from "../../state/changes/recharge.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { goToShop, ShopPage } from "../main/JumpHelper.ts";
import { request } from "../shell/request.ts";

const [TOTAL, DAILY, TICKETS, DIAMONDS, CYCLIC] = [0, 1, 2, 3, 4];

/** What claims all that waits on each ladder. */
const claims: readonly DescMethodUnary[] = [
  Shop.method.claimTotalRechargeReward,
  Shop.method.claimDailyRechargeReward,
  Active.method.claimCostTicketReward,
  Active.method.claimCostDiamondReward,
  Shop.method.claimCyclicRechargeReward,
];

/** How far the player is on a ladder. */
function standing(ladder: number): { amount: number; claimed: number; end?: number } {
  const { recharge, costBonus } = CData.playerInfo;
  const end = (start = 0, days: ConstKey) => DateManager.instance.addDays(start, constant(days));
  switch (ladder) {
    case TOTAL:
      return { amount: recharge?.totalTicket ?? 0, claimed: recharge?.totalReward ?? 0 };
    case DAILY:
      return {
        amount: recharge?.dailyTicket ?? 0,
        claimed: recharge?.dailyReward ?? 0,
        end: end(recharge?.startTime, "st_recharge_daily_last"),
      };
    case TICKETS:
      return {
        amount: costBonus?.costTicket ?? 0,
        claimed: costBonus?.ticketReward ?? 0,
        end: end(costBonus?.ticketStartTime, "st_cost_bonus1_daily_last"),
      };
    case DIAMONDS:
      return {
        amount: costBonus?.costDiamond ?? 0,
        claimed: costBonus?.diamondReward ?? 0,
        end: end(costBonus?.diamondStartTime, "st_cost_bonus2_daily_last"),
      };
    default: {
      const { cyclicTicket = 0, cyclicClaimed = 0, cyclicReward = 0 } = recharge ?? {};
      return { amount: Math.max(cyclicTicket - cyclicClaimed, 0), claimed: cyclicReward, end: 0 };
    }
  }
}

/** A rung of a ladder: what it asks for, how near that is, and what it brings. */
export class TotalPayCell extends Component {
  descLabel!: Label;
  rewardCells!: RewardItem[];
  getNode!: Node;
  jumpNode!: Node;
  maskNode!: Node;
  fill!: ProgressBar;
  count!: Label;
  iconSprite!: Sprite;
  ladder = TOTAL;

  getClick() {
    const { ladder } = this;
    const events = ladder === CYCLIC ? [GameEvent.STAR_CHANGE] : [];
    request(claims[ladder], {}, record => claimLadder(record, ladder), GameEvent.TOTAL_PAY_REFRESH, ...events);
  }
  jumpClick() {
    goToShop(ShopPage.TICKETS);
  }

  updateInfo(ladder: number, index: number) {
    this.ladder = ladder;
    const row = StaticRechargBonusProxy.getTypeData(ladder)[index];
    const { amount, claimed } = standing(ladder);
    const { recharge } = CData.playerInfo;
    const need = row.recharge_num;
    const isClaimed = claimed >= row.row_id;
    const isReached = ladder === DAILY ? row.row_id <= (recharge?.dailyFinish ?? 0) : amount >= need;
    const isToday =
      row.row_id === (recharge?.dailyFinish ?? 0) + (DateManager.instance.isSameDay(recharge?.dailyTime ?? 0) ? 0 : 1);
    const shown = ladder === DAILY && !isReached && !isToday ? 0 : amount;
    this.descLabel.text = [
      ` 累计充值(含赠送)获得${need}彩钻`,
      `第${row.row_id}天每天充值(含赠送)获得${need}彩钻`,
      ` 消耗彩钻${need}`,
      `消耗钻石${need}`,
      ` 累计充值(含赠送)获得${need}彩钻`,
    ][ladder];
    this.iconSprite.picture = `item/${ladder === DIAMONDS ? 2 : 3}`;
    this.fill.value = isClaimed || isReached ? 1 : shown / need;
    const goesOn = ladder === TOTAL || ladder === CYCLIC; // beyond what is asked for
    this.count.text = `${short(isReached && !goesOn ? need : shown)}/${short(need)}`;
    this.maskNode.active = isClaimed;
    this.getNode.active = !isClaimed && isReached;
    this.jumpNode.active = !isClaimed && !isReached && (ladder !== DAILY || isToday);
    showRewards(this.rewardCells, row.reward);
  }
}

/** Five ladders of rewards for what has been recharged or spent. */
export class TotalPayPanel extends Component {
  tabs!: ToggleGroup;
  switchNodes!: Node[];
  tagNodes!: Node[];
  /** A scene for each ladder. */
  titleNodes!: Node[];
  downTab!: Label[];
  cells!: TotalPayCell[];
  scroll!: ScrollView;
  /** Says so when the ladder shows no rung yet. */
  nothing!: Node;
  /** The ladder that each tab shows. */
  typeIds = [DAILY, TOTAL, TICKETS, DIAMONDS, CYCLIC] as const;
  curIdx = 1;

  override onLoad() {
    const [spending, stars] = [
      ModuleUnLockHelper.isUnLock(Feature.SPENDING),
      ModuleUnLockHelper.isUnLock(Feature.STAR_SHOP),
    ];
    for (const [i, isOpen] of [true, true, spending, spending, stars].entries()) this.switchNodes[i].active = isOpen;
    this.tabs.onCheck = (_, i) => this.switchClick(i);
    FEvent.inst.on(GameEvent.TOTAL_PAY_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  switchClick(index: number) {
    this.curIdx = this.tabs.index = index;
    this.updateInfo();
  }

  updateInfo() {
    const ladder = this.typeIds[this.curIdx];
    const rows = StaticRechargBonusProxy.getTypeData(ladder);
    const { amount } = standing(ladder);
    const last = rows.findLast(row => amount >= row.recharge_num);
    const shown = ladder !== TOTAL ? rows.length : last && "show_row_id" in last ? last.show_row_id : 0;
    this.titleNodes.forEach((scene, i) => {
      scene.active = i === this.curIdx;
    });
    this.downTab.forEach((label, i) => {
      const { end } = standing(this.typeIds[i]);
      const clock = DateManager.instance;
      label.node.active = !!end;
      label.text = clock.daysAndHours(Math.max((end ?? 0) - clock.nowTimestamp, 0));
    });
    this.tagNodes.forEach((dot, i) => {
      const { amount, claimed } = standing(this.typeIds[i]);
      const next = StaticRechargBonusProxy.getTypeData(this.typeIds[i])[claimed];
      const isReached =
        this.typeIds[i] === DAILY
          ? (CData.playerInfo.recharge?.dailyFinish ?? 0) > claimed
          : !!next && amount >= next.recharge_num;
      dot.active = i !== this.curIdx && isReached;
    });
    this.cells.forEach((cell, i) => {
      cell.node.active = i < shown;
      if (i < shown) cell.updateInfo(ladder, i);
    });
    this.nothing.active = !shown;
    // The rung that waits is seen at once.
    showNextStep(this.scroll, standing(ladder).claimed, ladder);
  }
}
