import { GameConfig } from "../../core/GameConfig.ts";
import type { Aggregator, Order } from "../../core/host.ts";
import { log } from "../../core/log.ts";
import { shell } from "../../core/Shell.ts";
import { CData } from "../../state/CData.ts";
import { HttpUtil } from "../HttpUtil.ts";

/** What the aggregator's page offers as `aggregatorSDK`. */
export interface AggregatorSDK {
  initSDK(): void;
  h5paySdk(order: object, answered: (answer: unknown) => void): void;
  jointCreateRole(role: object): void;
}

type Values = { readonly [name: string]: string | number | boolean | undefined };

/** The channel aggregator's page around the game. It takes only what the order service has signed. */
export class AggregatorPage implements Aggregator {
  private sdk = (globalThis as unknown as { aggregatorSDK: AggregatorSDK }).aggregatorSDK;

  initSDK() {
    this.sdk.initSDK();
  }

  async pay({ id, tier }: Order) {
    const { user_id, channelExt, game_appid, sdkloginmodel } = CData;
    const signed = {
      amount: 100 * tier.price_cn,
      channelExt,
      game_appid,
      props_name: tier.name,
      sdkloginmodel,
      trade_no: [user_id, tier.config_id, id].join("|"),
      user_id,
    };
    const sign = await signature(signed);
    if (!sign) return shell.showMsgLabel("充值失败，请稍后再试");
    const { name, level } = CData.playerInfo.player;
    const order = {
      ...signed,
      sign,
      server_id: CData.serverId,
      server_name: CData.serverName,
      role_id: CData.sAuthVerify?.userId,
      role_name: name,
      level,
      goods_id: tier.config_id,
    };
    this.sdk.h5paySdk(order, answer => log("h5paySdk  back:", answer));
  }

  async juheUploadInfo(event: 1 | 2 | 3 | 4) {
    const [hitPoints = 0, attack = 0] = CData.getPlayerdata().attrs;
    const { name, level } = CData.playerInfo.player;
    const signed = {
      game_appid: CData.game_appid,
      isCreateRole: event === 1,
      level,
      power: hitPoints + attack,
      role_id: CData.sAuthVerify?.userId,
      role_name: name,
      server_id: CData.serverId,
      server_name: CData.serverName,
      user_id: CData.user_id,
    };
    const sign = await signature(signed);
    log("juheUploadInfo str  ssSign:", signed, sign);
    if (sign) this.sdk.jointCreateRole({ ...signed, sign, event });
  }
}

/**
 * The order service holds the key and signs; a key in the page would let anybody sign. The values come in the order of
 * their names. Nothing comes back where the service doesn't sign.
 */
function signature(values: Values) {
  const pairs = Object.entries(values).map(([name, value]) => `${name}=${value ?? ""}`);
  return new Promise<string | undefined>(done => {
    const answered = (isSigned: boolean, answer = "") =>
      done(isSigned && /^[0-9a-f]{32}$/.test(answer) ? answer : undefined);
    HttpUtil.POST(`${GameConfig.httpUrl}cpsign`, { text: pairs.join("&") }, answered, HttpUtil.patience);
  });
}
