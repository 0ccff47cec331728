import { ShopList } from "../../src/config/economy/ShopList.ts";
import type { ShopRow } from "../../src/config/economy/st_shop.ts";
import { st_push_face } from "../../src/config/events/st_push_face.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";
import { Entry, heroEvent, skillLearning } from "../../src/state/rules/events.ts";
import { areBothRenewed, CardGoods } from "../../src/state/rules/monthCards.ts";
import { offerEnd } from "../../src/state/rules/offers.ts";
import { eggsForSale, goodsOfEgg } from "../../src/state/rules/pets.ts";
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

/** The pool of what hatches from the egg that some goods take. */
export function hatchingPool(goods: number) {
  const egg = Object.values(goodsOfEgg).indexOf(goods);
  return egg < 0 ? undefined : 12001 + egg;
}

/** Whether the game offers some goods to the player today. */
export function isOffered({ record }: Player, row: ShopRow) {
  const { config_id: id, shop_id, buy_arg } = row;
  if (!isForSale(record, id, settings.development)) return false;
  if (!shop_id) return isOfferedApart(record, id);
  if (!(shops[shop_id] in record.unlocks)) return false;
  if (shop_id === ShopList.CHAPTER_GIFTS) return buy_arg in record.stages;
  if (shop_id === ShopList.SKILL_LEARNING)
    return skillLearning(record.activeSkillLearn.season, Entry.PACK).includes(id);
  if (id === CardGoods.RENEWAL || id === CardGoods.DAILY) return areBothRenewed(record);
  return true;
}

/** What no list shows: eggs, the packs of the hero and equipment event, and offers that last a day or two. */
function isOfferedApart(record: PlayerRecord, id: number) {
  if (hatchingPool(id) || eggsForSale.includes(id)) return Feature.PETS in record.unlocks;
  if (heroEvent(record.activeHeroEquip.season, Entry.PACK).includes(id)) return Feature.HERO_EVENT in record.unlocks;
  return Object.values(st_push_face).some(offer => offer.shop_config_id === id && offerEnd(record, offer) > 0);
}
