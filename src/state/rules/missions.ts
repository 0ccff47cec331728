import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";

export enum MissionStatus {
  RUNNING = 1,
  DONE = 2,
  CLAIMED = 3,
}

/** Whether a mission's reward waits to be claimed. */
export const isClaimable = ({ missions }: SPlayerInfo, mission: number) =>
  missions[mission]?.status === MissionStatus.DONE;
