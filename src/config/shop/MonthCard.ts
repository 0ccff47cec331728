/** The rows of `st_mooncard`: two cards that run for a month, and one for good, with faster battles and more cards. */
export enum MonthCard {
  SMALL = 1,
  BIG = 2,
  PERMANENT = 3,
}
