import { constant } from "../../src/config/accessors/constant.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { InfinityMode } from "../../src/proto/gen/pro_infinity_pb.ts";
import { RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import { endlessBattle } from "../../src/state/battleInput/index.ts";
import { finishInfinity, tryInfinity } from "../../src/state/changes/raids.ts";
import { infinityTries, waveReward } from "../../src/state/rules/infinity.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { handleFinish } from "../battles/finish.ts";
import { startBattle } from "../battles/start.ts";
import { refuse } from "../command.ts";
import type { OpenBattle } from "../Ledger.ts";
import type { Player } from "../Player.ts";
import { happened } from "../rules/missions.ts";
import { pay } from "../rules/payment.ts";
import { enterRanking } from "../rules/rankings.ts";
import { grantRewards } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { playerCommands } from "./tables.ts";

/** The day's first try is free, the second one follows an advertisement, the others cost diamonds. */
function useTry({ record }: Player): [Prop, number] | undefined {
  const { infinity } = record;
  if (infinity.times >= infinityTries()) refuse(ErrInfo.ERR_TIMES_EXCEED);
  const isFree = infinity.times < infinityTries() - constant("st_infinite_buy_times");
  tryInfinity(record);
  return isFree ? undefined : [Prop.DIAMOND, constant("st_infinite_buy_diamond")];
}

/** The battles as the ledger tells them apart. */
enum Stage {
  NORMAL = 1,
  HARD = 2,
}

playerCommands.handle(InfinityMode.method.startInfinityBattle, (player, { hardLevel }) => {
  const { record } = player;
  demand(player, Feature.INFINITY);
  const stageId: Stage = hardLevel + 1;
  if (stageId > Stage.HARD) refuse(ErrInfo.ERR_INVALID_ARG);
  const isHard = stageId === Stage.HARD;
  if (isHard && record.infinity.maxLayer < constant("st_infinite_battle_hard_need_wave"))
    refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
  return startBattle(player, {
    type: StageType.InfinityStage,
    stageId,
    setup: endlessBattle(record, isHard),
    begin: () => useTry(player),
  });
});

const isHard = ({ stageId }: OpenBattle) => stageId === Stage.HARD;

handleFinish(
  InfinityMode.method.finishInfinityBattle,
  {
    type: StageType.InfinityStage,
    setups: ({ record }, battle) => [endlessBattle(record, isHard(battle))],
    // nobody wins here: what counts is how far it went
    claim: ({ gameLevel, monsterCount, score }) => ({ isWin: false, level: gameLevel, kills: monsterCount, score }),
    record: finish => finish.verifyData,
    score: (damage, battle) =>
      Math.floor((Math.sqrt(damage) * (isHard(battle) ? constant("st_infinite_battle_hard_multi") : 100)) / 100),
  },
  (player, { claim: { level: wave = 0, kills, score = 0 } }) => {
    happened(player, MissionType.KILL, kills);
    happened(player, MissionType.INFINITY);
    enterRanking(player, RankType.INFINITY, score);
    // the last wave that was overcome pays, as the game has promised; the first one alone is no feat
    if (wave < 2) return {};
    finishInfinity(player.record, { gameLevel: wave });
    return { rewards: grantRewards(player, waveReward(wave - 1)) };
  },
);

/** A patrol brings what the best wave pays. */
playerCommands.handle(InfinityMode.method.sweepOutInfinityBattle, player => {
  demand(player, Feature.INFINITY);
  const { maxLayer } = player.record.infinity;
  if (!maxLayer) refuse(ErrInfo.ERR_STAGE_CANT_SWEEP);
  const price = useTry(player);
  if (price) pay(player, ...price);
  happened(player, MissionType.INFINITY);
  return { rewards: grantRewards(player, waveReward(maxLayer)) };
});
