import { keyed, series } from "../table.ts";

/** A card that only the infinity mode offers. */
export interface InfinityBattleCardRow {
  config_id: number;
  /** Waves that must lie behind before it can be drawn, in the normal and in the hard mode. */
  wave: number;
  wave_hard: number;
}

const cards = (first: number, last: number, id: (n: number) => number, wave: number) =>
  series<InfinityBattleCardRow>(first, last, n => ({ config_id: id(n), wave, wave_hard: wave - 15 }));

export const st_infinity_battle_card = keyed("config_id", [
  cards(1, 10, n => 2000001 + 10 * n, 20),
  cards(6001, 6008, skill => 1000 * skill + 101, 30),
  cards(6001, 6008, skill => 1000 * skill + 111, 40),
  cards(6001, 6008, skill => 1000 * skill + 121, 50),
  cards(7001, 7010, skill => 1000 * skill + 911, 20),
  cards(7001, 7010, skill => 1000 * skill + 921, 40),
].flat());
