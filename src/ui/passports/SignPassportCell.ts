import { Component, type Label, type Node, type Sprite } from "#engine";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticSignPassportProxy } from "../../config/accessors/StaticSignPassportProxy.ts";
import type { PermantPassportRow } from "../../config/events/st_permant_passport.ts";
import type { ArtifactPassportRow } from "../../config/gear/st_artifact_passport.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimArtifactPassport, claimFund, claimSignPassport } from "../../state/changes/passports.ts";
import { artifactPassportDays, signPassportDays } from "../../state/rules/passports.ts";
import { request } from "../shell/request.ts";

/** One step of a passport with two tracks: a reward for everybody, and one for those who bought the second track. */
export class SignPassportCell extends Component {
  /** By track: what shows while its reward can be claimed. The third node of each takes the tap. */
  freeLight!: Node[];
  passport1Light!: Node[];
  getNode!: Node[];
  rewardCell!: RewardItem[];
  lockNode!: Node[];
  maskNode!: Node[];
  lvLabe!: Label;
  lvSprite!: Sprite;
  /** Joins it with the next step: golden as far as it is reached. */
  rope: Sprite | null = null;
  /** The badge's picture; "-off" is added while the step isn't reached. */
  badge = "ui/level";
  private claim = () => {};

  /** A day of the sign passport. */
  setConfId(id: number) {
    const row = StaticSignPassportProxy.getDataById(id);
    const isReached = signPassportDays(CData.playerInfo).length >= row.day;
    this.lvLabe.text = `${row.day}`;
    this.draw(row, row.day, isReached, CData.playerInfo.signPassport);
    this.claim = () =>
      request(Mission.method.claimSignPassportReward, {}, claimSignPassport, GameEvent.SIGN_PASSPORT_UPDATE);
  }

  /** A step of a fund. */
  setPermantConfId(row: PermantPassportRow) {
    const { passport_id: passportId } = row;
    const record = CData.playerInfo.permantPassports[passportId];
    this.lvLabe.text = row.show;
    this.draw(row, row.row_id, (record?.finish ?? 0) >= row.arg, record);
    this.claim = () =>
      request(Mission.method.claimPermantPassportReward, { passportId }, claimFund, GameEvent.PERMANT_PASSPORT_REFRESH);
  }

  /** A day of the artifact passport. */
  setArtifactConfId(row: ArtifactPassportRow) {
    const isReached = artifactPassportDays(CData.playerInfo).length >= row.row_id;
    this.lvLabe.text = `${row.row_id}`;
    this.draw(row, row.row_id, isReached, CData.playerInfo.artifactPassport);
    this.claim = () =>
      request(Mission.method.claimArtifactPassportReward, {}, claimArtifactPassport, GameEvent.INFINITY_REFRESH);
  }

  getClick() {
    this.claim();
  }

  private draw(
    row: { free_reward: number; paid_reward: number },
    step: number,
    isReached: boolean,
    { isBuy = false, freeReward = 0, payReward = 0 } = {},
  ) {
    const tracks = [
      { owned: true, claimed: freeReward, reward: row.free_reward, light: this.freeLight },
      { owned: isBuy, claimed: payReward, reward: row.paid_reward, light: this.passport1Light },
    ];
    tracks.forEach(({ owned, claimed, reward, light }, i) => {
      const canClaim = isReached && owned && claimed < step;
      for (const node of light) node.active = canClaim;
      this.getNode[i].active = claimed >= step;
      this.maskNode[i].active = !isReached;
      this.rewardCell[i].openTip = !canClaim;
      this.rewardCell[i].setLootData(StaticRewardProxy.getRewardById(reward)!);
    });
    this.lockNode[0].active = !isBuy;
    this.lvSprite.picture = `${this.badge}${isReached ? "" : "-off"}`;
    if (this.rope) this.rope.color = isReached ? "#ffc24a" : "#4a3f80";
  }
}
