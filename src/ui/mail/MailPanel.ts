import { Component, type Label, type Node, type RecyclingList } from "#engine";
import { promise } from "../../blocks/index.ts";
import { StaticConstDataProxy } from "../../config/accessors/StaticConstDataProxy.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { Mail } from "../../proto/gen/pro_mail_pb.ts";
import type { MailData } from "../../proto/gen/pro_player_pb.ts";
import { CData } from "../../state/CData.ts";
import { readAllMails } from "../../state/changes/mails.ts";
import { MailStatus } from "../../state/rules/mails.ts";
import { request } from "../shell/request.ts";
import { MailCell } from "./MailCell.ts";

/** New ones first, then the newest. */
const inOrder = (a: MailData, b: MailData) => a.status - b.status || b.createTime - a.createTime || b.mailId - a.mailId;

/** The mailbox: lists the player's mails, and collects everything that is attached to them. */
export class MailPanel extends Component {
  list!: RecyclingList;
  tips!: Label;
  nothing!: Node;
  getAll!: Node;
  mailData: MailData[] = [];

  override onLoad() {
    const [before, after] = Text_ch.Mail_Delete_Tip;
    this.tips.text = before + StaticConstDataProxy.getValueByKey("mail_max_day") + after;
    FEvent.inst.on(GameEvent.MAIL_UPDATE, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo() {
    this.mailData = CData.playerInfo.mails.filter(mail => mail.status <= MailStatus.READ).sort(inOrder);
    this.nothing.active = !this.mailData.length;
    this.list.show(this.mailData.length, (row, i) => row.get(MailCell).updateInfo(this.mailData[i]));
    promise(this.getAll, "claim", this.isAnyNew);
  }

  private get isAnyNew() {
    return CData.playerInfo.mails.some(mail => mail.status === MailStatus.NEW);
  }

  getClick() {
    if (!this.isAnyNew) return shell.showMsgLabel(Text_ch.Mail_No_Receive);
    request(Mail.method.readAllMail, {}, readAllMails, GameEvent.MAIL_UPDATE);
  }
}
