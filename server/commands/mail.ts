import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Mail } from "../../src/proto/gen/pro_mail_pb.ts";
import { MailStatus } from "../../src/state/rules/mails.ts";
import { known, refuse } from "../command.ts";
import { grant } from "../rules/rewards.ts";
import { playerCommands } from "./tables.ts";

/** Reads one mail and hands over what is attached to it, once. */
playerCommands.handle(Mail.method.readMail, (player, { mailId }) => {
  const mail = known(
    player.record.mails.find(mail => mail.mailId === mailId),
    ErrInfo.ERR_MAIL_NOT_EXIST,
  );
  if (mail.status !== MailStatus.NEW) refuse(ErrInfo.ERR_MAIL_READ);
  mail.status = MailStatus.READ;
  return { rewards: grant(player, mail.rewards) };
});

playerCommands.handle(Mail.method.readAllMail, player => {
  const mails = player.record.mails.filter(mail => mail.status === MailStatus.NEW);
  for (const mail of mails) mail.status = MailStatus.READ;
  return {
    rewards: grant(
      player,
      mails.flatMap(mail => mail.rewards),
    ),
  };
});
