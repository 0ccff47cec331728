import { Component, type Label, type Node, type Sprite } from "#engine";
import { rewardLook } from "../../cells/rewardLook.ts";
import { DateManager } from "../../core/DateManager.ts";
import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { shell } from "../../core/Shell.ts";
import type { MailData } from "../../proto/gen/pro_player_pb.ts";
import { MailStatus } from "../../state/rules/mails.ts";
import { titleOf } from "./mail.ts";

/** A mail in the list. A tap opens it. */
export class MailCell extends Component {
  icon!: Sprite;
  title!: Label;
  time!: Label;
  got!: Node;
  /** What lies in an unopened letter: the first three things. */
  loot!: Node;
  icons!: Sprite[];
  frames!: Sprite[];
  isNew!: Node;
  data!: MailData;

  updateInfo(mail: MailData) {
    this.data = mail;
    const isNew = mail.status === MailStatus.NEW;
    GameAssetManager.setSprite(this.icon, "GameUI", isNew ? "common/icon_mail" : "common/icon_mail_got");
    this.isNew.active = isNew;
    this.got.active = !isNew;
    this.loot.active = isNew;
    this.frames.forEach((frame, i) => {
      const { rewardType = 0, rewardId = 0, rewardNum = 0 } = mail.rewards[i] ?? {};
      const look = rewardLook(rewardType, rewardId, rewardNum);
      frame.node.active = !!look;
      frame.picture = `equip/itemframe_lv${look?.quality ?? 1}`;
      this.icons[i].picture = look?.icon ?? null;
    });
    this.title.text = titleOf(mail);
    const [date] = DateManager.instance.formatDate(mail.createTime).split(" ");
    this.time.text = date.split("-").map(Number).join(".");
  }

  openDesc() {
    shell.showTopPanel("mailPanel/Email_detail", panel => panel.updateInfo(this.data));
  }
}
