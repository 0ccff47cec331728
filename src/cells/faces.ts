import type { Face } from "../blocks/index.ts";
import { StaticArtifactProxy } from "../config/accessors/StaticArtifactProxy.ts";
import { StaticHeroProxy } from "../config/accessors/StaticHeroProxy.ts";
import { RewardType } from "../config/economy/RewardType.ts";
import type { ArtifactData, EquipData, FollowerData, PetData } from "../proto/gen/pro_player_pb.ts";
import { CData } from "../state/CData.ts";
import { itemCount } from "../state/rules/items.ts";
import { rewardLook } from "./rewardLook.ts";

/** A piece of equipment, owned or only promised. */
export type Piece = Pick<EquipData, "configId" | "grade" | "level" | "isTake"> & { equipId?: number };

const unknown: Face = { quality: 1, icon: null };
const look = (type: RewardType, id: number, amount = 1): Face => rewardLook(type, id, amount) ?? unknown;

/** How the cells of all screens show what a player can own. Levels below `leastLevel` are left unwritten. */
export const equipFace = ({ configId, grade, level }: Piece, leastLevel = 2): Face => ({
  ...look(RewardType.EQUIP, configId, grade),
  level: level < leastLevel ? 0 : level,
});

/** A hero whom the player hasn't got shows how many shards are there. */
export function heroFace(id: number): Face {
  const { quality, unlock_piece } = StaticHeroProxy.getHeroById(id);
  const face = { quality, icon: `hero_icon/${id}` };
  const owned = CData.playerInfo.heros[id];
  if (owned) return { ...face, level: owned.level, stars: owned.star };
  return { ...face, pieces: [itemCount(CData.playerInfo, id, RewardType.HERO_SHARD), unlock_piece] };
}

/** The player's own follower, or somebody else's. */
export const followerFace = (
  id: number,
  record: Pick<FollowerData, "level" | "star"> | undefined = CData.playerInfo.followers[id],
): Face => ({ ...look(RewardType.FOLLOWER, id), level: record?.level ?? 0, stars: record?.star ?? 0 });

/** An artifact that isn't made yet shows its chips. */
export function artifactFace(
  id: number,
  record: Pick<ArtifactData, "level"> | undefined = CData.playerInfo.artifacts[id],
): Face {
  const face = look(RewardType.ARTIFACT, id);
  if (record) return { ...face, level: record.level };
  const { synthesis } = StaticArtifactProxy.getArtifactById(id);
  return { ...face, pieces: [itemCount(CData.playerInfo, id, RewardType.ARTIFACT_CHIP), synthesis] };
}

/** In the team it says what it does there. */
export const petFace = ({ petId, level, grid }: Pick<PetData, "petId" | "level" | "grid">): Face => ({
  ...look(RewardType.PET, petId),
  level,
  worn: ["", "上阵中", "助战中", "助战中"][grid] ?? "",
});
