import type { Keyed } from "../table.ts";

/** The rules of a mode in the player's words. */
export interface HelpRow {
  config_id: number;
  title: string;
  text: string;
}

export const st_help: Keyed<HelpRow> = {};
