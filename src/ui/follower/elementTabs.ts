import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";

/** The tabs above followers and their shards: names of the nodes, and what stands on them. */
export const elementTabs = {
  all: "全部",
  arcane: "skill/skill_2",
  ice: "skill/skill_4",
  fire: "skill/skill_3",
  holiness: "skill/skill_1",
  thunder: "skill/skill_5",
} as const;

/** The archer of each element in the order of the tabs; its wizard comes five later. */
const archers = [7002, 7004, 7003, 7001, 7005];

export function isOnTab(follower: number, tab: number) {
  const { skill } = StaticFollowerProxy.getDataById(follower);
  return !tab || skill === archers[tab - 1] || skill === archers[tab - 1] + 5;
}
