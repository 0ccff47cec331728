import {
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type RecyclingList,
  type Skeleton,
  type ToggleGroup,
} from "#engine";
import { type Countdown, colours } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticActiveSevendaysProxy } from "../../config/accessors/StaticActiveSevendaysProxy.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { sevenDaysBar } from "../../state/rules/events.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import type { SevenItemCell } from "./SevenItemCell.ts";
import { inOrder, SevenMissionCell } from "./SevenMissionCell.ts";

/** Whose shards the last step brings. */
const HERO = 6002;
const LAST_DAY = 6;

/** The seven-day event: five missions a day, and a score that leads to a hero. */
export class SevenDaysPanel extends Component {
  hero!: Skeleton;
  downTime!: Countdown;
  allScore!: Label;
  bar!: ProgressBar;
  rewardCell!: SevenItemCell[];
  tabs!: ToggleGroup;
  /** Of each day: its red dot, its lock and its word. */
  dayTags!: Node[];
  daysLock!: Node[];
  daysLabel!: Label[];
  missions!: RecyclingList;
  private day = 0;

  override onLoad() {
    showHero(this.hero, HERO);
    this.day = Math.min(this.today, LAST_DAY);
    this.tabs.index = this.day;
    this.tabs.onCheck = (_, day) => {
      if (day <= this.today) this.day = day;
      this.tabs.index = this.day;
      this.showDay();
    };
    for (const change of [GameEvent.SEVENDAY_UPDATE, GameEvent.MISSION_UPDATE] as const)
      FEvent.inst.on(change, this.updateInfo, this);
    this.updateInfo();
  }

  /** Before the event has begun, it would begin today. */
  private get start() {
    return CData.playerInfo.sevenDay?.startTime || DateManager.instance.nowTimestamp;
  }

  /** The last day that is open, from 0. */
  private get today() {
    return DateManager.instance.getDayDiffTimes(this.start);
  }

  updateInfo() {
    const { score = 0 } = CData.playerInfo.sevenDay ?? {};
    this.downTime.show(DateManager.instance.getEndTime(this.start, constant("st_active_sevendays_last") * DAY));
    this.allScore.text = `积分${score}`;
    this.bar.value = score / sevenDaysBar().at(-1)!.score;
    this.rewardCell.forEach((cell, i) => {
      cell.updateSevenInfo(i + 1);
    });
    this.showDay();
  }

  private showDay() {
    const rowsOf = (day: number) =>
      StaticActiveSevendaysProxy.getDataByDays(day + 1).map(id => StaticActiveSevendaysProxy.getDataById(id));
    const rows = rowsOf(this.day).sort((a, b) => inOrder(a.mission_id, b.mission_id));
    this.missions.show(rows.length, (row, i) =>
      row.get(SevenMissionCell).updateInfo(rows[i], GameEvent.SEVENDAY_UPDATE),
    );
    this.daysLabel.forEach((label, day) => {
      const isOpen = day <= this.today;
      label.color = day === this.day ? colours.white : colours.soft;
      this.dayTags[day].active = isOpen && rowsOf(day).some(row => isClaimable(CData.playerInfo, row.mission_id));
      this.daysLock[day].active = !isOpen;
    });
  }

  heroDescClick() {
    shell.showTopPanel("stagePanel/HeroPreview", preview => preview.updateInfo(HERO));
  }
}
