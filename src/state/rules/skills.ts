import { StaticSkillProxy } from "../../config/accessors/StaticSkillProxy.ts";
import { StaticSkillUnionProxy } from "../../config/accessors/StaticSkillUnionProxy.ts";
import type { SkillUnionRow } from "../../config/battle/st_skill_union.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { reached } from "./bonus.ts";

/** How many skills have reached each level. */
export function skillsByLevel({ skills }: SPlayerInfo) {
  const counts: number[] = [];
  for (const { level } of Object.values(skills)) {
    // a broken record may hold any level
    for (let l = 1; l <= Math.min(level, StaticSkillProxy.maxLv); l++) counts[l] = (counts[l] ?? 0) + 1;
  }
  return counts;
}

/** The steps of the skill resonance that a player has reached, one after the other. */
export function resonance(player: SPlayerInfo, steps: readonly SkillUnionRow[] = StaticSkillUnionProxy.getData()) {
  const counts = skillsByLevel(player);
  return reached(steps, ({ skill_level, skill_num }) => (counts[skill_level] ?? 0) >= skill_num);
}
