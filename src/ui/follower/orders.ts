import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { ask } from "../../net/ask.ts";
import { Follower } from "../../proto/gen/pro_follower_pb.ts";
import { CData } from "../../state/CData.ts";
import { addFollowerStar, levelFollowers, resetFollowers, useFollowers } from "../../state/changes/followers.ts";
import { FollowerHelper } from "../../state/FollowerHelper.ts";
import { refreshPower } from "../../state/refreshPower.ts";
import { request } from "../shell/request.ts";

/** After a change to the player's followers: works out what follows from it, and tells everybody who shows them. */
export function followersChanged() {
  CData.splitFollower();
  refreshPower();
  FEvent.emit(GameEvent.FOLLOW_REFRESH);
}

/** Sends followers to their places, or to rest with place 0. The levels of those whom they replace can be taken back. */
export function placeFollowers(pos: { followerId: number; pos: number }[]) {
  ask(Follower.method.useFollower, { pos }, () => {
    const { followers } = CData.playerInfo;
    const replaced = pos
      .map(({ pos: place }) => CData.useFollowers[place - 1] ?? 0)
      .filter(id => id > 0 && followers[id].level > 1);
    useFollowers(CData.playerInfo, { pos });
    followersChanged();
    if (replaced.length) shell.showConfirmPanel(Text_ch.Follower_Recover_Text, () => recoverFollower(replaced));
  });
}

/** Makes followers level 1 again. All that their levels have cost comes back. */
export function recoverFollower(followers: number[]) {
  request(Follower.method.followerRecover, { followers }, resetFollowers, followersChanged);
}

export function raiseFollowers(levels: { followerId: number; level: number }[], done = () => {}) {
  request(Follower.method.followerAddLevel, { levels }, levelFollowers, followersChanged, done);
}

export function addStar(followerId: number, done = () => {}) {
  if (!FollowerHelper.isShowStarTag(followerId)) return shell.showMsgLabel(Text_ch.Sherd_Lack);
  request(Follower.method.followerAddStar, { followerId }, addFollowerStar, followersChanged, done);
}

/** Sells shards, so many of each follower. `done` runs before others hear of it. */
export function sellShards(chips: Record<number, number>, done: () => void) {
  ask(Follower.method.saleFollowerChip, { chips }, ({ items }) => {
    if (items.length) shell.showLoopPanel(items);
    done();
    FEvent.emit(GameEvent.FOLLOW_REFRESH);
  });
}
