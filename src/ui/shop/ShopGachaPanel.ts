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
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticEquipProxy } from "../../config/accessors/StaticEquipProxy.ts";
import { StaticExtractProxy } from "../../config/accessors/StaticExtractProxy.ts";
import { StaticFollwerExtractProxy } from "../../config/accessors/StaticFollwerExtractProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { propCount } from "../../state/rules/items.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { type Cell, promise, short, showFigure } from "../blocks/index.ts";
import { equipFace } from "../cells/faces.ts";
import { showFollower } from "../cells/figures.ts";
import { EquipChooseGachaCell, EquipLimitGachaCell, EquipSmallGachaCell } from "./EquipGachaCells.ts";

const TICKET = 114;
const DIAMOND = 2;
/** Who steps out of the circle, one after the other: a hint of what may come. */
const callers = [7008, 7002, 7009, 7003, 7006, 7005];

/** The shop's draws: followers, supply boxes, the pools of equipment; and the exchange of a weapon. */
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
  fllwrRate!: Node;
  fllwrProgress!: ProgressBar;
  fllwrLvLab!: Label;
  smallEquipNodes!: Node[];
  limitNode!: Node;
  constNode!: Node;
  equipReplaceNode!: Node;
  chooseHasNodes!: Node[];
  chooseNeedNodes!: Node[];
  costEquip!: Cell;
  getEquip!: Cell;
  diamondBuyNode!: Node;
  costDiamond!: Label;
  ticketBuyNode!: Node;
  costTicket!: Label;

  /** The scene. */
  circle!: Node;
  light!: Skeleton;
  who!: Skeleton;
  flash!: Skeleton;
  private caller = -1;

  override onLoad() {
    this.circle.scaleY = 0.29;
    showFigure(this.light, "light/summon");
    this.flash.puppet = bundle("GameUI").puppet("light/power") ?? null;
    this.call();
    this.every(4, () => this.call());
    this.updataInfo();
  }

  override onUpdate(dt: number) {
    this.circle.children[0]!.angle += 14 * dt;
  }

  private call() {
    this.caller = (this.caller + 1) % callers.length;
    const id = callers[this.caller];
    showFollower(this.who, id);
    this.flash.play("idle1");
  }

  updataInfo() {
    this.refreshEquipPool();
    this.refreshFollower();
    this.refreshExchangeEquip();
  }

  private refreshEquipPool() {
    const { createTime = 0 } = CData.playerInfo.player ?? {};
    const day = Math.floor((DateManager.instance.nowTimestamp - createTime) / 86400) + 1;
    const open = Object.values(StaticExtractProxy.getData()).filter(row => row.config_id > 2 && day >= row.open_arg1);
    const wish = open.find(row => row.open_type === 1);
    const limited = open.findLast(row => row.open_type !== 1 && day < row.open_arg1 + row.open_arg2);
    for (const box of this.smallEquipNodes) box.get(EquipSmallGachaCell).updateInfo();
    this.limitNode.active = !!limited;
    this.constNode.active = !!wish;
    if (limited) this.limitNode.get(EquipLimitGachaCell).updateInfo(limited.config_id);
    if (wish) this.constNode.get(EquipChooseGachaCell).updateInfo(wish.config_id);
  }

  private refreshFollower() {
    this.fllwrNode.active = ModuleUnLockHelper.isUnLock(Feature.FOLLOWERS);
    const {
      level: reached,
      times = 0,
      orangeTimes = 0,
      redTimes = 0,
      dailyTimes = 0,
      adTime = 0,
    } = CData.playerInfo.followerExtract ?? {};
    const level = reached || 1; // 0 before the first draw
    const constant = (key: string) => Number(StaticConstDataProxy.getValueByKey(key));
    const next = StaticFollwerExtractProxy.getDataById(level)!.next_level;
    const hasFree = !DateManager.instance.isSameDay(adTime);
    this.fllwrFreeNode.active = this.fllwrFreeTag.active = hasFree;
    this.fllwroneNode.active = !hasFree;
    this.fllwrFreeLab.text = `${Text_ch.Free_Text}(1)`;
    this.fllwrLimit.text = `${Math.max(9999 - dailyTimes, 0)}${Text_ch.Count_Text}`;
    this.fllwrLvLab.text = `Lv.${level}`;
    this.fllwrProgress.value = times / next;
    UITool.SetLable(this.fllwrProgress.node, "label", `${times}/${next}`);
    const tickets = propCount(CData.playerInfo, TICKET);
    const { diamond = 0 } = CData.playerInfo.player ?? {};
    for (const [button, look, icon, label, count] of [
      [this.fllwroneNode, "go", this.fllwrOneIcon, this.fllwroneLab, 1],
      [this.fllwrTenNode, "claim", this.fllwrTenIcon, this.fllwrTenLab, 10],
    ] as const) {
      const byTicket = tickets >= count;
      promise(button, look, byTicket || diamond >= count * constant("follower_diamond_num"));
      icon.picture = `item/${byTicket ? TICKET : DIAMOND}`;
      label.text = byTicket
        ? `${short(tickets)}/${count}`
        : `${short(diamond)}/${count * constant("follower_diamond_num")}`;
    }
    const [orange, red] = [Text_ch.Follower_Extract_Orange_Tips, Text_ch.Follower_Extract_Red_Tips];
    this.fllwrFloorTip1.text =
      level < 3
        ? Text_ch.Follower_Draw_Tip1
        : orange[0]! + (constant("follower_extract_max_pool4") - orangeTimes) + orange[1];
    this.fllwrFloorTip2.text =
      level < 6 ? Text_ch.Follower_Draw_Tip2 : red[0]! + (constant("follower_extract_max_pool5") - redTimes) + red[1];
  }

  private refreshExchangeEquip() {
    this.equipReplaceNode.active = ModuleUnLockHelper.isUnLock(Feature.EXCHANGE);
    this.getEquip.node.active = false;
    const piece = Object.values(CData.playerInfo.equips)[0];
    this.costEquip.node.active = !!piece;
    if (piece) this.costEquip.draw(equipFace(piece, 1));
    const { exchange_diamond, exchange_color_diamond } = StaticEquipProxy.getEquipExchangeById(
      Math.max(piece?.grade ?? 4, 4),
    )!;
    const { diamond = 0, ticket = 0 } = CData.playerInfo.player ?? {};
    this.costDiamond.text = `${short(diamond)}/${exchange_diamond}`;
    this.costTicket.text = `${short(ticket)}/${exchange_color_diamond}`;
  }
}
