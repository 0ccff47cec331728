import { ErrInfo } from "../../src/net/ErrInfo.ts";
import { GameCmd } from "../../src/net/GameCmd.ts";
import { CGuideSchema, CPlayerInfoSchema, SGuideSchema, SPlayerInfoSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { refuse } from "../command.ts";
import { playerCommands } from "./tables.ts";

/** Always the asker's own record, whoever is asked for. */
playerCommands.handle(GameCmd.PlayerInfoCmd, CPlayerInfoSchema, SPlayerInfoSchema, player => player.record);

/** Notes that the player has seen a step of the tutorial. */
playerCommands.handle(GameCmd.GuideCmd, CGuideSchema, SGuideSchema, ({ ledger }, { guideId }) => {
  if (!guideId) refuse(ErrInfo.ERR_INVALID_ARG);
  if (!ledger.guides.includes(guideId)) ledger.guides.push(guideId);
  return {};
});
