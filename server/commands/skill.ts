import { StaticSkillUnionProxy } from "../../src/config/accessors/StaticSkillUnionProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Skill } from "../../src/proto/gen/pro_skill_pb.ts";
import { levelSkill, setWishSkill } from "../../src/state/changes/skills.ts";
import { skillLadder } from "../../src/state/rules/growth.ts";
import { itemCount } from "../../src/state/rules/items.ts";
import { resonance } from "../../src/state/rules/skills.ts";
import { known, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { happened } from "../rules/missions.ts";
import { pay } from "../rules/payment.ts";
import { playerCommands } from "./tables.ts";

const skillOf = ({ record }: Player, id: number) => known(record.skills[id], ErrInfo.ERR_SKILL_NOT_UNLOCK);

/** Takes the skill's own books first. Books for all skills stand in for the rest, as many as the player agreed to. */
playerCommands.handle(Skill.method.skillLevelUp, (player, asked) => {
  const { skillId, universalBookNum } = asked;
  const skill = skillOf(player, skillId);
  const ladder = skillLadder(skillId);
  if (skill.level >= ladder.top) refuse(ErrInfo.ERR_LEVEL_MAX);
  const { gold, items } = ladder.price(skill.level);
  const own = Math.min(items, itemCount(player.record, ladder.item));
  if (items - own !== universalBookNum) refuse(ErrInfo.ERR_LACK_OF_PROP);
  pay(player, Prop.GOLD, gold);
  pay(player, ladder.item, own);
  pay(player, Prop.ANY_BOOK, universalBookNum);
  levelSkill(player.record, asked);
  happened(player, MissionType.SKILL_LEVEL);
  return {};
});

playerCommands.handle(Skill.method.setWishSkill, (player, asked) => {
  const { skillId, grid } = asked;
  const skill = skillOf(player, skillId);
  const steps = StaticSkillUnionProxy.getWishLv().map(i => StaticSkillUnionProxy.getDataById(i));
  if (grid > resonance(player.record, steps).length) refuse(ErrInfo.ERR_WISH_GRID_NOT_UNLOCK);
  const isTaken = Object.values(player.record.skills).some(other => other !== skill && other.wish === grid);
  if (grid && isTaken) refuse(ErrInfo.ERR_INVALID_ARG);
  setWishSkill(player.record, asked);
  return {};
});
