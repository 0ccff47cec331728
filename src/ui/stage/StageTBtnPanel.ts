import { Component, type Node } from "#engine";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { ask } from "../../net/ask.ts";
import { Rank, RankType } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { MailStatus } from "../../state/rules/mails.ts";
import { Feature } from "../../state/rules/unlocks.ts";
import { BagPanel } from "../bag/BagPanel.ts";
import { openTop } from "../shell/dialog.ts";

/** Post, ranking and bag beside the stage. */
export class StageTBtnPanel extends Component {
  mail!: Node;
  rank!: Node;
  bag!: Node;

  override onLoad() {
    FEvent.inst.on(GameEvent.MAIL_UPDATE, this.refreshMailTag, this);
    FEvent.inst.on(GameEvent.UNLOCK_UPDATE, this.updateInfo, this);
    FEvent.inst.on(GameEvent.BAG_UPDATE, this.refreshBag, this);
    FEvent.inst.on(GameEvent.PROP_UPDATE, this.refreshBag, this); // a box has come
  }

  override onEnable() {
    this.updateInfo();
  }

  updateInfo() {
    this.refreshMailTag();
    this.refreshBag();
    this.rank.active = ModuleUnLockHelper.isUnLock(Feature.RANKING);
  }

  refreshMailTag() {
    this.mail.at("redpoint").active = CData.playerInfo.mails.some(({ status }) => status === MailStatus.NEW);
  }

  refreshBag() {
    this.bag.active = BagPanel.isUnlock();
    this.bag.at("redpoint").active = BagPanel.BagNum() > 0;
  }

  emailClick() {
    openTop("mailPanel/Email");
  }

  bagClick() {
    openTop("stagePanel/bag");
  }

  rankClick() {
    ask(Rank.method.getRankData, { rankType: RankType.MAIN_STAGE }, ranking =>
      openTop("stagePanel/Rank", panel => panel.updateInfo(ranking)),
    );
  }
}
