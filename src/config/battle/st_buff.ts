import { grid, keyed } from "../table.ts";
import { BuffType } from "./BuffType.ts";
import { EnemyAttr } from "./EnemyAttr.ts";

/** Something that a monster carries for a while: a burn, a slow, a shield, a changed attribute. */
export interface BuffRow {
  /** Of two effects of one type, the higher id wins. */
  config_id: number;
  buff_name: string;
  buff_icon: number;
  /** Frame of the effect's card: 1 to 3, 0 for none. */
  warning: number;
  /** "0" when there is none. */
  desc: string;
  /** 1: harmful. Monsters that cleanse themselves end it. */
  isdebuff: number;
  /** 1: toughness shortens it, control immunity refuses it. */
  can_decrease: number;
  /** Says what it does with `arg1` and `arg3`. */
  buff_type: BuffType;
  arg1: number;
  /** Duration in milliseconds. */
  arg2: number;
  arg3: number;
  /** On the monster: 1 red, 2 frozen, 3 paralysed, 4 stunned, 5 on fire; 0 and 6 to 8 show nothing. */
  show_type: number;
}

const {
  BUFF_BURN, BUFF_SLOW, BUFF_DMG_ADD, BUFF_PALSY, BUFF_FROZEN, BUFF_BECRIT_ADD, BUFF_ADD_HP, BUFF_CRAZY, BUFF_IMPACT,
  BUFF_BLOCK, BUFF_MAIN_ADD, BUFF_STUN, BUFF_ADDHP_SUB, BUFF_ADD_ATTR, BUFF_IMMUNE_TOUGH, BUFF_FAST, BUFF_ON_DEAD,
  BUFF_NO_FROZ, BUFF_NO_PALSY, BUFF_NO_STUN, BUFF_NO_SLOW, BUFF_DEF_TIMES, BUFF_SEND_DMG_SUB, BUFF_DRAGON,
  BUFF_BURN2, BUFF_DMG_OVERLAY,
} = BuffType;
const {
  ATTR_MISS, ATTR_DEF_CRIT_RATE, ATTR_DEF_CRIT_DMG, ATTR_TOUGH, ATTR_HOLY_SUB, ATTR_ARCANE_SUB, ATTR_FIRE_SUB,
  ATTR_ICE_SUB, ATTR_THUNDER_SUB, ATTR_DMG_SUB,
} = EnemyAttr;

/** Longer than any battle. */
const BATTLE = 5_000_000;

