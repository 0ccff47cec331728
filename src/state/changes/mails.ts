import type { PlayerRecord } from "../PlayerRecord.ts";
import { MailStatus } from "../rules/mails.ts";

export function readMail({ mails }: PlayerRecord, { mailId }: { mailId: number }) {
  const mail = mails.find(mail => mail.mailId === mailId);
  if (mail) mail.status = MailStatus.READ;
}

export function readAllMails({ mails }: PlayerRecord) {
  for (const mail of mails) if (mail.status === MailStatus.NEW) mail.status = MailStatus.READ;
}
