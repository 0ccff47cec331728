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
import { StringUtil } from "../../core/StringUtil.ts";
import type { SGetRankData } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";
import { type Countdown, showFigure } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { RewardItem } from "../cells/RewardItem.ts";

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
    this.setData({ rankData: [] });
    this.downLab.show(DateManager.instance.nowTimestamp + 103 * 3600);
    this.modes.onCheck = (_, i) => this.showMode(i === 1);
    this.showMode(false);
    this.updateInfo();
  }

  setData({ rankData, selfData }: Pick<SGetRankData, "rankData" | "selfData">) {
    this.playIcons.forEach((hero, i) => {
      const best = rankData[i];
      this.nameLabs[i]!.text = best ? StringUtil.playerName(best.name) : "虚位以待";
      this.scoreLabs[i]!.text = String(best?.score ?? "-");
      showHero(hero, best?.icon || 6001);
      hero.color = best ? "#ffffff" : "#3a2f74"; // a place that is still free
    });
    this.ownRankLab.text = String(selfData?.rank || "-");
    this.ownScoreLab.text = String(selfData?.score || "-");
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
