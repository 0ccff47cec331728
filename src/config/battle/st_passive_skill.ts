import { grid, keyed, series } from "../table.ts";
import { st_skill } from "./st_skill.ts";

/** Something that a hero carries into every battle: from gear, followers, pets, artifacts or the elements. */
export interface PassiveSkillRow {
  /** Of two passives with the same effect, the higher id counts. */
  config_id: number;
  name: string;
  desc: string;
  /** What it does, or the hero skill (1001 to 1015) that it raises or grants. */
  effect: number;
  effect_arg1: number;
  effect_arg2: number;
  effect_arg3: number;
  effect_arg4: number;
  effect_arg5: number;
}

type Passive = Omit<PassiveSkillRow, "effect_arg4" | "effect_arg5">;

const gearAndFollowers = grid<Passive>()(
  ["config_id", "name", "effect", "effect_arg1", "effect_arg2", "effect_arg3", "desc"], [
  // equipment
  [1001, "杀怪回血",  1,  50,   1,  0, "击败怪物时，有5%几率恢复1%生命值"],
  [1002, "杀怪回血+", 1, 100,   1,  0, "击败怪物时，有10%几率恢复1%生命值"],
  [1003, "出怪回血",  2,  10,   0,  0, "每波怪物全部出现后，恢复10%生命值"],
  [1004, "出怪回血+", 2,  20,   0,  0, "每波怪物全部出现后，恢复20%生命值"],
  [1005, "升级回血",  3,   8,   0,  0, "升级时恢复8%生命值"],
  [1006, "升级回血+", 3,  16,   0,  0, "升级时恢复16%生命值"],
  [1007, "超级回血+", 4,  50,   5,  0, "生命值低于50%时，立刻恢复全部生命值，每场战斗最多触发5次"],
  [1008, "星界裁决",  5,  50, 200,  0, "英雄的魔法命中时，有5%几率追加200%伤害"],
  [1009, "星界裁决+", 5,  60, 500,  0, "英雄的魔法命中时，有6%几率追加500%伤害"],
  // followers
  [2001, "嗜血",      6, 100,  20, 10, "本场战斗中，每击败100个怪，暴击伤害提升2点，该效果最多触发10次（相同效果不可叠加）"],
  [2002, "嗜血+",     6, 100,  40, 10, "本场战斗中，每击败100个怪，暴击伤害提升4点，该效果最多触发10次（相同效果不可叠加）"],
  [2003, "睿智",      7, 150,  20,  0, "释放魔法后，有15%几率立刻减少当前魔法20%冷却（相同效果不可叠加）"],
  [2004, "睿智+",     7, 150,  40,  0, "释放魔法后，有15%几率立刻减少当前魔法40%冷却（相同效果不可叠加）"],
  [2005, "暴怒",      8,  10,   0,  0, "英雄每拥有一个魔法，基础攻击力提升1%，该效果最多触发5次（相同效果不可叠加）"],
  [2006, "暴怒+",     8,  20,   0,  0, "英雄每拥有一个魔法，基础攻击力提升2%，该效果最多触发5次（相同效果不可叠加）"],
  [2007, "沉稳",      9, 400,  25,  0, "怪物距离英雄400范围内，距离越近，受到的伤害越高，最高不超过25%（相同效果不可叠加）"],
  [2008, "沉稳+",     9, 400,  50,  0, "怪物距离英雄400范围内，距离越近，受到的伤害越高，最高不超过50%（相同效果不可叠加）"],
  // duels and the hard endless battle
  [6003, "4",      2001,  20,   0,  0, "战斗开始时，随机获得20个魔法"],
]);

/** The red grades of the best staffs raise the staff's own skill. */
const staffs = ([[37, 1001, "1"], [38, 1003, "7"], [39, 1002, "7"], [45, 1013, "7"], [46, 1004, "7"]] as const).flatMap(
  ([staff, skill, name]) => series<Passive>(1, 3, grade => ({
    config_id: 100 * staff + grade,
    name,
    desc: `进入战斗后，${st_skill[skill].skill_name}等级额外提升${10 * grade}级`,
    effect: skill,
    effect_arg1: 10 * grade,
    effect_arg2: 0,
    effect_arg3: 0,
  })),
);

