import { st_cdkey } from "../shop/st_cdkey.ts";

/** The gift codes that the client knows: none, since everybody can read the client. The server has its own list. */
export class StaticCDKeyProxy {
  private static cdkey: Map<string, number>;

  static loadData() {
    this.cdkey = new Map(Object.values(st_cdkey).map(row => [row.cdkey, row.config_id]));
  }

  static isHasCDKey(code: string) {
    return this.cdkey.get(code);
  }
}
