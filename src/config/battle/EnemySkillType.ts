/** What a monster can do, with the two arguments that stand behind it in its row. */
export enum EnemySkillType {
  /** Enters with buff `arg1`. */
  EST_START = 1,
  /** Takes buff `arg1` at half its hit points. */
  EST_HALF_HP = 2,
  /** Dying, gives buff `arg1` to the nearest of its kind. */
  EST_DEAD = 3,
  /** Takes buff `arg1` within `arg2` pixels of the wall. */
  EST_NEAR_WALL = 4,
  /** Dying, heals all within `arg1` pixels by `arg2` % of its hit points. */
  EST_DEAD_ADD_HP = 5,
  /** Vanishes with its first blow. */
  EST_DISAPPEAR = 6,
  /** Its blow ends the battle. */
  EST_MAKE_LOSE = 7,
  /** After `arg2` ms sheds all control and takes buff `arg1`. */
  EST_CLEAR_DECREASE = 8,
  /** Dying, calls `arg2` monsters `arg1`. */
  EST_DEAD_CALL = 9,
  /** Calls `arg2` monsters `arg1` with every blow. */
  EST_ATK_CALL = 10,
  /** Within `arg2` pixels of the wall leaps `arg1` pixels at a time. */
  EST_BLINK = 11,
  /** Dying within `arg1` pixels of the wall, deals `arg2` % of its damage. */
  EST_DEAD_EXPLODE = 12,
  /** Sheds harm as it enters. `arg2` must stay 0, or nothing ever sticks to it. */
  EST_CLEAR_DEBUFF = 13,
}
