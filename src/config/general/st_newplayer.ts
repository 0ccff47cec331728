import { grid, keyed } from "../table.ts";

export interface NewplayerRow {
  config_id: number;
  desc: string;
}

/** The steps of a new player's first battle. The client reports those it passes, which shows where players drop out. */
export const st_newplayer = keyed("config_id", grid<NewplayerRow>()(["config_id", "desc"], [
  [1000001, "创建角色"],
  [1000002, "启动第一场战斗"],
  [1000003, "第一场战斗第一个剧情启动"],
  [1000004, "第一场战斗第一个剧情完成"],
  [1000005, "第一场战斗第1次选卡"],
  [1000006, "第一场战斗第2次选卡"],
  [1000007, "第一场战斗第3次选卡"],
  [1000008, "第一场战斗第4次选卡"],
  [1000009, "第一场战斗第5次选卡"],
  [1000010, "第一场战斗第6次选卡"],
  [1000011, "第一场战斗第7次选卡"],
  [1000012, "第一场战斗第8次选卡"],
  [1000013, "第一场战斗第9次选卡"],
  [1000014, "第一场战斗第二次剧情启动"],
  [1000015, "第一场战斗第二次剧情完成"],
  [1000016, "第一场战斗胜利"],
]));
