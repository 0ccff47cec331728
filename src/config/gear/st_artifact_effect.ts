/** What a worn artifact gives once it has reached a level. */
export interface ArtifactEffectRow {
  artifact_id: number;
  /**
   * The test expects the rows of an artifact in rising order of this.
   */
  level: number;
  /** 1 a passive skill, of which the last one reached holds; 2 a card for the battle's pool; 3 an attribute of the hero. */
  effect: number;
  /** The passive skill, the card or the attribute. */
  arg1: number;
  /**
   * Per mille for an attribute, 0 for a passive skill or a card.
   */
  arg2: number;
  /** `[#N]` stands for the name of card N. */
  desc: string;
}

const PASSIVE = 1;
/**
 * The row stores only the card that is opened. The card to be learnt first appears just in the
 * text, which the gear test compares with the card's available_args.
 */
const CARD = 2;
const ATTRIBUTE = 3;

type Effect = Omit<ArtifactEffectRow, "artifact_id" | "arg2"> & { arg2?: number };

/**
 * Sorting lets the builders list passives, cards and attributes group by group. It reorders the
 * array it is given, so callers must pass a fresh one; the effects themselves are only read, which
 * is why CRITICAL can be shared.
 */
const rows = (artifact_id: number, effects: Effect[]): ArtifactEffectRow[] =>
  effects.sort((a, b) => a.level - b.level).map(({ level, effect, arg1, arg2 = 0, desc }) =>
    ({ artifact_id, level, effect, arg1, arg2, desc }));

/** The passives of an artifact, numbered in the order of their levels. */
const passives = (id: number, levels: readonly number[], texts: readonly string[]): Effect[] =>
  levels.map((level, i) => ({ level, effect: PASSIVE, arg1: 100 * id + i + 1, desc: texts[i] }));

/**
 * The text divides the per mille by ten: 50 reads as 5%.
 */
const attribute = (level: number, arg1: number, arg2: number, label: string): Effect =>
  ({ level, effect: ATTRIBUTE, arg1, arg2, desc: `装备时，${label}+${arg2 / 10}%` });

/**
 * Levels 25 and 35 are left free by the passives of both magic and growing, so these two rows
 * never share a level with another.
 */
const CRITICAL = [attribute(25, 104, 50, "暴击"), attribute(35, 105, 100, "暴击伤害")];

/** Purple and orange artifacts: one passive that grows with every five levels. */
const steady = (id: number, text: (step: number) => string) =>
  rows(id, passives(id, [1, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50], Array.from({ length: 11 }, (_, i) => text(i))));

/** Artifacts that bring a magic along, raise its level and open two of its cards. */
const magic = (id: number, name: string, cards: readonly (readonly [after: number, unlocked: number])[], element: number, label: string) =>
  rows(id, [
    ...passives(id, [1, 10, 20, 30, 40, 50], [
      `战斗开始时，获得${name}魔法`,
      ...[10, 20, 30, 40, 50].map(level => `战斗开始时，${name}魔法等级额外提升${level}级`),
    ]),
    ...cards.map(([after, unlocked], i): Effect =>
      ({ level: i === 0 ? 5 : 15, effect: CARD, arg1: unlocked, desc: `战斗中，学会[#${after}]后，解锁[#${unlocked}]` })),
    ...CRITICAL,
    attribute(45, element, 300, label),
  ]);

/** Artifacts whose passive grows with the battle. */
const growing = (id: number, text: (each: number, most: number) => string, steps: readonly (readonly [each: number, most: number])[], last: Effect) =>
  rows(id, [...passives(id, [1, 5, 10, 15, 20, 30, 40, 50], steps.map(step => text(...step))), ...CRITICAL, last]);

/**
 * One entry for each of the eleven levels of steady, so index 6 is level 30 and gives 12%. This
 * list and those below feed only the texts; the row itself points to a passive skill by number.
 */
const START = [5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 20];
/**
 * A fifth of START at each step, for attack and critical chance.
 */
const SMALL_START = [1, 1.2, 1.4, 1.6, 1.8, 2, 2.4, 2.8, 3.2, 3.6, 4];
const CURSE = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12];
/**
 * Gain for each magic or upgrade, then the cap. At level 1 ten gains of 1% reach the cap of 10%;
 * at level 50 the third gain of 11% already meets the cap of 25%.
 */
const DIARY = [[1, 10], [2, 11], [3, 12], [4, 13], [5, 14], [6, 15], [7, 16], [8, 18], [9, 20], [10, 22], [11, 25]];
/**
 * Seconds from the start of the battle, then the damage bonus in per cent. Some steps raise only
 * one of them: from level 20 to 25 the time stays at 30 while the bonus goes from 25 to 30.
 */
const HORN = [[15, 15], [20, 15], [25, 20], [30, 20], [30, 25], [30, 30], [35, 30], [40, 30], [45, 30], [50, 30], [60, 30]];
/**
 * Twice START at each step.
 */
