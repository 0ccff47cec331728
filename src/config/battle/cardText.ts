import { BuffType } from "./BuffType.ts";
import { EnemyAttr } from "./EnemyAttr.ts";
import { SkillShapeType } from "./SkillShapeType.ts";
import { st_buff } from "./st_buff.ts";
import { type SkillRow, st_skill } from "./st_skill.ts";

const elements = ["", "神圣", "奥术", "火系", "冰系", "雷系"];
/** What a monster is, while it carries a buff of this type. */
const states: Record<number, string> = {
  [BuffType.BUFF_BURN]: "燃烧",
  [BuffType.BUFF_SLOW]: "减速",
  [BuffType.BUFF_PALSY]: "麻痹",
  [BuffType.BUFF_FROZEN]: "冻结",
  [BuffType.BUFF_STUN]: "晕眩",
  [BuffType.BUFF_BURN2]: "凤凰灼烧",
};
const seconds = (ms: number) => `${ms / 1000}秒`;
const percent = (perMille: number) => `${perMille / 10}%`;
const extra = (damage: number) => (damage ? `，伤害+${damage}%` : "");

/** A skill or buff that isn't there leaves a gap in the text; the test of all links names the card. */
export const nameOf = (skill: number) => st_skill[skill]?.skill_name;

/** Repetitions of a continuous skill are time, those of the others are casts. */
const repeats = (skill: SkillRow, times: number) =>
  skill.effect_type === SkillShapeType.SET_CONTINUE
    ? `持续时间+${seconds(times * skill.interval)}`
    : `连发次数+${times}`;
const growsByKills = (times: number, _: number, __: number, skill: SkillRow) =>
  `每击败1个敌人，${repeats(skill, times)}，最多延长一倍`;

/**
 * Skills whose burns hurt. With the others a burning monster is only a mark for other cards: they take the lower buff, which
 * puts out no fire that hurts.
 */
const BURNING_SKILLS = [1002, 6005];

/** What a buff does to the monster that takes it. */
function affliction(id: number, skill: SkillRow): string {
  if (!st_buff[id]) return "";
  const { buff_type, arg1, arg2, arg3 } = st_buff[id];
  const time = seconds(arg2);
  switch (buff_type) {
    case BuffType.BUFF_BURN:
    case BuffType.BUFF_BURN2:
      return BURNING_SKILLS.includes(skill.config_id) ? `燃烧${time}，每${seconds(arg1)}受到一次灼烧` : `燃烧${time}`;
    case BuffType.BUFF_SLOW:
      return `减速${arg1}%，持续${time}`;
    case BuffType.BUFF_DMG_ADD:
      return `受到的伤害+${arg1}%，持续${time}`;
    case BuffType.BUFF_PALSY:
    case BuffType.BUFF_FROZEN:
    case BuffType.BUFF_STUN:
      return `${states[buff_type]}${time}`;
    case BuffType.BUFF_BECRIT_ADD:
      return `被暴击的几率+${percent(arg1)}，持续${time}`;
    case BuffType.BUFF_ADDHP_SUB:
      return `受到的治疗-${arg1}%，持续${time}`;
    case BuffType.BUFF_ADD_ATTR:
      return arg1 === EnemyAttr.ATTR_DEF_CRIT_DMG
        ? `受到的暴击伤害+${percent(-arg3)}`
        : `${elements[arg1 - EnemyAttr.ATTR_HOLY_SUB + 1]}抗性-${percent(-arg3)}`;
    case BuffType.BUFF_DMG_OVERLAY:
      return `受到${nameOf(arg3)}的伤害+${arg1}%，可以叠加`;
    default:
      throw new Error(`no words for buff ${id}`);
  }
}
/** How long it lasts is said once where the next lasts as long. */
const afflictions = (ids: number[], skill: SkillRow) =>
  `使敌人${ids
    .filter(Boolean)
    .map(id => affliction(id, skill))
    .join("，")
    .replace(/(，持续[^，]+)(，[^，]+\1)$/, "$2")}`;

/** What the hits that split off a skill are called. */
const offshoots: Record<number, string> = { 1001: "小飞弹", 1009: "燃烧地面", 1010: "回响" };

