/** The row of the stage that is fought: of the mode's table, or made on the spot where there is none. */
export interface StageCfg {
  /** Number of the stage or floor. Rows made on the spot have one that stands for no stage. */
  config_id?: number;
  /** The title, by mode. */
  chapter_name?: string;
  name?: string;
  monster_group?: number;
  /** What the preview shows of the monsters' buffs; 0 for none. */
  buff1?: number;
  buff2?: number;
  buff3?: number;
  buff4?: number;
  buff_boss?: number;
  /** Main stages: what a minute of patrol brings. */
  minute_gold?: number;
  minute_exp?: number;
  /** The gold mine: what a monster and a boss bring. */
  gold_small?: number;
  gold_boss?: number;
  /** The element tower's floor. */
  chapter_id?: number;
}