/** What skills, cards and monsters do to a monster. */
const effects = grid<BuffRow>()(
  ["config_id", "buff_name", "isdebuff", "can_decrease", "buff_type", "arg1", "arg2", "arg3", "show_type", "warning", "desc"], [
  [ 101, "1秒晕眩",        0, 1, BUFF_STUN,                         0,   1000,    0, 4, 0, "0"],
  [ 102, "2秒晕眩",        0, 1, BUFF_STUN,                         0,   2000,    0, 4, 0, "0"],
  [ 103, "全怪极速入场",   0, 0, BUFF_CRAZY,                      100,   4000,    0, 0, 0, "0"],
  [ 104, "全怪极速入场+",  0, 0, BUFF_CRAZY,                       50,   4000,    0, 0, 0, "0"],
  [1001, "灼烧",           1, 0, BUFF_BURN,                      2000,   8000,    0, 5, 0, "0"],
  [1002, "灼烧+",          1, 0, BUFF_BURN,                      1500,  12000,    0, 5, 0, "0"],
  [1003, "减速",           1, 1, BUFF_SLOW,                        30,   2000,    0, 6, 0, "0"],
  [1004, "易伤",           1, 0, BUFF_DMG_ADD,                     20,   5000,    0, 0, 0, "0"],
  [1005, "易伤",           1, 0, BUFF_DMG_ADD,                     25,   5000,    0, 0, 0, "0"],
  [1006, "易伤",           1, 0, BUFF_DMG_ADD,                     40,   5000,    0, 0, 0, "0"],
  [1007, "麻痹",           1, 1, BUFF_PALSY,                        0,   1500,    0, 3, 0, "0"],
  [1008, "冻结",           1, 1, BUFF_FROZEN,                       0,   2000,    0, 2, 0, "0"],
  [1009, "易暴",           1, 0, BUFF_BECRIT_ADD,                 500,   6000,    0, 0, 0, "0"],
  [1010, "史莱姆回血",     0, 0, BUFF_ADD_HP,                    5000, BATTLE,    3, 0, 0, "0"],
  [1011, "哥布林狂暴",     0, 0, BUFF_CRAZY,                      100, BATTLE,   50, 1, 0, "0"],
  [1012, "腐化兽人冲锋",   0, 0, BUFF_IMPACT,                     150, BATTLE,  200, 1, 0, "0"],
  [1013, "石像鬼格挡法球", 0, 0, BUFF_BLOCK,                        0, BATTLE,    0, 0, 0, "0"],
  [1014, "眼魔",           0, 0, BUFF_MAIN_ADD,                    25, BATTLE,    0, 0, 0, "0"],
  [1015, "回音晕眩",       1, 1, BUFF_STUN,                         0,   1000,    0, 4, 0, "0"],
  [1016, "回血效果减少",   1, 0, BUFF_ADDHP_SUB,                   75,   5000,    0, 0, 0, "0"],
  [1017, "抗冻结",         0, 0, BUFF_NO_FROZ,                      1, BATTLE,    0, 0, 0, "0"],
  [1018, "鸟极速入场",     0, 0, BUFF_CRAZY,                      150,   6000,    0, 0, 0, "0"],
  [1019, "树回血",         0, 0, BUFF_ADD_HP,                     500,   2000,    7, 0, 0, "0"],
  [1020, "眼魔首领",       0, 0, BUFF_MAIN_ADD,                    25, BATTLE,    0, 0, 0, "0"],
  [1021, "减速",           1, 1, BUFF_SLOW,                        30,   5000,    0, 6, 0, "0"],
  [1022, "尸魔",           0, 0, BUFF_SEND_DMG_SUB,                65, BATTLE,    0, 0, 0, "0"],
  [1023, "史莱姆回血",     0, 0, BUFF_ADD_HP,                    5000, BATTLE,    3, 0, 0, "0"],
  [1024, "冻结",           1, 1, BUFF_FROZEN,                       0,   4000,    0, 2, 0, "0"],
  [1025, "抗麻痹",         0, 0, BUFF_NO_PALSY,                     1, BATTLE,    0, 0, 0, "0"],
  [1026, "抗晕眩",         0, 0, BUFF_NO_STUN,                      1, BATTLE,    0, 0, 0, "0"],
  [1027, "麻痹",           0, 1, BUFF_PALSY,                        0,   2000,    0, 3, 0, "0"],
  [1028, "神圣削弱",       1, 0, BUFF_ADD_ATTR,         ATTR_HOLY_SUB,   5000, -100, 0, 3, "0"],
  [1029, "奥术削弱",       1, 0, BUFF_ADD_ATTR,       ATTR_ARCANE_SUB,   5000, -100, 0, 3, "0"],
  [1030, "火焰削弱",       1, 0, BUFF_ADD_ATTR,         ATTR_FIRE_SUB,   5000, -100, 0, 3, "0"],
  [1031, "冰霜削弱",       1, 0, BUFF_ADD_ATTR,          ATTR_ICE_SUB,   5000, -100, 0, 3, "0"],
  [1032, "雷电削弱",       1, 0, BUFF_ADD_ATTR,      ATTR_THUNDER_SUB,   5000, -100, 0, 3, "0"],
  [1033, "神圣削弱",       1, 0, BUFF_ADD_ATTR,         ATTR_HOLY_SUB,   5000, -250, 0, 3, "0"],
  [1034, "奥术削弱",       1, 0, BUFF_ADD_ATTR,       ATTR_ARCANE_SUB,   5000, -250, 0, 3, "0"],
  [1035, "火焰削弱",       1, 0, BUFF_ADD_ATTR,         ATTR_FIRE_SUB,   5000, -250, 0, 3, "0"],
  [1036, "冰霜削弱",       1, 0, BUFF_ADD_ATTR,          ATTR_ICE_SUB,   5000, -250, 0, 3, "0"],
  [1037, "雷电削弱",       1, 0, BUFF_ADD_ATTR,      ATTR_THUNDER_SUB,   5000, -250, 0, 3, "0"],
  [1038, "神圣轰击减速",   1, 1, BUFF_SLOW,                        30,   1000,    0, 4, 0, "0"],
  [1039, "奥术轰击传送",   1, 1, BUFF_ADDHP_SUB,                   50,   5000,    0, 0, 0, "0"],
  [1040, "火焰轰击减治疗", 1, 1, BUFF_ADDHP_SUB,                   50,   6000,    0, 0, 0, "0"],
  [1041, "冰霜轰击冰冻",   1, 1, BUFF_FROZEN,                       0,   1500,    0, 2, 0, "0"],
  [1042, "雷电轰击麻痹",   1, 1, BUFF_PALSY,                        0,   1000,    0, 3, 0, "0"],
  [1043, "神圣轰击减速",   1, 1, BUFF_SLOW,                        30,   5000,    0, 4, 0, "0"],
  [1044, "奥术轰击传送",   1, 1, BUFF_ADDHP_SUB,                   50,   5000,    0, 0, 0, "0"],
  [1045, "火焰轰击减治疗", 1, 1, BUFF_ADDHP_SUB,                   75,   6000,    0, 0, 0, "0"],
  [1046, "冰霜轰击冰冻",   1, 1, BUFF_FROZEN,                       0,   3000,    0, 2, 0, "0"],
  [1047, "雷电轰击麻痹",   1, 1, BUFF_PALSY,                        0,   2000,    0, 3, 0, "0"],
  [1048, "巨大BOSS",       0, 0, BUFF_SEND_DMG_SUB,                40, BATTLE,    0, 0, 0, "0"],
  [1049, "所有BOSS狂暴",   0, 0, BUFF_CRAZY,                       50, BATTLE,   75, 1, 0, "0"],
  [1050, "回音晕眩",       1, 1, BUFF_STUN,                         0,   1500,    0, 4, 0, "0"],
  [1051, "抗冻结",         0, 0, BUFF_NO_FROZ,                      1, BATTLE,    0, 0, 3, "免疫冻结"],
  [1052, "抗麻痹",         0, 0, BUFF_NO_PALSY,                     1, BATTLE,    0, 0, 3, "免疫麻痹"],
  [1053, "抗晕眩",         0, 0, BUFF_NO_STUN,                      1, BATTLE,    0, 0, 3, "免疫晕眩"],
  [1054, "抗减速",         0, 0, BUFF_NO_SLOW,                      1, BATTLE,    0, 0, 3, "免疫减速"],
  [1055, "腐化兽人冲锋",   0, 0, BUFF_IMPACT,                     150, BATTLE,  200, 1, 0, "0"],
  [1056, "暴风雪易伤",     1, 0, BUFF_DMG_OVERLAY,                  3, BATTLE, 1003, 0, 0, "0"],
  [1099, "圣光闪耀晕眩",   1, 1, BUFF_STUN,                         0,   5000,    0, 4, 0, "0"],
  [1100, "雷霆之怒",       0, 0, BUFF_PALSY,                        0,   4000,    0, 3, 0, "0"],
  [1101, "抗爆伤削弱",     1, 0, BUFF_ADD_ATTR,     ATTR_DEF_CRIT_DMG,  20000, -750, 0, 2, "抗爆伤降低75%"],
  [1102, "减速",           1, 1, BUFF_SLOW,                        50,   5000,    0, 6, 0, "0"],
  [1103, "易伤",           1, 0, BUFF_DMG_ADD,                     45,   1000,    0, 0, 0, "0"],
  [1104, "凤凰灼烧",       1, 0, BUFF_BURN2,                     1500,  12000,    0, 5, 0, "0"],
]);

