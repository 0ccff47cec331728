import { Component, type Label, type Node } from "#engine";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Mission } from "../../proto/gen/pro_mission_pb.ts";
import { Platform } from "../../proto/gen/pro_platform_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimHeroEvent, claimSevenDays, claimSkillLearning } from "../../state/changes/missions.ts";
import { claimGameClubBar } from "../../state/changes/platform.ts";
import {
  type BarSteps,
  gameClubBar,
  heroEventBar,
  type ScoreBar,
  sevenDaysBar,
  skillLearningBar,
} from "../../state/rules/events.ts";
import { request } from "../shell/request.ts";

/** One step of a bar, with its reward. Whichever of them is claimed, all that were reached are. */
export class SevenItemCell extends Component {
  /** What shows while the step can be claimed; the last one takes the tap. */
  lightNode!: Node[];
  itemCell!: RewardItem;
  progressLabel!: Label;
  getNode!: Node;
  canGet = false;
  private claim = () => {};

  /** The seven-day event. Steps count from 1. */
  updateSevenInfo(step: number) {
    this.draw(step - 1, sevenDaysBar(), CData.playerInfo.sevenDay);
    this.claim = () => request(Mission.method.claimSevenDayReward, {}, claimSevenDays, GameEvent.SEVENDAY_UPDATE);
  }

  /** The skill-learning event. Places on the season's bar count from 0. */
  updateSkillInfo(place: number) {
    const { activeSkillLearn } = CData.playerInfo;
    this.draw(place, skillLearningBar(activeSkillLearn.season), activeSkillLearn);
    this.claim = () =>
      request(Mission.method.claimSkillLearnReward, {}, claimSkillLearning, GameEvent.ACTIVE_SKILL_UPDATE);
  }

  /** The hero and equipment event. Places on the season's bar count from 0. */
  updateThundeInfo(place: number) {
    const { activeHeroEquip } = CData.playerInfo;
    this.draw(place, heroEventBar(activeHeroEquip.season), activeHeroEquip);
    this.claim = () => request(Mission.method.claimActiveExtractReward, {}, claimHeroEvent, GameEvent.THUNDER_REFRESH);
  }

  /** The visits to the game club. Steps count from 1. */
  updateWxClubBarInfo(step: number) {
    const { barTimes: score, barReward: reward } = CData.playerInfo.wxYxq;
    this.draw(step - 1, gameClubBar(), { score, reward });
    this.progressLabel.text += "次";
    this.claim = () => request(Platform.method.claimWxYxqBarReward, {}, claimGameClubBar, GameEvent.WX_CLUB_REFRESH);
  }

  private draw(place: number, steps: BarSteps, { score, reward: claimed }: ScoreBar = { score: 0, reward: 0 }) {
    const step = steps[place];
    const isReached = score >= step.score;
    const isClaimed = claimed > place;
    this.canGet = isReached && !isClaimed;
    for (const node of this.lightNode) node.active = this.canGet;
    this.getNode.active = isReached && isClaimed;
    this.progressLabel.text = `${step.score}`;
    this.itemCell.openTip = !this.canGet;
    this.itemCell.setLootData(StaticRewardProxy.getRewardById(step.reward)!);
  }

  getClick() {
    if (this.canGet) this.claim();
  }
}
