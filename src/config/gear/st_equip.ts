/*
 * Builds every piece of equipment from short lists of lines, where a line is a code with its
 * argument. The builders for plain, superior and supreme gear and for materials choose the lines,
 * and piece spreads them over the numbered columns of a row. For each line describe writes the
 * text from the same numbers, so effect and text can't drift apart. Passive skills are the
 * exception: their text is taken from st_passive_skill, which must therefore be loaded first.
 */
import { st_passive_skill } from "../battle/st_passive_skill.ts";
import { keyed } from "../table.ts";

type Quality = 2 | 3 | 4 | 5 | 6 | 7;
type RedStep = 1 | 2 | 3;

/** A kind of equipment. */
export interface EquipRow
  extends Record<`quality_skill${Quality}` | `quality_skill_arg${Quality}`, number>,
    Record<`quality_skill_desc${Quality}`, string>,
    Record<`quality_skill_red${RedStep}` | `quality_skill_arg_red${RedStep}`, number>,
    Record<`quality_skill_desc_red${RedStep}`, string> {
  config_id: number;
  icon_id: number;
  equip_name: string;
  equip_desc: string;
  /** Skill with which a battle starts while a staff is worn, 0 on everything else. */
  start_skill: number;
  /** 1 staff, 2 ring, 3 necklace, 4 hood, 5 robe, 6 boots. */
  part: number;
  /** 0 plain, 1 S, 2 SS. */
  s_number: number;
  /** Highest grade that merging reaches. */
  max_grade: number;
}

/** What a line of the piece does; codes above 100 raise that attribute of the hero. */
const HP = 1;
/**
 * Counted in whole per cent, as is HP, while codes above 103 count per mille: [ATTACK, 20] reads
 * as 20%, but [104, 150] as 15%.
 */
const ATTACK = 2;
const UNLOCK = 3;
const CARD = 5;
/**
 * The argument is a number of upgrades, and the text names the start skill, so this code fits only
 * a piece that has one.
 */
const RANDOM = 6;
const PASSIVE = 7;

/** `after` is the card that must be learnt before an unlocked one can come. */
type Line = readonly [code: number, arg: number, after?: number];

/**
 * Fills a quality or red step without a line; its text is "0", not an empty string.
 */
const EMPTY: Line = [0, 0];

/** The skills that staffs bring along, as the pieces' own texts call them. */
const SKILLS: Record<number, string> = { 1001: "奥术飞弹", 1002: "火球术", 1003: "冰锥术", 1004: "神圣冲击", 1013: "雷击" };

/**
 * Names for the per mille codes. Code 103 is absent because defence is a flat number with a case
 * of its own; a new attribute code needs an entry here, or its text would begin with "undefined".
 */
const ATTRIBUTES: Record<number, string> = {
  104: "暴击率", 105: "暴击伤害", 106: "命中",
  107: "最终神圣伤害", 108: "最终奥术伤害", 109: "最终火系伤害", 110: "最终冰系伤害", 111: "最终雷系伤害", 112: "最终全系伤害",
  114: "对一般魔物伤害", 115: "对首领伤害", 119: "英雄技独立伤害", 120: "宠物技独立伤害",
};

/**
 * Needs the start skill only for RANDOM: with 1002 and an argument of 2 the text promises two
 * upgrades of 火球术.
 */
function describe([code, arg, after]: Line, start_skill: number) {
  switch (code) {
    case 0: return "0";
    case HP: return `装备生命值+${arg}%`;
    case ATTACK: return `装备攻击力+${arg}%`;
    case UNLOCK: return `在学会[#${after}]之后，解锁[#${arg}]`;
    case CARD: return `初始获得一张[#${arg}]`;
    case RANDOM: return `初始随机获得${arg}次${SKILLS[start_skill]}升级`;
    // one that isn't there is named by the test of all links
    case PASSIVE: return st_passive_skill[arg]?.desc ?? "";
    case 103: return `防御力+${arg}`;
    default: return `${ATTRIBUTES[code]}+${arg / 10}%`;
  }
}

type Piece = Pick<EquipRow, "config_id" | "equip_name" | "equip_desc" | "start_skill" | "part" | "s_number" | "max_grade">;

