import {
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type RecyclingList,
  type Skeleton,
  type Toggle,
  type ToggleGroup,
} from "#engine";
import { StaticActiveSevendaysBarProxy } from "../../config/accessors/StaticActiveSevendaysBarProxy.ts";
import { StaticActiveSevendaysProxy } from "../../config/accessors/StaticActiveSevendaysProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import type { Countdown } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { inOrder, MissionCell } from "../cells/MissionCell.ts";
import type { SevenItemCell } from "./SevenItemCell.ts";

/** Whose shards the last step brings. */
const HERO = 6002;

/** The seven-day event: five missions a day, and a score that leads to a hero. */
export class SevenDaysPanel extends Component {
  hero!: Skeleton;
  heroDescNode!: Node;
  downTime!: Countdown;
  allScore!: Label;
  bar!: ProgressBar;
  rewardCell!: SevenItemCell[];
  tabs!: ToggleGroup;
  /** Of each day: its switch, its red dot, its lock and its word. */
  toggleDays!: Toggle[];
  dayTags!: Node[];
  daysLock!: Node[];
  daysLabel!: Label[];
  missions!: RecyclingList;
  /** The last day that is open, from 0. */
  today = 2;

  override onLoad() {
    showHero(this.hero, HERO);
    this.downTime.show(DateManager.instance.nowTimestamp + 159 * 3600);
    this.tabs.onCheck = (_, day) => {
      this.tabs.index = Math.min(day, this.today);
      this.showDay();
    };
    this.updateInfo();
  }

  updateInfo() {
    const { score = 0, reward = 0 } = CData.playerInfo.sevenDay ?? {};
    this.allScore.text = `积分${score}`;
    this.bar.value = score / StaticActiveSevendaysBarProxy.getDataById(6)!.score;
    this.rewardCell.forEach((cell, i) => {
      const step = StaticActiveSevendaysBarProxy.getDataById(i + 1)!;
      cell.draw(step.score, score, reward > i, step.reward);
    });
    this.tabs.index = this.today;
    this.showDay();
  }

  private showDay() {
    const rowsOf = (day: number) =>
      StaticActiveSevendaysProxy.getDataByDays(day + 1)!.map(id => StaticActiveSevendaysProxy.getDataById(id)!);
    const rows = rowsOf(this.tabs.index).sort((a, b) => inOrder(a.mission_id, b.mission_id));
    this.missions.show(rows.length, (row, i) => row.get(MissionCell).updateInfo(rows[i]!.mission_id, rows[i]!.score));
    this.toggleDays.forEach((_, day) => {
      const isOpen = day <= this.today;
      const waits = rowsOf(day).some(row => isClaimable(CData.playerInfo, row.mission_id));
      this.dayTags[day]!.active = isOpen && waits;
      this.daysLock[day]!.active = !isOpen;
    });
  }
}
