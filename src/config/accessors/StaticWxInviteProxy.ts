import { st_wx_invite } from "../platform/st_wx_invite.ts";

/** The rewards for invited friends. */
export class StaticWxInviteProxy {
  private static data: typeof st_wx_invite;
  private static dataLen: number;

  static loadData() {
    this.data = st_wx_invite;
    this.dataLen = Object.keys(st_wx_invite).length;
  }

  static getData() {
    return this.data;
  }

  static getDataById(id: number) {
    return this.data[id];
  }

  static getDataLen() {
    return this.dataLen;
  }
}
