import { create } from "@bufbuild/protobuf";
import { st_skill } from "../../config/battle/st_skill.ts";
import type { TestBattleRow } from "../../config/devtools/st_test_battle.ts";
import type { VirtualBattleRow } from "../../config/devtools/st_virtual_battle.ts";
import { SPlayerInfoSchema } from "../../proto/gen/pro_player_pb.ts";
import { heroAttributes } from "../rules/heroes.ts";
import type { BattleSetup } from "./setup.ts";
import { testBattle } from "./testFight.ts";

/** The hero's spells; other skills belong to heroes, followers and pets. */
const spells = Object.values(st_skill).filter(row => row.skill_type === 1);

/** A battle that a table describes whole, with a hero who is nobody's. */
export function presetBattle(row: TestBattleRow | VirtualBattleRow): BattleSetup {
  const { monster_group, hero_skill, hero_star, all_skill_level } = row;
  const nobody = create(SPlayerInfoSchema, {
    heros: { [hero_skill]: { heroId: hero_skill, isUse: true, level: 1, star: hero_star } },
    skills: Object.fromEntries(
      spells.map(({ config_id }) => [config_id, { skillId: config_id, level: all_skill_level }]),
    ),
  });
  const setup = testBattle(nobody, monster_group);
  const { player } = setup.input;
  player.defaultSkill = row.start_skill;
  player.attrs = heroAttributes.map(
    (_, i) => (row as unknown as Record<string, number>)[`prop${i + 1}`] ?? player.attrs[i]!,
  );
  player.roleSkills[hero_skill]!.level = row.hero_skill_level;
  if ("passive_skill" in row) player.passiveSkills = [...row.passive_skill];
  setup.input.follower = {
    archer: { config_id: row.follower_id1, skill_level: row.follower_skill1 },
    wizard: { config_id: row.follower_id2, skill_level: row.follower_skill2 },
  };
  return setup;
}
