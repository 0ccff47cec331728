export interface Entry {
  id: number;
  name: string;
}

/** Prepares nothing more: shows the fight whose battle stands ready. */
export type Ready = (showFight: () => void) => void;

/** One way to fight, as the list offers it. */
export interface Mode {
  name: string;
  /** Its banner. */
  picture: string;
  /** The feature that it opens with, a row of `st_unlock`. */
  feature: number;
  /** Its rules, a row of `st_help`. */
  help: number;
  /** What is left of the day, or what it costs. */
  note(): string;
  /** What can be fought now. The first is offered. */
  stages(): Entry[];
  /** Asks the server for the battle. */
  start(stage: number, ready: Ready): void;
}
