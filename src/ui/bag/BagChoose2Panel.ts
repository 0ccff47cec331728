import { Component, type Label, type Node } from "#engine";
import { colours, promise } from "../../blocks/index.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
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
  content!: Node;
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
    this.title.text = StaticPropProxy.getPropById(prop)!.name;
    this.boxes.text = `/${count}`;
    this.content.layout({ height: 20 + ROW * Math.ceil(this.totalData.length / COLUMNS) });
    UITool.RefreshScrollView(
      this.content.at("view/content"),
      (entry, i) => {
        const option = this.totalData[i]!;
        entry.at("ItemIcon").get(RewardItem).setLootData(option);
        UITool.SetLable(entry, "name", CommonUtils.instance.getLootData(option.type, option.prop_id).name ?? "");
        entry.at("num/minus").onTap(() => this.pick(i, -1));
        entry.at("num/plus").onTap(() => this.pick(i, 1));
      },
      this.totalData.length,
    );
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
    if (this.sum + by > this.totalNum || this.currNum[i]! + by < 0) return;
    this.currNum[i]! += by;
    this.show();
  }

  private show() {
    const { sum } = this;
    const isFull = sum === this.totalNum;
    this.currNum.forEach((count, i) => {
      const entry = this.content.at("view/content").children[i + 1]!;
      const label = UITool.SetLable(entry, "num/num", count);
      if (label) label.color = count ? chosen : colours.white;
      UITool.SetSprite(entry, "", count ? "ui/row-chosen" : "ui/row");
    });
    this.picked.text = String(sum);
    this.picked.color = isFull ? chosen : colours.white;
    promise(this.confirm, "go", isFull);
  }
}
