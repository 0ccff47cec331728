import type { CdEntry } from "../BattleCmd.ts";
import type { SkillUse } from "../cast/SkillUse.ts";
import { SkillType } from "../enums.ts";
import { Point } from "../Point.ts";
import { direction } from "../Util.ts";
import type { Follower } from "./Follower.ts";
import type { PlayerData } from "./PlayerData.ts";
import type { Skill } from "./Skill.ts";

/** A follower's ready skill and where the follower stands. */
export interface FollowrSkill {
  skill: Skill;
  pos: Point;
}

export function getSkill(hero: PlayerData, skillId: number) {
  for (const skill of hero._skills) if (skill._cfg.config_id === skillId) return skill;
}

export function getRoleSkill(hero: PlayerData, skillId: number) {
  for (const skill of hero._roleSkills) if (skill._cfg.config_id === skillId) return skill;
}

/*
 * What is ready in this frame. Each of these functions also advances the cooldowns of its skills by one
 * frame. The hero's are asked for in every frame, the others only while there is a target.
 */

export const getReadySkills = (hero: PlayerData) =>
  hero._skills.filter(skill => {
    skill.update();
    return skill.isReady && isReleased(hero, skill);
  });

/** Skills with an extra cast due. */
export const getExtractSkills = (hero: PlayerData) => hero._skills.filter(skill => skill.needExtraUse);

export const getCondSkills = (hero: PlayerData) =>
  hero._roleSkills.filter(skill => {
    skill.update();
    return skill.isFitCond && skill.isReady;
  });

export const getFollowSkills = (hero: PlayerData): FollowrSkill[] =>
  [hero._archer, hero._wizard].filter((follower): follower is Follower => {
    follower?.skill.update();
    return follower?.skill.isReady === true;
  });

export function getPetSkill(hero: PlayerData) {
  const skill = hero._petSkill;
  skill?.update();
  return skill?.isReady ? skill : null;
}

/** The frame's normal cast charges the arcane barrage. */
export function onUseSkill(hero: PlayerData) {
  const barrage = getRoleSkill(hero, SkillType.SKILL_SUPER_ARCANE);
  if (barrage && !barrage.isFitCond) barrage.addCondUseTimes();
}

export function subSkillCD(hero: PlayerData, skillId: number, ms: number) {
  getSkill(hero, skillId)?.subCD(ms);
}

export function subSkillCDPercent(hero: PlayerData, skillId: number, percent: number) {
  const skill = getSkill(hero, skillId);
  skill?.subCD((skill.totalCD * percent) / 100);
}

export function skillCDCmd(hero: PlayerData): CdEntry[] {
  const skills = [...hero._skills, ...hero._roleSkills];
  if (hero._archer) skills.push(hero._archer.skill);
  if (hero._wizard) skills.push(hero._wizard.skill);
  if (hero._petSkill) skills.push(hero._petSkill);
  return skills.map(skill => ({
    skillId: skill.skillId,
    cd: skill.cd,
    totalCD: skill.totalCD,
    times: skill.usingTimes,
    maxTimes: skill.usingMaxTimes,
  }));
}

/* The default skill by hand. Battles run automatically, so these orders are ignored as long as nobody switches that off. */

export const isDefaultSkill = (hero: PlayerData, skillId: number) => skillId === hero._data.defaultSkill;

/** Whether the skill may be cast now. Uses up the player's order, which is good for one cast. */
function isReleased(hero: PlayerData, skill: Skill) {
  if (hero._isAuto || !isDefaultSkill(hero, skill.skillId)) return true;
  const isOrdered = hero._useDefaultSkill;
  hero._useDefaultSkill = false;
  return isOrdered;
}

const waitsForOrder = (hero: PlayerData) => !hero._isAuto && getSkill(hero, hero._data.defaultSkill)?.isReady === true;

export function setUseDefaultSkill(hero: PlayerData, x: number, y: number) {
  if (!waitsForOrder(hero)) return;
  hero._useDefaultSkill = true;
  hero._defaultSkillPos = new Point(x, y);
  hero._defaultSkillDir = direction(hero.pos, hero._defaultSkillPos);
  hero._defaultSkillTarget = 0;
}

export function setUseDefaultSkillTarget(hero: PlayerData, enemyId: number) {
  if (!waitsForOrder(hero)) return;
  hero._useDefaultSkill = true;
  hero._defaultSkillTarget = enemyId;
}

/* How one cast strengthens another. */

/** Casts of some skills raise the damage of an element, up to a number of times. */
export function addHurtType(hero: PlayerData, entry: { hurtType: number; add: number; max: number }) {
  const held = hero._hurtTypeAdd.get(entry.hurtType);
  if (!held) hero._hurtTypeAdd.set(entry.hurtType, { add: entry.add, count: 1 });
  else if (held.count < entry.max) {
    held.add += entry.add;
    held.count += 1;
  }
}

export const getHurtTypeAdd = (hero: PlayerData, hurtType: number) => hero._hurtTypeAdd.get(hurtType)?.add ?? 0;

/** A cast that is prolonged when another skill is cast. The newest one listens. */
export function addListenSkillUse(hero: PlayerData, use: SkillUse) {
  const { skill } = use.data.useAddSkillTimes;
  if (skill > 0) hero._skillUseListener.set(skill, use);
}

/** Removes whatever listens to that skill, were it a newer cast. */
export function removeListenSkillUse(hero: PlayerData, use: SkillUse) {
  const { skill } = use.data.useAddSkillTimes;
  if (skill > 0) hero._skillUseListener.delete(skill);
}

/** A skill that grows stronger with every cast of an element. */
export function addListenHurtTypeUse(hero: PlayerData, skill: Skill) {
  const { hurtType } = skill.data.useSkillAddDmg;
  if (hurtType > 0) hero._hurtTypeListener.set(hurtType, skill);
}
