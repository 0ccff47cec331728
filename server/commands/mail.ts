import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Mail } from "../../src/proto/gen/pro_mail_pb.ts";
import { readAllMails, readMail } from "../../src/state/changes/mails.ts";
import { MailStatus } from "../../src/state/rules/mails.ts";
import { known, refuse } from "../command.ts";
import { grant } from "../rules/rewards.ts";
import { playerCommands } from "./tables.ts";

/** Reads one mail and hands over what is attached to it, once. */
playerCommands.handle(Mail.method.readMail, (player, asked) => {
  const mail = known(
    player.record.mails.find(mail => mail.mailId === asked.mailId),
    ErrInfo.ERR_MAIL_NOT_EXIST,
  );
  if (mail.status !== MailStatus.NEW) refuse(ErrInfo.ERR_MAIL_READ);
  readMail(player.record, asked);
  return { rewards: grant(player, mail.rewards) };
});

playerCommands.handle(Mail.method.readAllMail, player => {
  const rewards = player.record.mails.flatMap(mail => (mail.status === MailStatus.NEW ? mail.rewards : []));
  readAllMails(player.record);
  return { rewards: grant(player, rewards) };
});
