import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticSignPassportProxy } from "../../config/accessors/StaticSignPassportProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import { type Countdown, promise } from "../blocks/index.ts";
import { dayOf, type SignPassportCell } from "./SignPassportCell.ts";

/** The sign passport: seven days about one thing, golden keys or scrolls or tickets. */
export class SignPassportPanel extends Component {
  /** What the season is about. */
  bgSprite!: Sprite;
  downTime!: Countdown;
  getNode!: Node;
  costLabel!: Label;
  costLock!: Node;
  costUnLock!: Node;
  buyNode!: Node;
  cells!: SignPassportCell[];

  override onLoad() {
    this.updateInfo();
  }

  updateInfo() {
    const record = CData.playerInfo.signPassport;
    const { isBuy = false, freeReward = 0, payReward = 0 } = record ?? {};
    const season = record?.season || 1;
    this.bgSprite.picture = `event/sign/${season}`;
    StaticSignPassportProxy.getDataByType(season)!.forEach((id, i) => {
      this.cells[i]!.setConfId(id);
    });
    this.costLabel.text = `x${StaticConstDataProxy.getValueByKey("sign_passport_price")}`;
    this.costLock.active = !isBuy;
    this.costUnLock.active = isBuy;
    this.downTime.show(DateManager.instance.nowTimestamp + 86 * 3600);
    const today = dayOf(record?.startTime);
    const canClaim = today > freeReward || (isBuy && today > payReward);
    promise(this.getNode, "claim", canClaim);
  }
}
