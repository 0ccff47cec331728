import {
  bundle,
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type RichText,
  type Skeleton,
  type Sprite,
} from "#engine";
import { type Later, promise, showFigure, showPrice } from "../../blocks/index.ts";
import { showFollower } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticFollwerExtractProxy } from "../../config/accessors/StaticFollwerExtractProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { WxManager } from "../../net/WxManager.ts";
import { Follower } from "../../proto/gen/pro_follower_pb.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { recruitFollowers } from "../../state/changes/followers.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { recruitPrice } from "../../state/rules/followers.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { recruits, showDraw } from "./draws.ts";
import { EquipExchange } from "./EquipExchange.ts";
import { EquipChooseGachaCell, EquipLimitGachaCell, EquipSmallGachaCell } from "./EquipGachaCells.ts";
import { showPoolLevel } from "./FollowerRatePanel.ts";

const DAILY_DRAWS = 9999;
/** Who steps out of the circle, one after the other: a hint of what may come. */
const callers = [7008, 7002, 7009, 7003, 7006, 7005];

/** Whether so many recruits take diamonds, as the scrolls don't reach. */
function needsDiamonds(count: number) {
  const [scroll, scrolls] = recruitPrice(count, false);
  return CommonUtils.instance.getHasNum(scroll) < scrolls;
}

/** The shop's draws: followers, supply boxes, the pools of equipment; below them lies the exchange of a weapon. */
export class ShopGachaPanel extends Component {
  fllwrNode!: Node;
  fllwrFloorTip1!: RichText;
  fllwrFloorTip2!: RichText;
  fllwrLimit!: Label;
  fllwroneNode!: Node;
  fllwroneLab!: Label;
  fllwrOneIcon!: Sprite;
  fllwrFreeNode!: Node;
  fllwrFreeTag!: Node;
  fllwrFreeLab!: Label;
  fllwrTenNode!: Node;
  fllwrTenLab!: Label;
  fllwrTenIcon!: Sprite;
  fllwrProgress!: ProgressBar;
  fllwrCount!: Label;
  fllwrLvLab!: Label;
  smallEquipNodes!: Node[];
  limited!: Later;
  constNode!: Node;
  equipReplaceNode!: Node;

  /** The scene. */
  light!: Skeleton;
  who!: Skeleton;
  flash!: Skeleton;
  private caller = -1;

  override onLoad() {
    showFigure(this.light, "light/summon");
    this.flash.puppet = bundle("GameUI").puppet("light/power") ?? null;
    this.call();
    this.every(4, () => this.call());
    for (const event of [GameEvent.PROP_UPDATE, GameEvent.DIAMOND_CHANGE, GameEvent.TICKET_CHANGE])
      FEvent.inst.on(event, this.updataInfo, this);
    FEvent.inst.on(GameEvent.SHOP_EQUIP_UPDATE, this.refreshEquipPool, this);
  }

  private call() {
    this.caller = (this.caller + 1) % callers.length;
    const id = callers[this.caller];
    showFollower(this.who, id);
    this.flash.play("idle1");
  }

  override onEnable() {
    this.updataInfo();
  }

  updataInfo() {
    if (!this.live) return; // shown again, it looks anew
    this.refreshEquipPool();
    this.refreshFollower();
    this.equipReplaceNode.active = ModuleUnLockHelper.isUnLock(Feature.EXCHANGE);
    if (this.equipReplaceNode.active) this.equipReplaceNode.get(EquipExchange).refreshExchangeEquip();
  }

  private refreshEquipPool() {
    if (!this.live) return;
    const day = DateManager.instance.getDayDiffTimes(CData.playerInfo.player.createTime) + 1;
    const open = Object.values(StaticExtractProxy.getData()).filter(
      row => row.config_id > this.smallEquipNodes.length && day >= row.open_arg1,
    );
    const wish = open.findLast(row => row.open_type === 1);
    const limited = open.findLast(row => row.open_type !== 1 && day < row.open_arg1 + row.open_arg2);
    for (const box of this.smallEquipNodes) box.get(EquipSmallGachaCell).updateInfo();
    this.limited.node.active = !!limited;
    this.constNode.active = !!wish;
    if (limited) this.limited.get(EquipLimitGachaCell).updateInfo(limited.config_id);
    if (wish) this.constNode.get(EquipChooseGachaCell).updateInfo(wish.config_id);
  }

