import { BattleMode } from "../../battle/sim/enums.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import type { SStartPvpBattle } from "../../proto/gen/pro_pvp_pb.ts";
import { type BattleSetup, followersInBattle, noOffer, oneOfThree } from "./setup.ts";

/** The server's own hero record for this mode, without its pet. */
export function pvpBattle(player: SPlayerInfo, { taticId, battleDataSelf }: SStartPvpBattle): BattleSetup {
  const { defaultSkill, inheritCards, skillLevels, attrs, roleSkills } = battleDataSelf!;
  const { initCardCount, addCardPool, addLearnCards, passiveSkills } = battleDataSelf!;
  return {
    group: taticId,
    mode: BattleMode.PVP,
    input: {
      player: {
        defaultSkill,
        inheritCards: [...inheritCards],
        skillLevels: { ...skillLevels },
        attrs: [...attrs],
        roleSkills: { ...roleSkills },
        initCardCount,
        addCardPool: [...addCardPool],
        addLearnCards: [...addLearnCards],
        passiveSkills: [...passiveSkills],
        bossCard: 0,
        hp: 0,
      },
      follower: followersInBattle(player),
      enemy: { enemyBuffs: [], bossBuffs: [] },
      choose: { union: noOffer, start: noOffer, level: oneOfThree },
    },
  };
}
