import { StaticMailProxy } from "../../config/accessors/StaticMailProxy.ts";
import type { MailData } from "../../proto/gen/pro_player_pb.ts";

const template = ({ configId }: MailData) => StaticMailProxy.getMailById(configId);

export const titleOf = (mail: MailData) => template(mail)?.mail_title ?? mail.title;

/** Every # takes the next number that the mail carries; one that is left over stays. */
export function textOf(mail: MailData) {
  const numbers = mail.params.match(/\d+/g) ?? [];
  return (template(mail)?.mail_text ?? mail.content).replaceAll("#", slot => numbers.shift() ?? slot);
}
