import { Component } from "#engine";
import { CNet } from "../../net/CNet.ts";
import type { FightScreens, Screens } from "../screens.ts";
import type { GameMainManager } from "./GameMainManager.ts";

/** The root of a screen is named as the last word of its path. */
type Name<Path> = Path extends `${string}/${infer Rest}` ? Name<Rest> : Path;

/**
 * What comes up by itself, in the order in which players see it, and its windows: while one of them is there, nothing else
 * has its turn. Whatever ends a battle or answers a tap opens at once.
 */
const order = {
  result: ["FightFinish", "FightDragon", "FightPvpFinish"],
  question: ["Confirm"],
  moment: ["draw", "EquipMergeSuccess", "PetMergeSuccess", "PetMergeFailed"],
  reward: ["LootPanel"],
  spell: ["SkillNew"],
  offer: ["activity_banner", "main_gift"],
  power: ["PowerUp"],
  land: [], // and the tab that a victory has opened
} satisfies Record<string, Name<keyof (Screens & FightScreens)>[]>;
/** They need the bare main screen. The others may lie over windows that the player has opened. */
const onMain: Turn[] = ["offer", "land"];

type Turn = keyof typeof order;
const turns = Object.keys(order);
const windows: string[] = Object.values(order).flat();

/** Knows whose turn it is: whatever comes up by itself is seen and heard, one after the other, and none beneath another. */
export class Turns extends Component {
  shell!: GameMainManager;
  private waiting: { turn: Turn; show: () => void }[] = [];

  take(turn: Turn, show: () => void) {
    this.waiting.push({ turn, show });
    this.waiting.sort((a, b) => turns.indexOf(a.turn) - turns.indexOf(b.turn));
  }

  has(turn: Turn) {
    return this.waiting.some(one => one.turn === turn);
  }

  /** Shows the first that may come now. A reply may still bring rewards, which come before. */
  override onUpdate() {
    const { isFighting, mask, opening, popup } = this.shell;
    if (!this.waiting.length || isFighting || CNet.isBusy || mask.active || opening) return;
    const { above } = this;
    if ([...above, ...popup.children].some(({ isValid, name }) => isValid && windows.includes(name))) return;
    const i = this.waiting.findIndex(({ turn }) => !above.length || !onMain.includes(turn));
    if (i >= 0) this.waiting.splice(i, 1)[0]!.show();
  }

  /** Whether something lies over the main screen, or is about to. */
  get isBusy() {
    return this.waiting.length + this.above.length > 0;
  }

  private get above() {
    const { center, top } = this.shell;
    return [...center.children.slice(1), ...top.children].filter(({ isValid, active }) => isValid && active);
  }
}
