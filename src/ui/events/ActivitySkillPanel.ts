import {
  Component,
  type Label,
  type Node,
  type ProgressBar,
  type RecyclingList,
  type Skeleton,
  type ToggleGroup,
} from "#engine";
import type { Countdown } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticActiveSkillLearnProxy } from "../../config/accessors/StaticActiveSkillLearnProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { skillLearningBar } from "../../state/rules/events.ts";
import { isClaimable } from "../../state/rules/missions.ts";
import { isFreeLeft } from "../../state/rules/shop.ts";
import type { SevenItemCell } from "./SevenItemCell.ts";
import { inOrder, SevenMissionCell } from "./SevenMissionCell.ts";
import { SkillGiftCell } from "./SkillGiftCell.ts";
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
    for (const change of [GameEvent.ACTIVE_SKILL_UPDATE, GameEvent.MISSION_UPDATE] as const)
      FEvent.inst.on(change, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    const { season, startTime, score } = CData.playerInfo.activeSkillLearn;
    const start = startTime || DateManager.instance.getTodayStartTime(); // it hasn't begun yet
    this.downTimeLab.show(DateManager.instance.addDays(start, constant("st_active_skill_learn_last")));
    this.allScore.text = `积分${score}`;
    this.bar.value = score / skillLearningBar(season).at(-1)!.score;
    this.skillCells.forEach((cell, i) => {
      cell.updateSkillInfo(i);
    });

    const page = this.tabs.index;
    const rowsOf = (tab: number) =>
      StaticActiveSkillLearnProxy.getSkillTypeById(tab + 1, season || 1).map(id =>
        StaticActiveSkillLearnProxy.getDataById(id),
      );
    const rows = rowsOf(page);
    this.taskNode.active = page !== GIFTS;
    this.giftNode.active = page === GIFTS;
    if (page === GIFTS) {
      const goods = rows.map(row => row.arg).sort(soldLast);
      this.giftParNode.show(goods.length, (row, i) => row.get(SkillGiftCell).updateInfo(goods[i]));
    } else {
      const missions = rows.map(row => ({ mission_id: row.arg, score: row.score }));
      missions.sort((a, b) => inOrder(a.mission_id, b.mission_id));
      this.taskParNode.show(missions.length, (row, i) =>
        row.get(SevenMissionCell).updateInfo(missions[i], GameEvent.ACTIVE_SKILL_UPDATE),
      );
    }
    this.tags.forEach((tag, tab) => {
      const waits = tab === GIFTS ? isFreeLeft : isClaimable;
      tag.active = rowsOf(tab).some(row => waits(CData.playerInfo, row.arg));
    });
  }
}
