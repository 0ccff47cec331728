import { Component, type Label, type Node, type Sprite } from "#engine";
import { type Countdown, promise } from "../../blocks/index.ts";
import { constant } from "../../config/accessors/constant.ts";
import { StaticSignPassportProxy } from "../../config/accessors/StaticSignPassportProxy.ts";
import { DAY, DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { buySignPassport } from "../../state/changes/passports.ts";
import { signPassportDays, trackRewards } from "../../state/rules/passports.ts";
import { request } from "../shell/request.ts";
import type { SignPassportCell } from "./SignPassportCell.ts";
import { buyTrack, claimAll } from "./tracks.ts";

/** The sign passport: seven days about one thing, golden keys or scrolls or tickets. */
export class SignPassportPanel extends Component {
  /** What the season is about. */
  bgSprite!: Sprite;
  downTime!: Countdown;
  getNode!: Node;
  costLabel!: Label;
  costLock!: Node;
  costUnLock!: Node;
  cells!: SignPassportCell[];

  override onLoad() {
    this.costLabel.text = `x${constant("sign_passport_price")}`;
    FEvent.inst.on(GameEvent.SIGN_PASSPORT_UPDATE, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    const { season: current, startTime, isBuy } = CData.playerInfo.signPassport;
    const season = current || 1;
    this.bgSprite.picture = `event/sign/${season}`;
    StaticSignPassportProxy.getDataByType(season).forEach((id, i) => {
      this.cells[i].setConfId(id);
    });
    this.costLock.active = !isBuy;
    this.costUnLock.active = isBuy;
    this.downTime.show(DateManager.instance.getEndTime(startTime, 7 * DAY));
    promise(this.getNode, "claim", this.rewards().length > 0);
  }

  private rewards() {
    return trackRewards(CData.playerInfo.signPassport, signPassportDays(CData.playerInfo));
  }

  getClick() {
    claimAll(this.rewards(), () => this.cells[0].getClick());
  }

  buyClick() {
    if (CData.playerInfo.signPassport.isBuy) return;
    buyTrack(constant("sign_passport_price"), this.costUnLock, opened =>
      request(Mission.method.buySignPassport, {}, buySignPassport, GameEvent.SIGN_PASSPORT_UPDATE, opened),
    );
  }
}