/** What a stage, a dragon or a tower gives its monsters before the battle. Shown to the player, and never ends. */
const affixes = grid<BuffRow>()(
  ["config_id", "buff_name", "buff_icon", "warning", "buff_type", "arg1", "arg3", "show_type", "desc"], [
  // elite stages and bosses
  [2001, "灵敏I",        2001, 1, BUFF_ADD_ATTR,              ATTR_MISS, 180, 0, "闪避率提高18%"],
  [2002, "灵敏II",       2002, 2, BUFF_ADD_ATTR,              ATTR_MISS, 240, 0, "闪避率提高24%"],
  [2003, "灵敏III",      2003, 3, BUFF_ADD_ATTR,              ATTR_MISS, 300, 0, "闪避率提高30%"],
  [2004, "坚韧I",        2004, 1, BUFF_ADD_ATTR,           ATTR_DMG_SUB, 120, 0, "受到的所有伤害降低12%"],
  [2005, "坚韧II",       2005, 2, BUFF_ADD_ATTR,           ATTR_DMG_SUB, 150, 0, "受到的所有伤害降低15%"],
  [2006, "坚韧III",      2006, 3, BUFF_ADD_ATTR,           ATTR_DMG_SUB, 180, 0, "受到的所有伤害降低18%"],
  [2007, "急速I",        2007, 1, BUFF_FAST,                         27,   0, 7, "移动速度提高27%"],
  [2008, "急速II",       2008, 2, BUFF_FAST,                         36,   0, 7, "移动速度提高36%"],
  [2009, "急速III",      2009, 3, BUFF_FAST,                         45,   0, 7, "移动速度提高45%"],
  [2010, "重生I",        2010, 1, BUFF_ON_DEAD,                       8,   0, 0, "受到致命伤害时，回血8%"],
  [2011, "重生II",       2011, 2, BUFF_ON_DEAD,                      12,   0, 0, "受到致命伤害时，回血12%"],
  [2012, "重生III",      2012, 3, BUFF_ON_DEAD,                      20,   0, 0, "受到致命伤害时，回血20%"],
  [2013, "抗冻结",       2013, 3, BUFF_NO_FROZ,                       1,   0, 0, "免疫冻结"],
  [2014, "抗麻痹",       2014, 3, BUFF_NO_PALSY,                      1,   0, 0, "免疫麻痹"],
  [2015, "抗晕眩",       2015, 3, BUFF_NO_STUN,                       1,   0, 0, "免疫晕眩"],
  [2016, "抗减速",       2016, 3, BUFF_NO_SLOW,                       1,   0, 0, "免疫减速"],
  [2017, "魔法外壳I",    2017, 1, BUFF_DEF_TIMES,                     2,   0, 0, "免疫最初受到的2次伤害"],
  [2018, "魔法外壳II",   2018, 2, BUFF_DEF_TIMES,                     3,   0, 0, "免疫最初受到的3次伤害"],
  [2019, "魔法外壳III",  2019, 3, BUFF_DEF_TIMES,                     4,   0, 0, "免疫最初受到的4次伤害"],
  [2020, "魔王之躯",     2020, 3, BUFF_ADD_ATTR,             ATTR_TOUGH, 300, 0, "韧性提高30%，控制效果更短，更难击退"],
  [2021, "全部免疫",        0, 0, BUFF_IMMUNE_TOUGH,                  0,   0, 8, ""],
  // the dragon
  [3001, "虚无鳞片",     3001, 2, BUFF_ADD_ATTR,              ATTR_MISS, 200, 0, "闪避率提高20%"],
  [3002, "粗糙鳞片",     3002, 2, BUFF_ADD_ATTR,     ATTR_DEF_CRIT_RATE, 100, 0, "抗暴击提高10%"],
  [3003, "坚硬鳞片",     3003, 2, BUFF_ADD_ATTR,      ATTR_DEF_CRIT_DMG, 200, 0, "抗爆伤提高20%"],
  [3004, "神圣抗性",     3004, 2, BUFF_ADD_ATTR,          ATTR_HOLY_SUB, 400, 0, "受到的神圣伤害降低40%"],
  [3005, "奥术抗性",     3005, 2, BUFF_ADD_ATTR,        ATTR_ARCANE_SUB, 400, 0, "受到的奥术伤害降低40%"],
  [3006, "火焰抗性",     3006, 2, BUFF_ADD_ATTR,          ATTR_FIRE_SUB, 400, 0, "受到的火焰伤害降低40%"],
  [3007, "冰霜抗性",     3007, 2, BUFF_ADD_ATTR,           ATTR_ICE_SUB, 400, 0, "受到的冰霜伤害降低40%"],
  [3008, "雷电抗性",     3008, 2, BUFF_ADD_ATTR,       ATTR_THUNDER_SUB, 400, 0, "受到的雷电伤害降低40%"],
  [3009, "魔法鳞片",     3009, 2, BUFF_DEF_TIMES,                     3,   0, 0, "免疫最初受到的1次伤害"],
  [3010, "再生鳞片",     3010, 2, BUFF_ADD_HP,                    10000,   2, 0, "每10秒恢复2%最大生命值"],
  [3011, "强化虚无鳞片", 3001, 3, BUFF_ADD_ATTR,              ATTR_MISS, 300, 0, "闪避率提高30%"],
  [3012, "强化粗糙鳞片", 3002, 3, BUFF_ADD_ATTR,     ATTR_DEF_CRIT_RATE, 200, 0, "抗暴击提高20%"],
  [3013, "强化坚硬鳞片", 3003, 3, BUFF_ADD_ATTR,      ATTR_DEF_CRIT_DMG, 400, 0, "抗爆伤提高40%"],
  [3014, "强化神圣抗性", 3004, 3, BUFF_ADD_ATTR,          ATTR_HOLY_SUB, 800, 0, "受到的神圣伤害降低80%"],
  [3015, "强化奥术抗性", 3005, 3, BUFF_ADD_ATTR,        ATTR_ARCANE_SUB, 800, 0, "受到的奥术伤害降低80%"],
  [3016, "强化火焰抗性", 3006, 3, BUFF_ADD_ATTR,          ATTR_FIRE_SUB, 800, 0, "受到的火焰伤害降低80%"],
  [3017, "强化冰霜抗性", 3007, 3, BUFF_ADD_ATTR,           ATTR_ICE_SUB, 800, 0, "受到的冰霜伤害降低80%"],
  [3018, "强化雷电抗性", 3008, 3, BUFF_ADD_ATTR,       ATTR_THUNDER_SUB, 800, 0, "受到的雷电伤害降低80%"],
  [3019, "强化魔法鳞片", 3009, 3, BUFF_DEF_TIMES,                     3,   0, 0, "免疫最初受到的3次伤害"],
  [3020, "强化再生鳞片", 3010, 3, BUFF_ADD_HP,                    10000,   5, 0, "每10秒恢复5%最大生命值"],
  [3021, "巨龙抗性",        0, 3, BUFF_DRAGON,                       65,   0, 0, "0"],
  [3022, "魔法外壳MAX",  2019, 3, BUFF_DEF_TIMES,                    99,   0, 0, "免疫最初受到的99次伤害"],
  // the element tower
  [4001, "灵敏I",        2001, 1, BUFF_ADD_ATTR,              ATTR_MISS, 300, 0, "闪避率提高30%"],
  [4002, "灵敏II",       2001, 1, BUFF_ADD_ATTR,              ATTR_MISS, 400, 0, "闪避率提高40%"],
  [4003, "灵敏III",      2002, 2, BUFF_ADD_ATTR,              ATTR_MISS, 500, 0, "闪避率提高50%"],
  [4004, "灵敏IV",       2002, 2, BUFF_ADD_ATTR,              ATTR_MISS, 600, 0, "闪避率提高60%"],
  [4005, "灵敏V",        2003, 3, BUFF_ADD_ATTR,              ATTR_MISS, 700, 0, "闪避率提高70%"],
  [4006, "坚韧I",        2004, 1, BUFF_ADD_ATTR,             ATTR_TOUGH, 200, 0, "韧性提高20%，控制效果更短，更难击退"],
  [4007, "坚韧II",       2004, 1, BUFF_ADD_ATTR,             ATTR_TOUGH, 250, 0, "韧性提高25%，控制效果更短，更难击退"],
  [4008, "坚韧III",      2005, 2, BUFF_ADD_ATTR,             ATTR_TOUGH, 300, 0, "韧性提高30%，控制效果更短，更难击退"],
  [4009, "坚韧IV",       2005, 2, BUFF_ADD_ATTR,             ATTR_TOUGH, 350, 0, "韧性提高35%，控制效果更短，更难击退"],
  [4010, "坚韧V",        2006, 3, BUFF_ADD_ATTR,             ATTR_TOUGH, 400, 0, "韧性提高40%，控制效果更短，更难击退"],
  [4011, "急速I",        2007, 1, BUFF_FAST,                         10,   0, 0, "移动速度提高10%"],
  [4012, "急速II",       2007, 1, BUFF_FAST,                         20,   0, 0, "移动速度提高20%"],
  [4013, "急速III",      2008, 2, BUFF_FAST,                         30,   0, 0, "移动速度提高30%"],
  [4014, "急速IV",       2008, 2, BUFF_FAST,                         40,   0, 0, "移动速度提高40%"],
  [4015, "急速V",        2009, 3, BUFF_FAST,                         50,   0, 0, "移动速度提高50%"],
  // the hard endless battle
  [5001, "超级灵敏",     2003, 3, BUFF_ADD_ATTR,              ATTR_MISS, 500, 0, "闪避率提高50%"],
  [5002, "超级坚韧",     2006, 3, BUFF_ADD_ATTR,           ATTR_DMG_SUB, 200, 0, "受到的所有伤害降低20%"],
  [5003, "超级顽强",     2019, 3, BUFF_ADD_ATTR,     ATTR_DEF_CRIT_RATE, 300, 0, "抗暴击提高30%"],
]);

export const st_buff = keyed("config_id", [
  ...effects.map(row => Object.assign(row, { buff_icon: 0 })),
  ...affixes.map(row => Object.assign(row, { isdebuff: 0, can_decrease: 0, arg2: BATTLE })),
]);