const elements = grid<Passive>()(
  ["config_id", "name", "effect", "effect_arg1", "effect_arg2", "effect_arg3", "desc"], [
  [200101, "战前准备I",   2001,  28,   0,    0, "战斗开始时，随机获得28个魔法"],
  [200102, "战前准备II",  2001,  30,   0,    0, "战斗开始时，随机获得30个魔法"],
  [200103, "战前准备III", 2001,  32,   0,    0, "战斗开始时，随机获得32个魔法"],
  [200104, "战前准备IV",  2001,  34,   0,    0, "战斗开始时，随机获得34个魔法"],
  [200105, "战前准备V",   2001,  35,   0,    0, "战斗开始时，随机获得35个魔法"],
  [200106, "战前准备MAX", 2001,  70,   0,    0, "战斗开始时，获得所有可学习魔法"],
  [200201, "神圣法典I",   2002, 200, 200,    0, "存在首领单位时，任何技能产生的神圣伤害都有20%几率对首领造成200%的追加伤害。"],
  [200202, "神圣法典II",  2002, 200, 400,    0, "存在首领单位时，任何技能产生的神圣伤害都有20%几率对首领造成400%的追加伤害。"],
  [200203, "神圣法典III", 2002, 200, 600,    0, "存在首领单位时，任何技能产生的神圣伤害都有20%几率对首领造成600%的追加伤害。"],
  [200301, "奥术法典I",   2003, 200,  20,    5, "奥术伤害有20%几率直接杀死生命值低于20%(首领5%)的单位"],
  [200302, "奥术法典II",  2003, 200,  25,    8, "奥术伤害有20%几率直接杀死生命值低于25%(首领8%)的单位"],
  [200303, "奥术法典III", 2003, 200,  30,   10, "奥术伤害有20%几率直接杀死生命值低于30%(首领10%)的单位"],
  [200401, "火焰法典I",   2004, 200,  50,   50, "火焰伤害杀死敌人有20%几率让它爆炸，对50范围内单位造成其生命值50%的追加伤害"],
  [200402, "火焰法典II",  2004, 200,  50,   70, "火焰伤害杀死敌人有20%几率让它爆炸，对50范围内单位造成其生命值70%的追加伤害"],
  [200403, "火焰法典III", 2004, 200,  50,  100, "火焰伤害杀死敌人有20%几率让它爆炸，对50范围内单位造成其生命值100%的追加伤害"],
  [200501, "冰霜法典I",   2005, 100, 200,  400, "冰霜伤害有10%概率对受到减速的单位额外追加一次200%的附加伤害，如果单位被冰冻，伤害提升至400%"],
  [200502, "冰霜法典II",  2005, 100, 400,  800, "冰霜伤害有10%概率对受到减速的单位额外追加一次400%的附加伤害，如果单位被冰冻，伤害提升至800%"],
  [200503, "冰霜法典III", 2005, 100, 600, 1200, "冰霜伤害有10%概率对受到减速的单位额外追加一次600%的附加伤害，如果单位被冰冻，伤害提升至1200%"],
  [200601, "雷电法典I",   2006,  30,   0,    0, "非首领单位被麻痹时，立刻损失3%当前生命值"],
  [200602, "雷电法典II",  2006,  60,   0,    0, "非首领单位被麻痹时，立刻损失6%当前生命值"],
  [200603, "雷电法典III", 2006, 100,   0,    0, "非首领单位被麻痹时，立刻损失10%当前生命值"],
]);

/** One passive for each step that an artifact climbs. `steps` holds what changes, `desc` reads it. */
const artifact = (
  id: number, name: string, effect: number, steps: readonly (readonly number[])[], desc: (...args: number[]) => string,
) => steps.map(([effect_arg1, effect_arg2 = 0, effect_arg3 = 0], i): Passive => ({
  config_id: 100 * id + i + 1,
  name,
  desc: desc(effect_arg1, effect_arg2, effect_arg3),
  effect,
  effect_arg1,
  effect_arg2,
  effect_arg3,
}));
const each = (...steps: number[]) => steps.map(step => [step]);

/** Grants a magic, then raises it. */
const magic = (id: number, skill: number, name: string) =>
  artifact(id, "7", skill, each(0, 10, 20, 30, 40, 50), levels =>
    levels ? `战斗开始时，${name}魔法等级额外提升${levels}级` : `战斗开始时，获得${name}魔法`);

/** Grows with every magic that the hero has learned, five at most. */
const perMagic = (id: number, steps: number[][], what: string) =>
  artifact(id, "7", id, steps, step => `每拥有1个魔法，${what}提升${step / 10}%，最大提升${(5 * step) / 10}%`);
