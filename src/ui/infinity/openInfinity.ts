import { StaticUnlockProxy } from "../../config/accessors/StaticUnlockProxy.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Rank, RankType } from "../../proto/gen/pro_rank_pb.ts";
import { ModuleUnLockHelper } from "../../state/ModuleUnLockHelper.ts";
import { Feature } from "../../state/rules/unlocks.ts";

/** Opens the infinity mode with the week's ranking, or says what it waits for. */
export function openInfinity() {
  if (!ModuleUnLockHelper.isUnLock(Feature.INFINITY))
    return shell.showMsgLabel(StaticUnlockProxy.getUnlockById(Feature.INFINITY).func);
  ask(Rank.method.getRankData, { rankType: RankType.INFINITY }, ranking =>
    shell.showTopPanel("stagePanel/fire/Fire", panel => panel.updateInfo(ranking)),
  );
}
