import { Component, type Label, type Node, type ScrollView, type Sprite } from "#engine";
import { promise } from "../../blocks/index.ts";
import { constant } from "../../config/accessors/constant.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";
import { CData } from "../../state/CData.ts";
import { patrolsLeft } from "../../state/rules/stages.ts";
import { patrolForAdvertisement, patrolForEnergy, showFinds } from "./patrol.ts";

const showFound = (rewards: RewardInfo[]) => shell.showLoopPanel(rewards);
const [BRIGHT, DULL] = ["#ebfa76", "#c0c0c0"];

/** Hours of patrol at once, by themselves. */
export class StagePatrolFightPanel extends Component {
  title!: Label;
  rewards!: ScrollView;
  getBtn!: Node;
  energyIcon!: Sprite;
  energy!: Label;
  count!: Label;
  freeBtn!: Node;
  adIcon!: Sprite;
  free!: Label;

  override onLoad() {
    FEvent.inst.on(GameEvent.UPDATE_STAGE_INFO, this.updateView, this);
    this.title.text = `快速巡逻·${constant("fast_patrol_hour")}${Text_ch.Hour_Text}`;
    this.energy.text = String(constant("fast_patrol_energy"));
    this.updateView();
  }

  private get hasEnergy() {
    return CData.playerInfo.player.energy >= constant("fast_patrol_energy");
  }

  updateView() {
    showFinds(this.rewards, 3600 * constant("fast_patrol_hour"));
    const { paid, free } = patrolsLeft(CData.playerInfo);
    const isUnlimited = paid === Number.POSITIVE_INFINITY;
    this.count.text = isUnlimited ? Text_ch.Unlimited_Text : `${paid}/${constant("fast_patrol_times")}`;
    this.free.text = `${Text_ch.Free_Text}(${free})`;
    const canPatrol = isUnlimited || (paid > 0 && this.hasEnergy);
    promise(this.getBtn, "claim", canPatrol);
    promise(this.freeBtn, "go", free > 0);
    this.energyIcon.grey = !canPatrol;
    this.adIcon.grey = !free;
    this.energy.color = canPatrol ? BRIGHT : DULL;
    this.free.color = free ? BRIGHT : DULL;
  }

  onGetBtnClick() {
    if (patrolsLeft(CData.playerInfo).paid && this.hasEnergy) patrolForEnergy(showFound);
  }

  onFreeBtnClick() {
    if (patrolsLeft(CData.playerInfo).free) patrolForAdvertisement(showFound);
  }
}
