import { Component, type Label, type Node, type ProgressBar, type Skeleton } from "#engine";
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
import { promise } from "../blocks/index.ts";
import type { RewardItem } from "../cells/RewardItem.ts";
import type { SevenItemCell } from "../events/SevenItemCell.ts";
import { request } from "../shell/request.ts";
import { gather } from "./friends.tsx";

const LIKES = 2;

/** How far a count is along a bar whose steps lie at equal distances, whatever they ask for. */
function along(steps: readonly number[], count: number) {
  const next = steps.findIndex(step => step > count);
  if (next < 0) return 1;
  const [from, to] = [steps[next - 1]!, steps[next]!];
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
  /** The visit's reward and the likes'. */
  private isCanGet = [false, false];
  private isCovered = false;

  override onLoad() {
    gather(this.heroes, [6002, 6007, 6004]);
    (["st_wx_yxq_fangwen", "st_wx_yxq_dianzan"] as const).forEach((key, i) => {
      const reward = Number(StaticConstDataProxy.getValueByKey(key));
      this.rewards[i]!.setLootData(StaticRewardProxy.getRewardById(reward)!);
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
    const club = CData.playerInfo.wxYxq;
    const isToday = (time = 0) => DateManager.instance.isSameDay(time);
    const { likeDailyTimes = 0, barTimes = 0 } = club ?? {};
    const tasks = [
      { isDone: isToday(club?.visitTime), isClaimed: isToday(club?.visitRewardTime) },
      { isDone: likeDailyTimes >= LIKES, isClaimed: isToday(club?.likeRewardTime) },
    ];
    this.wxButton?.show();
    tasks.forEach(({ isDone, isClaimed }, i) => {
      this.isCanGet[i] = isDone && !isClaimed;
      promise(this.getNodes[i]!, "claim", this.isCanGet[i]!);
      this.getLabels[i]!.text = isClaimed ? "已领取" : "领取";
    });
    this.likeLab.text = `(${Math.min(likeDailyTimes, LIKES)}/${LIKES})`;
    const steps = this.cells.map((_, i) => StaticWXGameClubBarProxy.getDataById(i + 1)!);
    this.cells.forEach((cell, i) => {
      cell.updateWxClubBarInfo(i + 1);
    });
    this.progressSprite.value = along([0, ...steps.map(step => step.need_times)], barTimes);
  }

  visitClick() {
    if (this.isCanGet[0]) this.claim(VisitType.WX_VISIT);
  }
  likeClick() {
    if (this.isCanGet[1]) this.claim(VisitType.WX_LIKE);
  }

  private claim(type: VisitType) {
    request(Platform.method.claimWxYxqReward, { type }, claimGameClub, GameEvent.WX_CLUB_REFRESH);
  }

  override onDestroy() {
    this.wxButton?.destroy();
  }
}
