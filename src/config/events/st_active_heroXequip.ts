import { keyed, series } from "../table.ts";

/** An entry of a season of the hero and equipment event. Odd seasons feature a hero, even ones a piece of equipment. */
export interface ActiveHeroXequipRow {
  config_id: number;
  season_id: number;
  /** 2 a mission, 3 a gift pack, 4 the draw. */
  type: number;
  /** The mission, the goods of the shop, or the draw. */
  arg: number;
  score: number;
}

export const st_active_heroXequip = keyed("config_id", series(1, 10, season_id => {
  const first = 22 * (season_id - 1);
  const ids = 9000 + 1000 * season_id;
  return [
    ...series(1, 15, n => ({ config_id: first + n, season_id, type: 2, arg: ids + n, score: 40 })),
    ...series(1, 6, n => ({ config_id: first + 15 + n, season_id, type: 3, arg: ids + n, score: 0 })),
    { config_id: first + 22, season_id, type: 4, arg: season_id, score: 0 },
  ] satisfies ActiveHeroXequipRow[];
}).flat());
