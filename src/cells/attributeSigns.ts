import { StaticFollowerProxy } from "../config/accessors/StaticFollowerProxy.ts";

/** What marks each attribute of the hero, from 101 on. */
const signs = [
  "sign/hp",
  "sign/attack",
  "sign/defence",
  "sign/critical",
  "sign/kills",
  "sign/range",
  "skill/skill_1",
  "skill/skill_2",
  "skill/skill_3",
  "skill/skill_4",
  "skill/skill_5",
  "entry/btn_activity_skill",
  "sign/time",
  "sign/wave",
  "cave/dragon3",
  "hero_icon/7001",
  "hero_icon/7006",
  "sign/friends",
  "tab/skill",
  "pet_icon/9005",
];
const FIRST = 101;

export const attributeSign = (attribute: number) => signs[attribute - FIRST] ?? null;

/** Of the passive skills, by their families: blood, wisdom, rage, calm. */
const skillSigns: Record<number, string> = { 12: "sign/kills", 13: "tab/skill", 14: "sign/attack", 15: "sign/defence" };

export function passiveSign(passive: number) {
  const { group_id, arg1 } = StaticFollowerProxy.getPassiveDataById(passive);
  return skillSigns[group_id] ?? attributeSign(arg1);
}
