import { series } from "../table.ts";

/** A step of a fund's period. */
export interface PermantPassportRow {
  passport_id: number;
  row_id: number;
  /** Value at which the step is reached: a main stage, a level, a floor or a count. */
  arg: number;
  show: string;
  free_reward: number;
  paid_reward: number;
}

type Label = (arg: number) => string;
type Rewards = (step: number) => readonly [free: number, paid: number];

const stage: Label = id => `第${id - 1000}关`;
const level: Label = arg => `${arg}级`;
const times: Label = arg => `${arg}次`;
const floor: Label = arg => `${arg}层`;

/** Numbers from the first to the last. */
const every = (by: number, first: number, last: number) => series(0, (last - first) / by, i => first + i * by);

/** A reward of its own for every step. The paid track's ids stand 100 above the free ones. */
const own = (first: number): Rewards => step => [first + step - 1, first + 99 + step];

/** The abyss pays the same on every free step, and by turns on the paid ones. */
const abyss = (free: number, even: number): Rewards => step => [free, step % 2 ? 183101 : even];

/** The element tower pays more on the first and the last of ten steps. */
const element = (ends: number): Rewards => step => {
  const free = step === 1 || step === 10 ? ends : ends + 1;
  return [free, free + 100];
};

const period = (passport_id: number, label: Label, args: readonly number[], rewards: Rewards): PermantPassportRow[] =>
  args.map((arg, i) => {
    const [free_reward, paid_reward] = rewards(i + 1);
    return { passport_id, row_id: i + 1, arg, show: label(arg), free_reward, paid_reward };
  });

export const st_permant_passport = [
  period( 1, stage, every(1, 1002, 1015), own(181001)),
  period( 2, stage, every(2, 1016, 1040), own(181015)),
  period( 3, stage, [...every(3, 1041, 1071), 1075], own(181028)),
  period( 4, stage, every(4, 1076, 1120), own(181040)),
  period( 5, stage, every(2, 1122, 1144), own(181040)),
  period( 6, stage, every(2, 1146, 1168), own(181040)),
  period( 7, stage, every(2, 1170, 1192), own(181040)),
  period( 8, stage, every(2, 1194, 1216), own(181040)),
  period(11, level, every(5, 10, 50), own(182001)),
  period(12, level, every(5, 55, 100), own(182010)),
  period(21, floor, every(5, 5, 100), abyss(183001, 183102)),
  period(22, floor, every(5, 105, 200), abyss(183002, 183103)),
  period(23, floor, every(5, 205, 300), abyss(183003, 183104)),
  period(31, times, [1, ...every(5, 5, 50)], own(184001)),
  period(41, floor, every(20, 20, 200), element(185001)),
  period(42, floor, every(20, 220, 400), element(185003)),
  period(43, floor, every(20, 420, 600), element(185005)),
  period(44, floor, every(20, 620, 800), element(185007)),
  period(45, floor, every(20, 820, 1000), element(185007)),
  period(46, floor, every(20, 1020, 1200), element(185007)),
  period(47, floor, every(20, 1220, 1400), element(185007)),
  period(48, floor, every(20, 1420, 1600), element(185007)),
].flat();
