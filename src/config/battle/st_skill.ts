import { grid, keyed } from "../table.ts";
import { HurtType } from "./HurtType.ts";
import { SkillKind } from "./SkillKind.ts";
import { SkillShapeType } from "./SkillShapeType.ts";

/** A skill that a battle can cast. Times in milliseconds, distances in pixels. */
export interface SkillRow {
  config_id: number;
  /** Player level from which the skill can be raised. */
  unlock_level: number;
  /** The scroll that raises it, 0 for skills that grow in other ways. */
  uplevel_item: number;
  skill_name: string;
  /** The clips of a cast are those of `st_skill_sound`. */
  shoot_sound_effect: string;
  explode_sound_effect: string;
  skill_desc: string;
  skill_type: SkillKind;
  effect_type: SkillShapeType;
  /** 1: an area skill hits its target by itself, and its area leaves it out. */
  arg: number;
  hurt_type: HurtType;
  is_orb: number;
  /** Damage at level 1 and for every level above it, per mille of the attack. */
  base_damage_rate: number;
  level_damage_rate: number;
  /** Per cent added to an element surge. */
  spellsurge: number;
  is_explode: number;
  /** Radius of a circle, width of a ray or a wave, height of the electric net. */
  explode_area: number;
  /** Damage of an explosion, per cent of the skill's own. */
  explode_rate: number;
  /** Reach from the wall. */
  range: number;
  /** Between the repetitions of a cast. */
  interval: number;
  times: number;
  /** Pixels per second, 0 for effects that stay. */
  speed: number;
  cooldown: number;
  /**
   * What only this skill has.
   * 1: damage of the split-off hits in per cent (1001, 1009, 1010), the buff (1007), the burn in per cent of the hit
   * (1002, 6005), pierced targets (1003 and the archers), chain jumps (1006), pull (1008), casts in a battle (6001),
   * most extra repetitions (6004), per cent against a lone target (6006), delay of the impact (6007).
   * 2: damage of the small explosions in per cent (1001), tick of the burning ground (1009), casts that charge it
   * (6002), time that adds a phoenix (6005), most meteors (6007). 3: missiles (6002), most extra phoenixes (6005).
   */
  special_param1: number;
  special_param2: number;
  special_param3: number;
  /** 1: the skill screen shows the repetitions, the interval, the area. */
  show_times: number;
  show_interval: number;
  show_explode_area: number;
}

const { HERO, ROLE, ARCHER, WIZARD, PET } = SkillKind;
const { SET_MISSILE, SET_WAVE, SET_CONTINUE, SET_LIGHTNING, SET_AREA } = SkillShapeType;
const { HT_HOLY, HT_ARCANE, HT_FIRE, HT_ICE, HT_THUNDER } = HurtType;

