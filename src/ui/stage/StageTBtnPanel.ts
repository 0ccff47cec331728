import { Component, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { host } from "../../core/host.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Rank, RankType } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import type { PlayerRecord } from "../../state/PlayerRecord.ts";
import { MailStatus } from "../../state/rules/mails.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { gameClubWaits, invitationsWait } from "../../state/rules/waiting.ts";
import { BagPanel } from "../bag/BagPanel.ts";

/** When the buttons show, and when something waits behind them. */
const buttons = {
  invite: [() => !!host.wechat && ModuleUnLockHelper.isUnLock(Feature.INVITATIONS), invitationsWait],
  club: [() => !!host.wechat && ModuleUnLockHelper.isUnLock(Feature.GAME_CLUB), gameClubWaits],
  mail: [
    () => !(host.bytedance && GameConfig.isDYCheck),
    ({ mails }: PlayerRecord) => mails.some(({ status }) => status === MailStatus.NEW),
  ],
  rank: [() => ModuleUnLockHelper.isUnLock(Feature.RANKING)],
  bag: [() => BagPanel.isUnlock(), () => BagPanel.BagNum() > 0],
} as const;

/** Post, ranking and bag beside the stage; in some apps also the game club and invitations. */
export class StageTBtnPanel extends Component {
  invite!: Node;
  club!: Node;
  mail!: Node;
  rank!: Node;
  bag!: Node;

  override onLoad() {
    FEvent.inst.on("record_change", this.updateInfo, this);
  }

  override onEnable() {
    this.updateInfo();
  }

  updateInfo() {
    for (const [name, [isShown, waits]] of Object.entries(buttons)) {
      const button = this[name as keyof typeof buttons];
      button.active = isShown();
      if (waits) button.at("redpoint").active = waits(CData.playerInfo);
    }
  }

  emailClick() {
    shell.showTopPanel("mailPanel/Email");
  }

  bagClick() {
    shell.showTopPanel("stagePanel/bag");
  }

  wxClick() {
    const isMember = CData.playerInfo.wxYxq.followRewardTime > 0;
    host.wechat?.askPrivacy(() => shell.showTopPanel(isMember ? "stagePanel/wechat_2" : "stagePanel/wechat_1"));
  }

  inviteClick() {
    shell.showTopPanel("stagePanel/WeGame");
  }

  rankClick() {
    ask(Rank.method.getRankData, { rankType: RankType.MAIN_STAGE }, ranking =>
      shell.showTopPanel("stagePanel/Rank", panel => panel.updateInfo(ranking)),
    );
  }
}
