/*
 * Lists seven days, each with two rewards numbered by the day: 190003 and 191003 on day 3.
 */
import { keyed, series } from "../table.ts";

/** A day of the artifact passport. */
export interface ArtifactPassportRow {
  row_id: number;
  free_reward: number;
  paid_reward: number;
}

export const st_artifact_passport = keyed("row_id", series<ArtifactPassportRow>(1, 7, day =>
  ({ row_id: day, free_reward: 190000 + day, paid_reward: 191000 + day })));
