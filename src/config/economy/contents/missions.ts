import { Prop } from "../../general/Prop.ts";
import { series } from "../../table.ts";
import { MissionType } from "../MissionType.ts";
import { RewardType } from "../RewardType.ts";
import type { Line } from "../reward.ts";
import type { MissionRow } from "../st_mission.ts";

/** A mission whose reward belongs to it alone. st_mission has its row, st_reward what it pays. */
export interface Mission extends Omit<MissionRow, "reward"> {
  lines: readonly Line[];
}

/** The reward of a mission that is listed here. */
export const missionReward = (mission: number) => 300000 + mission;

const {
  STAGE, KILL, ELITE, GOLD_MINE, ABYSS, EQUIP_LEVEL, EQUIP_DRAW, WEAR, SKILL_LEVEL, HERO_LEVEL, QUICK_PATROL, RECRUIT,
  EVENT_DRAW, DRAGON_BATTLE, INFINITY, INFINITY_WAVE, ARTIFACT_DRAW, ELEMENT_BATTLE, ELEMENT_FLOOR,
} = MissionType;

type Objective = Pick<MissionRow, "mission_type" | "argx" | "arg1" | "arg2">;

/** An objective in the player's words. */
export function describe({ mission_type, argx, arg1, arg2 }: Objective) {
  switch (mission_type) {
    case STAGE:
      return `${arg2 === 3 ? "完美通关" : "通关"}主线第${arg1 - 1000}关`;
    case KILL:
      return `击败${argx}个怪物`;
    case ELITE:
      return `完成${argx}次精英挑战`;
    case GOLD_MINE:
      return `完成${argx}次黄金矿洞`;
    case ABYSS:
      return arg1 === 1 ? "完成1次深渊探险" : `完成深渊探险第${arg1}层`;
    case EQUIP_LEVEL:
      return `强化${argx}次装备`;
    case EQUIP_DRAW:
      return `在商城中抽取${argx}次装备`;
    case WEAR:
      return `穿戴${argx}件${arg1 === 3 ? "蓝色" : "紫色"}品质以上的装备`;
    case SKILL_LEVEL:
      return `提升${argx}次魔法等级`;
    case HERO_LEVEL:
      return `提升${argx}次英雄等级`;
    case QUICK_PATROL:
      return `完成${argx}次快速巡逻`;
    case RECRUIT:
      return `招募${argx}次佣兵`;
    case EVENT_DRAW:
      return `在活动中召唤${argx}次`;
    case DRAGON_BATTLE:
      return `完成${argx}次巨龙试炼`;
    case INFINITY:
      return `完成${argx}次无限火力`;
    case INFINITY_WAVE:
      return `在无限火力中到达第${arg1}波`;
    case ARTIFACT_DRAW:
      return `召唤${argx}次圣物`;
    case ELEMENT_BATTLE:
      return `在元素之塔中获胜${argx}次`;
    case ELEMENT_FLOOR:
      return `通关元素之塔第${arg1}层`;
    default:
      throw new Error(`mission type ${mission_type} has no text`);
  }
}

/** A count to reach, or a place to reach. */
const times = (mission_type: MissionType, argx: number, arg1 = 0): Objective => ({ mission_type, argx, arg1, arg2: 1 });
const reach = (mission_type: MissionType, arg1: number): Objective => ({ mission_type, argx: 1, arg1, arg2: 1 });

const mission = (
  config_id: number,
  mission_class: number,
  name: string,
  objective: Objective,
  ...lines: readonly Line[]
): Mission => ({ config_id, mission_class, pre_mission: 0, name, desc: describe(objective), ...objective, lines });

const {
  GOLD, DIAMOND, ENERGY, GOLD_KEY, COUPON, RECRUIT_SCROLL, HERO_POTION, FOLLOWER_POTION, ANY_BOOK, RANDOM_STONE, HERO_SOUL,
  EQUIP_SOUL, ORB, ELEMENT_COIN, PET_EXP, PICK_PURPLE_VOID,
} = Prop;

const EVENT = 10;

