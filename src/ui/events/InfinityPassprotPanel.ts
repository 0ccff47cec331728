import { Component, type Label, type Node, type Skeleton } from "#engine";
import { StaticArtifactProxy } from "../../config/accessors/StaticArtifactProxy.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { type Countdown, promise } from "../blocks/index.ts";
import { showHero } from "../cells/figures.ts";
import { dayOf, type SignPassportCell } from "./SignPassportCell.ts";

/** Who reads the orb. */
const SEER = 6002;

/** The passport tab: seven nights, each with an orb for everybody and more for those who bought the second row. */
export class InfinityPassprotPanel extends Component {
  seer!: Skeleton;
  cells!: SignPassportCell[];
  getNode!: Node;
  buyNode!: Node;
  costLab!: Label;
  buyLock!: Node;
  buyUnlock!: Node;
  downLab!: Countdown;

  override onLoad() {
    showHero(this.seer, SEER);
    this.updateInfo();
  }

  updateInfo() {
    const { startTime = 0, isBuy = false, freeReward = 0, payReward = 0 } = CData.playerInfo.artifactPassport ?? {};
    this.cells.forEach((cell, i) => {
      cell.setArtifactConfId(StaticArtifactProxy.getPassportDataById(i + 1)!);
    });
    this.costLab.text = `x${StaticConstDataProxy.getValueByKey("st_artifact_passport_price")}`;
    this.buyLock.active = !isBuy;
    this.buyUnlock.active = isBuy;
    this.downLab.show(DateManager.instance.nowTimestamp + 110 * 3600);
    const day = dayOf(startTime);
    const canClaim = day > freeReward || (isBuy && day > payReward);
    promise(this.getNode, "claim", canClaim);
  }
}