  // ---- Followers

  private get isFollowerFree() {
    return !DateManager.instance.isSameDay(CData.playerInfo.followerExtract.adTime);
  }

  private refreshFollower() {
    this.fllwrNode.active = ModuleUnLockHelper.isUnLock(Feature.FOLLOWERS);
    if (!this.fllwrNode.active) return;
    const { level: reached, times, orangeTimes, redTimes, dailyTimes } = CData.playerInfo.followerExtract;
    const level = reached || 1; // 0 before the first draw
    this.fllwrFreeNode.active = this.fllwrFreeTag.active = this.isFollowerFree;
    this.fllwroneNode.active = !this.isFollowerFree;
    this.fllwrFreeLab.text = `${Text_ch.Free_Text}(${constant("follower_extract_free")})`;
    this.fllwrLimit.text = `${Math.max(DAILY_DRAWS - dailyTimes, 0)}${Text_ch.Count_Text}`;
    this.fllwrLvLab.text = `Lv.${level}`;
    showPoolLevel(this.fllwrProgress, this.fllwrCount, level, times);
    for (const [button, look, icon, label, count] of [
      [this.fllwroneNode, "go", this.fllwrOneIcon, this.fllwroneLab, 1],
      [this.fllwrTenNode, "claim", this.fllwrTenIcon, this.fllwrTenLab, 10],
    ] as const) {
      const [costId, costNum] = recruitPrice(count, needsDiamonds(count));
      const held = CommonUtils.instance.getHasNum(costId);
      icon.picture = `item/${costId}`;
      promise(button, look, showPrice(label, held, costNum, "needed"));
    }
    const { weight4: orange, weight5: red } = StaticFollwerExtractProxy.getDataById(level);
    this.fllwrFloorTip1.text = orange
      ? Text_ch.Follower_Extract_Orange_Tips.join(String(constant("follower_extract_max_pool4") - orangeTimes))
      : Text_ch.Follower_Draw_Tip1;
    this.fllwrFloorTip2.text = red
      ? Text_ch.Follower_Extract_Red_Tips.join(String(constant("follower_extract_max_pool5") - redTimes))
      : Text_ch.Follower_Draw_Tip2;
  }

  freeClick() {
    if (!this.isFollowerFree) return shell.showMsgLabel(Text_ch.AD_Limit);
    WxManager.inst.showRewardedAd(() => this.fllwrSendMgs({ isAd: true, isTen: false, useDiamond: false }));
  }
  oneClick() {
    this.fllwrSendMgs({ isAd: false, isTen: false, useDiamond: needsDiamonds(1) });
  }
  tenClick() {
    this.fllwrSendMgs({ isAd: false, isTen: true, useDiamond: needsDiamonds(10) });
  }
  rateClick() {
    shell.showTopPanel("shopPanel/mercenary_gacha_rate");
  }

  private fllwrSendMgs(asked: { isAd: boolean; isTen: boolean; useDiamond: boolean }) {
    const { isAd, isTen, useDiamond } = asked;
    const [costId, costNum] = recruitPrice(isTen ? 10 : 1, useDiamond);
    if (!isAd && !CommonUtils.instance.canPay(costId, costNum)) return;
    // new ones come before the reply
    const owned = new Set(Object.keys(CData.playerInfo.followers).map(Number));
    ask(Follower.method.extractFollower, asked, ({ data, rewards }) => {
      recruitFollowers(CData.playerInfo, { data });
      const again = { draw: () => this.fllwrSendMgs(asked), cost: { isOne: !isTen, costId, costNum } };
      showDraw(recruits(rewards, owned), 0, isAd ? undefined : again);
      this.updataInfo();
    });
  }
}