/** `lines` are those of quality 2 to 7, `red` those of the three red steps. */
function piece(kind: Piece, lines: readonly Line[], red: readonly Line[] = []): EquipRow {
  // The cast comes before the columns exist; the two loops below must fill every one of them to
  // make it true.
  const row = { icon_id: kind.config_id, ...kind } as EquipRow;
  for (const quality of [2, 3, 4, 5, 6, 7] as const) {
    // The first line belongs to quality 2, so five lines end at quality 6 and quality 7 gets
    // EMPTY.
    const line = lines[quality - 2] ?? EMPTY;
    row[`quality_skill${quality}`] = line[0];
    row[`quality_skill_arg${quality}`] = line[1];
    row[`quality_skill_desc${quality}`] = describe(line, kind.start_skill);
  }
  for (const step of [1, 2, 3] as const) {
    // Pieces built without red lines get EMPTY for all three steps.
    const line = red[step - 1] ?? EMPTY;
    row[`quality_skill_red${step}`] = line[0];
    row[`quality_skill_arg_red${step}`] = line[1];
    row[`quality_skill_desc_red${step}`] = describe(line, kind.start_skill);
  }
  return row;
}

const PARTS = ["法杖", "戒指", "项链", "兜帽", "法袍", "靴子"];
/**
 * Endings for names, in the order of PARTS. They differ for ring and boots, which take a linking 之
 * after the word of the set.
 */
const ENDINGS = ["法杖", "之戒", "项链", "兜帽", "法袍", "之靴"];

/**
 * Skill 0 adds nothing to the description. Any other skill must have its name in SKILLS.
 */
const startsWith = (skill: number) => skill ? `，初始技能为${SKILLS[skill]}` : "";

/** Six pieces of one name, one for each part, each with its own lines. */
const set = (
  kind: Pick<EquipRow, "s_number" | "max_grade">, first: number, word: string, skill: number,
  desc: (part: string, skill: number) => string, lines: readonly (readonly Line[])[],
) => lines.map((own, i) => {
  // Only the first piece, the staff, brings the skill along.
  const start_skill = i === 0 ? skill : 0;
  return piece({
    ...kind, config_id: first + i, equip_name: word + ENDINGS[i], equip_desc: desc(PARTS[i], start_skill), start_skill, part: i + 1,
  }, own);
});

/**
 * One row of lines for each part, staff first. All but the staff have nothing at quality 2, and
 * EMPTY holds that place so that the later lines stay at their quality.
 */
const plain = (first: number, word: string, skill: number, element: number, card: number, shield: number) =>
  set({ s_number: 0, max_grade: 11 }, first, word, skill, (part, start) => `富有魔力的${part}${startsWith(start)}，最高可以升至红色品质`, [
    [[ATTACK, 5], [element, 50], [CARD, card],      [104,  80], [ATTACK, 10]],
    [EMPTY,       [element, 50], [103, 100],        [104,  80], [ATTACK, 10]],
    [EMPTY,       [element, 50], [106, 100],        [105, 120], [ATTACK, 10]],
    [EMPTY,       [element, 50], [103, 100],        [104,  80], [HP,     10]],
    [EMPTY,       [element, 50], [106, 100],        [105, 120], [HP,     10]],
    [EMPTY,       [element, 50], [PASSIVE, shield], [112,  50], [HP,     10]],
  ]);

/**
 * Only the second-best line of the staff depends on the set's own cards; at quality 6 the other
 * five parts raise fixed elements, the same in each of these sets, whatever `element` is.
 */
const superior = (first: number, word: string, skill: number, element: number, card: number, after: number, shield: number) =>
  set({ s_number: 1, max_grade: 14 }, first, word, skill, (part, start) => `S级${part}${startsWith(start)}，最高可升至红色+3品质`, [
    [[element, 60], [ATTACK, 15], [RANDOM, 2],       [104, 100], [UNLOCK, card, after]],
    [[element, 60], [ATTACK, 15], [103, 200],        [104, 100], [108, 150]],
    [[element, 60], [ATTACK, 15], [106, 120],        [105, 150], [110, 150]],
    [[element, 60], [HP,     15], [103, 200],        [104, 100], [109, 150]],
    [[element, 60], [HP,     15], [106, 120],        [105, 150], [107, 150]],
    [[element, 60], [HP,     15], [PASSIVE, shield], [112,  80], [111, 150]],
  ]);

