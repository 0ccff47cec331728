import { StaticMissionProxy } from "../../config/accessors/StaticMissionProxy.ts";
import { StaticShopProxy } from "../../config/accessors/StaticShopProxy.ts";
import { Prop } from "../../config/general/Prop.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";
import { itemCount } from "./items.ts";
import { isClaimable } from "./missions.ts";
import { artifactPassportDays, trackRewards } from "./passports.ts";
import { isForSale } from "./shop.ts";

const INFINITY_SHOP = 15;
/** The orbs for ten artifacts. */
const ORBS = 30;
/** Whether something waits behind each page of the infinity mode: battle, passport, artifacts, missions and shop. */
export const infinityDots = (record: PlayerRecord) => [
  record.infinity.times === 0,
  trackRewards(record.artifactPassport, artifactPassportDays(record)).length > 0,
  itemCount(record, Prop.ORB) >= ORBS,
  StaticMissionProxy.getEndLessMissions().some(({ config_id }) => isClaimable(record, config_id)),
  StaticShopProxy.getShopTypeById(INFINITY_SHOP).some(
    id => !StaticShopProxy.getDataById(id).cost_item_id && !(id in record.shops) && isForSale(record, id),
  ),
];
