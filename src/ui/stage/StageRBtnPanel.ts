import { Component, type Node, type Sprite } from "#engine";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import type { Screens } from "../screens.ts";
import { openTop } from "../shell/dialog.ts";

const ROW = 96;
/** The rows of `st_unlock` that the buttons wait for. */
const features: Record<string, number> = {
  btn_7days: 11,
  btn_first: 3,
  btn_month: 4,
  btn_gacha1000: 35,
  btn_passport: 10,
  btn_treasure: 7,
  btn_activity_thunder: 26,
  btn_activity_skill: 16,
  btn_passport_diamond: 13,
  btn_gift: 19,
  btn_passport_2: 21,
  btn_maingift: 26,
  btn_totalpay: 32,
};

/** What the buttons open. */
const screens: Record<string, keyof Screens> = {
  btn_7days: "stagePanel/7days_mission",
  btn_first: "shopPanel/first_pay",
  btn_month: "monthCardPanel/MonthcardPanel",
  btn_gacha1000: "stagePanel/Gacha1000",
  btn_passport: "stagePanel/PassportPanel",
  btn_treasure: "stagePanel/Treasure",
  btn_activity_thunder: "stagePanel/activity_thunder",
  btn_activity_skill: "stagePanel/activity_skill",
  btn_passport_diamond: "stagePanel/PassportPanel_key",
  btn_gift: "stagePanel/activity_gift",
  btn_passport_2: "stagePanel/PassportPanel_2",
  btn_maingift: "stagePanel/main_gift",
  btn_totalpay: "stagePanel/total_pay",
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
    UITool.SetButton(this.switch, "", () => {
      this.isOpen = !this.isOpen;
      this.arrange();
    });
    for (const button of this.bg.children) UITool.SetButton(button, "", () => openTop(screens[button.name]!));
    for (const event of [GameEvent.DIAMOND_GET_UPDATE, GameEvent.UNLOCK_UPDATE])
      FEvent.inst.on(event, this.arrange, this);
    this.arrange();
  }
  override onResize() {
    if (this.loaded) this.arrange();
  }

  private arrange() {
    for (const button of this.bg.children) button.active = false;
    const isBought = DateManager.instance.isSameDay(CData.playerInfo.diamondGet.buyTime);
    const offered = this.bg.children.filter(
      ({ name }) => ModuleUnLockHelper.isUnLock(features[name]!) && !(isBought && name === "btn_treasure"),
    );
    const { isOpen } = this;
    const room = Math.floor(this.node.height / ROW) - 1;
    offered.forEach((button, i) => {
      button.active = isOpen || i < room;
    });
    this.switch.active = offered.length > room;
    this.red.active = !isOpen && offered.slice(room).some(button => button.at("redpoint").active);
    this.arrow.scaleX = isOpen ? -1 : 1;
    this.tray.picture = isOpen ? "ui/panel" : null;
    this.bg.layout({ width: isOpen ? 3 * 92 + 64 : 92, padding: isOpen ? 24 : 0 });
  }
}
