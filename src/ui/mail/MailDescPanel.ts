import { Component, type Label, type Node, type ScrollView } from "#engine";
import { promise } from "../../blocks/index.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { Mail } from "../../proto/gen/pro_mail_pb.ts";
import type { MailData } from "../../proto/gen/pro_player_pb.ts";
import { readMail } from "../../state/changes/mails.ts";
import { MailStatus } from "../../state/rules/mails.ts";
import { request } from "../shell/request.ts";
import { textOf, titleOf } from "./mail.ts";

/** One mail, with its text and what is attached to it. */
export class MailDescPanel extends Component {
  title!: Label;
  text!: Label;
  rewards!: ScrollView;
  claim!: Node;
  claimLabel!: Label;
  confirm!: Node;
  data!: MailData;

  updateInfo(mail: MailData) {
    this.data = mail;
    const { rewards } = mail;
    const isNew = mail.status === MailStatus.NEW;
    if (!rewards.length) this.sendReadMail();
    this.title.text = titleOf(mail);
    this.text.text = textOf(mail);
    this.rewards.node.active = this.claim.active = rewards.length > 0;
    this.confirm.active = !rewards.length;
    promise(this.claim, "claim", isNew);
    this.claimLabel.text = isNew ? "领 取" : Text_ch.Received_Text;
    const fill = (icon: Node, i: number) => icon.get(RewardItem).setData(rewards[i]);
    UITool.RefreshScrollView(this.rewards.content, fill, rewards.length);
  }

  getClick() {
    if (this.data.status === MailStatus.NEW) this.sendReadMail();
    else this.node.destroy();
  }

  private sendReadMail() {
    const { mailId, status } = this.data;
    if (status !== MailStatus.NEW) return;
    request(Mail.method.readMail, { mailId }, readMail, GameEvent.MAIL_UPDATE, () => {
      this.data.status = MailStatus.READ; // the record may have been loaded anew since the mail was opened
      if (this.isValid) this.updateInfo(this.data);
    });
  }
}
