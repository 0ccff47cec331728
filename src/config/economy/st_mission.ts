import { grid, type Keyed, keyed, series } from "../table.ts";
import { describe, missionReward, missions } from "./contents/missions.ts";
import { MissionType } from "./MissionType.ts";

/** Something to do, counted and paid by the server. */
export interface MissionRow {
  config_id: number;
  /**
   * The list that shows it: 1 main line, 5 dragon raid, 7 infinity mode, 8 tasks of an element season, 9 achievements in
   * the element tower. Events name theirs by id and have class 10.
   */
  mission_class: number;
  /** The mission before it in its chain, 0 for the first. */
  pre_mission: number;
  name: string;
  desc: string;
  /** What counts; also says which screen the "go" button opens. */
  mission_type: MissionType;
  /** Target amount. */
  argx: number;
  arg1: number;
  arg2: number;
  reward: number;
}

/** Clears with three stars on the main line: mission, stage. */
const perfect = new Map([
  [1006, 1002], [1009, 1003], [1013, 1004], [1019, 1005], [1020, 1006],
  [1023, 1007], [1026, 1008], [1028, 1009], [1035, 1012], [1040, 1015],
]);

/** What else the main line asks for. Every other mission of it is the next main stage. */
const others = keyed("config_id", grid<Pick<MissionRow, "config_id" | "mission_type" | "argx" | "arg1" | "arg2">>()(
  ["config_id", "mission_type", "argx", "arg1", "arg2"], [
  [1002, MissionType.EQUIP_LEVEL,    1,    0, 0],
  [1004, MissionType.EQUIP_DRAW,     1,    0, 1],
  [1007, MissionType.KILL,         500,    0, 1],
  [1011, MissionType.ELITE,          1, 2001, 1],
  [1015, MissionType.GOLD_MINE,      1,    0, 1],
  [1017, MissionType.WEAR,           3,    3, 1],
  [1022, MissionType.ABYSS,          1,    1, 1],
  [1025, MissionType.KILL,        1000,    0, 1],
  [1030, MissionType.KILL,        1500,    0, 1],
  [1032, MissionType.WEAR,           1,    4, 1],
  [1033, MissionType.ABYSS,          1,   10, 1],
  [1037, MissionType.KILL,        2000,    0, 1],
  [1043, MissionType.WEAR,           3,    4, 1],
  [1045, MissionType.ABYSS,          1,   20, 1],
]));

/** Missions that pay more than the usual reward 50020 of the later main line. */
const feats = new Set([...perfect.keys(), 1030, 1033, 1037, 1045]);

const mainReward = (id: number) => (id <= 1018 ? 49000 + id : id === 1022 ? 50021 : feats.has(id) ? 50019 : 50020);

let stage = 1000;
const mainLine = series<MissionRow>(1001, 1162, id => {
  const stars = perfect.has(id) ? 3 : 1;
  const objective = others[id] ?? { mission_type: MissionType.STAGE, argx: 1, arg1: perfect.get(id) ?? ++stage, arg2: stars };
  return {
    config_id: id,
    mission_class: 1,
    pre_mission: id === 1001 ? 0 : id - 1,
    name: `任务${id - 1000}`,
    desc: id === 1043 ? "穿戴1件紫色品质以上的装备" : describe(objective),
    mission_type: objective.mission_type,
    argx: objective.argx,
    arg1: objective.arg1,
    arg2: objective.arg2,
    reward: mainReward(id),
  };
});

export const st_mission: Keyed<MissionRow> = keyed("config_id", [
  ...mainLine,
  ...missions.map(({ lines: _, ...row }) => Object.assign(row, { reward: missionReward(row.config_id) })),
]);
