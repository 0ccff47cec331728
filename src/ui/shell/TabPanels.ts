import { appear, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { errorReport } from "../../net/errorReport.ts";
import type { Screens } from "../screens.ts";
import { driverOf, Layers } from "./Layers.ts";

/** In the order of the tab bar. */
const tabs = {
  shopPanel: "shopPanel/shopPanel",
  equipPanel: "equipPanel/EquipPanel",
  stagePanel: "stagePanel/stagePanel",
  raidPanel: "raidPanel/raidPanel",
  skillPanel: "skillPanel/skillPanel",
} as const;
type Tab = keyof typeof tabs;
type Arrived<T extends Tab> = (panel: Screens[(typeof tabs)[T]]) => void;

/** The root of a tab screen is named as the last word of its path. */
const isTab = (node: Node | null, tab: Tab) => node !== null && tabs[tab].endsWith(`/${node.name}`);

/** The screens of the main tab bar: one at a time, and kept as they were left. Only the stage screen begins anew. */
export class TabPanels extends Layers {
  readonly mainPanels = new Map<Tab, Node>();
  /** None while the next one is being loaded. */
  curTabPanel: Node | null = null;
  /** The screen that the player has left: it comes back when the next one can't be had. */
  private left: Node | null = null;
  /** A load that ends after the player has turned elsewhere attaches nothing. */
  private switches = 0;

  /** The code is a page of the shop. */
  showShopPanel(code?: number) {
    const turn: Arrived<"shopPanel"> = shop => {
      if (code) shop.goShop(code);
    };
    if (isTab(this.curTabPanel, "shopPanel")) turn(driverOf<"shopPanel/shopPanel">(this.curTabPanel!));
    return this.show("shopPanel", turn);
  }
  showEquipPanel() {
    return this.show("equipPanel");
  }
  showStagePanel() {
    return this.show("stagePanel");
  }
  showSkillPanel() {
    return this.show("skillPanel");
  }
  /** The target is the mode to open there. */
  showRaidPanel(target?: { levelType?: number }) {
    return this.show("raidPanel", raid => {
      if (target?.levelType) raid.btnClick(target.levelType);
    });
  }

  private show<T extends Tab>(tab: T, arrived?: Arrived<T>) {
    if (isTab(this.curTabPanel, tab)) return true;
    const mine = ++this.switches;
    if (this.curTabPanel) {
      this.left = this.curTabPanel;
      this.left.detach();
      this.curTabPanel = null;
    }
    this.setMask(true);
    FEvent.emit(GameEvent.SWICTH_PANEL);
    const kept = this.mainPanels.get(tab);
    if (kept) this.attach(kept, arrived);
    else this.load(tab, mine, arrived);
    return true;
  }

  private async load<T extends Tab>(tab: T, mine: number, arrived?: Arrived<T>) {
    let panel: Node | null = null;
    try {
      panel = await this.fetch("GameUI", tabs[tab]);
      this.setSize(panel);
    } catch (error) {
      errorReport.reportError(error);
      this.showMsgLabel("打开失败，请稍后再试");
    }
    if (panel && tab !== "stagePanel" && !this.mainPanels.has(tab)) this.mainPanels.set(tab, panel);
    if (mine !== this.switches) {
      if (panel && !this.isKept(panel)) panel.destroy();
    } else if (panel) this.attach(panel, arrived);
    else {
      if (this.left) this.attach(this.left);
      this.setMask(false);
      FEvent.emit(GameEvent.SWICTH_PANEL);
    }
  }

  private attach<T extends Tab>(panel: Node, arrived?: Arrived<T>) {
    const { left } = this;
    this.left = null;
    this.background.add(panel);
    this.curTabPanel = panel;
    this.setMask(false);
    arrived?.(driverOf(panel));
    appear(panel, left, () => {
      if (left && left !== this.curTabPanel && !this.isKept(left)) left.destroy();
    });
  }

  /** The tab whose screen is shown, counted from the left; -1 while none is. */
  get curTab() {
    return (Object.keys(tabs) as Tab[]).findIndex(tab => isTab(this.curTabPanel, tab));
  }

  private isKept(panel: Node) {
    return [...this.mainPanels.values()].includes(panel);
  }

  /** Keeps no other tab screen than the one that is shown, or that may have to come back. */
  closeMainPanel() {
    const { curTabPanel, curTab, left } = this;
    for (const panel of this.mainPanels.values()) if (panel !== curTabPanel && panel !== left) panel.destroy();
    this.mainPanels.clear();
    if (curTab >= 0) this.mainPanels.set(Object.keys(tabs)[curTab] as Tab, curTabPanel!);
  }

  protected closeTabs() {
    this.switches++;
    for (const panel of this.mainPanels.values()) panel.destroy();
    this.mainPanels.clear();
    for (const child of this.background.children) child.destroy();
    this.left?.destroy();
    this.left = this.curTabPanel = null;
  }
}
