export interface PlayerLevelRow {
  level: number;
  /** Experience that leads from this level to the next. */
  next_level_exp: number;
  /** Energy that grows back by itself up to here. */
  energy_max: number;
}

const steps = (level: number) =>
  level <= 5 ? 1200 * level : 6000 + 2200 * (level - 5) + 200 * (level - 5) * (level - 6);

/** Player levels 1 to 200. The last row still has its experience: the bar at the top level is drawn with it. */
export const st_player_level: PlayerLevelRow[] = Array.from({ length: 200 }, (_, i) => ({
  level: i + 1,
  next_level_exp: steps(i + 1),
  energy_max: Math.min(50 + 10 * Math.floor((i + 1) / 5), 180),
}));
