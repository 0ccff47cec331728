/** One of the six levels of a passive that pets have. */
export interface PetPassiveRow {
  passive_id: number;
  level: number;
  /** Level of the pet from which this row holds. */
  need_pet_level: number;
  icon_id: number;
  /** 1 raises an attribute of the hero, 2 brings a passive skill into the battle. */
  effect: number;
  /** The attribute or the passive skill. */
  arg1: number;
  arg2: number;
  name: string;
  desc: string;
}

/** Levels of the pet that the three grades of passives ask for. */
const NEEDS = {
  basic:  [1, 10, 20, 30, 40,  50],
  middle: [1, 15, 30, 45, 60,  75],
  high:   [1, 20, 40, 60, 80, 100],
};

type Row = Pick<PetPassiveRow, "effect" | "arg1" | "arg2" | "desc">;

const passive = (passive_id: number, name: string, needs: readonly number[], row: (i: number) => Row): PetPassiveRow[] =>
  needs.map((need_pet_level, i) =>
    ({ passive_id, level: i + 1, need_pet_level, icon_id: passive_id, name, ...row(i) }));

/** Weakens one element's resistance of all monsters. */
const weakening = (type: number, grade: number, name: string, element: string, needs: readonly number[], percent: readonly number[]) =>
  passive(1000 + 10 * type + grade, name, needs, i => ({
    effect: 2,
    arg1: 900000 + 100 * type + 10 * (grade - 1) + i + 1,
    arg2: 0,
    desc: `削弱敌方所有单位${percent[i]}%${element}抗性（光环，相同效果取最高值）`,
  }));

/** Raises an attribute that is counted per mille. */
const attribute = (id: number, name: string, needs: readonly number[], arg1: number, label: string, permille: readonly number[]) =>
  passive(id, name, needs, i => ({ effect: 1, arg1, arg2: permille[i], desc: `${label}+${permille[i] / 10}%` }));

const ELEMENTS = ["神圣", "奥术", "火焰", "冰霜", "雷电"];
const BEASTS = ["神圣", "奥术", "火焰", "冰霜", "闪电"];
const FINAL = ["神圣", "奥术", "火系", "冰系", "雷系"];

const COOLDOWN = [2, 3, 4, 6, 8, 10];
const MIDDLE = [20, 30, 40, 50, 60, 80];
const HIGH = [30, 45, 60, 75, 90, 120];

export const st_pet_passive: PetPassiveRow[] = [
  ...ELEMENTS.flatMap((element, i) => [
    ...weakening(i + 1, 1, `${element}削弱`,     element, NEEDS.basic,  [2, 3, 4, 5, 6, 8]),
    ...weakening(i + 1, 2, `中级${element}削弱`, element, NEEDS.middle, [3, 4.5, 6, 7.5, 9, 12]),
    ...weakening(i + 1, 3, `高级${element}削弱`, element, NEEDS.high,   [5, 7.5, 10, 12.5, 15, 20]),
  ]),
  ...BEASTS.flatMap((element, i) => [
    ...attribute(1112 + 10 * i, `${element}之兽`, NEEDS.middle, 107 + i, `最终${FINAL[i]}伤害`, [50, 75, 100, 125, 150, 200]),
    ...attribute(1113 + 10 * i, `${element}之龙`, NEEDS.high,   107 + i, `最终${FINAL[i]}伤害`, [80, 120, 160, 200, 240, 300]),
  ]),
  // the cooldown is counted in per cent
  ...passive(1213, "完全之龙", [1, 30, 60, 90, 120, 150], i =>
    ({ effect: 1, arg1: 113, arg2: COOLDOWN[i], desc: `全局冷却缩减+${COOLDOWN[i]}%` })),
  ...attribute(1311, "精准之眼", NEEDS.basic,  106, "命中",           [10, 15, 20, 25, 30, 40]),
  ...attribute(1312, "野兽之眼", NEEDS.middle, 106, "命中",           MIDDLE),
  ...attribute(1313, "龙之眼",   NEEDS.high,   106, "命中",           HIGH),
  ...attribute(1412, "锐利爪牙", NEEDS.middle, 105, "暴击伤害",       MIDDLE),
  ...attribute(1413, "龙牙",     NEEDS.high,   105, "暴击伤害",       HIGH),
  ...attribute(1513, "龙之祝福", NEEDS.high,   112, "全属性最终伤害", HIGH),
  ...attribute(1613, "龙之威慑", NEEDS.high,   114, "对一般魔物伤害", HIGH),
];
