import { Component, type Label, type Node, type Slider, type Sprite } from "#engine";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { PropFunc } from "../../config/general/PropFunc.ts";
import { shell } from "../../core/Shell.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { MOST_BOXES } from "../../state/rules/boxes.ts";
import { openBoxes } from "./openBoxes.ts";

/** How many of one box are opened at once. */
export class BagChoose1Panel extends Component {
  frame!: Sprite;
  icon!: Sprite;
  nameLabel!: Label;
  num!: Label;
  most!: Label;
  slider!: Slider;
  less!: Node;
  more!: Node;
  useProp = 0;
  useNum = 1;
  total = 1;

  override onLoad() {
    this.less.onTap(() => this.show(this.useNum - 1));
    this.more.onTap(() => this.show(this.useNum + 1));
    this.slider.onSlide = at => this.show(Math.round(at * this.total));
  }

  /** On to the choice, or straight to what was drawn. */
  open() {
    const { useProp: propId, useNum: num } = this;
    const close = () => this.node.destroy();
    if (!num) return;
    if (StaticPropProxy.getPropById(propId).func === PropFunc.BOX) return openBoxes({ propId, num }, close);
    shell.showTopPanel("stagePanel/bag_choose_2", panel => {
      panel.refresh(propId, num);
      close();
    });
  }

  refresh(prop: number) {
    const { quality, icon, name } = StaticPropProxy.getPropById(prop);
    this.useProp = prop;
    this.total = Math.min(CommonUtils.instance.getHasNum(prop), MOST_BOXES);
    this.frame.picture = `equip/itemframe_lv${quality}`;
    this.icon.picture = `item/${icon}`;
    this.nameLabel.text = name;
    this.most.text = `/${this.total}`;
    this.show(1);
  }

  private show(count: number) {
    this.useNum = Math.min(this.total, Math.max(1, count));
    this.num.text = String(this.useNum);
    this.slider.position = this.useNum / this.total;
  }
}
