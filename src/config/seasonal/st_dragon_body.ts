import { series } from "../table.ts";

/** A segment of the dragon, in the order in which they enter the field. */
export interface DragonBodyRow {
  config_id: number;
  /** Hit points in per cent of the dragon's base. */
  hp_multi: number;
  /** 1: breaking it gives the player a choice of cards. */
  is_skillbody: number;
}

const SKILL_BODIES = new Set([6, 14, 21, 28, 35, 45, 55, 65, 75, 85, 95, 105, 115, 125, 135, 150, 180, 210, 240, 270, 300]);

/** The last stretch has a start of its own, so the step into it is a small one. */
const hitPoints = (n: number) => Math.floor(
  n < 240 ? 100 * 1.008 ** (n - 1) :
  n < 360 ? 100 * 1.008 ** 239 * 1.014 ** (n - 240) :
  3545.7602845 * 1.02 ** (n - 360));

export const st_dragon_body = series<DragonBodyRow>(1, 1000, n =>
  ({ config_id: n, hp_multi: hitPoints(n), is_skillbody: SKILL_BODIES.has(n) ? 1 : 0 }));
