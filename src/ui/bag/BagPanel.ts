import { Component, type Node } from "#engine";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { short } from "../blocks/index.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** The boxes that the player opens by hand. */
export class BagPanel extends Component {
  content!: Node;
  tip!: Node;
  item: number[] = [];

  override onLoad() {
    this.refresh();
  }

  refresh() {
    this.item = StaticPropProxy.getAllBag().filter(id => CommonUtils.instance.getHasNum(id) > 0);
    this.tip.active = !this.item.length;
    UITool.RefreshScrollView(
      this.content.at("view/content"),
      (entry, i) => {
        const id = this.item[i]!;
        const { quality, icon, name } = StaticPropProxy.getPropById(id)!;
        UITool.SetSprite(entry, "", `equip/itemframe_lv${quality}`);
        UITool.SetSprite(entry, "icon", `item/${icon}`);
        UITool.SetLable(entry, "num", short(CommonUtils.instance.getHasNum(id)));
        UITool.SetLable(entry, "name", name);
        UITool.SetButton(entry, "", () =>
          GameMainManager.instance.showTopPanel("stagePanel/bag_choose_1", panel => panel.refresh(id)),
        );
      },
      this.item.length,
    );
  }
}
