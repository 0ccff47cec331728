import { Component, type Node, Sprite } from "#engine";
import { StaticActiveExtractProxy } from "../../config/accessors/StaticActiveExtractProxy.ts";
import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MonthHelper } from "../../state/MonthHelper.ts";
import type { PlayerRecord } from "../../state/PlayerRecord.ts";
import { PushFaceHelper } from "../../state/PushFaceHelper.ts";
import { hasLoginGift, isSevenDaysOpen } from "../../state/rules/events.ts";
import { hasCardGift, hasDailyDiamonds } from "../../state/rules/monthCards.ts";
import { firstPayWaits, isFirstPayOpen, laddersWait } from "../../state/rules/recharge.ts";
import { isTreasureFull, isTreasureOpen } from "../../state/rules/treasure.ts";
import { Feature, isStageCleared } from "../../state/rules/unlocks.ts";
import * as waiting from "../../state/rules/waiting.ts";
import type { Screens } from "../screens.ts";

const ROW = 96;

type Rule = (record: PlayerRecord) => boolean;
const isOpen = (feature: Feature) => () => ModuleUnLockHelper.isUnLock(feature);
const never = () => false;

/** What the buttons open, when they show, and when something waits behind them. */
const offers: Record<string, [screen: keyof Screens, isShown: Rule, waits: Rule]> = {
  btn_7days: [
    "stagePanel/7days_mission",
    record => ModuleUnLockHelper.isUnLock(Feature.SEVEN_DAYS) && isSevenDaysOpen(record),
    waiting.sevenDaysWait,
  ],
  btn_first: ["shopPanel/first_pay", isFirstPayOpen, firstPayWaits],
  btn_month: [
    "monthCardPanel/MonthcardPanel",
    ({ unlocks }) => Feature.MONTH_CARDS in unlocks,
    record => hasDailyDiamonds(record) || hasCardGift(record),
  ],
  btn_gacha1000: [
    "stagePanel/Gacha1000",
    record => ModuleUnLockHelper.isUnLock(Feature.LOGIN_GIFT) && hasLoginGift(record),
    never,
  ],
  btn_passport: ["stagePanel/PassportPanel", isOpen(Feature.PASSPORT), waiting.passportWaits],
  btn_treasure: ["stagePanel/Treasure", isTreasureOpen, record => isTreasureFull(record) && !CData.diamondGetTag],
  btn_activity_thunder: ["stagePanel/activity_thunder", isOpen(Feature.HERO_EVENT), waiting.heroEventWaits],
  btn_activity_skill: [
    "stagePanel/activity_skill",
    ({ unlocks }) => Feature.SKILL_LEARNING in unlocks,
    waiting.skillLearningWaits,
  ],
  btn_passport_diamond: [
    "stagePanel/PassportPanel_key",
    ({ unlocks }) => Feature.SIGN_PASSPORT in unlocks,
    waiting.signPassportWaits,
  ],
  btn_gift: ["stagePanel/activity_gift", isOpen(Feature.GIFTS), waiting.giftsWait],
  btn_passport_2: ["stagePanel/PassportPanel_2", isOpen(Feature.CHAPTER_FUND), waiting.fundWaits],
  btn_maingift: ["stagePanel/main_gift", () => PushFaceHelper.instance.getData().length > 0, never],
  btn_totalpay: [
    "stagePanel/total_pay",
    ({ recharge }) =>
      MonthHelper.isShowPay() && ModuleUnLockHelper.isUnLock(Feature.RECHARGE) && recharge.totalTicket > 0,
    laddersWait,
  ],
};

/** Offers and events beside the stage. As many show as there is room for; the others come out on a tray. */
export class StageRBtnPanel extends Component {
  bg!: Node;
  tray!: Sprite;
  /** Folds and unfolds. */
  switch!: Node;
  arrow!: Node;
  /** Something waits behind an offer that is folded away. */
  red!: Node;
  private isOpen = false;

  override onLoad() {
    this.switch.onTap(() => {
      this.isOpen = !this.isOpen;
      this.arrange();
    });
    for (const button of this.bg.children) button.onTap(() => this.open(button.name));
    FEvent.inst.on("record_change", this.updateInfo, this);
  }
  /** After a battle the tray no longer lies over the stage. */
  override onEnable() {
    this.isOpen = false;
    this.updateInfo();
  }
  override onResize() {
    if (this.loaded) this.arrange();
  }

  private open(name: string) {
    if (name === "btn_month" && !isStageCleared(CData.playerInfo, Feature.MONTH_CARDS))
      shell.showMsgLabel(StaticUnlockProxy.getUnlockById(Feature.MONTH_CARDS).func);
    else shell.showTopPanel(offers[name]![0]);
  }

  updateInfo() {
    const record = CData.playerInfo;
    for (const button of this.bg.children) button.at("redpoint").active = offers[button.name]![2](record);

    const season = record.activeHeroEquip.season || 1;
    const isHeroes = StaticActiveExtractProxy.getDataById(season)?.need_item_id === Prop.HERO_SOUL;
    this.bg.at("btn_activity_thunder/icon").get(Sprite).picture = `main/icon_activity_${season}`;
    UITool.SetLable(this.bg, "btn_activity_thunder/name", isHeroes ? "英雄召唤" : "神装锻造");
    this.bg
      .at("btn_passport_diamond/icon")
      .get(Sprite).picture = `entry/btn_passport_diamond/${record.signPassport.season || 1}`;

    const [offer] = PushFaceHelper.instance.getData();
    const left = Math.max((offer?.end_at ?? 0) - DateManager.instance.nowTimestamp, 0);
    const time = `${Math.floor(left / DAY)}${Text_ch.Day_Text}${Math.floor(left / 3600) % 24}${Text_ch.Hour_Text}`;
    UITool.SetLable(this.bg, "btn_maingift/name", time);
    this.arrange();
  }

  private arrange() {
    for (const button of this.bg.children) button.active = false;
    const offered = this.bg.children.filter(({ name }) => offers[name]![1](CData.playerInfo));
    const { isOpen } = this;
    const room = Math.floor(this.node.height / ROW) - 1;
    offered.forEach((button, i) => {
      button.active = isOpen || i < room;
    });
    this.switch.active = offered.length > room;
    this.red.active = !isOpen && offered.slice(room).some(button => button.at("redpoint").active);
    this.arrow.scaleX = isOpen ? -1 : 1;
    this.tray.picture = isOpen ? "ui/panel" : null;
    const padding = isOpen ? { left: 30, right: 30, top: 24, bottom: 34 } : 0;
    this.bg.layout({ width: isOpen ? 3 * 92 + 76 : 92, padding });
  }
}
