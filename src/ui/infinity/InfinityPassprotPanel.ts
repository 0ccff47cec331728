import { Component, type Label, type Node, type Skeleton } from "#engine";
import { type Countdown, promise } from "../../blocks/index.ts";
import { showHero } from "../../cells/figures.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { buyArtifactPassport } from "../../state/changes/passports.ts";
import { artifactPassportDays, trackRewards } from "../../state/rules/passports.ts";
import type { SignPassportCell } from "../passports/SignPassportCell.ts";
import { buyTrack, claimAll } from "../passports/tracks.ts";
import { request } from "../shell/request.ts";

/** Who reads the orb. */
const SEER = 6002;

/** The passport tab: seven nights, each with an orb for everybody and more for those who bought the second row. */
export class InfinityPassprotPanel extends Component {
  seer!: Skeleton;
  cells!: SignPassportCell[];
  getNode!: Node;
  costLab!: Label;
  buyLock!: Node;
  buyUnlock!: Node;
  downLab!: Countdown;

  override onLoad() {
    showHero(this.seer, SEER);
    this.costLab.text = `x${constant("st_artifact_passport_price")}`;
    FEvent.inst.on(GameEvent.INFINITY_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    const { startTime, isBuy } = CData.playerInfo.artifactPassport;
    this.cells.forEach((cell, i) => {
      cell.setArtifactConfId(StaticArtifactProxy.getPassportDataById(i + 1));
    });
    this.buyLock.active = !isBuy;
    this.buyUnlock.active = isBuy;
    this.downLab.show(DateManager.instance.getEndTime(startTime, constant("st_artifact_passport_last") * DAY));
    promise(this.getNode, "claim", this.rewards().length > 0);
  }

  private rewards() {
    return trackRewards(CData.playerInfo.artifactPassport, artifactPassportDays(CData.playerInfo));
  }

  getClick() {
    claimAll(this.rewards(), () => this.cells[0].getClick());
  }

  buyClick() {
    if (CData.playerInfo.artifactPassport.isBuy) return;
    buyTrack(constant("st_artifact_passport_price"), this.buyUnlock, opened =>
      request(Mission.method.buyArtifactPassport, {}, buyArtifactPassport, GameEvent.INFINITY_REFRESH, opened),
    );
  }
}
