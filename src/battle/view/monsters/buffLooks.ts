import type { Material, Node } from "#engine";
import { BuffType } from "../../sim/enums.ts";
import { BattleManager } from "../BattleManager.ts";

/** What is seen of a buff: its `show_type`. */
export enum Show {
  RAGE = 1,
  FROZEN = 2,
  PALSY = 3,
  STUN = 4,
  FIRE = 5,
}

/** How a buff colours the figure: its shades in another colour, and how pale they are. */
export interface Tint {
  color: Material["fixColor"];
  pale: number;
}
export const plain: Tint = { color: [1, 1, 1, 0], pale: 0 };
/** The last of these that is new counts. */
export const tints: readonly [Show, Tint][] = [
  [Show.RAGE, { color: [1, 0.45, 0.4, 0.5], pale: 0 }],
  [Show.FROZEN, { color: [0.55, 0.82, 1, 0.9], pale: 0.35 }],
  [Show.PALSY, { color: [0.42, 0.34, 0.75, 1], pale: 0 }],
];

/** A sign that a monster wears. One that is drawn `width` pixels wide fits; `height` is a part of the monster's own. */
export interface Sign {
  take(): Node;
  width: number;
  height: number;
  lift: number;
  behind?: boolean;
  /** Floats over the head. */
  above?: boolean;
}
const manager = () => BattleManager.instance;
export const signs: readonly [Show, Sign][] = [
  [Show.FROZEN, { take: () => manager().getMonsterFreezeBuffItem(), width: 110, height: 0.5, lift: 5 }],
  [Show.PALSY, { take: () => manager().getmonsterPalsyBuffItem(), width: 150, height: 0.5, lift: 5 }],
  [
    Show.STUN,
    { take: () => manager().getMonsterstunBuffItem(), width: 106, height: 1, lift: 0, behind: true, above: true },
  ],
  [Show.FIRE, { take: () => manager().getMonsterFireBuffItem(), width: 125, height: 0.5, lift: 5, behind: true }],
];

/** Whether a buff's `arg1` per cent speed the monster up or slow it down, as in the simulation. */
export const paces: Partial<Record<BuffType, 1 | -1>> = {
  [BuffType.BUFF_SLOW]: -1,
  [BuffType.BUFF_CRAZY]: 1,
  [BuffType.BUFF_IMPACT]: 1,
  [BuffType.BUFF_FAST]: 1,
};
