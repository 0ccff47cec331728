import { type EventName, FEvent } from "../../core/FEvent.ts";
import { host } from "../../core/host.ts";
import { ask } from "../../net/ask.ts";
import { Shop } from "../../proto/gen/pro_shop_pb.ts";
import { CData } from "../../state/CData.ts";
import { buyGoods } from "../../state/changes/shop.ts";
import { GameMainManager } from "../shell/GameMainManager.ts";

/** Buys goods of `st_shop` and shows what was in them. The event tells whoever lists them. */
export function buy(configId: number, event: EventName, num = 1) {
  const asked = { configId, num };
  ask(Shop.method.buyShopItem, asked, reply => {
    if (reply.rewards.length) GameMainManager.instance.showLoopPanel(reply.rewards);
    buyGoods(CData.playerInfo, asked, reply);
    host.bytedance?.reportAnalytics("shop", { config_id: configId, number: num });
    FEvent.emit(event);
  });
}
