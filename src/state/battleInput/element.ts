import { BattleMode } from "../../battle/sim/enums.ts";
import { StaticElementProxy } from "../../config/accessors/StaticElementProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { getElmEff } from "../rules/element.ts";
import { type BattleSetup, playerInput } from "./setup.ts";

/** Keys of the element effects from here on stand for passive skills. */
const FIRST_PASSIVE = 1000;

/** The passive skills that the element resonance gives: only in this mode. */
export function elementPassives(player: SPlayerInfo) {
  const [values] = getElmEff(player);
  return Object.entries(values).flatMap(([key, passive]) => (Number(key) < FIRST_PASSIVE ? [] : [passive]));
}

/** A floor of the element tower. Its cards come by the battle's own rules, beside those of the skill resonance. */
export function elementBattle(player: SPlayerInfo, floor: number): BattleSetup {
  const { monster_group, monster_buff1, monster_buff2, monster_buff3 } = StaticElementProxy.getChapter(floor);
  const input = playerInput(player);
  const [values] = getElmEff(player);
  // beyond what an attribute can reach otherwise
  input.player.attrs = input.player.attrs.map((value, i) => value + (values[101 + i] ?? 0));
  input.player.passiveSkills.push(...elementPassives(player));
  input.enemy.enemyBuffs = [monster_buff1, monster_buff2, monster_buff3].filter(Boolean);
  const { union } = input.choose;
  return { group: monster_group, mode: BattleMode.ELEMENT, input: { ...input, choose: { union } } };
}