/** The sentence on a card, by its effect and arguments. */
const texts: Record<number, (a1: number, a2: number, a3: number, skill: SkillRow) => string> = {
  0: () => "恢复30%生命值",
  1: (_, __, ___, skill) => `战斗中会施放${skill?.skill_name}`,
  2: damage => `伤害+${damage}%`,
  3: (count, damage) => `发射数量+${count}${extra(damage)}`,
  4: (times, damage, _, skill) => `${repeats(skill, times)}${extra(damage)}`,
  5: (size, damage) => `范围+${size}%${extra(damage)}`,
  6: () => "命中后爆炸，伤及周围的敌人",
  7: cut => `冷却时间-${cut}%`,
  8: (a1, a2, a3, skill) => `命中后${afflictions([a1, a2, a3], skill)}`,
  9: (skill, chance) => `施放时有${percent(chance)}几率追加一次${nameOf(skill)}`,
  10: (damage, _, __, skill) => `${offshoots[skill.config_id]}的伤害+${damage}%`,
  11: type => `对${states[type]}的敌人必定暴击`,
  12: (type, damage) => `对${states[type]}的敌人伤害+${damage}%`,
  13: (range, damage) => `射程+${range}${extra(damage)}`,
  100106: count => `命中后分裂出小飞弹，数量+${count}`,
  100108: (casts, more) => `每施放${casts}次，追加${more}次施放`,
  100111: () => "从首领身上分裂出的小飞弹会再次命中首领",
  100206: damage => `灼烧伤害+${damage}%`,
  100207: () => "灼烧伤害可以叠加",
  100209: (_, damage) => `敌人被烧死时，把${damage}%的灼烧伤害传给最近的敌人，不超过城墙的生命上限`,
  100304: count => `穿透数量+${count}`,
  100305: count => `飞出边缘时折射向最近的敌人，穿透数量+${count}`,
  100306: count => `折射时多射出${count}枚冰锥`,
  100307: damage => `第一次命中的伤害+${damage}%`,
  100406: (buff, distance, _, skill) =>
    `命中后击退敌人${buff ? `，并${afflictions([buff], skill)}` : `${distance}距离`}`,
  100408: damage => `伤害+${damage}%，离城墙越近越高，最多+${2 * damage}%`,
  100506: () => "同时射向另一个敌人",
  100507: damage => `优先瞄准首领，对首领伤害+${damage}%`,
  100508: growsByKills,
  100510: sweep => `第二道射线不再瞄准，而是左右扫射，${seconds(sweep)}扫过整个战场，适合对付成群的敌人`,
  100604: jumps => `跳跃次数+${jumps}`,
  100608: damage => `最后一次跳跃的伤害+${damage}%`,
  100609: (skill, time) => `每次施放使${nameOf(skill)}的冷却减少${seconds(time)}`,
  100611: () => "场上没有其他敌人时，多出来的闪电也会劈向主目标",
  100707: (times, type) => `命中${states[type]}的敌人时在它身上再次爆发，每次施放最多触发${times}次`,
  100709: cut => `首领在场时，冷却时间-${cut}%`,
  100805: speed => `移动速度+${speed}%`,
  100806: (times, _, __, skill) => `多召唤一个旋涡，持续时间-${seconds(times * skill.interval)}`,
  100807: (pull, _, __, skill) => `牵引力+${(100 * pull) / skill.special_param1}%`,
  100808: growsByKills,
  100905: time => `爆炸后地面燃烧，持续时间+${seconds(time)}`,
  100908: () => "对燃烧的敌人必定暴击",
  100909: chance => `地面的火熄灭时，有${percent(chance)}几率向前蔓延一次`,
  100910: () => "爆炸中心的敌人再受到一次伤害",
  100911: () => "每次爆炸在四周再引爆8团火焰",
  101004: () => "被波及的每个敌人都会引发一次回响",
  101007: time => `${seconds(time)}后，在命中的敌人身上再次爆发`,
  101008: count => `额外在${count}个远处的敌人身上引发回响`,
  101106: (hp, damage) => `对生命不低于${hp}%的敌人伤害+${damage}%`,
  101205: damage => `对锁定的敌人伤害+${damage}%`,
  101206: growsByKills,
  101207: (damage, hits) => `每次施放，前${hits}次伤害依次递增${damage}%`,
  101304: cut => `每击败1个敌人，冷却减少${cut}%`,
  101305: (hp, damage) => `对生命不高于${hp}%的敌人伤害+${damage}%`,
  101307: () => "首领在场时连发次数+1，后续都瞄准首领",
  101308: (element, damage, most) => `每次施放后，所有${elements[element]}魔法伤害+${damage}%，最多叠加${most}次`,
  101405: damage => `敌人生命越低，伤害越高，最多+${damage}%`,
  101407: type => `命中${states[type]}的敌人时，刷新${states[type]}时间`,
  101408: (other, times, _, skill) => `期间每施放一次${nameOf(other)}，${repeats(skill, times)}，最多延长一倍`,
  101409: time => `城墙每受到一次攻击，冷却减少${seconds(time)}`,
  101410: (time, heal) => `伤害间隔-${seconds(time)}，每次伤害恢复${heal}%生命值`,
  101504: (speed, damage) => `移动速度+${speed}%${extra(damage)}`,
  101506: (time, size) => `每${seconds(time)}震荡一次，命中范围扩大到${2 + size / 100}倍`,
  101507: (buff, _, __, skill) => `震荡${afflictions([buff], skill)}`,
  101508: angle => `放出第二颗宝珠，${angle > 70 ? "沿着中路来回弹射" : "斜着弹射，扫过整个战场"}`,
  101510: () => "每次反弹都会引发震荡",
  200001: (element, damage) => `${elements[element]}伤害+${percent(damage)}`,
  600104: times => `每场战斗可以多施放${times}次`,
  600304: (chance, most) => `有${percent(chance)}几率多施放1次${most > 1 ? `，最多${most}次` : ""}`,
  600402: damage => `英雄每学会1个魔法，伤害+${damage}%`,
  600404: cut => `施放结束时如果仍有敌人逼近，冷却减少${cut}%`,
  600504: count => `随时间增加的凤凰上限+${count}`,
  600604: damage => `范围内只有1个敌人时，增伤效果再提高${damage}%`,
  600704: count => `流星数量上限+${count}`,
  600802: () => "每次照射都从目标身上折射出一道光，击中另一个敌人",
  700707: (chance, boss, distance) =>
    `有${percent(chance)}几率把敌人向后传送${distance}距离，对首领的几率为${percent(boss)}`,
  900102: () => "城墙第一次受到攻击时，立刻完成冷却",
  900103: time => `每击败1个敌人，冷却减少${seconds(time)}`,
  900104: (element, damage, most) =>
    `首次施放后，每施放一次${elements[element]}魔法，伤害+${damage}%，最多叠加${most}次`,
  900105: times => `对首领造成${1 + times}次伤害`,
  900106: cut => `每次施放后，冷却立刻减少${cut}%`,
};

/** What a card says: always what it does. */
export function cardText(effect: number, [a1 = 0, a2 = 0, a3 = 0]: readonly number[], skill: number) {
  if (!texts[effect]) throw new Error(`no words for a card's effect ${effect}`);
  return texts[effect](a1, a2, a3, st_skill[skill]);
}