/** Five for each of seven days. Whoever keeps pace can do them on their day. */
const sevenDays = [
  [reach(STAGE, 1010), times(KILL, 1000), times(GOLD_MINE, 1), times(EQUIP_LEVEL, 10), times(ELITE, 2, 2001)],
  [reach(STAGE, 1015), times(KILL, 2000), times(EQUIP_DRAW, 10), reach(ABYSS, 5), times(HERO_LEVEL, 5)],
  [reach(STAGE, 1020), times(GOLD_MINE, 2), times(ELITE, 3, 2001), times(SKILL_LEVEL, 3), times(WEAR, 2, 4)],
  [reach(STAGE, 1024), times(KILL, 3000), reach(ABYSS, 12), times(QUICK_PATROL, 2), times(EQUIP_LEVEL, 20)],
  [reach(STAGE, 1027), times(EQUIP_DRAW, 20), times(GOLD_MINE, 2), times(SKILL_LEVEL, 5), times(RECRUIT, 3)],
  [reach(STAGE, 1030), reach(ABYSS, 20), times(ELITE, 3, 2001), times(EQUIP_LEVEL, 30), times(HERO_LEVEL, 5)],
  [reach(STAGE, 1033), times(KILL, 5000), times(EQUIP_DRAW, 30), times(WEAR, 4, 4), times(SKILL_LEVEL, 8)],
].flatMap((objectives, i) => {
  const day = i + 1;
  const pay: Line[] = [[ENERGY, 30], [GOLD, 10000 * day], [HERO_POTION, 200 * day], [ANY_BOOK, 10 + 5 * day], [GOLD_KEY, 2]];
  return objectives.map((objective, k) =>
    mission(2001 + 10 * i + k, EVENT, `第${day}天`, objective, pay[k], [DIAMOND, 20]));
});

/** Of each of the four seasons: five that come anew every day, then five for the whole week. */
const skillLearning = series(1, 4, season => {
  const first = 4001 + 100 * (season - 1);
  const daily = [times(KILL, 200), times(EQUIP_LEVEL, 1), times(GOLD_MINE, 1), times(EQUIP_DRAW, 3), times(SKILL_LEVEL, 1)];
  const weekly = [times(SKILL_LEVEL, 10), times(KILL, 10000), times(EQUIP_DRAW, 20), times(GOLD_MINE, 8), times(QUICK_PATROL, 7)];
  return [
    ...daily.map((objective, i) => mission(first + i, EVENT, "日常", objective, [ANY_BOOK, [2, 4, 4, 4, 8][i]])),
    ...weekly.map((objective, i) => mission(first + 10 + i, EVENT, "任务", objective, [ANY_BOOK, 30], [DIAMOND, 50])),
  ];
}).flat();

/**
 * Of each of the ten seasons. With the score bar, the free pack and the free draws they bring 85 of the 100 draws that
 * make the great prize certain.
 */
const heroAndEquip = series(1, 10, season => {
  const soul = season % 2 ? HERO_SOUL : EQUIP_SOUL;
  const objectives: [Objective, souls: number][] = [
    [times(KILL, 3000), 2], [times(KILL, 8000), 3], [times(KILL, 15000), 5],
    [times(RECRUIT, 5), 2], [times(RECRUIT, 10), 3], [times(RECRUIT, 20), 5],
    [times(EQUIP_DRAW, 10), 2], [times(EQUIP_DRAW, 20), 3], [times(EQUIP_DRAW, 40), 5],
    [times(GOLD_MINE, 3), 2], [times(GOLD_MINE, 10), 4],
    [times(QUICK_PATROL, 3), 2], [times(QUICK_PATROL, 10), 4],
    [times(EVENT_DRAW, 1), 3], [times(EVENT_DRAW, 7), 5],
  ];
  return objectives.map(([objective, souls], i) =>
    mission(9001 + 1000 * season + i, EVENT, "活动任务", objective, [soul, souls], [RANDOM_STONE, 10]));
}).flat();

