import { grid, keyed, series } from "../table.ts";
import { EnemyAttr } from "./EnemyAttr.ts";
import { EnemySkillType } from "./EnemySkillType.ts";

/** A monster. Times in milliseconds, distances in pixels, speeds in pixels per second. */
export interface MonsterRow {
  config_id: number;
  /** 1: listed in the handbook. */
  book_show: number;
  monster_name: string;
  desc: string;
  /** 1 ordinary, 2 boss. */
  type: number;
  /** Skeleton. */
  model: string;
  /** How it dies: 0 in a gleam, 1 with a stain on the ground, 1022 to 1026 in the explosion of that element. */
  dead: number;
  /** Box that is hit, the feet at the bottom centre. */
  model_size_w: number;
  model_size_h: number;
  /** Scale in the handbook and on the stage screen, in per cent. */
  model_view_percent: number;
  has_shadow: number;
  /** Before the wave's multipliers. */
  hp_base: number;
  attack_base: number;
  /** Wind-up of a blow, and the time from one blow to the next. */
  pre_attack: number;
  attack_rate: number;
  base_move: number;
  /** Distance from the wall at which it stops and strikes; 1 is melee. */
  attack_range: number;
  /** Speed of its projectile, 0 when the blow lands at once. */
  attack_speed: number;
  /** What it can do, 0 for nothing, with its two arguments. */
  skill1: EnemySkillType | 0;
  skill1_arg1: number;
  skill1_arg2: number;
  skill2: EnemySkillType | 0;
  skill2_arg1: number;
  skill2_arg2: number;
  skill3: EnemySkillType | 0;
  skill3_arg1: number;
  skill3_arg2: number;
  /** An attribute, 0 for none, and what is added to it, in per mille. */
  property1: number;
  property1_num: number;
  property2: number;
  property2_num: number;
  property3: number;
  property3_num: number;
  fly?: boolean;
}

const {
  EST_START, EST_HALF_HP, EST_DEAD, EST_NEAR_WALL, EST_DEAD_ADD_HP, EST_DISAPPEAR, EST_CLEAR_DECREASE, EST_DEAD_CALL,
  EST_ATK_CALL, EST_BLINK, EST_DEAD_EXPLODE, EST_CLEAR_DEBUFF,
} = EnemySkillType;
/** Short, for the rows: all but the first say what a monster resists, or is weak to. */
const {
  ATTR_MISS: MISS, ATTR_DEF_CRIT_RATE: CRIT, ATTR_TOUGH: TOUGH,
  ATTR_HOLY_SUB: HOLY, ATTR_ARCANE_SUB: ARCANE, ATTR_FIRE_SUB: FIRE, ATTR_ICE_SUB: ICE, ATTR_THUNDER_SUB: THUNDER,
} = EnemyAttr;

