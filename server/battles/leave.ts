import { StageType } from "../../src/proto/gen/common_pb.ts";
import { endBattle, loseBattle } from "../../src/state/changes/battles.ts";
import type { Player } from "../Player.ts";
import { waveReward } from "../rules/infinity.ts";
import { Mail, sendMail } from "../rules/mails.ts";
import { rewardLines } from "../rules/rewards.ts";
import { isToday } from "../time.ts";

/** Ends the battle that is open, however it went. */
export function closeBattle({ ledger, record }: Player) {
  ledger.battle = null;
  endBattle(record);
}

/**
 * Ends a battle that nobody finishes any more. It counts like one that was lost: else players would begin battles over
 * and over until their luck suits them.
 */
export function leaveBattle(player: Player) {
  const { ledger, record } = player;
  const { battle } = ledger;
  if (!battle) return;
  // one of yesterday has used up nothing of today
  if (isToday(battle.startTime)) {
    loseBattle(record);
    if (battle.type === StageType.TowerStage) ledger.tower = null;
  }
  closeBattle(player);
  if (battle.type === StageType.InfinityStage)
    // the player gets what a patrol would have brought
    sendMail(player, Mail.INFINITY_LEFT, rewardLines(waveReward(record.infinity.maxLayer)));
}
