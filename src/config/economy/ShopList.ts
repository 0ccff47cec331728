/** The lists that offer goods. Those that only other tables name by id have none. */
export enum ShopList {
  NONE = 0,
  DIAMONDS = 1,
  GOLD = 2,
  DAILY = 3,
  CHAPTER_GIFTS = 4,
  MONTH_CARDS = 5,
  SKILL_LEARNING = 6,
  DAILY_PACKS = 7,
  WEEKLY_PACKS = 8,
  PET_EXCHANGE = 12,
  PERPETUAL_PACKS = 13,
  STARS = 14,
  ORBS = 15,
  ELEMENT_COINS = 16,
  ELEMENT_SUPPLIES = 17,
}
