import { Component, type Node, type ToggleGroup } from "#engine";
import { Pages } from "../../blocks/index.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import type { ResUI } from "../main/PlayerBar.ts";
import type { ElementFightPanel } from "./ElementFightPanel.ts";
import { ElmSystem } from "./ElmSystem.ts";

const paths = [
  "",
  "stagePanel/element/ElementBadge",
  "stagePanel/element/ElementResonance",
  "stagePanel/element/ElementTask",
  "stagePanel/element/ElementShop",
] as const;
const [BADGE, SHOP] = [1, 4];

/** The element tower: its bar of resources, its pages and their tabs. The first page is a part of it. */
export class ElementStagePanel extends Component {
  tabs!: ToggleGroup;
  reds: Node[] = [];
  uiRoot!: Node;
  top!: Node;
  bar!: ResUI;
  back!: Node;
  fightPage!: ElementFightPanel;
  private pages!: Pages;
  /** The page that the player has chosen; none before the first choice, so that all dots can be lit. */
  private curIdx = -1;

  override onLoad() {
    this.pages = new Pages(this.uiRoot, paths, [this.fightPage.node]);
    this.fightPage.frame = [this.top, this.back, this.tabs.node];
    this.tabs.onCheck = (_, i) => this.show(i);
    this.tabs.toggles[BADGE].node.active = CData.playerInfo.element.badge > 0;
    FEvent.inst.on(GameEvent.SwitchTo_ElementFight, this.showFight, this);
    for (const change of [GameEvent.Refresh_elmTask_redpoint, GameEvent.ELEMENT_REFRESH, GameEvent.MISSION_UPDATE])
      FEvent.inst.on(change, this.showDots, this);
    this.showDots();
  }

  private show(page: number) {
    if (page === this.curIdx) return;
    this.curIdx = page;
    this.bar.refreshElm(page === SHOP);
    this.pages.show(page);
    this.showDots();
  }

  private showFight() {
    this.tabs.index = 0;
    this.show(0);
  }

  private showDots() {
    ElmSystem.instance.redpoints.forEach((isLit, i) => {
      this.reds[i].active = isLit && i !== this.curIdx;
    });
  }

  /** Back to the stages, whose entry to the tower may look different now. */
  leave() {
    FEvent.emit(GameEvent.UPDATE_STAGE_INFO);
    this.node.destroy();
  }
}
