/** What the tables say of skills and monsters. */
export { BuffType } from "../../config/battle/BuffType.ts";
export { EnemyAttr } from "../../config/battle/EnemyAttr.ts";
export { EnemySkillType } from "../../config/battle/EnemySkillType.ts";
export { HurtType } from "../../config/battle/HurtType.ts";
export { SkillKind } from "../../config/battle/SkillKind.ts";
export { SkillShapeType } from "../../config/battle/SkillShapeType.ts";

/** The field in pixels: x to the right, y downward from the edge where monsters enter. */
export enum Board {
  WIDTH = 720,
  HEIGHT = 1380,
  /** The wall line. */
  WALLY = 1030,
  CENTERX = 360,
  /** The band in which bosses enter. */
  CENTER_LEFT = 180,
  CENTER_RIGHT = 540,
  WARNING_LINE = 800,
  /** Line of the hero and the followers. */
  PLAYERY = 1100,
  ARCHERX = 210,
  WIZARDX = 510,
  /** The outer images of the mirror skill. */
  MIRROR_LEFT = 120,
  MIRROR_RIGHT = 600,
}

export enum Global {
  WALL_HP = 30000,
  FPS = 20,
  FRAME_MSEC = 50,
  FLOAT_MUL = 100,
  /** Reach of a chain lightning's jump. */
  SEARCH_RANGE = 300,
  /** Hero skills owned at most. */
  SKILL_MAX = 5,
  RANDOM_SKILL_COUNT = 3,
  CHOOSE_SKILL_COUNT = 1,
  MAX_FRAME = 25000,
  /** Per cent added to the weight of a wished skill's cards. */
  // biome-ignore lint/suspicious/noDuplicateEnumValues: a radius and a percentage happen to agree
  WISH_PERCENT = 300,
  PVP_MAX_FRAME = 2400,
  /** Passive that every hero has in PvP. */
  PVP_PASSIVE = 6003,
}

export enum BattleMode {
  /** Main, gold, elite and diamond stages. */
  NORMAL = 1,
  DRAGON = 2,
  ENDLESS = 3,
  ELEMENT = 4,
  TOWER = 5,
  PVP = 6,
}

export enum BattleStatus {
  /** Built; the choices before the battle are made here. */
  BS_READY = 1,
  BS_PLAYING = 2,
  BS_FINISH = 3,
  /** Waits for the choices of a level-up. */
  BS_PAUSE = 4,
}

export enum BattleResult {
  BR_NONE = 0,
  BR_WIN = 1,
  BR_LOSE = 2,
}

export enum FollowerType {
  FOL_ARCHER = 1,
  FOL_WIZARD = 2,
}

export enum Direct {
  LEFT = 1,
  RIGHT = 2,
  UP = 3,
  DOWN = 4,
}

/** What kind of hit a monster takes: each has its own rate and bonuses. */
export enum DamageType {
  DT_MAIN = 1,
  DT_EXPLODED = 2,
  DT_CHILD = 3,
  DT_FIRST = 4,
  DT_LAST = 5,
  DT_SUB_MAIN = 6,
  DT_LONELY = 7,
  DT_SUB_EXPLORED = 8,
}

export enum SkillType {
  SKILL_ARCANE = 1001,
  SKILL_FIRE_BALL = 1002,
  SKILL_ICE = 1003,
  SKILL_WAVE = 1004,
  SKILL_FIRE_LINE = 1005,
  SKILL_LIGHTNING = 1006,
  SKILL_NOVA = 1007,
  SKILL_VOTEX = 1008,
  SKILL_BURN = 1009,
  SKILL_SOUND = 1010,
  SKILL_ELECT_NET = 1011,
  SKILL_FOCUS_LINE = 1012,
  SKILL_THUNDER = 1013,
  SKILL_BLIZZARD = 1014,
  SKILL_BALL = 1015,
  SKILL_COUNTER_ATTACK = 6001,
  SKILL_SUPER_ARCANE = 6002,
  /** This role skill and those after it need no condition. */
  SKILL_HOLY_LIGHT = 6003,
  SKILL_ZEUS = 6004,
  SKILL_PHOENIX = 6005,
  SKILL_FROZEN_JUDGEMENT = 6006,
  SKILL_METEOR = 6007,
  SKILL_MIRROR = 6008,
  SKILL_FLW_ICE1 = 7001,
  SKILL_FLW_ICE2 = 7004,
  SKILL_FLW_ICE3 = 7005,
}

