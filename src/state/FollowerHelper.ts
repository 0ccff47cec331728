import { StaticFollowerFriendshipProxy } from "../config/accessors/StaticFollowerFriendshipProxy.ts";
import { StaticFollowerProxy } from "../config/accessors/StaticFollowerProxy.ts";
import { RewardType } from "../config/economy/RewardType.ts";
import { Prop } from "../config/general/Prop.ts";
import { qualityColours } from "../core/ConstColor.ts";
import { CData } from "./CData.ts";
import { ModuleUnLockHelper } from "./ModuleUnLockHelper.ts";
import { betterFollowers, bondBetween, followerStarPrice, followerValue } from "./rules/followers.ts";
import { canRise, followerLadder } from "./rules/growth.ts";
import { TOP_STAR } from "./rules/heroes.ts";
import { itemCount } from "./rules/items.ts";
import { Feature } from "./rules/unlocks.ts";

/** The player's followers. */
export class FollowerHelper {
  /** The attributes that the archer and the wizard strengthen. */
  static readonly typeIds = [116, 117];
  /** By the quality of a passive, from 1. */
  static readonly PassiveColor = qualityColours;

  static getFollowerAttr = followerValue;

  static isShowLvTag(follower: number) {
    const { level = 1, star = 0 } = CData.playerInfo.followers[follower] ?? {};
    return canRise(CData.playerInfo, followerLadder(follower, star), level || 1);
  }

  static isShowStarTag(follower: number) {
    const { star = 0 } = CData.playerInfo.followers[follower] ?? {};
    const shards = itemCount(CData.playerInfo, follower, RewardType.FOLLOWER_SHARD);
    return star < TOP_STAR && shards >= followerStarPrice(follower, star);
  }

  /** A follower in use has never been refined, and could be. */
  static isShowEffectTag(follower: number) {
    const owned = CData.playerInfo.followers[follower];
    const { passive_max_num, passive_dust } = StaticFollowerProxy.getDataById(follower);
    return (
      ModuleUnLockHelper.isUnLock(Feature.REFINING) &&
      owned?.isUse === true &&
      owned.passives.length === 0 &&
      passive_max_num > 0 &&
      itemCount(CData.playerInfo, Prop.DUST) >= passive_dust
    );
  }

  /** A follower that rests is better than the one of its type in use. */
  static hasPowerFollower() {
    return betterFollowers(CData.playerInfo).length > 0;
  }

  /** All five followers of a bond have the stars for its next level. */
  static followerFriendRedPoint() {
    return StaticFollowerFriendshipProxy.getData().some(
      ({ config_id }) => bondBetween(CData.playerInfo, config_id).isReady,
    );
  }

  static hasRedPoint() {
    const inUse = CData.useFollowers.filter(Boolean);
    return (
      inUse.some(id => FollowerHelper.isShowLvTag(id) || FollowerHelper.isShowEffectTag(id)) ||
      (inUse.length > 0 && FollowerHelper.followerFriendRedPoint()) ||
      Object.keys(CData.playerInfo.followers).some(id => FollowerHelper.isShowStarTag(Number(id)))
    );
  }
}
