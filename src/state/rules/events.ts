import { st_active_heroXequip } from "../../config/events/st_active_heroXequip.ts";
import { st_active_skill_learn } from "../../config/events/st_active_skill_learn.ts";

/** What the entries of an event's season are. */
export enum Entry {
  DAILY_MISSION = 1,
  MISSION = 2,
  PACK = 3,
  DRAW = 4,
}

/** What the entries of some kinds in a season of an event name: missions, goods or draws. Before its first season, that. */
function entries(event: Record<number, { season_id: number; type: number; arg: number }>) {
  const known = new Map<string, readonly number[]>();
  return (season: number, ...types: Entry[]) => {
    const name = `${season || 1}: ${types}`;
    const found =
      known.get(name) ??
      Object.values(event)
        .filter(row => row.season_id === (season || 1) && types.includes(row.type))
        .map(row => row.arg);
    known.set(name, found);
    return found;
  };
}
export const skillLearning = entries(st_active_skill_learn);
export const heroEvent = entries(st_active_heroXequip);
