import { Component, type Label, type Node, type ToggleGroup } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { GameMainManager } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";

/** The pages that are opened when they are first wanted. */
const pages = ["", "ElementBadge", "ElementResonance", "ElementTask", "ElementShop"];

/** The element tower: its bar of resources, its pages and their tabs. The first page is a part of it. */
export class ElementStagePanel extends Component {
  tabs!: ToggleGroup;
  reds: Node[] = [];
  uiRoot!: Node;
  top!: Node;
  back!: Node;
  energy!: Label;
  coins!: Label;
  private opened: Node[] = [];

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
    this.opened[0] = this.uiRoot.children[0]!;
    this.tabs.onCheck = (_, i) => void this.show(i);
  }

  private async show(i: number) {
    for (const page of this.uiRoot.children) page.active = false;
    const page = this.opened[i];
    if (page) page.active = true;
    else this.opened[i] = await GameAssetManager.loadPrefab("GameUI", `stagePanel/element/${pages[i]}`, this.uiRoot);
  }
}
