import { StaticArtifactProxy } from "../config/accessors/StaticArtifactProxy.ts";
import { StaticEquipProxy } from "../config/accessors/StaticEquipProxy.ts";
import { StaticFollowerProxy } from "../config/accessors/StaticFollowerProxy.ts";
import { StaticHeroProxy } from "../config/accessors/StaticHeroProxy.ts";
import { StaticPetProxy } from "../config/accessors/StaticPetProxy.ts";
import { StaticPropProxy } from "../config/accessors/StaticPropProxy.ts";
import { RewardType } from "../config/economy/RewardType.ts";

export interface RewardLook {
  /** 1 to 7; the frame's colour. */
  quality: number;
  icon: string;
  /** Worth a sparkle, where the screen wants to make something of it. */
  isRare: boolean;
  /** Of equipment: 1 for S, 2 for SS, and the stars of its grade. */
  s?: number;
  star?: number;
}

/** How a reward of each kind is drawn. Nothing for a kind that doesn't exist. */
export function rewardLook(type: RewardType, id: number, amount: number): RewardLook | undefined {
  switch (type) {
    case RewardType.PROP: {
      const row = StaticPropProxy.getPropById(id);
      return { quality: row?.quality ?? 1, icon: `item/${row?.icon ?? id}`, isRare: false };
    }
    case RewardType.FOLLOWER:
    case RewardType.FOLLOWER_SHARD: {
      const { quality = 1, icon_id = id } = StaticFollowerProxy.getDataById(id) ?? {};
      const folder = type === RewardType.FOLLOWER ? "hero_icon" : "item";
      return { quality, icon: `${folder}/${icon_id}`, isRare: quality >= 5 };
    }
    case RewardType.EQUIP: {
      const { part = 0, s_number: s = 0 } = StaticEquipProxy.getEquipById(id) ?? {};
      const grade = StaticEquipProxy.getEquipGrade(part, s, amount);
      return { quality: grade?.quality ?? 1, icon: `equip_icon/${id}`, isRare: s > 0, s, star: grade?.star };
    }
    case RewardType.HERO_SHARD:
      return {
        quality: StaticHeroProxy.getHeroById(id)?.quality ?? 1,
        icon: `item/${id}`,
        isRare: amount >= 10,
      };
    case RewardType.ARTIFACT:
    case RewardType.ARTIFACT_CHIP: {
      const quality = StaticArtifactProxy.getArtifactById(id)?.quality ?? 1;
      const isWhole = type === RewardType.ARTIFACT;
      return {
        quality,
        icon: `${isWhole ? "treasure" : "treasure_piece"}/${id}`,
        isRare: quality === 7 && (isWhole || amount >= 20),
      };
    }
    case RewardType.PET:
      return { quality: StaticPetProxy.getPet(id)?.pet_color ?? 1, icon: `pet_icon/${id}`, isRare: false };
  }
}
