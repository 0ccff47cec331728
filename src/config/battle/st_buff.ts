import type { Keyed } from "../table.ts";

/** Something that a monster carries for a while: a burn, a slow, a shield, a changed attribute. */
export interface BuffRow {
  /** Of two effects of one type, the higher id wins. */
  config_id: number;
  buff_name: string;
  buff_icon: number;
  /** Frame of the effect's card: 1 to 3, 0 for none. */
  warning: number;
  /** "0" when there is none. */
  desc: string;
  /** 1: harmful. Monsters that cleanse themselves end it. */
  isdebuff: number;
  /** 1: toughness shortens it, control immunity refuses it. */
  can_decrease: number;
  buff_type: number;
  /** By type: a tick in milliseconds, per cent, an attribute, a count. */
  arg1: number;
  /** Duration in milliseconds; `WHOLE_BATTLE` never ends. */
  arg2: number;
  /** By type: per cent, an amount in per mille, a skill. */
  arg3: number;
  /** On the monster: 1 red, 2 frozen, 3 paralysed, 4 stunned, 5 on fire; 0 and 6 to 8 show nothing. */
  show_type: number;
}

export const st_buff: Keyed<BuffRow> = {};
