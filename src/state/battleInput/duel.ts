import { Board } from "../../battle/sim/enums.ts";
import { StaticData } from "../../battle/sim/StaticData.ts";
import { st_monster } from "../../config/battle/st_monster.ts";

/** The one line-up of duels: a piece in each of five lanes. */
export const DUEL = 1;
const PIECES = [9001, 9002, 9003, 9004, 9005];
const LINE = 560;

/** Puts the pieces of duels where battles find them. */
export function lineUpDuel() {
  const still = { hp_multi: 100, attack_multi: 100, hp_multi_boss: 100, attack_multi_boss: 100, boss: false };
  const spawns = PIECES.map((id, lane) => {
    const cfg = st_monster[id];
    return { ...still, cfg, hp_base: cfg.hp_base, xpos: (Board.WIDTH / PIECES.length) * (lane + 0.5), ypos: LINE };
  });
  StaticData.Instance.pvp.set(DUEL, spawns);
}