/** What a battle reads. */
const battle = grid<SkillRow>()(
  ["config_id", "skill_name", "skill_type", "effect_type", "arg", "hurt_type", "base_damage_rate", "level_damage_rate",
   "is_explode", "explode_area", "explode_rate", "range", "interval", "times", "speed", "cooldown",
   "special_param1", "special_param2", "special_param3"], [
  [1001, "奥术飞弹", HERO,   SET_MISSILE,   1, HT_ARCANE,   1000,    20, 0,  35,  25,  900,  150,  1, 1200,   1500,   40,     8,  0],
  [1002, "火球",     HERO,   SET_MISSILE,   1, HT_FIRE,     2500,    25, 1,  50,  80,  900,  200,  1,  800,   4000,   20,     0,  0],
  [1003, "冰锥",     HERO,   SET_MISSILE,   1, HT_ICE,      2000,    40, 0,   0,   0,  900,  150,  1, 1000,   2500,    4,     0,  0],
  [1004, "神圣冲击", HERO,   SET_WAVE,      0, HT_HOLY,     1500,    30, 0, 120,   0,  800,  400,  1,  450,  11000,    0,     0,  0],
  [1005, "火焰射线", HERO,   SET_CONTINUE,  1, HT_FIRE,      800,    16, 0,  20, 100,  800,  300,  8,    0,   8500,    0,     0,  0],
  [1006, "连环闪电", HERO,   SET_LIGHTNING, 1, HT_THUNDER,  2100,    42, 0,  70,  35,  750,  300,  1,    0,   6000,    3,     0,  0],
  [1007, "霜冻之环", HERO,   SET_AREA,      1, HT_ICE,      2300,    46, 0, 150, 100,  700, 1000,  1,    0,  12000, 1008,     0,  0],
  [1008, "奥术旋涡", HERO,   SET_CONTINUE,  0, HT_ARCANE,    700,    14, 0,  80, 100,  650,  300, 24,  100,  18000,    3,     0,  0],
  [1009, "火焰冲击", HERO,   SET_AREA,      1, HT_FIRE,     2200,    44, 0,  80, 100,  750, 1000,  1,    0,   8000,   10,   500,  0],
  [1010, "圣诫",     HERO,   SET_AREA,      1, HT_HOLY,     1100,    22, 0, 120, 100,  750,   50,  1,    0,   8500,   40,     0,  0],
  [1011, "电网",     HERO,   SET_AREA,      0, HT_THUNDER,  3500,    70, 0, 100, 100,  350, 1500,  1,    0,  14000,    0,     0,  0],
  [1012, "奥能聚焦", HERO,   SET_CONTINUE,  1, HT_ARCANE,    550,    11, 0,  35, 100,  700,  300, 24,  100,   9000,    0,     0,  0],
  [1013, "雷击",     HERO,   SET_AREA,      1, HT_THUNDER,  3600,    72, 1,  40,  50,  800,  300,  1,    0,   4000,    0,     0,  0],
  [1014, "暴风雪",   HERO,   SET_CONTINUE,  0, HT_ICE,       450,     9, 0, 360, 100,  800, 1000,  5,    0,  24000,    0,     0,  0],
  [1015, "神圣宝珠", HERO,   SET_CONTINUE,  0, HT_HOLY,      600,    12, 0,  60, 100, 1000,  300, 80,  300,  10000,    0,     0,  0],
  [6001, "奥能反击", ROLE,   SET_WAVE,      0, HT_ARCANE,   1500,   450, 0, 720,   0,  800,  300,  1,  300,  60000,    1,     0,  0],
  [6002, "奥术贯穿", ROLE,   SET_MISSILE,   0, HT_ARCANE,   1500,   450, 0,  30,   0,  400,  150,  1, 1000,  10000,    3,    20, 12],
  [6003, "圣光闪耀", ROLE,   SET_AREA,      0, HT_HOLY,     2800,   840, 0, 120, 100,  700, 1500,  1,    0,  18000,    0,     0,  0],
  [6004, "雷霆之怒", ROLE,   SET_MISSILE,   0, HT_THUNDER,  3500,  1050, 1,  90,  75,  350,  150, 10,  800,  20000,   10,     0,  0],
  [6005, "烈凤冲击", ROLE,   SET_CONTINUE,  0, HT_FIRE,      700,   210, 0, 100, 100, 1000, 2000, 10,    0,   1000,   40, 60000,  2],
  [6006, "冰霜审判", ROLE,   SET_CONTINUE,  1, HT_ICE,      3500,  1050, 0, 150, 100,  700,  300,  5,    0,   8000,  200,     0,  0],
  [6007, "奥术流星", ROLE,   SET_AREA,      1, HT_ARCANE,   4500,  1350, 0, 150, 100,  750,  300,  3,    0,  16000, 2000,    10,  0],
  [6008, "光之镜",   ROLE,   SET_CONTINUE,  1, HT_HOLY,      500,   150, 1, 150,  50,  700,  300, 24,  100,  18000,    4,   100, 30],
  [7001, "神圣箭",   ARCHER, SET_MISSILE,   1, HT_HOLY,     1000,   200, 0,   0,  30,  800,  300,  1, 1200,   6000,    2,     0,  0],
  [7002, "奥术箭",   ARCHER, SET_MISSILE,   1, HT_ARCANE,   1000,   200, 0,  50, 100,  800,  300,  1, 1200,   6000,    0,     0,  0],
  [7003, "火焰箭",   ARCHER, SET_MISSILE,   1, HT_FIRE,     1000,   200, 0,  50, 100,  800,  300,  1, 1200,   6000,    0,     0,  0],
  [7004, "寒冰箭",   ARCHER, SET_MISSILE,   1, HT_ICE,      1000,   200, 0,   0,  30,  800,  300,  1, 1200,   6000,    2,     0,  0],
  [7005, "闪电箭",   ARCHER, SET_MISSILE,   1, HT_THUNDER,  1000,   200, 0,   0,  30,  800,  300,  1, 1200,   6000,    2,     0,  0],
  [7006, "神圣轰击", WIZARD, SET_AREA,      1, HT_HOLY,     2000,   400, 1,  60, 100,  650,  500,  1, 1200,  12000,    0,     0,  0],
  [7007, "奥术轰击", WIZARD, SET_AREA,      1, HT_ARCANE,   2000,   400, 1,  60, 100,  650,  500,  1, 1200,  12000,    0,     0,  0],
  [7008, "火焰轰击", WIZARD, SET_AREA,      1, HT_FIRE,     2000,   400, 1,  60, 100,  650,  500,  1, 1200,  12000,    0,     0,  0],
  [7009, "寒冰轰击", WIZARD, SET_AREA,      1, HT_ICE,      2000,   400, 1,  60, 100,  650,  500,  1, 1200,  12000,    0,     0,  0],
  [7010, "闪电轰击", WIZARD, SET_AREA,      1, HT_THUNDER,  2000,   400, 1,  60, 100,  650,  500,  1, 1200,  12000,    0,     0,  0],
  [9001, "神圣吐息", PET,    SET_WAVE,      0, HT_HOLY,    20000, 10000, 0, 720,   0, 1200,  500,  1,  600, 120000,    0,     0,  0],
  [9002, "奥术吐息", PET,    SET_WAVE,      0, HT_ARCANE,  20000, 10000, 0, 720,   0, 1200,  500,  1,  600, 120000,    0,     0,  0],
  [9003, "火焰吐息", PET,    SET_WAVE,      0, HT_FIRE,    20000, 10000, 0, 720,   0, 1200,  500,  1,  600, 120000,    0,     0,  0],
  [9004, "冰霜吐息", PET,    SET_WAVE,      0, HT_ICE,     20000, 10000, 0, 720,   0, 1200,  500,  1,  600, 120000,    0,     0,  0],
  [9005, "闪电吐息", PET,    SET_WAVE,      0, HT_THUNDER, 20000, 10000, 0, 720,   0, 1200,  500,  1,  600, 120000,    0,     0,  0],
]);

