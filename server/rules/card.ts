import type { MessageInitShape } from "@bufbuild/protobuf";
import type { StageFinishDataSchema } from "../../src/proto/gen/pro_stage_pb.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";
import { wornEquipment } from "../../src/state/rules/equipment.ts";
import { followersInUse } from "../../src/state/rules/followers.ts";
import { heroInUse } from "../../src/state/rules/heroes.ts";
import { combatPower, heroRecord } from "../../src/state/rules/heroRecord.ts";
import { petTeam } from "../../src/state/rules/pets.ts";

/** A player as others may see them: strength and line-up, and nothing that belongs to them alone. */
export function cardOf(record: PlayerRecord) {
  const hero = heroRecord(record);
  const { heroId, star } = heroInUse(record)!;
  return {
    name: record.player.name,
    level: record.player.level,
    heroId,
    heroStar: star,
    hp: hero.attrs[0],
    atk: hero.attrs[1],
    power: combatPower(hero),
    equips: Object.values(wornEquipment(record)).map(({ configId, grade, level }) => ({ configId, grade, level })),
    followers: followersInUse(record)
      .filter(Boolean)
      .map(id => ({ configId: id, star: record.followers[id].star, level: record.followers[id].level })),
    artifacts: Object.values(record.artifacts)
      .filter(({ grid }) => grid > 0)
      .map(({ configId, level }) => ({ configId, level })),
    pets: petTeam(record).flatMap(pet => (pet ? [{ configId: pet.petId, level: pet.level }] : [])),
  } satisfies MessageInitShape<typeof StageFinishDataSchema>;
}
