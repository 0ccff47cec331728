import { create } from "@bufbuild/protobuf";
import { bundle } from "#engine";
import { StaticDiamondGetProxy } from "../../../config/accessors/StaticDiamondGetProxy.ts";
import { StaticUnlockProxy } from "../../../config/accessors/StaticUnlockProxy.ts";
import { DateManager } from "../../../core/DateManager.ts";
import { GameMainManager } from "../../../core/Shell.ts";
import {
  DiamondGetDataSchema,
  SevenDayDataSchema,
  StageDataSchema,
  StagePatrolDataSchema,
} from "../../../proto/gen/pro_player_pb.ts";
import { CData } from "../../../state/CData.ts";
import { Feature } from "../../../state/rules/unlocks.ts";

/** After its first victory the first purchase is offered, where there is a shop. */
const OFFER_AFTER = 1002;
const OFFER = "shopPanel/first_pay";

/** Enters a won main stage into the player's record, as the server has done in its own. */
export function enterVictory(stageId: number, star: number) {
  const info = CData.playerInfo;
  const isNew = !info.stages[stageId];
  enterStars(stageId, star);
  if (isNew && stageId === OFFER_AFTER && bundle("GameUI").prefab(OFFER))
    GameMainManager.instance.showCenterPanel(OFFER);

  if (CData.isNewPlayer) {
    info.stagePatrol ??= create(StagePatrolDataSchema);
    info.stagePatrol.claimIdleTime = DateManager.instance.nowTimestamp;
    CData.isNewPlayer = false;
  }

  info.diamondGet ??= create(DiamondGetDataSchema);
  const treasure = info.diamondGet;
  const { diamond_min, diamond_per_battle, diamond_max } = StaticDiamondGetProxy.getDataById((treasure.level || 1) - 1);
  const gathered = (treasure.diamond || diamond_min) + diamond_per_battle;
  treasure.diamond = Math.min(diamond_max, Math.max(diamond_min, gathered));

  if (stageId === StaticUnlockProxy.getUnlockById(Feature.SEVEN_DAYS).main_chapter)
    info.sevenDay ??= create(SevenDayDataSchema, { startTime: DateManager.instance.nowTimestamp });
}

/** Stars are never lost, nor what was claimed for them. */
function enterStars(stageId: number, star: number) {
  const { stages } = CData.playerInfo;
  const before = stages[stageId];
  if (!before) {
    stages[stageId] = create(StageDataSchema, { stageId, star, rewarded: [0, 0, 0] });
    return;
  }
  before.rewarded = [0, 1, 2].map(i => (i < before.star ? (before.rewarded[i] ?? 0) : 0));
  before.star = Math.max(before.star, star);
}
