import { BattleMode, Board } from "../../battle/sim/enums.ts";
import { StaticData } from "../../battle/sim/StaticData.ts";
import { st_monster } from "../../config/battle/st_monster.ts";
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

/** The one line-up of duels: a piece in each of five lanes. */
export const DUEL = 1;
const PIECES = [9001, 9002, 9003, 9004, 9005];
const LINE = 560;

/** Puts the pieces of duels where battles find them. */
export function lineUpDuel() {
  const still = { hp_multi: 100, attack_multi: 100, hp_multi_boss: 100, attack_multi_boss: 100, boss: false };
  const spawns = PIECES.map((id, lane) => {
    const cfg = st_monster[id];
    return { ...still, cfg, hp_base: cfg.hp_base, xpos: (Board.WIDTH / PIECES.length) * (lane + 0.5), ypos: LINE };
  });
  StaticData.Instance.pvp.set(DUEL, spawns);
}
