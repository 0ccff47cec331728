import { grid, keyed, series } from "../table.ts";
import { cardText, nameOf } from "./cardText.ts";
import { SkillKind } from "./SkillKind.ts";
import { st_skill } from "./st_skill.ts";

/** A card of a battle: learns a skill, strengthens one, or helps the hero. */
export interface SkillCardRow {
  /** `card_id` and the level behind it. */
  config_id: number;
  /** 1: every hero with the skill can draw it. 0: only heroes who have opened it. */
  is_basic: number;
  /** The skill and the card's number, the same for both levels of a card. */
  card_id: number;
  level: number;
  /** 1: the card has a second level, which the skill book opens. */
  can_level_up: number;
  is_goldcard: number;
  card_name: string;
  card_desc: string;
  /** Picture, and the group under which screens list the card. */
  card_icon: number;
  /** 1 learns a skill, 2 strengthens one, 0 is never drawn in common battles. */
  available_condition: number;
  /** Cards (`card_id`) that the hero must hold, every one of them. */
  available_args: number[];
  weight: number;
  /** Most copies in one battle. */
  card_num: number;
  /** 0 for cards of no skill. */
  skill_id: number;
  card_effect: number;
  effect_arg1: number;
  effect_arg2: number;
  effect_arg3: number;
  effect_arg4: number;
  effect_arg5: number;
}

/** A card as it is written below; both levels of a card stand in one line. */
interface Card {
  card_id: number;
  card_name: string;
  card_effect: number;
  /** `effect_arg1` to `effect_arg3`, 0 where left out. */
  args: number[];
  /** Those of the second level, which the skill book opens. */
  better: number[] | null;
  card_num: number;
  /** Cards that the hero must hold besides the skill. */
  needs: number[];
  weight: number;
  rarity: number;
}

const COMMON = 0;
const GOLD = 1;
/** Gold, and only for heroes whose gear or artifacts have opened it. */
const UNLOCK = 2;

/** What a hero can learn in battle. */
const learnable = grid<{ skill: number; weight: number; card_desc: string }>()(["skill", "weight", "card_desc"], [
  [1001, 100, "射出奥术飞弹，冷却最短的魔法"],
  [1002, 100, "掷出火球，命中后爆炸"],
  [1003, 100, "射出能穿透敌人的冰锥"],
  [1004, 150, "推出一道冲击波，扫过路上的敌人"],
  [1005, 150, "持续喷出射线，灼烧一条直线上的敌人"],
  [1006, 150, "劈下闪电，在敌人之间跳跃"],
  [1007, 150, "在敌人身上炸开霜环，冻结周围的敌人"],
  [1008, 150, "召唤四处游走的旋涡，把敌人聚到一起"],
  [1009, 150, "在敌人脚下引爆烈焰"],
  [1010, 150, "降下圣诫，震伤目标和周围的敌人"],
  [1011, 150, "张开电网，电击靠近城墙的一整排敌人"],
  [1012, 150, "光束紧盯一个敌人，直到它倒下"],
  [1013, 150, "引来落雷劈向敌人，伤害极高"],
  [1014, 150, "召来暴风雪，伤害全场敌人"],
  [1015, 150, "放出来回弹射的宝珠，撞伤碰到的敌人"],
]);

