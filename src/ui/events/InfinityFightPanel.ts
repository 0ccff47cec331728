import {
  Component,
  type Label,
  type Node,
  type RecyclingList,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { StaticInfinityProxy } from "../../config/accessors/StaticInfinityProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { type Countdown, showFigure } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { RewardItem } from "../cells/RewardItem.ts";

const NOBODY = { name: "虚位以待", icon: 6001, score: "-" };
const best = [
  { name: "星河旅人", icon: 6008, score: "1286400" },
  { name: "小鱼干", icon: 6007, score: "983250" },
  NOBODY,
];

/** The fight tab: the week's best three, the choice of the fight, and what a patrol brings. */
export class InfinityFightPanel extends Component {
  ground!: Sprite;
  titleSprite!: Sprite;
  /** Who waits at the end of the waves; shown where there is room. */
  ruler!: Skeleton;
  nameLabs!: Label[];
  playIcons!: Skeleton[];
  scoreLabs!: Label[];
  ownRankLab!: Label;
  ownScoreLab!: Label;
  downLab!: Countdown;
  rankNode!: Node;
  tipNode!: Node;
  modes!: ToggleGroup;
  switchNode!: Node;
  battleNode!: Node;
  partolNode!: Node;
  rewards!: RecyclingList;
  fightNode!: Node;
  adNode!: Node;
  costNode!: Node;
  costLab!: Label;
  tipLabNode!: Node;
  tipLab!: Label;

  override onLoad() {
    showFigure(this.ruler, "assets/spine/2016/2016", "move1");
    best.forEach(({ name, icon, score }, i) => {
      this.nameLabs[i]!.text = name;
      this.scoreLabs[i]!.text = score;
      const hero = this.playIcons[i]!;
      showHero(hero, icon);
      hero.color = name === NOBODY.name ? "#3a2f74" : "#ffffff"; // a place that is still free
    });
    this.ownRankLab.text = "128";
    this.ownScoreLab.text = "354200";
    this.downLab.show(DateManager.instance.nowTimestamp + 103 * 3600);
    this.modes.onCheck = (_, i) => this.showMode(i === 1);
    this.showMode(false);
    this.updateInfo();
  }

  private showMode(isHard: boolean) {
    this.ground.picture = isHard ? "infinity/BG_hard" : "infinity/BG";
    this.titleSprite.picture = isHard ? "infinity/title_hard" : "infinity/title";
    this.switchNode.active = !isHard;
  }

  updateInfo() {
    const { times = 0, maxLayer = 0 } = CData.playerInfo.infinity ?? {};
    const { reward } = StaticInfinityProxy.getRewardIdById(Math.max(maxLayer, 1) - 1)!;
    const lines = StaticRewardProxy.getRIdsByConfId(reward) ?? [];
    this.rewards.show(lines.length, (cell, i) =>
      cell.at("ItemIcon").get(RewardItem).setLootData(StaticRewardProxy.getRewardByIndex(lines[i]!)!),
    );
    this.modes.toggles[1]!.node.active = maxLayer >= 80;
    this.partolNode.active = false;
    this.adNode.active = times === 1;
    this.fightNode.active = times !== 1;
    this.costNode.active = this.tipLabNode.active = times > 1;
    this.costLab.text = "x200";
    this.tipLab.text = `巡逻不计入排名积分，今日付费战斗次数 ${4 - times}次`;
  }
}
