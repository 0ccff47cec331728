import { grid } from "../table.ts";

/** A step of the story that runs through the first play of a stage. */
export interface StoryRow {
  /** Shared by the steps of one wave. */
  config_id: number;
  chapter: number;
  /** Wave in which the step comes, and its place there. */
  round: number;
  story_order: number;
  /** 1 a line of text, 2 all basic cards of a skill, 3 one card. */
  type: number;
  desc: string;
  /** The skill or the card. */
  arg1: number;
}

export const st_story = grid<StoryRow>()(
  ["config_id", "chapter", "round", "story_order", "type", "arg1", "desc"], [
  [1, 1001,  1, 1, 1,       0, "前方发现怪物群，消灭它们获得魔法卡选择机会"],
  [2, 1001, 10, 1, 1,       0, "怪物太多了，你需要一些帮助"],
  [2, 1001, 10, 2, 1,       0, "单一魔法提升到足够级别会发生质变"],
  [2, 1001, 10, 3, 2,    1001, ""],
  [3, 1002,  1, 1, 1,       0, "神圣冲击是一种大范围杀伤魔法，提升它可以提高它的发射次数和宽度"],
  [3, 1002,  1, 2, 3, 1004011, ""],
  [4, 1002, 15, 1, 1,       0, "金色的魔法卡往往拥有特殊能力"],
  [4, 1002, 15, 2, 1,       0, "老规矩，我来帮你提升一下神圣冲击"],
  [4, 1002, 15, 3, 2,    1004, ""],
  [5, 1003,  1, 1, 1,       0, "任何魔法提升到足够级别都能兼具威力和范围"],
  [5, 1003,  1, 2, 1,       0, "这一次请自行尝试选择心仪的魔法"],
  [6, 1004,  1, 1, 1,       0, "火焰射线可以对较小范围内的敌人造成较高的伤害，适合对付首领单位"],
  [6, 1004,  1, 2, 3, 1005011, ""],
  [7, 1004, 14, 1, 1,       0, "这是最后的帮助了，依靠强大的火焰射线消灭首领单位吧"],
  [7, 1004, 14, 2, 2,    1005, ""],
]);
