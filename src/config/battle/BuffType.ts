/** What a buff does to its monster, which holds at most one of each type. `arg1` to `arg3` are those of its row. */
export enum BuffType {
  /** Burns it every `arg1` ms. */
  BUFF_BURN = 1,
  /** Slows it by `arg1` %. */
  BUFF_SLOW = 2,
  /** It takes `arg1` % more damage. */
  BUFF_DMG_ADD = 3,
  BUFF_PALSY = 4,
  BUFF_FROZEN = 5,
  /** Lowers its critical resistance by `arg1`. */
  BUFF_BECRIT_ADD = 6,
  /** Heals it by `arg3` % every `arg1` ms. */
  BUFF_ADD_HP = 7,
  /** Speeds it up by `arg1` %, and its blows by `arg3` %. */
  BUFF_CRAZY = 8,
  /** Speeds it up by `arg1` %, until a blow that is `arg3` % stronger. */
  BUFF_IMPACT = 9,
  /** Stops missiles and waves. */
  BUFF_BLOCK = 10,
  /** It takes `arg1` % more damage from main hits, and as much less from all others. */
  BUFF_MAIN_ADD = 11,
  BUFF_STUN = 12,
  /** Lessens its healing by `arg1` %. */
  BUFF_ADDHP_SUB = 13,
  /** Adds `arg3` to its attribute `arg1`. */
  BUFF_ADD_ATTR = 14,
  /** Immune to control. */
  BUFF_IMMUNE_TOUGH = 15,
  /** Speeds it up by `arg1` %. */
  BUFF_FAST = 16,
  /** It survives one deadly hit, and heals by `arg1` %. */
  BUFF_ON_DEAD = 17,
  /** Immune to frost, to paralysis, to stuns and to slows. */
  BUFF_NO_FROZ = 18,
  BUFF_NO_PALSY = 19,
  BUFF_NO_STUN = 20,
  BUFF_NO_SLOW = 21,
  /** Absorbs `arg1` + 1 hits. */
  BUFF_DEF_TIMES = 22,
  /** It takes `arg1` % less damage from the skills 1001 to 1004. */
  BUFF_SEND_DMG_SUB = 23,
  /** It takes `arg1` % less damage from explosions. */
  BUFF_DRAGON = 24,
  /** Burns it every `arg1` ms, and never spreads. */
  BUFF_BURN2 = 25,
  /** It takes `arg1` % more damage from skill `arg3` each time this is put on. */
  BUFF_DMG_OVERLAY = 26,
  BUFF_MAX = 27,
}
