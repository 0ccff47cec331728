import type { Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { errorReport } from "../../net/errorReport.ts";
import { call, Layers } from "./Layers.ts";

const tabs = {
  shopPanel: "shopPanel/shopPanel",
  equipPanel: "equipPanel/EquipPanel",
  stagePanel: "stagePanel/stagePanel",
  raidPanel: "raidPanel/raidPanel",
  skillPanel: "skillPanel/skillPanel",
};
type Tab = keyof typeof tabs;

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
    const turn = (shop: Node) => {
      if (code) call(shop, "goShop", code);
    };
    if (isTab(this.curTabPanel, "shopPanel")) turn(this.curTabPanel!);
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
      if (target?.levelType) call(raid, "btnClick", target.levelType);
    });
  }

  private show(tab: Tab, arrived?: (panel: Node) => void) {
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

  private async load(tab: Tab, mine: number, arrived?: (panel: Node) => void) {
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

  private attach(panel: Node, arrived?: (panel: Node) => void) {
    const { left } = this;
    this.left = null;
    if (left && left !== panel && !this.isKept(left)) left.destroy();
    this.background.add(panel);
    this.curTabPanel = panel;
    this.setMask(false);
    arrived?.(panel);
  }

  private isKept(panel: Node) {
    return [...this.mainPanels.values()].includes(panel);
  }

  /** Keeps no other tab screen than the one that is shown, or that may have to come back. */
  closeMainPanel() {
    const { curTabPanel, left } = this;
    for (const panel of this.mainPanels.values()) if (panel !== curTabPanel && panel !== left) panel.destroy();
    this.mainPanels.clear();
    const tab = (Object.keys(tabs) as Tab[]).find(key => isTab(curTabPanel, key));
    if (tab) this.mainPanels.set(tab, curTabPanel!);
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
