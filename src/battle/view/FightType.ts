/** The modes, as the fight screens know them. */
export enum FightType {
  ENDLESS = -1,
  MAIN = 0,
  GOLD = 1,
  ELITE = 2,
  TOWER = 3,
  DIAMOND = 4,
  DRAGON = 5,
  ELEMENT = 6,
  PVP = 7,
}