const dragonRaid = [1, 3, 5, 10, 15, 20, 30, 50, 80, 100].map((battles, i) =>
  mission(5001 + i, 5, "巨龙任务", times(DRAGON_BATTLE, battles), [RECRUIT_SCROLL, Math.min(i + 1, 5)], [FOLLOWER_POTION, 1000 * (i + 1)]));

const infinity = [
  ...[10, 20, 30, 40, 50, 60, 80, 100].map((wave, i) =>
    mission(7001 + i, 7, "波数任务", reach(INFINITY_WAVE, wave), [ORB, 30 * (i + 1)], [DIAMOND, 50 + 25 * i])),
  ...[1, 5, 10, 20, 50, 100].map((battles, i) =>
    mission(7021 + i, 7, "挑战任务", times(INFINITY, battles), [ORB, [30, 30, 60, 60, 150, 300][i]], [GOLD, 50000 * (i + 1)])),
  ...[10, 30, 50, 100, 200].map((draws, i) =>
    mission(7041 + i, 7, "召唤任务", times(ARTIFACT_DRAW, draws), [ORB, [30, 60, 90, 150, 300][i]], [DIAMOND, 100 * (i + 1)])),
];

/** Tasks of a season of the element tower, and achievements that stay. */
const elementTower = [
  ...[5, 15, 30, 60, 100, 150, 250, 400].map((wins, i) =>
    mission(8001 + i, 8, "元素任务", times(ELEMENT_BATTLE, wins), [ELEMENT_COIN, 50 * (i + 1)], [PET_EXP, 1000 * (i + 1)])),
  ...[10, 30, 50, 80, 100, 150, 200, 300, 400, 500, 700, 1000].map((floor, i) =>
    mission(8101 + i, 9, "元素成就", reach(ELEMENT_FLOOR, floor), [DIAMOND, 100 + 50 * i], [ELEMENT_COIN, 100 * (i + 1)])),
];

export const missions = [sevenDays, skillLearning, heroAndEquip, dragonRaid, infinity, elementTower].flat();

const { EQUIP, HERO_SHARD } = RewardType;

/**
 * Rewards 50001 to 50021 of the main line. The first pieces of equipment come from here, and with them what the first
 * level of each costs. The widget shows the first line alone, by the picture of its own number.
 */
export const mainLineRewards: readonly (readonly Line[])[] = [
  [[EQUIP, 1, 1], [GOLD, 3000], [RANDOM_STONE, 5], [Prop.STAFF_STONE, 3]],
  [[DIAMOND, 80], [GOLD, 5000], [GOLD_KEY, 1]],
  [[EQUIP, 4, 1], [GOLD, 8000], [RANDOM_STONE, 5]],
  [[GOLD_KEY, 3], [GOLD, 8000]],
  [[EQUIP, 2, 2], [GOLD, 10000], [RANDOM_STONE, 8]],
  [[DIAMOND, 100], [HERO_POTION, 100]],
  [[GOLD, 20000], [DIAMOND, 20]],
  [[EQUIP, 5, 2], [GOLD, 10000], [RANDOM_STONE, 10]],
  [[DIAMOND, 100], [HERO_POTION, 150]],
  [[COUPON, 2], [GOLD, 15000]],
  [[ANY_BOOK, 20], [DIAMOND, 50]],
  [[EQUIP, 3, 3], [GOLD, 15000], [RANDOM_STONE, 10]],
  [[DIAMOND, 100], [HERO_POTION, 200]],
  [[COUPON, 3], [GOLD, 20000]],
  [[GOLD, 40000], [DIAMOND, 50]],
  [[EQUIP, 6, 3], [GOLD, 20000], [RANDOM_STONE, 15]],
  [[PICK_PURPLE_VOID, 1], [DIAMOND, 100]],
  [[COUPON, 5], [GOLD, 30000]],
  // perfect clears and other feats, plain clears, the first descent into the abyss
  [[DIAMOND, 100], [RECRUIT_SCROLL, 1]],
  [[GOLD_KEY, 1], [GOLD, 10000]],
  [[HERO_SHARD, 6001, 50], [HERO_POTION, 300]],
];
