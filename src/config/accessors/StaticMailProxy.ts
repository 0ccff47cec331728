import { type MailRow, st_mail } from "../shop/st_mail.ts";

/** The texts of the server's mails. */
export class StaticMailProxy {
  private static data: typeof st_mail;

  static loadData() {
    this.data = st_mail;
  }

  /** A newer server may send a mail whose text this client does not have yet. */
  static getMailById(id: number): MailRow | undefined {
    return this.data[id];
  }
}