const steadily = each(36, 48, 60, 72, 84, 102, 120, 150);

const artifacts = [
  artifact(8001, "4", 8001, each(50, 60, 70, 80, 90, 100, 120, 140, 160, 180, 200), n => `战斗开始时，增加防御力${n / 10}%`),
  artifact(8002, "4", 8002, each(50, 60, 70, 80, 90, 100, 120, 140, 160, 180, 200), n => `战斗开始时，增加生命值${n / 10}%`),
  artifact(8003, "4", 8003, each(10, 12, 14, 16, 18, 20, 24, 28, 32, 36, 40), n => `战斗开始时，增加攻击力${n / 10}%`),
  artifact(8004, "4", 8004, each(10, 12, 14, 16, 18, 20, 24, 28, 32, 36, 40), n => `战斗开始时，增加暴击率${n / 10}%`),
  artifact(8005, "5", 8005, [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 120].map(chance => [chance, 1004]),
    chance => `英雄造成伤害时，有${chance / 10}%概率为目标施加受伤提升20%的debuff`),
  artifact(8006, "5", 8006, [100, 110, 120, 130, 140, 150, 160, 180, 200, 220, 250].map(most => [10, most]),
    (step, most) => `每获得一个魔法或者升级，暴击伤害提升${step / 10}%，最多计算${most}次`),
  artifact(8007, "5", 8007, [
    [15000, 150], [20000, 150], [25000, 200], [30000, 200], [30000, 250], [30000, 300],
    [35000, 300], [40000, 300], [45000, 300], [50000, 300], [60000, 300],
  ], (time, damage) => `进入战斗${time / 1000}秒内造成的伤害提升${damage / 10}%`),
  artifact(8008, "5", 8008, each(100, 120, 140, 160, 180, 200, 240, 280, 320, 360, 400),
    chance => `受到攻击时，有${chance / 10}%概率使得伤害降低为1点`),
  magic(8009, 1007, "霜冻之环"),
  magic(8010, 1009, "火焰冲击"),
  magic(8011, 1012, "奥能聚焦"),
  magic(8012, 1015, "神圣宝珠"),
  magic(8013, 1006, "闪电链"),
  perMagic(8014, steadily, "对首领增伤属性"),
  artifact(8015, "7", 8015, each(72, 96, 128, 152, 200, 248, 296, 360),
    n => `敌方单位出现时，立刻损失${n / 10}%生命值，这部分不纳入伤害统计`),
  perMagic(8016, steadily, "对一般魔物增伤属性"),
  artifact(8017, "7", 8017, [9, 12, 16, 19, 25, 31, 37, 45].map(damage => [100, damage, 20]),
    (kills, damage, most) => `每击败${kills}个怪物，全属性最终伤害提升${damage / 10}%，最大提升${(most * damage) / 10}%`),
  perMagic(8018, steadily, "佣兵独立伤害"),
  magic(8019, 1010, "圣诫"),
  magic(8020, 1008, "奥术旋涡"),
  magic(8021, 1005, "火焰射线"),
  magic(8022, 1014, "暴风雪"),
  magic(8023, 1011, "电网"),
  perMagic(8024, each(25, 35, 45, 60, 75, 90, 105, 120), "英雄技独立伤害"),
].flat();

/** Pets weaken every monster's resistance against their own element: three tiers of six levels. */
const pets = ["神圣", "奥术", "火焰", "冰霜", "雷电"].flatMap((element, e) => [
  { prefix: "", removed: [20, 30, 40, 50, 60, 80] },
  { prefix: "中级", removed: [30, 45, 60, 75, 90, 120] },
  { prefix: "高级", removed: [50, 75, 100, 125, 150, 200] },
].flatMap(({ prefix, removed }, tier) => removed.map((effect_arg1, level): Passive => ({
  config_id: 900101 + 100 * e + 10 * tier + level,
  name: `${prefix}${element}削弱`,
  desc: `削弱敌方所有单位${effect_arg1 / 10}%${element}抗性（光环，相同效果取最高值）`,
  effect: 9001 + e,
  effect_arg1,
  effect_arg2: 0,
  effect_arg3: 0,
}))));

export const st_passive_skill = keyed(
  "config_id",
  [...gearAndFollowers, ...staffs, ...elements, ...artifacts, ...pets].map(
    (row): PassiveSkillRow => Object.assign(row, { effect_arg4: 0, effect_arg5: 0 }),
  ),
);