const supreme = (config_id: number, equip_name: string, part: number, start_skill: number, lines: readonly Line[], red: readonly Line[]) =>
  piece({
    config_id, equip_name, part, start_skill, s_number: 2, max_grade: 15,
    equip_desc: `SS级${PARTS[part - 1]}${startsWith(start_skill)}，最高可升至彩色品质`,
  }, lines, red);

/**
 * The red steps point to passives numbered after the piece: staff 38 gets 3801, 3802 and 3803. The
 * passives 1008 and 1009 are shared by all these staffs.
 */
const supremeStaff = (id: number, name: string, skill: number, element: number, card: number, after: number) =>
  supreme(id, name, 1, skill,
    [[element, 200], [104, 150], [RANDOM, 3], [PASSIVE, 1008], [UNLOCK, card, after], [PASSIVE, 1009]],
    [[PASSIVE, 100 * id + 1], [PASSIVE, 100 * id + 2], [PASSIVE, 100 * id + 3]]);

/**
 * Red steps of the ring and the necklace: 5%, 8% and 10% against ordinary monsters.
 */
const HUNTER: readonly Line[] = [[114, 50], [114, 80], [114, 100]];
/**
 * Red steps of the hood, the robe and the boots: 3%, 4% and 5% against bosses.
 */
const SLAYER: readonly Line[] = [[115, 30], [115, 40], [115, 50]];

/** Pieces to merge into others. */
const material = PARTS.map((part, i) => piece({
  config_id: 47 + i, equip_name: `虚无${ENDINGS[i]}`, equip_desc: `用作材料的${part}，最高可以升至红色+1品质`,
  start_skill: i === 0 ? 1001 : 0, part: i + 1, s_number: 0, max_grade: 12,
}, [[ATTACK, 1], [ATTACK, 1], [HP, 5], [HP, 1], [ATTACK, 1]]));

/**
 * Each plain or superior set takes six ids in a row from its first, so 1 covers 1 to 6 and the
 * next starts at 7. The supreme pieces hold 37 to 46 and the materials 47 to 52; an addition must
 * not reuse an id, as the table is keyed by it.
 */
export const st_equip = keyed("config_id", [
  ...plain( 1, "奥术", 1001, 108, 100102, 1001),
  ...plain( 7, "烈火", 1002, 109, 100202, 1005),
  ...plain(13, "冰霜", 1003, 110, 100302, 1003),
  ...superior(19, "博学者",   1001, 108, 100110, 100108, 1002),
  ...superior(25, "寒潮裂冰", 1003, 110, 100310, 100304, 1004),
  ...superior(31, "烈焰魔咒", 1002, 109, 100209, 100207, 1006),
  supremeStaff(37, "奥术裁决法杖", 1001, 108, 100111, 100106),
  supremeStaff(38, "冰霜裁决法杖", 1003, 110, 100311, 100304),
  supremeStaff(39, "火焰裁决法杖", 1002, 109, 100210, 100204),
  supreme(40, "星界裁决之戒", 2, 0, [[ATTACK, 20], [108, 200], [103, 300],      [104, 150], [ATTACK, 20], [108, 400]], HUNTER),
  supreme(41, "星界裁决项链", 3, 0, [[ATTACK, 20], [110, 200], [106, 150],      [105, 200], [ATTACK, 20], [110, 400]], HUNTER),
  supreme(42, "星界裁决兜帽", 4, 0, [[HP,     30], [109, 200], [103, 300],      [104, 150], [112,   200], [109, 400]], SLAYER),
  supreme(43, "星界裁决法袍", 5, 0, [[HP,     30], [111, 200], [106, 150],      [105, 200], [119,   100], [107, 400]], SLAYER),
  supreme(44, "星界裁决之靴", 6, 0, [[HP,     30], [107, 200], [PASSIVE, 1007], [112, 100], [120,   100], [111, 400]], SLAYER),
  supremeStaff(45, "雷霆裁决法杖", 1013, 111, 101310, 101307),
  supremeStaff(46, "神圣裁决法杖", 1004, 107, 100409, 100404),
  ...material,
]);
