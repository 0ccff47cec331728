import { Component, type Label, type Node, type Sprite } from "#engine";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticSignPassportProxy } from "../../config/accessors/StaticSignPassportProxy.ts";
import type { PermantPassportRow } from "../../config/events/st_permant_passport.ts";
import type { ArtifactPassportRow } from "../../config/gear/st_artifact_passport.ts";
import { DateManager } from "../../core/DateManager.ts";
import { CData } from "../../state/CData.ts";
import type { RewardItem } from "../cells/RewardItem.ts";

/** Day 1 is the day when it began. */
export const dayOf = (startTime = 0) => DateManager.instance.getDayDiffTimes(startTime) + 1;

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

  setConfId(id: number) {
    const row = StaticSignPassportProxy.getDataById(id)!;
    const record = CData.playerInfo.signPassport;
    this.lvLabe.text = `${row.day}`;
    this.draw(row, row.day, dayOf(record?.startTime) >= row.day, record);
  }

  setPermantConfId(row: PermantPassportRow) {
    const record = CData.playerInfo.permantPassports[row.passport_id];
    this.lvLabe.text = row.show;
    this.draw(row, row.row_id, (record?.finish ?? 0) >= row.arg, record);
  }

  setArtifactConfId(row: ArtifactPassportRow) {
    const record = CData.playerInfo.artifactPassport;
    this.lvLabe.text = `${row.row_id}`;
    this.draw(row, row.row_id, dayOf(record?.startTime) >= row.row_id, record);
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
      this.getNode[i]!.active = claimed >= step;
      this.maskNode[i]!.active = !isReached;
      this.rewardCell[i]!.openTip = !canClaim;
      this.rewardCell[i]!.setLootData(StaticRewardProxy.getRewardById(reward)!);
    });
    this.lockNode[0]!.active = !isBuy;
    this.lvSprite.picture = `${this.badge}${isReached ? "" : "-off"}`;
    if (this.rope) this.rope.color = isReached ? "#ffc24a" : "#4a3f80";
  }
}
