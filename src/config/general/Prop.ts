/** The items that code and tables call by name. All of them stand in `st_prop`. */
export enum Prop {
  GOLD = 1,
  DIAMOND = 2,
  /** Bought with real money. */
  TICKET = 3,
  EXP = 4,
  ENERGY = 5,
  ELEMENT_ENERGY = 6,
  STAR_STONE = 7,
  RESONANCE_POINT = 8,
  /** An hour of patrol gold. */
  PATROL_HOUR = 101,
  RANDOM_STONE = 102,
  RANDOM_EQUIP = 103,
  SILVER_KEY = 104,
  GOLD_KEY = 105,
  STAFF_STONE = 106,
  BOOTS_STONE = 111,
  HERO_POTION = 112,
  ENERGY_POTION = 113,
  /** Pays a follower draw. */
  RECRUIT_SCROLL = 114,
  FOLLOWER_POTION = 115,
  /** Pay the event draws of hero seasons and of equipment seasons. */
  HERO_SOUL = 116,
  EQUIP_SOUL = 118,
  /** Refines the passives of followers. */
  DUST = 117,
  RANDOM_DIAMONDS = 119,
  /** Pays an artifact draw. */
  ORB = 120,
  /** Pays an equipment draw. */
  COUPON = 121,
  RANDOM_ARTIFACT = 122,
  RANDOM_PURPLE_VOID = 123,
  RANDOM_ORANGE_VOID = 124,
  PET_EXP = 125,
  COMMON_EGG = 126,
  RARE_EGG = 127,
  FINE_EGG = 128,
  EPIC_EGG = 129,
  PURPLE_VOUCHER = 130,
  ORANGE_VOUCHER = 131,
  RED_VOUCHER = 132,
  RAINBOW_VOUCHER = 133,
  RANDOM_PURPLE_PET = 134,
  RANDOM_ORANGE_PET = 135,
  /** The money of the element tower. */
  ELEMENT_COIN = 136,
  /** Stands in for the book of any skill. */
  ANY_BOOK = 999,
  RANDOM_BOOK = 1000,
  PICK_PURPLE_VOID = 2001,
  PICK_ORANGE_VOID = 2002,
  PICK_RED_VOID = 2003,
  PICK_RED_HERO = 2004,
  PICK_RED_FOLLOWER = 2005,
  PICK_DRAWS = 2006,
  PICK_MATERIALS = 2007,
  PICK_ORANGE_PET = 2008,
}
