import { Component, type Node, type RecyclingList, type ToggleGroup } from "#engine";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { inOrder, SevenMissionCell } from "../events/SevenMissionCell.ts";
import { ElmSystem, missionPages } from "./ElmSystem.ts";

/** The tower's tasks and achievements. */
export class ElementTaskPanel extends Component {
  tabs!: ToggleGroup;
  reds: Node[] = [];
  list!: RecyclingList;

  override onLoad() {
    this.tabs.onCheck = () => this.refresh();
    for (const change of [GameEvent.Refresh_elmTask_redpoint, GameEvent.MISSION_UPDATE] as const)
      FEvent.inst.on(change, this.refresh, this);
  }
  /** Battles go on with them: the page looks again whenever it is turned to. */
  override onEnable() {
    this.refresh();
  }

  private refresh() {
    ElmSystem.instance.taskRedpoint2().forEach((isLit, i) => {
      this.reds[i].active = isLit;
    });
    const ids = StaticMissionProxy.getIdsByType(missionPages[this.tabs.index]).toSorted(inOrder);
    this.list.show(ids.length, (row, i) =>
      row.get(SevenMissionCell).updateInfo({ mission_id: ids[i], score: 0 }, GameEvent.Refresh_elmTask_redpoint),
    );
  }
}