const heroCards = grid<Card>()(
  ["card_id", "card_name", "card_effect", "args", "better", "card_num", "needs", "weight", "rarity"], [
  [100102, "飞弹增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [100103, "飞弹齐射",      3, [1],          [1, 20],      3, [],                80, COMMON],
  [100104, "飞弹连射",      4, [1],          [1, 20],      2, [],                80, COMMON],
  [100105, "飞弹爆炸",      6, [],           null,         1, [100102],          60, GOLD],
  [100106, "分裂飞弹", 100106, [2],          null,         1, [],                80, COMMON],
  [100107, "强化分裂", 100106, [2],          null,         2, [100106],          80, COMMON],
  [100108, "爆发射击", 100108, [4, 1],       [3, 1],       1, [100104],          40, GOLD],
  [100109, "奥术破绽",      8, [1009],       null,         1, [100103],          80, COMMON],
  [100110, "终极飞弹",      2, [105],        null,         1, [100108],          80, UNLOCK],
  [100111, "致命飞弹", 100111, [],           null,         1, [100106],         300, UNLOCK],

  [100202, "火球增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [100203, "爆炎扩散",      5, [40],         [50],         3, [],                80, COMMON],
  [100204, "火球连发",      4, [1],          [1, 20],      2, [],                80, COMMON],
  [100205, "灼热火球",      8, [1002],       [1002, 1004], 1, [],                80, COMMON],
  [100206, "猛烈燃烧", 100206, [100],        null,         2, [100205],          80, COMMON],
  [100207, "余火叠燃", 100207, [],           null,         1, [100205],          60, GOLD],
  [100208, "疾速火球",      7, [20],         null,         1, [],                50, COMMON],
  [100209, "连珠火球", 600304, [300, 2],     null,         1, [100207],          80, UNLOCK],
  [100210, "燎原之火", 100209, [150, 100],   null,         1, [100204, 100205],  80, UNLOCK],

  [100302, "冰锥增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [100303, "冰锥齐射",      3, [1],          [1, 20],      3, [],                80, COMMON],
  [100304, "锋利冰锥", 100304, [2],          [3],          2, [],                80, COMMON],
  [100305, "折射冰锥", 100305, [1],          [2],          1, [],                60, GOLD],
  [100306, "多重折射", 100306, [1],          null,         1, [100305],          80, COMMON],
  [100307, "刺骨冰锥",      8, [1003],       null,         1, [],                80, COMMON],
  [100308, "爆炸冰锥",      9, [1007, 100],  null,         1, [100704, 100301],  80, GOLD],
  [100309, "碎冰一击",     11, [5],          null,         1, [100701, 100301],  80, COMMON],
  [100310, "折射冰雨", 100306, [1],          null,         1, [100304, 100305],  80, UNLOCK],
  [100311, "破甲冰锥", 100307, [150],        null,         1, [100304],          80, UNLOCK],

  [100402, "宽阔冲击",      5, [50],         [75],         3, [],                80, COMMON],
  [100403, "连续冲击",      4, [1],          [1, 20],      3, [],                80, COMMON],
  [100404, "冲击增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [100405, "快速冲击",      7, [20],         [30],         1, [],                50, COMMON],
  [100406, "震退冲击", 100406, [1003, 30],   null,         1, [],                80, COMMON],
  [100407, "神圣印记",      8, [1004],       null,         1, [100404],          80, COMMON],
  [100408, "圣光浪潮", 100408, [60],         null,         1, [100402],          60, GOLD],
  [100409, "终极冲击",      2, [120],        null,         1, [100404],          80, UNLOCK],
  [100410, "乘胜追击", 101305, [70, 80],     null,         1, [100406],          80, COMMON],

  [100502, "射线增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [100503, "持久射线",      4, [4],          [6],          3, [],                80, COMMON],
  [100504, "宽幅射线",      5, [100],        [150],        2, [],                80, COMMON],
  [100505, "点燃",          8, [1001, 1004], null,         1, [],                80, COMMON],
  [100506, "双重射线", 100506, [],           null,         1, [100503],          60, GOLD],
  [100507, "屠魔射线", 100507, [300],        null,         1, [100506],          80, COMMON],
  [100508, "嗜火射线", 100508, [1],          [2],          1, [100503],          60, GOLD],
  [100509, "终极射线",      2, [120],        null,         1, [100503],          80, UNLOCK],
  [100510, "扫荡射线", 100510, [3000],       null,         1, [100507, 100508],  80, UNLOCK],

  [100602, "闪电增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [100603, "分叉闪电",      3, [1],          [1, 20],      3, [],                80, COMMON],
  [100604, "跳跃闪电", 100604, [2],          [3],          2, [],                80, COMMON],
  [100605, "麻痹闪电",      8, [1007],       null,         1, [],                80, COMMON],
  [100606, "爆裂闪电",      6, [],           null,         1, [100602],          60, GOLD],
  [100607, "疾速闪电",      7, [20],         null,         1, [],                50, COMMON],
  [100608, "终结电弧", 100608, [300],        [400],        1, [100604],          60, GOLD],
  [100609, "引雷",     100609, [1013, 500],  null,         1, [100603, 101301],  80, COMMON],
  [100610, "终极闪电",      2, [120],        null,         1, [100602],          80, UNLOCK],
  [100611, "回旋闪电", 100611, [],           null,         1, [100610, 100603],  80, UNLOCK],

  [100702, "霜环增幅",      2, [85],         [120],        3, [],                80, COMMON],
  [100703, "霜环扩张",      5, [25],         [35],         3, [],                80, COMMON],
  [100704, "连续霜环",      4, [1],          null,         2, [],                80, COMMON],
  [100705, "疾速霜环",      7, [20],         null,         1, [],                50, COMMON],
  [100706, "深度冻结",      8, [1024],       [1024, 1005], 1, [],                80, COMMON],
  [100707, "连锁冰爆", 100707, [1, 5],       [2, 5],       1, [100704],          60, GOLD],
  [100708, "碎冰",     101305, [70, 150],    null,         1, [100703],          80, UNLOCK],
  [100709, "寒冬猎手", 100709, [30],         null,         1, [100706],          80, UNLOCK],

  [100802, "旋涡增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [100803, "旋涡扩张",      5, [30],         [45],         2, [],                80, COMMON],
  [100804, "持久旋涡",      4, [6],          [9],          2, [],                80, COMMON],
  [100805, "疾行旋涡", 100805, [50],         null,         1, [],                80, COMMON],
  [100806, "双子旋涡", 100806, [4],          [2],          1, [100804],          60, GOLD],
  [100807, "强力牵引", 100807, [3],          null,         1, [],                80, COMMON],
  [100808, "吞噬旋涡", 100808, [1],          null,         1, [100804],          60, GOLD],
  [100809, "终极旋涡",      2, [120],        null,         1, [100803],          80, UNLOCK],
  [100810, "奥术侵蚀",      8, [1005],       null,         1, [100804],          80, UNLOCK],

  [100902, "烈焰增幅",      2, [130],        [180],        3, [],                80, COMMON],
  [100903, "连环烈焰",      4, [1],          [1, 20],      3, [],                80, COMMON],
  [100904, "烈焰扩张",      5, [50],         [70],         2, [],                80, COMMON],
  [100905, "燃烧大地", 100905, [2000],       null,         2, [],                80, COMMON],
  [100906, "炽热大地",     10, [200],        [300],        2, [100905],          80, COMMON],
  [100907, "引燃",          8, [1001, 1004], null,         1, [],                80, COMMON],
  [100908, "烈焰焚身", 100908, [],           null,         1, [100907],          60, GOLD],
  [100909, "蔓延之火", 100909, [900],        null,         1, [100905],          60, GOLD],
  [100910, "爆心",     100910, [60],         null,         1, [100902],          80, UNLOCK],
  [100911, "烈焰之环", 100911, [],           null,         1, [100903],          80, UNLOCK],

  [101002, "圣诫增幅",      2, [150],        [200],        3, [],                80, COMMON],
  [101003, "圣诫扩张",      5, [40],         [60],         2, [],                80, COMMON],
  [101004, "圣诫共鸣", 101004, [],           null,         1, [],                120, GOLD],
  [101005, "共鸣增幅",     10, [150],        [200],        2, [101004],          80, COMMON],
  [101006, "疾速圣诫",      7, [20],         null,         1, [],                50, COMMON],
  [101007, "余音",     101007, [1000],       null,         1, [],                80, COMMON],
  [101008, "远方回响", 101008, [2],          [3],          1, [101004],          60, GOLD],
  [101009, "震慑之音",      8, [1015],       null,         1, [101006],          80, UNLOCK],
  [101010, "终极圣诫",      2, [120],        null,         1, [101002],          80, UNLOCK],

  [101102, "电网增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [101103, "连续电网",      4, [1],          [1, 20],      3, [],                80, COMMON],
  [101104, "远程电网",     13, [250, 40],    [350, 60],    2, [],                80, COMMON],
  [101105, "麻痹电网",      8, [1007],       null,         1, [],                80, COMMON],
  [101106, "高压电网", 101106, [80, 80],     [70, 100],    1, [101102],          60, GOLD],
  [101107, "疾速电网",      7, [20],         null,         1, [],                50, COMMON],
  [101108, "广域电网",      5, [100],        null,         1, [101103],          80, UNLOCK],
  [101109, "导电印记",      8, [1005],       null,         1, [101103],          80, UNLOCK],

  [101202, "聚焦增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [101203, "持久聚焦",      4, [6],          [9],          2, [],                80, COMMON],
  [101204, "聚焦爆裂",      6, [],           null,         1, [],                80, COMMON],
  [101205, "极限聚焦", 101205, [50],         [80],         2, [101202],          80, COMMON],
  [101206, "能量汲取", 101206, [1],          null,         1, [101203],          80, COMMON],
  [101207, "渐强光束", 101207, [5, 40],      null,         1, [101202],          60, GOLD],
  [101208, "疾速聚焦",      7, [20],         [30],         1, [],                50, COMMON],
  [101209, "爆裂扩张",      5, [100],        null,         1, [101204],          80, UNLOCK],
  [101210, "奥能侵蚀",      8, [1006],       null,         1, [101209],          80, UNLOCK],

  [101302, "雷击增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [101303, "连环雷击",      4, [1],          [1, 20],      3, [],                80, COMMON],
  [101304, "嗜血雷霆", 101304, [10],         null,         1, [],                80, COMMON],
  [101305, "雷霆处决", 101305, [50, 50],     [50, 80],     1, [101302],          80, COMMON],
  [101306, "雷击扩张",      5, [50],         null,         2, [],                80, COMMON],
  [101307, "天罚",     101307, [],           null,         1, [101303],          60, GOLD],
  [101308, "雷电共鸣", 101308, [5, 5, 10],   [5, 8, 10],   1, [101302],          60, GOLD],
  [101309, "麻痹雷击",      8, [1007],       null,         1, [],                80, COMMON],
  [101310, "终极雷击",      2, [150],        null,         1, [101307],          80, UNLOCK],

  [101402, "风雪增幅",      2, [50],         [75],         3, [],                80, COMMON],
  [101403, "持久风雪",      4, [1],          [2],          3, [],                80, COMMON],
  [101404, "刺骨寒风",      8, [1021, 1056], null,         1, [],                80, COMMON],
  [101405, "凛冬将至", 101405, [40],         [70],         1, [101402],          80, COMMON],
  [101406, "疾速风雪",      7, [20],         null,         1, [],                50, COMMON],
  [101407, "永冻",     101407, [5, 1000],    null,         1, [101404, 100701],  80, COMMON],
  [101408, "冰雪共舞", 101408, [1003, 1],    [1003, 2],    1, [101403, 100301],  60, GOLD],
  [101409, "绝境风雪", 101409, [1000],       null,         1, [101403],          80, UNLOCK],
  [101410, "生命之雪", 101410, [300, 1],     null,         1, [101409],          80, UNLOCK],

  [101502, "宝珠增幅",      2, [70],         [100],        3, [],                80, COMMON],
  [101503, "宝珠扩张",      5, [25],         [35],         2, [],                80, COMMON],
  [101504, "疾行宝珠", 101504, [30, 20],     null,         2, [],                80, COMMON],
  [101505, "持久宝珠",      4, [20],         null,         1, [],                80, COMMON],
  [101506, "神圣震荡", 101506, [3000, 100],  [2000, 100],  1, [101503],          60, GOLD],
  [101507, "晕眩震荡", 101507, [1050],       null,         1, [101506],          80, COMMON],
  [101508, "双子宝珠", 101508, [50],         [80],         1, [101505],          60, GOLD],
  [101509, "终极宝珠",      2, [120],        null,         1, [101502],          80, UNLOCK],
  [101510, "弹射震荡", 101510, [],           null,         1, [101506],          80, UNLOCK],
]);

/** A card that a skill gains at its turn. Without a name it is named after the skill. */
type Gain = [sequence: number, effect: number, args: number[], name?: string];

/** Cards 2 to 9 of a hero's own skill come with his stars 3 to 10. */
const stars: Gain[] = [
  [2, 2, [40]], [3, 5, [20]], [4, 2, [50]], [5, 7, [15]], [6, 2, [60]], [7, 7, [15]], [8, 2, [80]], [9, 2, [120]],
];

/**
 * What only this hero's skill has, in place of the card that all share. Those of 6001, 6002 and 6005 hardly ever wait for
 * their cooldown: shortening it would do nothing.
 */
const signatures: Record<number, Gain[]> = {
  6001: [[2, 100406, [0, 100], "震退反击"], [3, 2, [40]], [4, 600104, [1], "再度反击"], [5, 2, [55]], [7, 4, [1], "双重反击"]],
  6002: [[3, 100304, [3], "贯穿弹幕"], [5, 3, [4], "弹幕齐射"], [7, 3, [6], "弹幕齐射II"]],
  6003: [[3, 8, [1099], "圣光眩目"], [4, 600304, [300, 1], "圣光再临"]],
  6004: [[2, 600402, [15], "博学雷霆"], [3, 8, [1100], "雷霆麻痹"], [4, 600404, [10], "不息雷霆"]],
  6005: [[3, 8, [1104], "凤凰之火"], [4, 600504, [2], "凤凰齐鸣"], [5, 12, [25, 60], "凤凰余烬"], [7, 11, [25], "凤凰烈焰"]],
  6006: [[3, 8, [1102], "冰霜迟缓"], [4, 600604, [100], "孤敌审判"], [6, 5, [30]]],
  6007: [[3, 8, [1101], "奥术裂痕"], [4, 600704, [5], "流星漫天"], [6, 5, [30]]],
  6008: [[2, 600802, [], "光之折射"], [3, 8, [1103], "灼目之光"], [6, 5, [30]]],
};

/** The word behind a skill's name that tells what a card does for it. */
const words: Record<number, string> = {
  2: "增幅", 5: "扩张", 6: "爆裂", 7: "疾速", 8: "侵蚀", 100304: "穿透", 700707: "传送",
  900102: "护城", 900103: "猎杀", 900104: "共鸣", 900105: "屠魔", 900106: "轮转",
};
const numerals = ["", "II", "III", "IV", "V", "VI"];
const PLAIN_EFFECTS = [2, 5, 7];

/** The cards of a skill that grows by itself. The second of a kind is "II". */
function growth(skill: number, stem: string, gains: Gain[]) {
  const named: Record<number, number> = {};
  return gains.map(([sequence, effect, args, own]) => {
    const earlier = named[effect] ?? 0;
    if (!own) named[effect] = earlier + 1;
    return row(100 * skill + sequence, own ?? `${stem}${words[effect]}${numerals[earlier]}`, effect, args, {
      is_goldcard: PLAIN_EFFECTS.includes(effect) ? 0 : 1,
    });
  });
}

/** One row of the table. What most cards have in common need not be said. */
function row(card_id: number, card_name: string, card_effect: number, args: number[], rules: Partial<SkillCardRow>) {
  const skill = Math.floor(card_id / 100);
  const level = rules.level ?? 1;
  const card: SkillCardRow = {
    config_id: 10 * card_id + level,
    is_basic: 1,
    card_id,
    level,
    can_level_up: 0,
    is_goldcard: 0,
    card_name,
    card_desc: cardText(card_effect, args, skill),
    card_icon: skill,
    available_condition: 2,
    available_args: [100 * skill + 1],
    weight: 80,
    card_num: 1,
    skill_id: skill,
    card_effect,
    effect_arg1: args[0] ?? 0,
    effect_arg2: args[1] ?? 0,
    effect_arg3: args[2] ?? 0,
    effect_arg4: 0,
    effect_arg5: 0,
  };
  return Object.assign(card, rules);
}

/** The card that grants a skill. */
const learn = (skill: number, rules: Partial<SkillCardRow> = {}) =>
  row(100 * skill + 1, nameOf(skill), 1, [], { available_condition: 1, available_args: [], ...rules });

function heroCard({ card_id, card_name, card_effect, args, better, needs, rarity, ...rest }: Card) {
  const rules: Partial<SkillCardRow> = { is_goldcard: rarity === COMMON ? 0 : 1, can_level_up: better ? 1 : 0, ...rest };
  if (rarity === UNLOCK) rules.is_basic = 0;
  if (needs.length > 0) rules.available_args = needs;
  const first = row(card_id, card_name, card_effect, args, rules);
  return better ? [first, row(card_id, `${card_name}+`, card_effect, better, { ...rules, level: 2, is_basic: 0 })] : [first];
}

/** Only endless battles offer these, and to everyone with the skill. */
const ENDLESS: Partial<SkillCardRow> = { available_condition: 0, available_args: [], is_goldcard: 1, card_num: 3 };

const endless = (skill: number, stem: string, sequence: number, damages: number[]) =>
  damages.map((damage, i) => row(100 * skill + sequence + i, `无尽${stem}${numerals[i]}`, 2, [damage], ENDLESS));

const heroSkill = (skill: number, stem: string) => [
  learn(skill),
  ...growth(skill, stem, stars.map(star => signatures[skill].find(([sequence]) => sequence === star[0]) ?? star)),
  ...endless(skill, stem, 10, [100, 150, 200]),
];

/** Archers 7001 to 7005 and wizards 7006 to 7010, one of each element. */
function followerSkill(skill: number) {
  const { skill_name: name, skill_type, hurt_type: element, special_param1: pierces } = st_skill[skill];
  const isArcher = skill_type === SkillKind.ARCHER;
  const weakness = (isArcher ? 1027 : 1037) + element;
  return [
    learn(skill),
    ...growth(skill, name, [
      [2, 2, [30]],
      // arrows pierce or burst, a blast grows
      isArcher ? (pierces ? [3, 100304, [1]] : [3, 6, []]) : [3, 5, [20]],
      [4, 2, [40]],
      [5, 8, [weakness]],
      [6, 2, [50]],
      skill === 7007 ? [7, 700707, [300, 100, 200]] : [7, 7, [15]],
      [8, 2, [60]],
      [9, 8, skill === 7007 ? [1044, 1004] : [weakness + 5]],
      [10, 2, [100]],
    ]),
    ...endless(skill, name, 91, [150, 250]),
  ];
}

function petSkill(skill: number) {
  const { skill_name: name, hurt_type: element } = st_skill[skill];
  return [
    learn(skill),
    ...growth(skill, name, [
      [2, 900102, []],
      [3, 900103, [500]],
      [4, 900104, [element, 5, 10]],
      [5, 900105, [1]],
      [6, 900106, [20]],
      [7, 2, [100]],
      [8, 2, [200]],
    ]),
  ];
}

/** Cards of no skill: each strengthens one element. */
const general = ["精通", "宗师"].flatMap((rank, r) => ["神圣", "奥术", "火焰", "冰霜", "雷电"].map((element, e) =>
  row(200001 + 5 * r + e, `${element}${rank}`, 200001, [e + 1, 100 * (r + 1)], { ...ENDLESS, skill_id: 0, card_icon: 2001 + e }),
));

export const st_skill_card = keyed("config_id", [
  // fills an offer when nothing else is left to choose
  row(100000, "回复", 0, [], {
    config_id: 1000000, available_condition: 1, available_args: [], weight: 400, card_num: 99, skill_id: 0,
  }),
  ...learnable.map(({ skill, ...rules }) => learn(skill, rules)),
  ...heroCards.flatMap(heroCard),
  ...heroSkill(6001, "反击"),
  ...heroSkill(6002, "弹幕"),
  ...heroSkill(6003, "圣光"),
  ...heroSkill(6004, "雷霆"),
  ...heroSkill(6005, "凤凰"),
  ...heroSkill(6006, "审判"),
  ...heroSkill(6007, "流星"),
  ...heroSkill(6008, "光镜"),
  ...series(7001, 7010, followerSkill).flat(),
  ...series(9001, 9005, petSkill).flat(),
  ...general,
]);
// the better burst is also the easier to find
st_skill_card[1001082].weight = 160;
