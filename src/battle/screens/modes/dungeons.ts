import { create } from "@bufbuild/protobuf";
import { StageBaseDataSchema } from "../../../proto/gen/pro_player_pb.ts";
import { CData } from "../../../state/CData.ts";

/** The player's record of the daily dungeons, which may not exist yet. */
export function dungeons() {
  CData.playerInfo.stageBase ??= create(StageBaseDataSchema);
  return CData.playerInfo.stageBase;
}
