import { GameEvent } from "../../core/GameEvent.ts";
import { Skill } from "../../proto/gen/pro_skill_pb.ts";
import { CData } from "../../state/CData.ts";
import { setWishSkill } from "../../state/changes/skills.ts";
import { SkillHelper } from "../../state/SkillHelper.ts";
import { request } from "./request.ts";

/** Wishes for a skill, in the first free place, or takes the wish back. */
export function toggleWish(skillId: number) {
  const skill = CData.playerInfo.skills[skillId];
  if (!skill) return;
  const places = Array.from({ length: SkillHelper.getWishLv() }, (_, i) => i + 1);
  const grid = skill.wish ? 0 : places.find(place => !CData.wishCell[place]);
  if (grid === undefined) return;
  request(Skill.method.setWishSkill, { skillId, grid }, setWishSkill, CData.splitSkill, GameEvent.SKILL_UPDATE);
}