const monsters = grid<MonsterRow>()(
  ["config_id", "monster_name", "model_size_w", "model_size_h", "hp_base", "attack_base", "attack_rate", "base_move",
   "attack_range", "attack_speed", "skill1", "skill1_arg1", "skill1_arg2",
   "property1", "property1_num", "property2", "property2_num", "desc"], [
  [1001, "老鼠刺客",      48,  44,   225,  20, 4000, 20,   1,    0, 0,                   0,   0, 0,          0, 0,          0, "成群钻出地缝的老鼠，单只不足为惧，数量才是它们的武器。"],
  [1002, "蝙蝠",          50,  40,   200,  15, 4000, 25,   1,    0, 0,                   0,   0, MISS,     100, 0,          0, "飞得忽上忽下，偶尔能闪开射来的魔法。"],
  [1003, "蜘蛛",          42,  40,   300,   7, 3000, 15, 200,  300, 0,                   0,   0, 0,          0, 0,          0, "不必爬到墙边，远远地吐丝就能伤到城墙。"],
  [1004, "僵尸",          52,  72,   400,  20, 4000, 20,   1,    0, 0,                   0,   0, 0,          0, 0,          0, "不知疼痛的行尸，挨了好几下也照样往前走。"],
  [1005, "石怪",          72,  70,   600,  20, 4000, 12,   1,    0, 0,                   0,   0, FIRE,     300, THUNDER, -300, "一块会走路的石头，走得慢，也格外耐打。"],
  [1006, "火甲虫",        60,  54,   400,  20, 4000, 15,   1,    0, 0,                   0,   0, FIRE,     300, ICE,     -300, "背着滚烫硬壳的甲虫，寒气能让它的壳裂开。"],
  [1007, "火石怪",        72,  70,   600,  20, 4000, 12,   1,    0, 0,                   0,   0, FIRE,     300, ICE,     -300, "岩浆里爬出来的石头，脚步沉重，皮厚难打。"],
  [1008, "火幼龙",        60,  64,   350,  10, 4000, 15, 200,  300, 0,                   0,   0, FIRE,     300, ICE,     -300, "还没长大的火龙，已经学会隔着老远喷吐火球。"],
  [1009, "冰灵",          50,  60,   350,  15, 4000, 20,   1,    0, 0,                   0,   0, ICE,      300, FIRE,    -300, "寒风凝成的精灵，一点火星就能让它消融。"],
  [1010, "冰绒怪",        70,  66,   550,  20, 4000, 15,   1,    0, 0,                   0,   0, ICE,      300, FIRE,    -300, "毛茸茸的大个子，一身绒毛不怕冷，只怕着火。"],
  [1011, "鹰身女妖",      64,  70,   350,  15, 4000, 20,   1,    0, EST_START,        1018,   0, THUNDER, -300, 0,          0, "一出场就俯冲一大段，留给你的时间不多。"],
  [1012, "史莱姆",        56,  44,   450,  15, 4000, 15,   1,    0, EST_START,        1010,   0, ARCANE,  -300, 0,          0, "黏糊糊的身体会慢慢长回来，要打就一口气打完。"],
  [1013, "树人",          84,  62,   600,  15, 4000, 12,   1,    0, EST_HALF_HP,      1019,   0, THUNDER,  300, FIRE,    -300, "受了重伤会扎根猛长，转眼就恢复近三成生命。"],
  [1014, "哥布林",        40,  42,   375,  15, 4000, 20,   1,    0, EST_DEAD,         1011,   0, FIRE,    -300, 0,          0, "谁倒下了，离得最近的同伴就会发狂，跑得更快，打得更凶。"],
  [1015, "眼怪",          56,  64,   350,  10, 4000, 15, 300, 1000, EST_START,        1014,   0, HOLY,    -300, 0,          0, "远远地射出光束。正面命中它最疼，爆炸和溅射要打折扣。"],
  [1016, "腐化兽人",      94,  86,   525,  20, 4000, 15,   1,    0, EST_NEAR_WALL,    1012, 300, HOLY,     300, ARCANE,  -300, "靠近城墙时突然冲锋，撞上来的第一下最重。"],
  [1017, "石像鬼",        84,  80,   500,  20, 4000, 15,   1,    0, EST_START,        1013,   0, ARCANE,  -300, 0,          0, "张开石翼挡下飞弹和冲击波，护住身后的同伴。"],
  [1018, "尸鬼",          54,  74,   450,  20, 4000, 15,   1,    0, EST_START,        1022,   0, HOLY,    -300, 0,          0, "飞弹、火球、冰锥和神圣冲击很难伤到它，换别的魔法试试。"],
  [1019, "女妖",          50,  74,   400,  10, 3000, 15, 200,  300, EST_BLINK,          60, 500, HOLY,    -300, 0,          0, "走近城墙后会一路闪现，眨眼间就到了能出手的地方。"],
  [1020, "幽灵",          38,  60,   400,  10, 4000, 15, 200,  300, EST_DEAD_ADD_HP,   100,  15, HOLY,    -300, 0,          0, "消散时把余力分给周围的怪物，为它们疗伤。"],
  [1021, "小金龙",        82,  96,  1225,  20, 4000, 20,   1,    0, EST_DISAPPEAR,       0,   0, 0,          0, 0,          0, "皮厚得惊人的小金龙，撞一下城墙就会飞走。"],
  [1022, "光元素",       104,  84,   625,  20, 4000, 15,   1,    0, 0,                   0,   0, HOLY,     850, CRIT,     300, "圣光凝成的元素，倒在城墙边会炸伤城墙。"],
  [1023, "神秘元素",     104,  84,   625,  20, 4000, 15,   1,    0, EST_CLEAR_DEBUFF, 6000,   0, ARCANE,   850, CRIT,     300, "奥术凝成的元素，倒在城墙边会炸伤城墙。"],
  [1024, "火元素",       104,  84,   625,  20, 4000, 15,   1,    0, 0,                   0,   0, FIRE,     850, CRIT,     300, "烈焰凝成的元素，倒在城墙边会炸伤城墙。"],
  [1025, "冰元素",       104,  84,   625,  20, 4000, 15,   1,    0, 0,                   0,   0, ICE,      850, CRIT,     300, "寒冰凝成的元素，倒在城墙边会炸伤城墙。"],
  [1026, "雷元素",       104,  84,   625,  20, 4000, 15,   1,    0, 0,                   0,   0, THUNDER,  850, CRIT,     300, "雷霆凝成的元素，倒在城墙边会炸伤城墙。"],
  [2001, "火甲虫首领",    88,  82,  6720, 100, 2000, 12,   1,    0, 0,                   0,   0, FIRE,     300, ICE,     -300, "虫群的王，硬壳里淌着岩浆。"],
  [2002, "火石怪首领",   120, 116,  8000, 100, 2000, 12,   1,    0, 0,                   0,   0, FIRE,     300, ICE,     -300, "一座会走路的火山，每一拳都让城墙发颤。"],
  [2003, "火龙首领",     130, 140,  6400,  30, 2000, 12, 200,  300, 0,                   0,   0, FIRE,     300, ICE,     -300, "停在半路就开始喷火，火球一颗接着一颗。"],
  [2004, "冰灵首领",     100, 120,  6400,  80, 2000, 12,   1,    0, 0,                   0,   0, ICE,      300, FIRE,    -300, "它走过的地方都结了霜，快点把火升起来。"],
  [2005, "冰绒怪首领",   130, 124,  8000, 100, 2000, 12,   1,    0, 0,                   0,   0, ICE,      300, FIRE,    -300, "雪山上最老的绒怪，血厚得让人绝望，好在毛还是怕火。"],
  [2006, "鹰身女妖首领", 130, 140,  6400,  80, 2000, 15,   1,    0, 0,                   0,   0, THUNDER, -300, 0,          0, "比别的首领都快，羽毛却最招雷电。"],
  [2007, "史莱姆首领",   140, 110,  8000,  80, 2000, 12,   1,    0, EST_START,        1023,   0, ARCANE,  -300, 0,          0, "吞下整群同伴的大史莱姆，伤口会自己慢慢合上。"],
  [2008, "树人首领",     150, 130,  8800,  80, 2000, 12,   1,    0, EST_HALF_HP,      1019,   0, THUNDER,  300, FIRE,    -300, "打到一半它会重新抽枝，别让它喘过气来。"],
  [2009, "哥布林首领",   110, 116,  7200,  80, 2000, 12,   1,    0, EST_ATK_CALL,     1014,   2, FIRE,    -300, 0,          0, "每挥一次棒子，就有两个哥布林跳出来帮忙。"],
  [2010, "眼怪首领",     130, 140,  7200,  30, 2000, 12, 300, 1000, EST_START,        1020,   0, HOLY,    -300, 0,          0, "巨眼的光束隔着老远就能烧到城墙。正面命中它最疼。"],
  [2011, "腐化兽人首领", 160, 150,  8000, 100, 2000, 12,   1,    0, EST_NEAR_WALL,    1055, 300, HOLY,     300, ARCANE,  -300, "看见城墙就红了眼，冲锋的第一击足以砸开缺口。"],
  [2012, "石像鬼首领",   150, 146,  8000, 100, 2000, 12,   1,    0, EST_START,        1013,   0, ARCANE,  -300, 0,          0, "展开双翼就是一面石墙，飞弹和冲击波都过不去。"],
  [2013, "尸鬼首领",     120, 150,  7200, 100, 2000, 12,   1,    0, EST_START,        1022,   0, HOLY,    -300, 0,          0, "飞弹、火球、冰锥和神圣冲击对它收效甚微。"],
  [2014, "女妖首领",     120, 150,  7200,  30, 2000, 12, 200,  300, 0,                   0,   0, HOLY,    -300, 0,          0, "隔着老远放声尖啸，声音打在墙上像石头一样重。"],
  [2015, "幽灵首领",     132, 140,  7200,  30, 2000, 12, 200,  300, EST_DEAD_CALL,    1020,   3, HOLY,    -300, 0,          0, "打散它还没完，三只幽灵会从雾里钻出来。"],
  [2016, "瘟疫之眼",     300, 320, 15000,  50, 4000, 12, 300, 1000, EST_DEAD_CALL,    1015,   5, ARCANE,   400, 0,          0, "瘟疫长出的巨眼，闭上之后会裂成五只眼怪。"],
  [2017, "炎魔",         380, 420, 15000, 150, 4000, 12,   1,    0, EST_HALF_HP,      1049,   0, FIRE,     400, 0,          0, "受了重伤才算醒来，从此走得更快，出手快上数倍。"],
  [2018, "自然之灵",     398, 440, 15000,  50, 4000, 12, 300,  300, EST_ATK_CALL,     1013,   5, THUNDER,  400, 0,          0, "森林听它的话，每次出手都会唤来五个树人。"],
]);

