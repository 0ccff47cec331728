import { Component, type Label, type Node, type Sprite } from "#engine";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticPassportProxy } from "../../config/accessors/StaticPassportProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimPassport } from "../../state/changes/passports.ts";
import { request } from "../shell/request.ts";

/** Claims all levels that were reached, on every track that the player owns. */
export const claimLevels = () =>
  request(Mission.method.claimPassportReward, {}, claimPassport, GameEvent.PASSPORT_UPDATE);

/** One level of the season passport, with a reward on each of its three tracks. */
export class PassportCell extends Component {
  /** By track: what shows while its reward can be claimed. The third node of each takes the tap. */
  freeLight!: Node[];
  passport1Light!: Node[];
  passport2Light!: Node[];
  getNode!: Node[];
  rewardCell!: RewardItem[];
  /** Of the two paid tracks. */
  lockNode!: Node[];
  maskNode!: Node[];
  lvLabe!: Label;
  lvSprite!: Sprite;
  rope!: Sprite;

  updateInfo(confId: number) {
    const row = StaticPassportProxy.getDataById(confId);
    const { energyCost, freeReward, isBuySmall, smallReward, isBuyBig, bigReward } = CData.playerInfo.passport;
    const isReached = energyCost >= row.energy_cost;
    const tracks = [
      { owned: true, claimed: freeReward, reward: row.free_reward, light: this.freeLight },
      { owned: isBuySmall, claimed: smallReward, reward: row.small_reward, light: this.passport1Light },
      { owned: isBuyBig, claimed: bigReward, reward: row.big_reward, light: this.passport2Light },
    ];
    tracks.forEach(({ owned, claimed, reward, light }, i) => {
      const isClaimed = claimed >= row.row_id;
      const canClaim = isReached && owned && !isClaimed;
      for (const node of light) node.active = canClaim;
      this.getNode[i].active = isClaimed;
      this.maskNode[i].active = !isReached && !isClaimed;
      if (i) this.lockNode[i - 1].active = !owned;
      this.rewardCell[i].openTip = !canClaim;
      this.rewardCell[i].setLootData(StaticRewardProxy.getRewardById(reward)!);
    });
    this.lvLabe.text = `${row.row_id}`;
    this.lvSprite.picture = isReached ? "ui/level" : "ui/level-off";
    this.rope.color = isReached ? "#ffc24a" : "#4a3f80";
  }

  getClick() {
    claimLevels();
  }
}
