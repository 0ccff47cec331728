import { Component, type Label, type Node } from "#engine";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { host } from "../../core/host.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimMission } from "../../state/changes/missions.ts";
import { MissionStatus } from "../../state/rules/missions.ts";
import { Guide } from "../main/guide.ts";
import { request } from "../shell/request.ts";

/** The mission of the main line that the player works on. One tap claims it. */
export class MainTask extends Component {
  reward!: RewardItem;
  missionName!: Label;
  desc!: Label;
  /** Shown once it can be claimed. */
  rewardspine!: Node;

  private missionId = 0;

  override onLoad() {
    this.node.onTap(() => this.onGet());
    FEvent.inst.on(GameEvent.MISSION_UPDATE, this.updateView, this);
    this.updateView();
  }

  onGet() {
    if (CData.needGuide && CData.guideStep === Guide.REWARD) FEvent.emit(GameEvent.GUIDE_CLOSE);
    const claim = { missionId: this.missionId };
    if (CData.playerInfo.missions[claim.missionId]?.status !== MissionStatus.DONE) return;
    request(Mission.method.claimMissionReward, claim, claimMission, GameEvent.MISSION_UPDATE, () => {
      host.bytedance?.reportAnalytics("mission", { mission_id: claim.missionId });
    });
  }

  updateView() {
    const { missions } = CData.playerInfo;
    const row = StaticMissionProxy.getMainTaskMissions().find(({ config_id }) =>
      [MissionStatus.RUNNING, MissionStatus.DONE].includes(missions[config_id]?.status ?? 0),
    );
    this.node.active = !!row;
    this.missionId = row?.config_id ?? 0;
    if (!row) return;
    const { progress = 0, status } = missions[row.config_id];
    this.missionName.text = row.name;
    this.desc.text = `${row.desc}(${progress}/${row.argx})`;
    this.reward.setLootData(StaticRewardProxy.getRewardById(row.reward)!);
    this.rewardspine.active = status === MissionStatus.DONE;
  }
}
