import { grid } from "../table.ts";

/** A step of the skill resonance: `skill_num` skills of at least `skill_level` reach it. */
export interface SkillUnionRow {
  config_id: number;
  skill_num: number;
  skill_level: number;
  /** 1 card refreshes in a battle, 2 card choices before it, 3 wish slots. */
  unoin_effect: number;
  /** How many. */
  arg1: number;
  /** A choice before the battle: 1 takes one card of three, 2 takes two of four. */
  arg2: number;
  desc: string;
}

export const st_skill_union = grid<SkillUnionRow>()(
  ["config_id", "skill_num", "skill_level", "unoin_effect", "arg1", "arg2", "desc"], [
  [ 1,  5,  3, 1, 1, 0, "每场战斗可以额外刷新1次魔法选择"],
  [ 2,  5,  5, 2, 1, 1, "每场战斗开始时可以进行1次额外的三选一魔法选择"],
  [ 3,  5, 10, 3, 1, 0, "可以设置1个心愿魔法，心愿魔法将有更高几率出现"],
  [ 4,  8, 10, 1, 2, 0, "每场战斗可以额外刷新2次魔法选择"],
  [ 5, 10, 10, 2, 1, 2, "每场战斗开始时可以进行1次额外的四选二魔法选择"],
  [ 6, 10, 12, 3, 2, 0, "可以设置2个心愿魔法"],
  [ 7, 10, 15, 3, 3, 0, "可以设置3个心愿魔法"],
  [ 8, 10, 18, 1, 3, 0, "每场战斗可以额外刷新3次魔法选择"],
  [ 9, 10, 20, 3, 4, 0, "可以设置4个心愿魔法"],
  [10, 10, 25, 2, 2, 2, "每场战斗开始时可以进行2次额外的四选二魔法选择"],
]);
