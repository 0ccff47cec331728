import { Component, type Label, type Node, type ScrollView, type Sprite } from "#engine";
import { colours, promise } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { StaticRewardChoiceProxy } from "../../config/accessors/StaticRewardChoiceProxy.ts";
import type { RewardChoiceRow } from "../../config/economy/st_reward_choice.ts";
import { UITool } from "../../core/UITool.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { openBoxes } from "./openBoxes.ts";

const chosen = "#13efc8";
const COLUMNS = 3;
const ROW = 276;

/** What is taken out of the boxes: one option for each of them. */
export class BagChoose2Panel extends Component {
  title!: Label;
  list!: ScrollView;
  picked!: Label;
  boxes!: Label;
  confirm!: Node;
  currProp = 0;
  totalNum = 0;
  totalData: RewardChoiceRow[] = [];
  currNum: number[] = [];

  refresh(prop: number, count: number) {
    if (count > CommonUtils.instance.getHasNum(prop)) return this.node.destroy();
    this.currProp = prop;
    this.totalNum = count;
    this.totalData = StaticRewardChoiceProxy.GetChoices(prop) ?? [];
    this.currNum = this.totalData.map(() => 0);
    this.title.text = StaticPropProxy.getPropById(prop).name;
    this.boxes.text = `/${count}`;
    this.list.node.layout({ height: 20 + ROW * Math.ceil(this.totalData.length / COLUMNS) });
    this.show();
  }

  private get sum() {
    return this.currNum.reduce((a, b) => a + b, 0);
  }

  /** Opens the boxes, once there is a choice for each. */
  take() {
    const { currProp: propId, totalNum: num, currNum, totalData } = this;
    if (this.sum !== num) return;
    const chooseItems = totalData.flatMap(({ order }, i) => (currNum[i] ? [{ itemId: order, num: currNum[i] }] : []));
    openBoxes({ propId, num, chooseItems }, () => this.node.destroy());
  }

  private pick(i: number, by: number) {
    if (this.sum + by > this.totalNum || this.currNum[i] + by < 0) return;
    this.currNum[i] += by;
    this.show();
  }

  private show() {
    const { sum, totalData, currNum } = this;
    const isFull = sum === this.totalNum;
    UITool.RefreshScrollView(
      this.list.content,
      (entry, i) => entry.get(OptionCell).show(totalData[i], currNum[i], by => this.pick(i, by)),
      totalData.length,
    );
    this.picked.text = String(sum);
    this.picked.color = isFull ? chosen : colours.white;
    promise(this.confirm, "go", isFull);
  }
}

/** One thing to choose, and how many of it are taken. */
export class OptionCell extends Component {
  ground!: Sprite;
  item!: RewardItem;
  nameLabel!: Label;
  num!: Label;
  private pick!: (by: number) => void;

  show(option: RewardChoiceRow, count: number, pick: (by: number) => void) {
    this.pick = pick;
    this.item.setLootData(option);
    this.nameLabel.text = CommonUtils.instance.getLootData(option.type, option.prop_id).name ?? "";
    this.num.text = String(count);
    this.num.color = count ? chosen : colours.white;
    this.ground.picture = count ? "ui/row-chosen" : "ui/row";
  }

  less() {
    this.pick(-1);
  }
  more() {
    this.pick(1);
  }
}
