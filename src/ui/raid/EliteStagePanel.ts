import { Component, type RecyclingList } from "#engine";
import { StaticEpicChapterProxy } from "../../config/accessors/StaticEpicChapterProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { CData } from "../../state/CData.ts";
import { ElitCell } from "./ElitCell.ts";

/** The elite stages, up to the first one whose main stage is still to be cleared. */
export class EliteStagePanel extends Component {
  list!: RecyclingList;
  /** Where the list begins: the last stage of those that were won without a gap. */
  nowPos = 0;

  override onLoad() {
    const rows = StaticEpicChapterProxy.getGroups();
    const idsOf = (row: number) => StaticEpicChapterProxy.getGroupIdsByIdx(row);
    const isOpen = (row: number) =>
      !!CData.playerInfo.stages[StaticEpicChapterProxy.getEpicStageById(idsOf(row)[0]).require_main_chapter];
    const closed = rows.findIndex(row => !isOpen(row));
    const shown = closed < 0 ? rows : rows.slice(0, closed + 1);
    const gap = shown.findIndex(
      row =>
        !idsOf(row)
          .slice(0, 2)
          .every(id => CData.epicStages.has(id)),
    );
    this.nowPos = Math.max(0, (gap < 0 ? shown.length : gap) - 1);
    this.list.show(shown.length, (cell, i) => cell.get(ElitCell).setData(shown[i]));
    FEvent.inst.on(GameEvent.STAGE_BASE, this.updateInfo, this);
    this.list.scrollTo(this.nowPos);
  }

  /** After a fight: what was won, and what it has opened. */
  updateInfo() {
    this.list.count = this.list.count;
  }
}