const DICE = [10, 12, 14, 16, 18, 20, 24, 28, 32, 36, 40];

/**
 * Eight pairs for the levels 1, 5, 10, 15, 20, 30, 40 and 50 of growing. The cap is five times the
 * gain, so five magics fill it: 5 x 3.6 = 18.
 */
const BY_MAGIC = [[3.6, 18], [4.8, 24], [6, 30], [7.2, 36], [8.4, 42], [10.2, 51], [12, 60], [15, 75]] as const;
/**
 * The cap is twenty times the gain, so it is reached after 2000 kills at every level.
 */
const BY_KILLS = [[0.9, 18], [1.2, 24], [1.6, 32], [1.9, 38], [2.5, 50], [3.1, 62], [3.7, 74], [4.5, 90]] as const;
/**
 * Capped at five magics like BY_MAGIC, but with smaller numbers.
 */
const CROWN = [[2.5, 12.5], [3.5, 17.5], [4.5, 22.5], [6, 30], [7.5, 37.5], [9, 45], [10.5, 52.5], [12, 60]] as const;
/**
 * The loss has no cap. The 0 only gives it the pair form that growing takes, and its text ignores
 * the second value.
 */
const HOURGLASS = [7.2, 9.6, 12.8, 15.2, 20, 24.8, 29.6, 36].map(loss => [loss, 0] as const);

/**
 * Each builder returns the rows of one artifact, and flat joins them into a single list. Passive
 * skills are numbered by position, 800901 to 800906 for artifact 8009, so a level put in between
 * would shift the numbers after it.
 */
export const st_artifact_effect: ArtifactEffectRow[] = [
  steady(8001, i => `战斗开始时，增加防御力${START[i]}%`),
  steady(8002, i => `战斗开始时，增加生命值${START[i]}%`),
  steady(8003, i => `战斗开始时，增加攻击力${SMALL_START[i]}%`),
  steady(8004, i => `战斗开始时，增加暴击率${SMALL_START[i]}%`),
  steady(8005, i => `英雄造成伤害时，有${CURSE[i]}%概率为目标施加受伤提升20%的debuff`),
  steady(8006, i => `每获得一个魔法或者升级，暴击伤害提升${DIARY[i][0]}%，最大${DIARY[i][1]}%`),
  steady(8007, i => `进入战斗${HORN[i][0]}秒内造成的伤害提升${HORN[i][1]}%`),
  steady(8008, i => `受到攻击时，有${DICE[i]}%概率使得伤害降低为1点`),
  magic(8009, "霜冻之环", [[100703, 100708], [100706, 100709]], 110, "最终冰系伤害"),
  magic(8010, "火焰冲击", [[100902, 100910], [100903, 100911]], 109, "最终火系伤害"),
  magic(8011, "奥能聚焦", [[101204, 101209], [101209, 101210]], 108, "最终奥术伤害"),
  magic(8012, "神圣宝珠", [[101502, 101509], [101506, 101510]], 107, "最终神圣伤害"),
  magic(8013, "闪电链",   [[100602, 100610], [100610, 100611]], 111, "最终雷系伤害"),
  growing(8014, (each, most) => `每拥有1个魔法，对首领增伤属性提升${each}%，最大提升${most}%`, BY_MAGIC, attribute(45, 115, 100, "对首领增伤")),
  growing(8015, loss => `敌方单位出现时，立刻损失${loss}%生命值，这部分不纳入伤害统计`, HOURGLASS, attribute(45, 106, 100, "命中")),
  growing(8016, (each, most) => `每拥有1个魔法，对一般魔物增伤属性提升${each}%，最大提升${most}%`, BY_MAGIC, attribute(45, 114, 100, "对一般魔物增伤")),
  growing(8017, (each, most) => `每击败100个怪物，全属性最终伤害提升${each}%，最大提升${most}%`, BY_KILLS, attribute(45, 112, 100, "全属性最终伤害")),
  growing(8018, (each, most) => `每拥有1个魔法，佣兵独立伤害提升${each}%，最大提升${most}%`, BY_MAGIC, attribute(45, 118, 100, "佣兵独立伤害")),
  magic(8019, "圣诫",     [[101006, 101009], [101002, 101010]], 107, "最终神圣伤害"),
  magic(8020, "奥术旋涡", [[100803, 100809], [100804, 100810]], 108, "最终奥术伤害"),
  magic(8021, "火焰射线", [[100503, 100509], [100507, 100510]], 109, "最终火系伤害"),
  magic(8022, "暴风雪",   [[101403, 101409], [101409, 101410]], 110, "最终冰系伤害"),
  magic(8023, "电网",     [[101103, 101108], [101103, 101109]], 111, "最终雷系伤害"),
  growing(8024, (each, most) => `每拥有1个魔法，英雄技独立伤害提升${each}%，最大提升${most}%`, CROWN, attribute(45, 119, 50, "英雄技独立伤害")),
].flat();
