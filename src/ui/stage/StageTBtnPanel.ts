import { Component, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameConfig } from "../../core/GameConfig.ts";
import { host } from "../../core/host.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Rank, RankType } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MailStatus } from "../../state/rules/mails.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { gameClubWaits, invitationsWait } from "../../state/rules/waiting.ts";
import { BagPanel } from "../bag/BagPanel.ts";

/** Post, ranking and bag beside the stage; in some apps also the game club and invitations. */
export class StageTBtnPanel extends Component {
  invite!: Node;
  inviteRed!: Node;
  club!: Node;
  clubRed!: Node;
  mail!: Node;
  mailRed!: Node;
  rank!: Node;
  bag!: Node;
  bagRed!: Node;

  override onLoad() {
    FEvent.inst.on("record_change", this.updateInfo, this);
  }

  override onEnable() {
    this.updateInfo();
  }

  updateInfo() {
    this.refreshMailTag();
    this.refreshWxTag();
    this.refreshWxInvite();
    this.refreshBag();
    this.rank.active = ModuleUnLockHelper.isUnLock(Feature.RANKING);
  }

  refreshMailTag() {
    this.mail.active = !(host.bytedance && GameConfig.isDYCheck);
    this.mailRed.active = CData.playerInfo.mails.some(({ status }) => status === MailStatus.NEW);
  }

  refreshWxTag() {
    this.club.active = !!host.wechat && ModuleUnLockHelper.isUnLock(Feature.GAME_CLUB);
    this.clubRed.active = gameClubWaits(CData.playerInfo);
  }

  refreshWxInvite() {
    this.invite.active = !!host.wechat && ModuleUnLockHelper.isUnLock(Feature.INVITATIONS);
    this.inviteRed.active = invitationsWait(CData.playerInfo);
  }

  refreshBag() {
    this.bag.active = BagPanel.isUnlock();
    this.bagRed.active = BagPanel.BagNum() > 0;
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
