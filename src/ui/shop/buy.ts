import type { Node } from "#engine";
import { pop } from "../../blocks/index.ts";
import type { ShopRow } from "../../config/economy/st_shop.ts";
import { Prop } from "../../config/general/Prop.ts";
import { AudioManager } from "../../core/AudioManager.ts";
import type { Refresh } from "../../core/FEvent.ts";
import { host } from "../../core/host.ts";
import { Shop } from "../../proto/gen/pro_shop_pb.ts";
import { CommonUtils } from "../../state/CommonUtils.ts";
import { buyGoods } from "../../state/changes/shop.ts";
import { request } from "../shell/request.ts";

/** Buys goods of `st_shop` and shows what was in them. The events tell whoever lists them. */
export function buy(configId: number, events: Refresh | Refresh[], num = 1) {
  request(Shop.method.buyShopItem, { configId, num }, buyGoods, ...[events].flat(), () =>
    host.bytedance?.reportAnalytics("shop", { config_id: configId, number: num }),
  );
}

/** Something was bought that brings its rewards later. Until then this node is all that has changed: it swells. */
export function showBought(node: Node, size: number) {
  AudioManager.inst.playOneShot("sound/loot");
  if (node.isValid) pop(node, size);
}

/** Goes on when the player can pay for some goods: with tickets after a question, with all else at once. */
export function payFor({ cost_item_id: item, cost_num: cost }: ShopRow, goOn: () => void) {
  if (item === Prop.TICKET) CommonUtils.instance.costTicket(cost, goOn);
  else if (!item || CommonUtils.instance.canPay(item, cost)) goOn();
}

/** Where nothing else limits a purchase. */
const MOST_AT_ONCE = 99;

/** How many of some goods can be paid at once, when so many are left. */
export function mostAtOnce({ cost_item_id, cost_num }: ShopRow, left: number) {
  return Math.min(left, MOST_AT_ONCE, Math.floor(CommonUtils.instance.getHasNum(cost_item_id) / cost_num));
}
