import type { Keyed } from "../table.ts";

/** A gift code and what it gives. */
export interface CdkeyRow {
  config_id: number;
  cdkey: string;
  reward: number;
  /** The code is good until then, in seconds. */
  timestamp: number;
}

/** Empty for good: whatever ships with the client can be read there, so only the game server knows the codes. */
export const st_cdkey: Keyed<CdkeyRow> = {};
