import { Component, type Label, type Node, type ProgressBar, type Skeleton } from "#engine";
import { promise } from "../../blocks/index.ts";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { StaticRewardProxy } from "../../config/accessors/StaticRewardProxy.ts";
import { StaticWXGameClubBarProxy } from "../../config/accessors/StaticWXGameClubBarProxy.ts";
import { DateManager } from "../../core/DateManager.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { type ClubButton, host } from "../../core/host.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Platform, VisitType } from "../../proto/gen/pro_platform_pb.ts";
import { CData } from "../../state/CData.ts";
import { claimGameClub } from "../../state/changes/platform.ts";
import { CLUB_LIKES, isClubRewardOpen } from "../../state/rules/gameClub.ts";
import type { SevenItemCell } from "../events/SevenItemCell.ts";
import { request } from "../shell/request.ts";
import { gather } from "./friends.tsx";

/** What can be done every day. */
const tasks = [VisitType.WX_VISIT, VisitType.WX_LIKE];

/** How far a count is along a bar whose steps lie at equal distances, whatever they ask for. */
function along(steps: readonly number[], count: number) {
  const next = steps.findIndex(step => step > count);
  if (next < 0) return 1;
  const [from, to] = [steps[next - 1], steps[next]];
  return (next - 1 + (count - from) / (to - from)) / (steps.length - 1);
}

/** What the game club brings every day, and what many days there bring. */
export class WxChatRewardPanel extends Component {
  heroes!: Skeleton[];
  jumpNode!: Node;
  cells!: SevenItemCell[];
  progressSprite!: ProgressBar;
  /** Of the visit and of the likes. */
  rewards!: RewardItem[];
  getNodes!: Node[];
  getLabels!: Label[];
  likeLab!: Label;
  private wxButton: ClubButton | undefined;
  private isCovered = false;

  override onLoad() {
    gather(this.heroes, [6002, 6007, 6004]);
    (["st_wx_yxq_fangwen", "st_wx_yxq_dianzan"] as const).forEach((key, i) => {
      const reward = Number(StaticConstDataProxy.getValueByKey(key));
      this.rewards[i].setLootData(StaticRewardProxy.getRewardById(reward)!);
    });
    this.after(UiOpenAnim.duration, () => {
      this.wxButton = host.wechat?.clubButton(this.jumpNode);
    });
    FEvent.inst.on(GameEvent.WX_CLUB_REFRESH, this.updateInfo, this);
    this.updateInfo();
  }

  /** The runtime draws its button above everything: it goes while a reward lies over this screen. */
  override onUpdate() {
    const isCovered = this.node.parent!.children.at(-1) !== this.node;
    if (isCovered === this.isCovered) return;
    this.isCovered = isCovered;
    if (isCovered) this.wxButton?.hide();
    else this.wxButton?.show();
  }

  updateInfo() {
    const { likeDailyTimes, barTimes, visitRewardTime, likeRewardTime } = CData.playerInfo.wxYxq;
    this.wxButton?.show();
    [visitRewardTime, likeRewardTime].forEach((claimed, i) => {
      promise(this.getNodes[i], "claim", isClubRewardOpen(CData.playerInfo, tasks[i]));
      this.getLabels[i].text = DateManager.instance.isSameDay(claimed) ? "已领取" : "领取";
    });
    this.likeLab.text = `(${Math.min(likeDailyTimes, CLUB_LIKES)}/${CLUB_LIKES})`;
    const steps = this.cells.map((_, i) => StaticWXGameClubBarProxy.getDataById(i + 1));
    this.cells.forEach((cell, i) => {
      cell.updateWxClubBarInfo(i + 1);
    });
    this.progressSprite.value = along([0, ...steps.map(step => step.need_times)], barTimes);
  }

  visitClick() {
    this.claim(VisitType.WX_VISIT);
  }
  likeClick() {
    this.claim(VisitType.WX_LIKE);
  }

  private claim(type: VisitType) {
    if (isClubRewardOpen(CData.playerInfo, type))
      request(Platform.method.claimWxYxqReward, { type }, claimGameClub, GameEvent.WX_CLUB_REFRESH);
  }

  override onDestroy() {
    this.wxButton?.destroy();
  }
}
