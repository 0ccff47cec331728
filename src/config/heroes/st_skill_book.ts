/** What a skill gains at a level, and keeps from then on. */
export interface SkillBookRow {
  skill_id: number;
  level: number;
  /** `[#N]` stands for the name of card N. */
  desc: string;
  /** 1 shortens the cooldown, 2 offers a card in its second level, 3 brings a card along with the skill. */
  effect: number;
  /** Per cent of the cooldown, or the card. */
  effect_arg1: number;
}

/** Cards of each skill by their sequence number: upgraded at level 5, 10, 20 and 30, then brought along at 40, 45 and 50. */
const cards: readonly (readonly [skill: number, upgrades: readonly number[], start: readonly number[]])[] = [
  [1001, [2, 3, 4, 8], [3, 2, 4]],
  [1002, [2, 3, 4, 5], [3, 2, 4]],
  [1003, [2, 3, 4, 5], [3, 2, 4]],
  [1004, [2, 3, 4, 5], [2, 3, 4]],
  [1005, [2, 3, 4, 8], [2, 3, 4]],
  [1006, [2, 3, 4, 8], [2, 3, 4]],
  [1007, [2, 3, 7, 6], [2, 3, 4]],
  [1008, [2, 3, 4, 6], [2, 3, 4]],
  [1009, [2, 3, 4, 6], [2, 3, 4]],
  [1010, [2, 3, 5, 8], [2, 3, 4]],
  [1011, [2, 3, 4, 6], [2, 3, 4]],
  [1012, [2, 3, 5, 8], [2, 3, 4]],
  [1013, [2, 3, 5, 8], [2, 3, 4]],
  [1014, [2, 3, 5, 8], [2, 3, 4]],
  [1015, [2, 3, 8, 6], [2, 3, 4]],
];

export const st_skill_book: SkillBookRow[] = cards.flatMap(([skill_id, upgrades, start]) => {
  const cooldown = (level: number): SkillBookRow =>
    ({ skill_id, level, desc: "技能冷却减少5%", effect: 1, effect_arg1: 5 });
  const upgrade = (level: number, sequence: number): SkillBookRow => {
    const card = 100 * skill_id + sequence;
    return { skill_id, level, desc: `将[#${card}1]升级为[#${card}2]`, effect: 2, effect_arg1: card };
  };
  const bring = (level: number, sequence: number): SkillBookRow => {
    const card = 100 * skill_id + sequence;
    return { skill_id, level, desc: `初始获得1张[#${card}1]`, effect: 3, effect_arg1: card };
  };
  // 圣诫 brings all three at once
  const late = skill_id === 1010 ? [40, 40, 40] : [40, 45, 50];
  return [
    upgrade(5, upgrades[0]),
    upgrade(10, upgrades[1]),
    cooldown(15),
    upgrade(20, upgrades[2]),
    cooldown(25),
    upgrade(30, upgrades[3]),
    cooldown(35),
    ...start.map((sequence, i) => bring(late[i], sequence)),
  ];
});
