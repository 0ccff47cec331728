import { type Node, standStill } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { errorReport } from "../../net/errorReport.ts";
import type { Screens } from "../screens.ts";
import { driverOf, type Layers } from "./Layers.ts";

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
export class TabPanels {
  readonly mainPanels = new Map<Tab, Node>();
  /** None while the next one is being loaded. */
  curTabPanel: Node | null = null;
  /** The screen that the player has left: it comes back when the next one can't be had. */
  private left: Node | null = null;
  /** A load that ends after the player has turned elsewhere attaches nothing. */
  private switches = 0;

  constructor(private readonly layers: Layers) {}

  /** Shows the screen of a tab, unless it is there; `arrived` gets it then. */
  show<T extends Tab>(tab: T, arrived?: Arrived<T>) {
    if (isTab(this.curTabPanel, tab)) return true;
    const mine = ++this.switches;
    if (this.curTabPanel) {
      this.left = this.curTabPanel;
      this.left.detach();
      this.curTabPanel = null;
    }
    this.layers.setMask(true);
    FEvent.emit(GameEvent.SWICTH_PANEL);
    const kept = this.mainPanels.get(tab);
    if (kept) this.attach(kept, arrived);
    else this.load(tab, mine, arrived);
    return true;
  }

  private async load<T extends Tab>(tab: T, mine: number, arrived?: Arrived<T>) {
    let panel: Node | null = null;
    try {
      panel = await this.layers.fetch("GameUI", tabs[tab]);
      this.layers.setSize(panel);
    } catch (error) {
      errorReport.reportError(error);
      this.layers.showMsgLabel("打开失败，请稍后再试");
    }
    if (panel && tab !== "stagePanel" && !this.mainPanels.has(tab)) this.mainPanels.set(tab, panel);
    if (mine !== this.switches) {
      if (panel && !this.isKept(panel)) panel.destroy();
    } else if (panel) this.attach(panel, arrived);
    else {
      if (this.left) this.attach(this.left);
      this.layers.setMask(false);
      FEvent.emit(GameEvent.SWICTH_PANEL);
    }
  }

  private attach<T extends Tab>(panel: Node, arrived?: Arrived<T>) {
    const { left } = this;
    this.left = null;
    this.layers.background.add(panel);
    this.curTabPanel = panel;
    this.layers.setMask(false);
    arrived?.(driverOf(panel));
    if (panel.live) standStill();
    if (left && left !== panel && !this.isKept(left)) left.destroy();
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

  /** Takes all tabs away. */
  close() {
    this.switches++;
    for (const panel of this.mainPanels.values()) panel.destroy();
    this.mainPanels.clear();
    for (const child of this.layers.background.children) child.destroy();
    this.left?.destroy();
    this.left = this.curTabPanel = null;
  }
}