/** A monster as its line above has it. */
type Written = (typeof monsters)[number];

/** Weak and strong points, as its attributes have them. */
function resistances(row: Written) {
  const elements: Record<number, string> = { [HOLY]: "神圣", [ARCANE]: "奥术", [FIRE]: "火系", [ICE]: "冰系", [THUNDER]: "雷系" };
  const points = [[row.property1, row.property1_num], [row.property2, row.property2_num]];
  const list = (sign: number) => points.filter(([, amount]) => amount * sign > 0).map(([id]) => elements[id]).filter(Boolean);
  return [["弱点", list(-1)] as const, ["抗性", list(1)] as const]
    .filter(([, found]) => found.length > 0)
    .map(([label, found]) => `${label}：${found.join("、")}`)
    .join("　");
}

/** Spirits leave nothing behind. */
const SPIRITS = [1009, 1019, 1020, 2004, 2014, 2015];

const common = { property3: 0, property3_num: 0, skill3: 0, skill3_arg1: 0, skill3_arg2: 0 };
/** Ordinary monsters dash in. */
const ordinary = { ...common, type: 1, skill2: EST_START, skill2_arg1: 103, skill2_arg2: 0 };
/** The elements burst at the wall. */
const element = { ...ordinary, skill3: EST_DEAD_EXPLODE, skill3_arg1: 50, skill3_arg2: 50 };
/** Bosses shake off all control in the end, and are hard to push. */
const boss = { ...common, type: 2, skill2: EST_CLEAR_DECREASE, skill2_arg1: 2021, skill2_arg2: 90000, property3: TOUGH, property3_num: 300 };
const greatBoss = { ...boss, skill2_arg2: 60000, property3_num: 500, skill3: EST_START, skill3_arg1: 1048 };

