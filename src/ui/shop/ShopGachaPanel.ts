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
import { promise, showFigure, showPrice } from "../../blocks/index.ts";
import { showFollower } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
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
import { Feature } from "../../state/rules/unlocks.ts";
import { recruits, showDraw } from "./draws.ts";
import { EquipExchange } from "./EquipExchange.ts";
import { EquipChooseGachaCell, EquipLimitGachaCell, EquipSmallGachaCell } from "./EquipGachaCells.ts";
import { showPoolLevel } from "./FollowerRatePanel.ts";

const DAILY_DRAWS = 9999;
/** Of the recruiting pool: from here on there are orange followers, and red ones. */
const [ORANGE_LEVEL, RED_LEVEL] = [3, 6];
/** Who steps out of the circle, one after the other: a hint of what may come. */
const callers = [7008, 7002, 7009, 7003, 7006, 7005];

/** What one draw costs, or ten. */
function followerPrice(isTen: boolean, useDiamond: boolean) {
  const times = isTen ? 10 : 1;
  return useDiamond
    ? { costId: Prop.DIAMOND, costNum: times * constant("follower_diamond_num") }
    : { costId: Prop.RECRUIT_SCROLL, costNum: times * constant("follower_extract_free") };
}
const needsDiamonds = (isTen: boolean) =>
  CommonUtils.instance.getHasNum(Prop.RECRUIT_SCROLL) < followerPrice(isTen, false).costNum;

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
  limitNode!: Node;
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
    this.limitNode.active = !!limited;
    this.constNode.active = !!wish;
    if (limited) this.limitNode.get(EquipLimitGachaCell).updateInfo(limited.config_id);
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
    for (const [button, look, icon, label, isTen] of [
      [this.fllwroneNode, "go", this.fllwrOneIcon, this.fllwroneLab, false],
      [this.fllwrTenNode, "claim", this.fllwrTenIcon, this.fllwrTenLab, true],
    ] as const) {
      const { costId, costNum } = followerPrice(isTen, needsDiamonds(isTen));
      const held = CommonUtils.instance.getHasNum(costId);
      icon.picture = `item/${costId}`;
      promise(button, look, showPrice(label, held, costNum, "needed"));
    }
    const [orange, red] = [Text_ch.Follower_Extract_Orange_Tips, Text_ch.Follower_Extract_Red_Tips];
    this.fllwrFloorTip1.text =
      level < ORANGE_LEVEL
        ? Text_ch.Follower_Draw_Tip1
        : orange[0]! + (constant("follower_extract_max_pool4") - orangeTimes) + orange[1];
    this.fllwrFloorTip2.text =
      level < RED_LEVEL
        ? Text_ch.Follower_Draw_Tip2
        : red[0]! + (constant("follower_extract_max_pool5") - redTimes) + red[1];
  }

  freeClick() {
    if (!this.isFollowerFree) return shell.showMsgLabel(Text_ch.AD_Limit);
    WxManager.inst.showRewardedAd(() => this.fllwrSendMgs({ isAd: true, isTen: false, useDiamond: false }));
  }
  oneClick() {
    this.fllwrSendMgs({ isAd: false, isTen: false, useDiamond: needsDiamonds(false) });
  }
  tenClick() {
    this.fllwrSendMgs({ isAd: false, isTen: true, useDiamond: needsDiamonds(true) });
  }
  rateClick() {
    shell.showTopPanel("shopPanel/mercenary_gacha_rate");
  }

  private fllwrSendMgs(asked: { isAd: boolean; isTen: boolean; useDiamond: boolean }) {
    const { isAd, isTen, useDiamond } = asked;
    const { costId, costNum } = followerPrice(isTen, useDiamond);
    if (!isAd && !CommonUtils.instance.canPay(costId, costNum)) return;
    // new ones come before the reply
    const owned = new Set(Object.keys(CData.playerInfo.followers).map(Number));
    ask(Follower.method.extractFollower, asked, ({ data, rewards }) => {
      recruitFollowers(CData.playerInfo, { data });
      const again = { draw: () => this.fllwrSendMgs(asked), cost: { isOne: !isTen, costId, costNum } };
      if (rewards.length) showDraw(recruits(rewards, owned), 0, isAd ? undefined : again);
      this.updataInfo();
    });
  }
}
