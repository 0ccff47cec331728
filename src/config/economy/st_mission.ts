import type { Keyed } from "../table.ts";

/** Something to do, counted and paid by the server. */
export interface MissionRow {
  config_id: number;
  /** The list that shows it: 1 main line, 5 dragon raid, 7 infinity mode, 8 and 9 element tower; other classes belong to events. */
  mission_class: number;
  /** The mission before it in its chain, 0 for the first. */
  pre_mission: number;
  name: string;
  desc: string;
  /** What counts; also says which screen the "go" button opens. */
  mission_type: number;
  /** Target amount. */
  argx: number;
  arg1: number;
  arg2: number;
  reward: number;
}

export const st_mission: Keyed<MissionRow> = {};
