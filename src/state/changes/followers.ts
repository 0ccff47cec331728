import { create } from "@bufbuild/protobuf";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { type FollowerExtractData, FollowerFriendshipDataSchema } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

const typeOf = (follower: number) => StaticFollowerProxy.getDataById(follower).type;

/** Puts followers at the place of their type, and whoever goes to place 0 to rest. */
export function useFollowers(
  { followers }: PlayerRecord,
  { pos }: { pos: readonly { followerId: number; pos: number }[] },
) {
  for (const { followerId, pos: place } of pos) {
    if (place) {
      for (const other of Object.values(followers))
        if (typeOf(other.followerId) === typeOf(followerId)) other.isUse = false;
    }
    followers[followerId].isUse = place > 0;
  }
}

export function levelFollowers(
  { followers }: PlayerRecord,
  { levels }: { levels: readonly { followerId: number; level: number }[] },
) {
  for (const { followerId, level } of levels) followers[followerId].level = level;
}

/** Takes all levels back. */
export function resetFollowers(record: PlayerRecord, { followers }: { followers: readonly number[] }) {
  for (const id of followers) record.followers[id].level = 1;
}

export function addFollowerStar({ followers }: PlayerRecord, { followerId }: { followerId: number }) {
  followers[followerId].star++;
}

export function raiseBond(
  { followerFriendship }: PlayerRecord,
  { configId, level }: { configId: number; level: number },
) {
  followerFriendship[configId] = create(FollowerFriendshipDataSchema, { configId, level });
}

export function refineFollower(
  { followers }: PlayerRecord,
  { followerId }: { followerId: number },
  { passives }: { passives: number[] },
) {
  followers[followerId].passives = passives;
}

/** Keeps a passive when the others are drawn anew. */
export function lockPassive(
  { followers }: PlayerRecord,
  { followerId, grid, isLock }: { followerId: number; grid: number; isLock: boolean },
) {
  const follower = followers[followerId];
  follower.locks = follower.passives.map((_, i) => (i === grid - 1 ? Number(isLock) : (follower.locks[i] ?? 0)));
}

export function recruitFollowers(record: PlayerRecord, { data }: { data?: FollowerExtractData }) {
  if (data) record.followerExtract = data;
}
