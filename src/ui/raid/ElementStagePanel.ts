import { Component, type Label, type Node, type ToggleGroup } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { Pages } from "../blocks/index.ts";

const paths = [
  "",
  "stagePanel/element/ElementBadge",
  "stagePanel/element/ElementResonance",
  "stagePanel/element/ElementTask",
  "stagePanel/element/ElementShop",
] as const;

/** The element tower: its bar of resources, its pages and their tabs. The first page is a part of it. */
export class ElementStagePanel extends Component {
  tabs!: ToggleGroup;
  reds: Node[] = [];
  uiRoot!: Node;
  top!: Node;
  back!: Node;
  energy!: Label;
  coins!: Label;

  override onLoad() {
    UITool.SetButton(this.back, "", () => {
      FEvent.emit(GameEvent.UPDATE_STAGE_INFO);
      this.node.destroy();
    });
    UITool.SetButton(this.top, "energy", () =>
      GameMainManager.instance.showTopPanel("stagePanel/element/BuyElementEnergy"),
    );
    const { elementEnergy = 0, badge = 0 } = CData.playerInfo.element ?? {};
    this.energy.text = `${elementEnergy}/150`;
    this.coins.text = "2680";
    this.tabs.node.at("badge").active = badge > 0;
    this.reds[3]!.active = true;
    const pages = new Pages(this.uiRoot, paths, [...this.uiRoot.children]);
    this.tabs.onCheck = (_, i) => pages.show(i);
  }
}