function complete(row: Written): MonsterRow {
  const { config_id: id } = row;
  const isElement = id >= 1022 && id <= 1026;
  const kind = id >= 2016 ? greatBoss : id >= 2001 ? boss : isElement ? element : ordinary;
  return Object.assign(row, kind, {
    desc: [row.desc, resistances(row)].filter(Boolean).join("\n"),
    book_show: 1,
    model: `${id}`,
    dead: isElement ? id : SPIRITS.includes(id) ? 0 : 1,
    // all stand about as high on a page
    model_view_percent: Math.round(11000 / row.model_size_h),
    has_shadow: 1,
    pre_attack: 300,
  });
}

/** Monsters that neither walk nor strike by themselves. */
const still = (config_id: number, monster_name: string, hp_base: number, width: number, desc: string): MonsterRow => ({
  config_id,
  book_show: 0,
  monster_name,
  desc,
  type: 1,
  model: `${config_id}`,
  dead: 0,
  model_size_w: width,
  model_size_h: 100,
  model_view_percent: 110,
  has_shadow: 1,
  hp_base,
  attack_base: 0,
  pre_attack: 0,
  attack_rate: 0,
  base_move: 0,
  attack_range: 0,
  attack_speed: 0,
  skill1: 0,
  skill1_arg1: 0,
  skill1_arg2: 0,
  skill2: 0,
  skill2_arg1: 0,
  skill2_arg2: 0,
  property1: 0,
  property1_num: 0,
  property2: 0,
  property2_num: 0,
  ...common,
});

export const st_monster = keyed("config_id", [
  ...monsters.map(complete),
  // The dragon. All parts share one height: it sets how fast they turn.
  still(3001, "巨龙之首", 0, 80, "刀枪不入的龙头，只能打碎它身后的龙身，把它一节一节拖回去。"),
  still(3002, "巨龙之躯", 0, 80, "覆满鳞片的龙身，每打碎一节，巨龙就后退一步。"),
  still(3003, "巨龙秘躯", 0, 80, "嵌着魔法宝石的龙身，打碎它就能立刻升级。"),
  // The five lanes of a duel.
  ...series(1, 5, lane => still(
    9000 + lane, `${["神圣", "奥术", "火焰", "冰霜", "雷电"][lane - 1]}棋子`, 10000, 110, "守着一路的棋子，谁打出的伤害更高，它就站在谁那边。",
  )),
]);
