/** The monsters' attributes. From `ATTR_MISS` on they are per mille. */
export enum EnemyAttr {
  ATTR_HP = 201,
  ATTR_ATK = 202,
  ATTR_SPEED = 203,
  ATTR_RANGE = 204,
  ATTR_MISS = 205,
  ATTR_DEF_CRIT_RATE = 206,
  ATTR_DEF_CRIT_DMG = 207,
  /** Shortens buffs and pushes. */
  ATTR_TOUGH = 208,
  ATTR_HOLY_SUB = 209,
  ATTR_ARCANE_SUB = 210,
  ATTR_FIRE_SUB = 211,
  ATTR_ICE_SUB = 212,
  ATTR_THUNDER_SUB = 213,
  ATTR_DMG_SUB = 214,
  ATTR_MAX = 215,
}
