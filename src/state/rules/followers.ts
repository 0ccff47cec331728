import { constant } from "../../config/accessors/constant.ts";
import { StaticFollowerFriendshipProxy } from "../../config/accessors/StaticFollowerFriendshipProxy.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import type { FriendshipLevel } from "../../config/followers/st_follower_friendship.ts";
import { Prop } from "../../config/general/Prop.ts";
import type { FollowerData, SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { type Attributes, add, addAll } from "./bonus.ts";
import { followerLadder, levelInReach, type Price, priceBetween, purse } from "./growth.ts";
import { grown, TOP_STAR } from "./heroes.ts";
import { Feature, isUnlocked } from "./unlocks.ts";

enum Passive {
  ATTRIBUTE = 1,
  SKILL = 2,
}

/** What some recruits cost: scrolls, or diamonds in their place. */
export const recruitPrice = (count: number, useDiamond: boolean): [item: number, amount: number] =>
  useDiamond
    ? [Prop.DIAMOND, count * constant("follower_diamond_num")]
    : [constant("follower_price_type"), count * constant("follower_extract_free")];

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

/** Quality counts before stars. */
const rank = ({ followerId, star }: FollowerData) => 100 * StaticFollowerProxy.getDataById(followerId).quality + star;

/** Followers who are better than the ones of their type in use, each with his place. */
export function betterFollowers(player: SPlayerInfo) {
  const { followers } = player;
  return followersInUse(player).flatMap((used, i) => {
    let best: FollowerData | undefined = followers[used];
    for (const other of Object.values(followers)) {
      if (other.isUse || StaticFollowerProxy.getDataById(other.followerId).type !== i + 1) continue;
      const lead = best ? rank(other) - rank(best) : 1;
      // the one in use isn't replaced for levels alone
      if (lead > 0 || (lead === 0 && !best?.isUse && other.level > best.level)) best = other;
    }
    return best && !best.isUse ? [{ followerId: best.followerId, pos: i + 1 }] : [];
  });
}

/** How far the followers in use can be raised together: the lower one takes all he can pay for, the other the rest. */
export function payableFollowerLevels(player: SPlayerInfo) {
  const inUse = followersInUse(player)
    .filter(Boolean)
    .map(id => player.followers[id])
    .sort((a, b) => a.level - b.level);
  let left: Price | undefined;
  return inUse.flatMap(({ followerId, star, level: from }) => {
    const ladder = followerLadder(followerId, star);
    left ??= purse(player, ladder);
    const level = levelInReach(ladder, from, left);
    const { gold, items } = priceBetween(ladder, from, level);
    left = { gold: left.gold - gold, items: left.items - items };
    return level > from ? [{ followerId, level }] : [];
  });
}

/** The slots of a follower's passives: which of them keep what they hold, and the dust that the others' refining takes. */
export function refining({ followerId, locks }: Pick<FollowerData, "followerId" | "locks">) {
  const { passive_max_num, passive_dust } = StaticFollowerProxy.getDataById(followerId);
  const isLocked = Array.from({ length: passive_max_num }, (_, i) => locks[i] === 1);
  const locked = isLocked.filter(Boolean).length;
  return { isLocked, isOpen: locked < passive_max_num, price: passive_dust * (1 + locked) };
}

/** A bond by its id: its five members, its level, 0 before the first, and how many of them have the stars for the next. */
export function bondBetween({ followers, followerFriendship }: SPlayerInfo, bond: number) {
  const row = StaticFollowerFriendshipProxy.getDataById(bond - 1);
  const members = [row.follower_id1, row.follower_id2, row.follower_id3, row.follower_id4, row.follower_id5];
  const level = followerFriendship[bond]?.level ?? 0;
  const met = members.filter(id => followers[id]?.star > level).length;
  return { row, members, level, met, isReady: met === members.length && level < TOP_STAR };
}

/** What the bonds between followers give, whoever is in use. */
function bondBonus({ followerFriendship }: SPlayerInfo) {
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
