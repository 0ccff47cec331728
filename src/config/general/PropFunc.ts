/** What items are there for, if the game does more with them than count them: the `func` of their rows. */
export enum PropFunc {
  /** Becomes an hour of patrol gold as soon as it is handed out. */
  PATROL = 1,
  /** Becomes something drawn from pool `arg1` as soon as it is handed out. */
  SURPRISE = 2,
  /** Raises part `arg1` of the equipment. */
  STONE = 3,
  /** Raises skill `arg1`, or any skill with 0. For the energy potion `arg1` is the energy that it gives. */
  BOOK = 4,
  /** Waits in the bag until the player opens it: something drawn from pool `arg1`. */
  BOX = 7,
  /** The same, with something of the player's choice from set `arg1`. */
  CHOICE = 8,
}
