import type { MessageInitShape } from "@bufbuild/protobuf";
import type { FollowerEntry } from "../../battle/sim/BattleInput.ts";
import type { VerfiyDataSchema } from "../../proto/gen/verify_pb.ts";
import type { BattleSetup } from "./setup.ts";

const follower = (entry?: FollowerEntry | null) =>
  entry ? { configId: entry.config_id, skillLevel: entry.skill_level } : undefined;

/**
 * With what a battle was made, as the finish request says it: the client sends it together with the choices of cards,
 * the server compares it with its own.
 */
export function verifySetup({ group, input }: BattleSetup): MessageInitShape<typeof VerfiyDataSchema> {
  const { player, choose, enemy } = input;
  return {
    monsterGroupId: group,
    playerData: { ...player, pet: player.pet ?? undefined },
    chooseData: {
      union: choose?.union ?? undefined,
      start: choose?.start ?? undefined,
      level: choose?.level ?? undefined,
    },
    enemyBuffData: enemy ?? undefined,
    followers: { archer: follower(input.follower?.archer), wizard: follower(input.follower?.wizard) },
  };
}
