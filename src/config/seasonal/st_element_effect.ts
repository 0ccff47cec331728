import { keyed, series } from "../table.ts";

/** A level of the resonance. A player holds the effects of all levels up to the own one. */
export interface ElementEffectRow {
  config_id: number;
  /** Resonance points for the step to the next level. */
  need_point: number;
  /** 1 raises an attribute of the hero, 2 brings a passive skill into the battle. */
  effect: number;
  /** The attribute or the passive skill. */
  arg1: number;
  /** The amount, or the family of the passive skill, of which only the last one reached holds. */
  arg2: number;
}

type Gain = readonly [attribute: number, amount: number];

/** Every 25 levels: an attribute at the 5th, 10th, 15th and 20th level, a passive skill at the last. */
const special: readonly (readonly [Gain, Gain, Gain, Gain, passive: number])[] = [
  [[103,   50], [104,  100], [105,  200], [106,   50], 200102],
  [[103,  100], [107,  300], [108,  300], [109,  300], 200103],
  [[103,  100], [110,  300], [111,  300], [104,  100], 200104],
  [[103,  100], [105,  500], [106,  100], [107,  400], 200201],
  [[103,  100], [108,  400], [109,  400], [110,  400], 200301],
  [[103,  100], [111,  400], [104,  100], [105,  500], 200401],
  [[103,  100], [106,  100], [107,  500], [108,  500], 200501],
  [[103,  200], [109,  500], [110,  500], [111,  500], 200601],
  [[103,  200], [104,  100], [105,  600], [106,  100], 200202],
  [[114,  150], [107,  600], [108,  600], [109,  600], 200302],
  [[103,  300], [110,  600], [111,  600], [105,  300], 200402],
  [[115,  150], [114,  100], [107,  700], [108,  700], 200502],
  [[103,  300], [109,  700], [110,  700], [111,  700], 200602],
  [[114,  200], [112,  700], [113,   10], [105,  300], 200105],
  [[103,  300], [115,  100], [107,  700], [108,  700], 200203],
  [[115,  200], [109,  700], [110,  700], [111,  700], 200303],
  [[103,  300], [107,  800], [108,  800], [109,  800], 200403],
  [[103,  300], [110,  800], [111,  800], [107, 1000], 200503],
  [[114,  200], [108, 1000], [109, 1000], [110, 1000], 200603],
  [[115,  200], [111, 1000], [112,  300], [120, 1000], 200106],
];

const price = (level: number) =>
  level < 100 ? Math.floor(300 * 1.02 ** (level - 1)) : Math.floor(300 * 1.017 ** (level - 1)) + 500;

const passive = (id: number) => ({ effect: 2, arg1: id, arg2: Math.floor(id / 100) });

function gain(level: number) {
  if (level === 1) return passive(200101);
  const step = Math.floor((level - 1) / 5);
  if (level % 5 === 0) {
    const found = special[Math.floor((level - 1) / 25)][step % 5];
    return typeof found === "number" ? passive(found) : { effect: 1, arg1: found[0], arg2: found[1] };
  }
  return level % 2
    ? { effect: 1, arg1: 101, arg2: Math.floor(1000 * 1.085 ** step) }
    : { effect: 1, arg1: 102, arg2: Math.floor(200 * 1.08 ** step) };
}

export const st_element_effect = keyed("config_id", series<ElementEffectRow>(1, 500, level =>
  ({ config_id: level, need_point: price(level), ...gain(level) })));
