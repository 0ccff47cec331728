import { Component, type Node } from "#engine";
import { short } from "../../blocks/index.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { UITool } from "../../core/UITool.ts";
import { CData } from "../../state/CData.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { boxesOf } from "../../state/rules/boxes.ts";
import { Feature } from "../../state/rules/unlocks.ts";

/** The boxes that the player opens by hand. */
export class BagPanel extends Component {
  content!: Node;
  tip!: Node;
  item: number[] = [];
  /** How many kinds there were when the bag was opened. */
  openBagNum = -1;

  static isUnlock() {
    return ModuleUnLockHelper.isUnLock(Feature.SHOP);
  }
  /** How many kinds of boxes wait to be opened. */
  static BagNum() {
    return boxesOf(CData.playerInfo).length;
  }

  override onLoad() {
    for (const event of ["refresh_bag", GameEvent.PROP_UPDATE] as const) FEvent.inst.on(event, this.refresh, this);
    this.refresh();
    this.openBagNum = this.item.length;
  }

  /** The last box is gone: nothing calls to the bag any more. */
  override onDestroy() {
    if (this.openBagNum > 0 && !this.item.length) FEvent.emit(GameEvent.BAG_UPDATE);
  }

  refresh() {
    this.item = boxesOf(CData.playerInfo);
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
        entry.onTap(() => shell.showTopPanel("stagePanel/bag_choose_1", panel => panel.refresh(id)));
      },
      this.item.length,
    );
  }
}
