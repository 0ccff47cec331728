import { create } from "@bufbuild/protobuf";
import { StaticPlayerLevelProxy } from "../../src/config/accessors/StaticPlayerLevelProxy.ts";
import { StaticSkillProxy } from "../../src/config/accessors/StaticSkillProxy.ts";
import { SkillKind } from "../../src/config/battle/SkillKind.ts";
import { SkillDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import type { Player } from "../Player.ts";

/** Raises the player's level as far as the experience goes. At the top it stays a point short of full. */
export function addExperience(player: Player, amount: number) {
  const base = player.record.player;
  base.exp += amount;
  for (;;) {
    const { next_level_exp } = StaticPlayerLevelProxy.getPlayerLevelByLv(base.level);
    if (base.exp < next_level_exp) break;
    if (!StaticPlayerLevelProxy.getPlayerLevelByLv(base.level + 1)) {
      base.exp = next_level_exp - 1;
      break;
    }
    base.exp -= next_level_exp;
    base.level++;
  }
  learnSkills(player);
}

/** Gives the player the skills of their level. */
export function learnSkills({ record }: Player) {
  for (const { config_id, skill_type, unlock_level } of Object.values(StaticSkillProxy.getSkillData())) {
    if (skill_type !== SkillKind.HERO || unlock_level > record.player.level || record.skills[config_id]) continue;
    record.skills[config_id] = create(SkillDataSchema, { skillId: config_id, level: 1 });
  }
}
