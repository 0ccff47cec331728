import { Component, type RecyclingList } from "#engine";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { inOrder, SevenMissionCell } from "../events/SevenMissionCell.ts";

/** The dragon's tasks: to be claimed first, claimed ones last. */
export class DragonMissionPanel extends Component {
  list!: RecyclingList;

  override onLoad() {
    for (const change of [GameEvent.DRAGON_MISSION_UPDATE, GameEvent.MISSION_UPDATE] as const)
      FEvent.inst.on(change, this.updateInfo, this);
    this.updateInfo();
  }

  private updateInfo() {
    const ids = StaticMissionProxy.getDragonMissions()
      .map(mission => mission.config_id)
      .sort(inOrder);
    this.list.show(ids.length, (row, i) =>
      row.get(SevenMissionCell).updateInfo({ mission_id: ids[i], score: 0 }, GameEvent.DRAGON_MISSION_UPDATE),
    );
    FEvent.emit(GameEvent.REFRESH_RAID);
  }
}
