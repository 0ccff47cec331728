import type { Skeleton } from "#engine";
import { showFollower } from "../../cells/figures.ts";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";

/** Lets a follower live on a screen. One that the player hasn't got yet is a shadow. */
export function showGuard(figure: Skeleton, follower: number, isOwned = true) {
  const { icon_id, quality } = StaticFollowerProxy.getDataById(follower);
  showFollower(figure, icon_id, `wait${quality - 1}`);
  figure.color = isOwned ? "#ffffff" : "#2b2160";
}
