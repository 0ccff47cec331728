import { StaticFollowerFriendshipProxy } from "../../config/accessors/StaticFollowerFriendshipProxy.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import type { FriendshipLevel } from "../../config/followers/st_follower_friendship.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add, addAll } from "./bonus.ts";
import { grown, TOP_STAR } from "./heroes.ts";
import { Feature, isUnlocked } from "./unlocks.ts";

enum Passive {
  ATTRIBUTE = 1,
  SKILL = 2,
}

/** From this star on a star takes other amounts of shards. */
const LATE_STAR = 5;

/** The shards that lead to the next star; none from the last one on. */
export function followerStarPrice(follower: number, star: number) {
  const { upgrade_self1, upgrade_self2 } = StaticFollowerProxy.getDataById(follower);
  if (star >= TOP_STAR) return 0;
  return star < LATE_STAR ? upgrade_self1 : upgrade_self2;
}

export function followerValue(follower: number, level: number) {
  const { hp_basic, hp_per_level, atk_basic, atk_per_level } = StaticFollowerProxy.getDataById(follower);
  return { hp: grown(hp_basic, hp_per_level, level), atk: grown(atk_basic, atk_per_level, level) };
}

/** The archer and the wizard in use, 0 where there is none. */
export function followersInUse({ followers }: SPlayerInfo): [archer: number, wizard: number] {
  const inUse: [number, number] = [0, 0];
  for (const { followerId, isUse } of Object.values(followers)) {
    if (isUse) inUse[StaticFollowerProxy.getDataById(followerId).type - 1] = followerId;
  }
  return inUse;
}

/** What the bonds between followers give, whoever is in use. */
export function bondBonus({ followerFriendship }: SPlayerInfo) {
  const attrs: Attributes = {};
  for (const { configId, level } of Object.values(followerFriendship)) {
    const row = StaticFollowerFriendshipProxy.getDataById(configId - 1);
    if (level) add(attrs, row.property_type, row[`property_num${level as FriendshipLevel}`]);
  }
  return attrs;
}

/** What the followers bring into a battle for the hero. */
export function followerBonus(player: SPlayerInfo) {
  const attrs: Attributes = { 101: 0, 102: 0, 116: 0, 117: 0 };
  const passiveSkills: number[] = [];
  for (const id of isUnlocked(player, Feature.FOLLOWERS) ? followersInUse(player) : []) {
    if (!id) continue;
    const { level, passives } = player.followers[id];
    const { hp, atk } = followerValue(id, level);
    attrs[101] += hp;
    attrs[102] += atk;
    const { prop_type, prop_basic } = StaticFollowerProxy.getDataById(id);
    add(attrs, prop_type, prop_basic);
    for (const passive of passives.filter(Boolean)) {
      const { type, arg1, arg2 } = StaticFollowerProxy.getPassiveDataById(passive);
      if (type === Passive.ATTRIBUTE) add(attrs, arg1, arg2);
      if (type === Passive.SKILL) passiveSkills.push(arg1);
    }
  }
  addAll(attrs, bondBonus(player));
  return { attrs, passiveSkills };
}