/** The hero's attributes. A battle's input carries their values in this order. */
export enum PlayAttr {
  ATTR_HP = 101,
  ATTR_ATK = 102,
  ATTR_DEF = 103,
  ATTR_CRIT_RATE = 104,
  ATTR_CRIT_DMG = 105,
  ATTR_HIT = 106,
  ATTR_HOLY_ADD = 107,
  ATTR_ARCANE_ADD = 108,
  ATTR_FIRE_ADD = 109,
  ATTR_ICE_ADD = 110,
  ATTR_THUNDER_ADD = 111,
  ATTR_DMG_ADD = 112,
  /** Per cent, as opposed to the per mille of its neighbours. */
  ATTR_SUB_CD = 113,
  ATTR_MONSTER_DMGADD = 114,
  ATTR_BOSS_DMGADD = 115,
  ATTR_ARCHER_DMG = 116,
  ATTR_WIZARD_DMG = 117,
  ATTR_FOLLOWER_DMG = 118,
  ATTR_HERO_DMG = 119,
  ATTR_PET_DMG = 120,
  ATTR_MAX = 121,
}

/** The dragon's segments and its path. Speeds in pixels per frame. */
export enum Dragon {
  HEAD_ID = 3001,
  BODY_ID = 3002,
  /** A segment whose end gives the hero a level. */
  SKILL_ID = 3003,
  XSPEED = 1.25,
  YSPEED = 1,
  /** Share of the horizontal speed that is left in a turn. */
  XFACT = 0.4,
  /** Frames between two segments. */
  INTERVAL = 20,
  TOP = 50,
  LEFT = 100,
  RIGHT = 620,
  ROTATE_TIMES = 7,
}

/** What the hero brings along from outside the battle: the `effect` of a passive skill, or the id of a hero skill. */
export enum PassiveType {
  PT_HP_ADD_KILL = 1,
  PT_HP_ADD_ROUND = 2,
  PT_HP_ADD_LVUP = 3,
  PT_HP_ADD_HALF = 4,
  PT_PUNISH = 5,
  PT_KILL_ADD_CRIT = 6,
  PT_SUB_SKILL_CD = 7,
  PT_ADD_ATTACK = 8,
  PT_ADD_DIST_DMG = 9,
  PT_RANDOM_SKILL = 2001,
  PT_HOLY_EXT_DMG = 2002,
  PT_ARCANE_EXT_DMG = 2003,
  PT_FIRE_EXT_DMG = 2004,
  PT_ICE_EXT_DMG = 2005,
  PT_THUNDER_EXT_DMG = 2006,
  PT_HOLY_SURGE = 2101,
  PT_ARCANE_SURGE = 2102,
  PT_FIRE_SURGE = 2103,
  PT_ICE_SURGE = 2104,
  PT_THUNDER_SURGE = 2105,
  PT_HOLY_SURGE_DMG = 2201,
  PT_ARCANE_SURGE_DMG = 2202,
  PT_FIRE_SURGE_DMG = 2203,
  PT_ICE_SURGE_DMG = 2204,
  PT_THUNDER_SURGE_DMG = 2205,
  PT_SURGE_ADD_ATK = 2206,
  PT_ADD_DEF_ATTR = 8001,
  PT_ADD_HP_ATTR = 8002,
  PT_ADD_ATK_ATTR = 8003,
  PT_ADD_CRIT_ATTR = 8004,
  PT_ROLE_SKILL_BUFF = 8005,
  PT_SKILL_ADD_CRIT = 8006,
  PT_TIME_ADD_DMG_ATTR = 8007,
  PT_RATE_DMG1 = 8008,
  PT_BOSS_DMG_ADD = 8014,
  PT_CREATE_ENEMY_SUB_HP = 8015,
  PT_MONSTER_DMG_ADD = 8016,
  PT_KILL_ADD_DMG = 8017,
  PT_FOLLOWER_DMG_ADD = 8018,
  PT_HERO_DMG_ADD = 8024,
  PT_SUB_HOLY = 9001,
  PT_SUB_ARCANE = 9002,
  PT_SUB_FIRE = 9003,
  PT_SUB_ICE = 9004,
  PT_SUB_THUNDER = 9005,
}

/** The codes of `BattleCmd`. */
export enum CmdType {
  CMD_CREATE_ENEMY = 1,
  CMD_ENEMY_MOVE = 2,
  CMD_ENEMY_ATTACK = 3,
  CMD_ENEMY_EFFECT_MOVE = 4,
  CMD_ENEMY_DAMAGE = 5,
  CMD_ENEMY_BUFF = 6,
  CMD_USE_SKILL = 7,
  CMD_SKILL_EFFECT = 8,
  CMD_SKILL_EFFECT_MOVE = 9,
  CMD_SKILL_DAMAGE = 10,
  CMD_LEVELUP = 11,
  CMD_SKILL_CD = 12,
  CMD_BUFF_EFFECT = 13,
  CMD_BUFF_END = 14,
  CMD_ADD_HP = 15,
  CMD_ENEMY_ADD_HP = 16,
  CMD_ENEMY_DISAPPEAR = 17,
  CMD_WAIT_NEXT_ENEMY = 20,
  CMD_BOSS_RANDOM_CARDS = 21,
  CMD_ENEMY_START_ATTACK = 22,
  CMD_SKILL_EFFECT_PREV = 23,
}
