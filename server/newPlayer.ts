import { create } from "@bufbuild/protobuf";
import { SkillKind } from "../src/config/battle/SkillKind.ts";
import { st_skill } from "../src/config/battle/st_skill.ts";
import { SPlayerInfoSchema } from "../src/proto/gen/pro_player_pb.ts";
import { newLedger } from "./Ledger.ts";
import { Player } from "./Player.ts";
import { now } from "./time.ts";

const firstHero = 6001;
const firstMission = 1001;

/** Somebody who has just come: one hero, the first spells, full of energy, and the first mission to do. */
export function newPlayer(name: string, inviter = 0) {
  const skills = Object.values(st_skill).filter(row => row.skill_type === SkillKind.HERO && row.unlock_level === 1);
  const record = create(SPlayerInfoSchema, {
    player: { name, icon: firstHero, level: 1, energy: 50, createTime: now() },
    heros: { [firstHero]: { heroId: firstHero, isUse: true, level: 1, star: 1 } },
    skills: Object.fromEntries(skills.map(({ config_id }) => [config_id, { skillId: config_id, level: 1 }])),
    missions: { [firstMission]: { configId: firstMission, status: 1 } },
    stageBase: {},
    stagePatrol: {},
  });
  return new Player(0, record, { ...newLedger(), inviter });
}
