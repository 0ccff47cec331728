import type { BattleInput, ChooseRule } from "../../battle/sim/BattleInput.ts";
import type { BattleMode } from "../../battle/sim/enums.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { followersInUse } from "../rules/followers.ts";
import { heroRecord } from "../rules/heroRecord.ts";
import { resonanceOffer } from "./resonance.ts";

/**
 * All that a battle is made of, beside its seed. The server makes it again from its own copy of the player and fights
 * the battle with it, so it depends on nothing else.
 */
export interface BattleSetup {
  /** The monsters: a row of `st_monster_group`, in the dragon raid of `st_dragon_battle`. */
  group: number;
  mode: BattleMode;
  input: BattleInput;
}

export const offer = (randomCount: number, chooseCount: number, times: number): ChooseRule => ({
  randomCount,
  chooseCount,
  times,
});

export const noOffer = offer(0, 0, 0);
/** One card of three at every level. */
export const oneOfThree = offer(3, 1, 1);

/** The two followers as a battle knows them. */
export function followersInBattle(player: SPlayerInfo) {
  const [archer, wizard] = followersInUse(player).map(id =>
    id ? { config_id: id, skill_level: player.followers[id].star + 1 } : null,
  );
  return { archer, wizard };
}

/** A player's battle as most modes have it. */
export const playerInput = (player: SPlayerInfo, start = noOffer, level = oneOfThree) => ({
  player: heroRecord(player),
  follower: followersInBattle(player),
  enemy: { enemyBuffs: [] as number[], bossBuffs: [] as number[] },
  choose: { union: resonanceOffer(player), start, level },
});
