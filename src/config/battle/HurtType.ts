/** The elements. */
export enum HurtType {
  HT_HOLY = 1,
  HT_ARCANE = 2,
  HT_FIRE = 3,
  HT_ICE = 4,
  HT_THUNDER = 5,
}
