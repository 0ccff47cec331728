import {
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type RecyclingList,
  type Skeleton,
  type ToggleGroup,
} from "#engine";
import { StaticActiveSkillLearnBarProxy } from "../../config/accessors/StaticActiveSkillLearnBarProxy.ts";
import { StaticActiveSkillLearnProxy } from "../../config/accessors/StaticActiveSkillLearnProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import type { Countdown } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { inOrder, MissionCell } from "../cells/MissionCell.ts";
import { SkillGiftCell } from "../cells/SkillGiftCell.ts";
import type { SevenItemCell } from "./SevenItemCell.ts";
import { soldLast } from "./soldLast.ts";

const GIFTS = 2;
/** Who learns. */
const APPRENTICE = 6001;

/** The skill-learning event: daily missions, tasks and gifts, and a score that leads to skill books. */
export class ActivitySkillPanel extends Component {
  hero!: Skeleton;
  downTimeLab!: Countdown;
  allScore!: Label;
  bar!: ProgressBar;
  skillCells!: SevenItemCell[];
  tabs!: ToggleGroup;
  tags!: Node[];
  taskNode!: Node;
  giftNode!: Node;
  taskParNode!: RecyclingList;
  giftParNode!: RecyclingList;

  override onLoad() {
    showHero(this.hero, APPRENTICE);
    this.tabs.onCheck = () => this.updateInfo();
    this.updateInfo();
  }

  updateInfo() {
    const { season: now = 1, score = 0, reward = 0 } = CData.playerInfo.activeSkillLearn ?? {};
    const season = now || 1;
    const steps = StaticActiveSkillLearnBarProxy.getDataBySeason(season)!.map(
      place => StaticActiveSkillLearnBarProxy.getDataById(place)!,
    );
    this.downTimeLab.show(DateManager.instance.nowTimestamp + 117 * 3600);
    this.allScore.text = `积分${score}`;
    this.bar.value = score / steps.at(-1)!.score;
    this.skillCells.forEach((cell, i) => {
      cell.draw(steps[i]!.score, score, reward > i, steps[i]!.reward);
    });

    const page = this.tabs.index;
    const rowsOf = (tab: number) =>
      StaticActiveSkillLearnProxy.getSkillTypeById(tab + 1, season).map(
        id => StaticActiveSkillLearnProxy.getDataById(id)!,
      );
    const rows = rowsOf(page);
    this.taskNode.active = page !== GIFTS;
    this.giftNode.active = page === GIFTS;
    if (page === GIFTS) {
      const goods = rows.map(row => row.arg).sort(soldLast);
      this.giftParNode.show(goods.length, (row, i) => row.get(SkillGiftCell).updateInfo(goods[i]!));
    } else {
      rows.sort((a, b) => inOrder(a.arg, b.arg));
      this.taskParNode.show(rows.length, (row, i) => row.get(MissionCell).updateInfo(rows[i]!.arg, rows[i]!.score));
    }
    this.tags.forEach((tag, tab) => {
      tag.active = tab === GIFTS || rowsOf(tab).some(row => isClaimable(CData.playerInfo, row.arg));
    });
  }
}
