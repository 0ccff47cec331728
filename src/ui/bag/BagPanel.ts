import { Component, type Label, type Node, type ScrollView, type Sprite } from "#engine";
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
  list!: ScrollView;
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
    const show = (entry: Node, i: number) => entry.get(BoxCell).show(this.item[i]);
    UITool.RefreshScrollView(this.list.content, show, this.item.length);
  }
}

/** Boxes of one kind. A tap opens them. */
export class BoxCell extends Component {
  frame!: Sprite;
  icon!: Sprite;
  num!: Label;
  nameLabel!: Label;
  private prop = 0;

  show(prop: number) {
    const { quality, icon, name } = StaticPropProxy.getPropById(prop);
    this.prop = prop;
    this.frame.picture = `equip/itemframe_lv${quality}`;
    this.icon.picture = `item/${icon}`;
    this.num.text = short(CommonUtils.instance.getHasNum(prop));
    this.nameLabel.text = name;
  }

  open() {
    shell.showTopPanel("stagePanel/bag_choose_1", panel => panel.refresh(this.prop));
  }
}
