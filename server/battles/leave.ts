import { MissionType } from "../../src/config/economy/MissionType.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { endBattle, loseBattle } from "../../src/state/changes/battles.ts";
import { waveReward } from "../../src/state/rules/infinity.ts";
import type { Player } from "../Player.ts";
import { Mail, sendMail } from "../rules/mails.ts";
import { happened } from "../rules/missions.ts";
import { rewardLines } from "../rules/rewards.ts";

/** Ends the battle that is open, however it went. The next one of its kind has another seed. */
export function closeBattle({ ledger, record }: Player) {
  if (ledger.battle) delete ledger.seeds[ledger.battle.type];
  ledger.battle = null;
  endBattle(record);
}

/** Missions count these battles however they end: the day has only so many. */
const deeds: { [type: number]: MissionType } = {
  [StageType.GoldStage]: MissionType.GOLD_MINE,
  [StageType.DragonStage]: MissionType.DRAGON_BATTLE,
  [StageType.InfinityStage]: MissionType.INFINITY,
};

/** Ends the battle that is open as a lost one. Returns whether it has cost anything. */
export function giveUp(player: Player) {
  const { ledger, record } = player;
  const { battle } = ledger;
  if (!battle) return false;
  const isCounted = loseBattle(record);
  if (isCounted && battle.type === StageType.TowerStage) ledger.tower = null;
  closeBattle(player);
  const isEndless = battle.type === StageType.InfinityStage;
  if ((isCounted || isEndless) && battle.type in deeds) happened(player, deeds[battle.type]);
  // the player gets what a patrol would have brought
  if (isEndless) sendMail(player, Mail.INFINITY_LEFT, rewardLines(waveReward(record.infinity.maxLayer)));
  return isEndless || battle.price.length > 0 || isCounted;
}

/**
 * Leaves a battle for another. It counts like one that was lost: else players would begin battles over and over until
 * their luck suits them. Where losing is free they get the same seed once more.
 */
export function leaveBattle(player: Player) {
  const { ledger } = player;
  const { battle } = ledger;
  if (battle && !giveUp(player)) ledger.seeds[battle.type] = battle.seed;
}
