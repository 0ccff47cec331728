import { StaticFollowerFriendshipProxy } from "../../src/config/accessors/StaticFollowerFriendshipProxy.ts";
import { StaticFollowerProxy } from "../../src/config/accessors/StaticFollowerProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { RewardType } from "../../src/config/economy/RewardType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Follower } from "../../src/proto/gen/pro_follower_pb.ts";
import type { FollowerData } from "../../src/proto/gen/pro_player_pb.ts";
import {
  addFollowerStar,
  levelFollowers,
  lockPassive,
  raiseBond,
  recruitFollowers,
  refineFollower,
  resetFollowers,
  useFollowers,
} from "../../src/state/changes/followers.ts";
import { bondBetween, followerStarPrice, recruitPrice, refining } from "../../src/state/rules/followers.ts";
import { followerLadder } from "../../src/state/rules/growth.ts";
import { TOP_STAR } from "../../src/state/rules/heroes.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { drawPassive, recruit } from "../rules/followerDraws.ts";
import { announce, Marquee } from "../rules/marquee.ts";
import { happened } from "../rules/missions.ts";
import { pay, payLevels, payShards, refund } from "../rules/payment.ts";
import { grant, prop } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { isToday, now } from "../time.ts";
import { playerCommands } from "./tables.ts";

const ORANGE = 5;

// These requests have errors of their own, but none that a player could read.
const followerOf = ({ record }: Player, id: number) => known(record.followers[id]);
const ladderOf = ({ followerId, star }: FollowerData) => followerLadder(followerId, star);
const rowOf = ({ followerId }: FollowerData) => StaticFollowerProxy.getDataById(followerId);

playerCommands.handle(Follower.method.extractFollower, (player, { isTen, isAd, useDiamond }) => {
  demand(player, Feature.FOLLOWERS);
  const pool = { ...player.record.followerExtract };
  pool.level ||= 1;
  const count = isTen ? 10 : 1;
  if (isAd) {
    if (isTen || isToday(pool.adTime)) refuse(ErrInfo.ERR_TIMES_EXCEED);
    pool.adTime = now();
  } else pay(player, ...recruitPrice(count, useDiamond));
  pool.dailyTimes += count;
  happened(player, MissionType.RECRUIT, count);
  const rewards = Array.from({ length: count }, () => {
    const { quality, ...reward } = recruit(pool);
    if (quality >= ORANGE) announce(player, Marquee.RECRUIT, { FOLLOWER: reward.rewardId });
    return reward;
  });
  grant(player, rewards);
  recruitFollowers(player.record, { data: pool });
  return { data: pool, rewards };
});

playerCommands.handle(Follower.method.useFollower, (player, asked) => {
  for (const { followerId, pos: place } of asked.pos) {
    const { type } = rowOf(followerOf(player, followerId));
    if (place !== 0 && place !== type) refuse(ErrInfo.ERR_INVALID_ARG);
  }
  useFollowers(player.record, asked);
  return {};
});

// ---- Levels and stars

playerCommands.handle(Follower.method.followerAddLevel, (player, { levels }) => {
  if (!levels.length) refuse(ErrInfo.ERR_INVALID_ARG);
  // one after the other, so that a follower named twice pays for both steps
  for (const step of levels) {
    const follower = followerOf(player, step.followerId);
    payLevels(player, follower, ladderOf(follower), step.level);
    levelFollowers(player.record, { levels: [step] });
  }
  return {};
});

playerCommands.handle(Follower.method.followerRecover, (player, { followers }) => {
  const rewards = followers.flatMap(id => {
    const follower = followerOf(player, id);
    if (follower.level <= 1) refuse(ErrInfo.ERR_INVALID_ARG);
    const paid = refund(follower, ladderOf(follower));
    resetFollowers(player.record, { followers: [id] });
    return paid;
  });
  return { rewards: grant(player, rewards) };
});

playerCommands.handle(Follower.method.followerAddStar, (player, asked) => {
  const follower = followerOf(player, asked.followerId);
  if (follower.star >= TOP_STAR) refuse(ErrInfo.ERR_LEVEL_MAX);
  payShards(player, RewardType.FOLLOWER_SHARD, asked.followerId, followerStarPrice(asked.followerId, follower.star));
  addFollowerStar(player.record, asked);
  return {};
});

/** Shards are for sale once their follower has no use for them. */
playerCommands.handle(Follower.method.saleFollowerChip, (player, { chips }) => {
  const items = Object.entries(chips).flatMap(([id, count]) => {
    const follower = followerOf(player, Number(id));
    if (follower.star < TOP_STAR || count < 1) refuse(ErrInfo.ERR_INVALID_ARG);
    payShards(player, RewardType.FOLLOWER_SHARD, follower.followerId, count);
    const { sell_chip_exp, sell_chip_dust } = rowOf(follower);
    return [prop(Prop.FOLLOWER_POTION, count * sell_chip_exp), prop(Prop.DUST, count * sell_chip_dust)];
  });
  return { items: grant(player, items) };
});

/** A bond between five followers rises as soon as all of them have as many stars. */
playerCommands.handle(Follower.method.activeFollowerFriendShip, ({ record }, asked) => {
  const { configId, level } = asked;
  known(StaticFollowerFriendshipProxy.getDataById(configId - 1));
  const bond = bondBetween(record, configId);
  if (level !== bond.level + 1 || level > TOP_STAR) refuse(ErrInfo.ERR_INVALID_ARG);
  if (!bond.isReady) refuse(ErrInfo.ERR_LEVEL_NOT_ENOUGH);
  raiseBond(record, asked);
  return {};
});

// ---- Passives

playerCommands.handle(Follower.method.refineFollower, (player, asked) => {
  demand(player, Feature.REFINING);
  const follower = followerOf(player, asked.followerId);
  const { isLocked, isOpen, price } = refining(follower);
  if (!isOpen) refuse(ErrInfo.ERR_INVALID_ARG);
  pay(player, Prop.DUST, price);
  const passives = isLocked.map((keeps, i) => (keeps ? follower.passives[i] : drawPassive()));
  refineFollower(player.record, asked, { passives });
  return { passives };
});

playerCommands.handle(Follower.method.lockFollowerPassive, (player, asked) => {
  if (!followerOf(player, asked.followerId).passives[asked.grid - 1]) refuse(ErrInfo.ERR_INVALID_ARG);
  lockPassive(player.record, asked);
  return {};
});