/** What only screens read, in the same order. */
const screens = grid<SkillRow>()(
  ["config_id", "unlock_level", "is_orb", "show_times", "show_interval", "show_explode_area",
   "shoot_sound_effect", "explode_sound_effect", "skill_desc"], [
  [1001,  1, 1, 0, 0, 0, "1001", "explode_1001", "弹道技能，发射速度快，升级后发射轮次和数量都会提升，还会分裂出次级飞弹"],
  [1002,  1, 1, 0, 0, 1, "1002", "explode_1002", "弹道技能，发射速度慢，自带爆炸效果，升级后获得燃烧效果"],
  [1003,  1, 1, 0, 0, 0, "1003", "0",            "弹道技能，发射速度中等，可穿透目标，升级后可在边缘反射并且可以减速目标"],
  [1004,  1, 1, 0, 0, 0, "1004", "0",            "弹道技能，发射冲击波伤害触碰到的敌人，升级后增加宽度和发射数量，还能造成减速和击退效果"],
  [1005,  1, 0, 1, 1, 0, "1005", "0",            "持续施法技能，伤害高但是范围小，升级后可以发射两道射线，并且大幅度提升持续时间。"],
  [1006,  3, 0, 0, 0, 0, "1006", "0",            "直伤技能，可以跳跃若干目标进行打击，伤害有效率高，升级后提升跳跃数量和发射次数"],
  [1007,  5, 0, 0, 0, 0, "1007", "0",            "直伤技能，伤害中等范围较大，可以冰冻怪物"],
  [1008,  7, 0, 1, 1, 0, "1008", "0",            "持续施法技能，伤害范围中等，可以聚拢目标，升级后可以提升持续时间和伤害范围"],
  [1009,  9, 0, 0, 0, 0, "1009", "0",            "直伤技能，伤害较高，升级后增加发射次数并且会留下地面燃烧效果"],
  [1010, 11, 0, 0, 0, 0, "1010", "explode_1010", "直伤技能，初始伤害范围较小，升级之后可以产生共鸣效果，极大提升伤害范围"],
  [1011, 13, 0, 0, 0, 0, "1011", "0",            "直伤技能，对近处目标造成范围伤害，升级后附带麻痹效果，并且可以多次发射和打击远处目标"],
  [1012, 15, 0, 1, 1, 0, "1012", "0",            "持续施法技能，伤害高范围小，升级可以增加持续时间并且大幅度提升对单一目标的伤害"],
  [1013, 17, 0, 0, 0, 1, "1013", "0",            "直伤技能，频率快伤害高，升级后可以提升打击范围，并且可以提升所有电系技能的伤害"],
  [1014, 19, 0, 1, 1, 0, "1014", "0",            "持续施法技能，全屏攻击，升级后可以增加施法时间和减速敌方"],
  [1015, 20, 0, 1, 1, 0, "1015", "explode_1015", "持续施法技能，伤害较高但不可控，升级后周期性造成大范围伤害和晕眩效果"],
  [6001,  1, 0, 0, 0, 0, "6001", "0",            "直伤技能，城墙受到攻击时发动，对敌方所有单位造成伤害。只能发动1次。"],
  [6002,  1, 1, 0, 0, 0, "6002", "0",            "弹道技能，任意释放20个魔法之后充能完毕，当有单位靠近城墙时，发射一排弹幕，每个弹幕可以穿透3个目标。"],
  [6003,  1, 0, 0, 0, 0, "6003", "0",            "射线技能，攻击一条直线上的目标，造成一次高额伤害。"],
  [6004,  1, 1, 0, 0, 1, "0",    "0",            "召唤一个雷神印记，快速攻击靠近城墙的所有目标10次，射程内每多一个怪，攻击次数加1，最大不超过20次。"],
  [6005,  1, 0, 0, 0, 1, "0",    "0",            "召唤凤凰随机攻击场上的敌人，随着战斗时间变长，召唤的凤凰会逐渐增加"],
  [6006,  1, 0, 0, 0, 1, "0",    "0",            "对范围内敌人造成5次伤害，如果范围内的敌人只有1个，那么这个目标额外受到200%独立增伤。"],
  [6007,  1, 0, 0, 0, 1, "0",    "0",            "召唤3颗奥术流星攻击随机目标，每次施法后，下一次施法会多召唤1颗流星，最多10颗。"],
  [6008,  1, 0, 0, 0, 1, "0",    "0",            "召唤3面光之镜发射穿透激光，集火攻击射程内血量最高的敌人。命中的敌人会同时受到三道激光的伤害。"],
  [7001,  1, 1, 0, 0, 0, "7001", "0",            "发射一支带有穿透效果的神圣伤害箭矢，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7002,  1, 1, 0, 0, 0, "7001", "0",            "发射一支奥术伤害箭矢，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7003,  1, 1, 0, 0, 0, "7001", "0",            "发射一支火焰伤害箭矢，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7004,  1, 1, 0, 0, 0, "7001", "0",            "发射一支带有穿透效果的冰霜伤害箭矢，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7005,  1, 1, 0, 0, 0, "7001", "0",            "发射一支带有穿透效果的雷电伤害箭矢，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7006,  1, 0, 0, 0, 1, "7001", "0",            "使用神圣力量轰击小范围目标，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7007,  1, 0, 0, 0, 1, "7001", "0",            "使用奥术力量轰击小范围目标，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7008,  1, 0, 0, 0, 1, "7001", "0",            "使用火焰力量轰击小范围目标，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7009,  1, 0, 0, 0, 1, "7001", "0",            "使用寒冰力量轰击小范围目标，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [7010,  1, 0, 0, 0, 1, "7001", "0",            "使用闪电力量轰击小范围目标，战斗中随着英雄学习更多魔法，这个技能会升级"],
  [9001,  1, 0, 0, 0, 0, "0",    "0",            "使用神圣力量攻击全场目标"],
  [9002,  1, 0, 0, 0, 0, "0",    "0",            "使用奥术力量攻击全场目标"],
  [9003,  1, 0, 0, 0, 0, "0",    "0",            "使用火焰力量攻击全场目标"],
  [9004,  1, 0, 0, 0, 0, "0",    "0",            "使用寒冰力量攻击全场目标"],
  [9005,  1, 0, 0, 0, 0, "0",    "0",            "使用闪电力量攻击全场目标"],
]);

export const st_skill = keyed("config_id", battle.map((row, i): SkillRow =>
  Object.assign(row, screens[i], { uplevel_item: row.skill_type === HERO ? row.config_id : 0, spellsurge: 100 })));
