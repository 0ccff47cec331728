import { Component, type Label, type Node, type ProgressBar, type Skeleton } from "#engine";
import { showFollower } from "../../cells/figures.ts";
import { StaticFollwerExtractProxy } from "../../config/accessors/StaticFollwerExtractProxy.ts";
import { CData } from "../../state/CData.ts";

/** One of each quality. */
const shown = [7001, 7009, 7002, 7006, 7008];

/** How far the recruiting pool is on its way to the next level. After the last one the bar stays full. */
export function showPoolLevel(bar: ProgressBar, count: Label, level: number, times: number) {
  const { next_level } = StaticFollwerExtractProxy.getDataById(level);
  bar.value = next_level ? times / next_level : 1;
  count.text = next_level ? `${times}/${next_level}` : "max";
}

/** How likely followers of each quality are, at any level of the recruit pool. */
export class FollowerRatePanel extends Component {
  leftNode!: Node;
  rightNode!: Node;
  lvLabel!: Label;
  /** Stands by the level that the player has. */
  nowNode!: Node;
  progress!: ProgressBar;
  count!: Label;
  rates!: Label[];
  who!: Skeleton[];
  nowLevel = 1;
  showLevel = 1;

  override onLoad() {
    this.who.forEach((who, i) => {
      showFollower(who, shown[i]);
    });
    const { level: reached, times = 0 } = CData.playerInfo.followerExtract ?? {};
    const level = reached || 1; // 0 before the first draw
    this.nowLevel = level;
    showPoolLevel(this.progress, this.count, level, times);
    this.show(level);
  }

  leftClick() {
    this.show(this.showLevel - 1);
  }
  rightClick() {
    this.show(this.showLevel + 1);
  }

  private show(level: number) {
    const { next_level, weight1, weight2, weight3, weight4, weight5 } = StaticFollwerExtractProxy.getDataById(level);
    this.showLevel = level;
    this.leftNode.active = level > 1;
    this.rightNode.active = next_level > 0;
    this.nowNode.active = level === this.nowLevel;
    this.lvLabel.text = `Lv.${level}`;
    [weight1, weight2, weight3, weight4, weight5].forEach((weight, i) => {
      this.rates[i].text = `${weight / 100}%`;
      this.who[i].color = weight ? "#ffffff" : "#4a4070"; // who can't come yet stands in the dark
    });
  }
}
