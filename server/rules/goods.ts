import { ShopList } from "../../src/config/economy/ShopList.ts";
import type { ShopRow } from "../../src/config/economy/st_shop.ts";
import { st_push_face } from "../../src/config/events/st_push_face.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";
import { Entry, heroEvent, skillLearning } from "../../src/state/rules/events.ts";
import { areBothRenewed } from "../../src/state/rules/monthCards.ts";
import { offerEnd } from "../../src/state/rules/offers.ts";
import { isForSale } from "../../src/state/rules/shop.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import { settings } from "../settings.ts";

/** The lists that offer goods, and the feature that each belongs to. */
const shops: Record<Exclude<ShopList, ShopList.NONE>, Feature> = {
  [ShopList.DIAMONDS]: Feature.SHOP,
  [ShopList.GOLD]: Feature.SHOP,
  [ShopList.DAILY]: Feature.SHOP,
  [ShopList.CHAPTER_GIFTS]: Feature.SHOP,
  [ShopList.MONTH_CARDS]: Feature.MONTH_CARDS,
  [ShopList.SKILL_LEARNING]: Feature.SKILL_LEARNING,
  [ShopList.DAILY_PACKS]: Feature.GIFTS,
  [ShopList.WEEKLY_PACKS]: Feature.GIFTS,
  [ShopList.PET_EXCHANGE]: Feature.PETS,
  [ShopList.PERPETUAL_PACKS]: Feature.PERPETUAL_GIFTS,
  [ShopList.STARS]: Feature.STAR_SHOP,
  [ShopList.ORBS]: Feature.INFINITY,
  [ShopList.ELEMENT_COINS]: Feature.ELEMENT_TOWER,
  [ShopList.ELEMENT_SUPPLIES]: Feature.ELEMENT_TOWER,
};

/** Goods that screens ask for by their number. */
enum Goods {
  RENEWAL = 2002,
  BOTH_CARDS = 2003,
  COMMON_EGG = 30001,
  EPIC_EGG = 30004,
  FREE_EGG = 30017,
  BOUGHT_EGG = 30019,
}
const isBetween = (id: number, first: number, last: number) => first <= id && id <= last;

/** The pool of what hatches from the egg that some goods take. */
export const hatchingPool = (goods: number) =>
  isBetween(goods, Goods.COMMON_EGG, Goods.EPIC_EGG) ? 12001 + goods - Goods.COMMON_EGG : undefined;

/** Whether the game offers some goods to the player today. */
export function isOffered({ record }: Player, row: ShopRow) {
  const { config_id: id, shop_id, buy_arg } = row;
  if (!isForSale(record, id, settings.development)) return false;
  if (!shop_id) return isOfferedApart(record, id);
  if (!(shops[shop_id] in record.unlocks)) return false;
  if (shop_id === ShopList.CHAPTER_GIFTS) return buy_arg in record.stages;
  if (shop_id === ShopList.SKILL_LEARNING)
    return skillLearning(record.activeSkillLearn.season, Entry.PACK).includes(id);
  if (id === Goods.RENEWAL || id === Goods.BOTH_CARDS) return areBothRenewed(record);
  return true;
}

/** What no list shows: eggs, the packs of the hero and equipment event, and offers that last a day or two. */
function isOfferedApart(record: PlayerRecord, id: number) {
  const isEgg = hatchingPool(id) !== undefined || isBetween(id, Goods.FREE_EGG, Goods.BOUGHT_EGG);
  if (isEgg) return Feature.PETS in record.unlocks;
  if (heroEvent(record.activeHeroEquip.season, Entry.PACK).includes(id)) return Feature.HERO_EVENT in record.unlocks;
  return Object.values(st_push_face).some(offer => offer.shop_config_id === id && offerEnd(record, offer) > 0);
}
