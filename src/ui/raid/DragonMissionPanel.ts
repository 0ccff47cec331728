import { Component, type Node, type RecyclingList } from "#engine";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { UITool } from "../../core/UITool.ts";
import { inOrder, MissionCell } from "../events/MissionCell.ts";

/** The dragon's tasks: to be claimed first, claimed ones last. */
export class DragonMissionPanel extends Component {
  closeBtns: Node[] = [];
  list!: RecyclingList;

  override onLoad() {
    for (const way of this.closeBtns) UITool.SetButton(way, "", () => this.node.destroy());
    const ids = StaticMissionProxy.getDragonMissions()
      .map(mission => mission.config_id)
      .sort(inOrder);
    this.list.show(ids.length, (row, i) => row.get(MissionCell).updateInfo(ids[i]!, 0));
  }
}
