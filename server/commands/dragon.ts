import { constant } from "../../src/config/accessors/constant.ts";
import { StaticDragonChampionProxy } from "../../src/config/accessors/StaticDragonChampionProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { Dragon } from "../../src/proto/gen/pro_dragon_pb.ts";
import { dragonBattle } from "../../src/state/battleInput/index.ts";
import { claimDragonGift, finishDragon } from "../../src/state/changes/raids.ts";
import { dragonTier } from "../../src/state/rules/dragon.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { handleFinish } from "../battles/finish.ts";
import { startBattle } from "../battles/start.ts";
import { refuse } from "../command.ts";
import { cardOf } from "../rules/card.ts";
import { dragonGroup, dragonInfo, enterDragonScore } from "../rules/dragon.ts";
import { happened } from "../rules/missions.ts";
import { grantRewards } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { isToday } from "../time.ts";
import { playerCommands } from "./tables.ts";

playerCommands.handle(Dragon.method.dragonInfo, player => {
  demand(player, Feature.DRAGON);
  return dragonInfo(player);
});

playerCommands.handle(Dragon.method.dragonRank, player => {
  demand(player, Feature.DRAGON);
  return { datas: Object.values(dragonGroup(player)) };
});

/** The day's first battle is free. */
playerCommands.handle(Dragon.method.startDragonBattle, player => {
  demand(player, Feature.DRAGON);
  const { dragon } = player.record;
  return startBattle(player, {
    type: StageType.DragonStage,
    stageId: dragonInfo(player).battleId,
    setup: dragonBattle(player.record, dragonInfo(player)),
    begin: () => (isToday(dragon.battleTime) ? [Prop.DIAMOND, constant("st_dragon_cost")] : undefined),
  });
});

handleFinish(
  Dragon.method.finishDragonBattle,
  {
    type: StageType.DragonStage,
    setups: player => [dragonBattle(player.record, dragonInfo(player))],
    // the dragon is never beaten: what counts is the damage
    claim: ({ score }) => ({ isWin: false, score }),
    record: finish => finish.verify,
    score: damage => Math.floor(Math.sqrt(damage)),
  },
  (player, { battle: { startTime }, claim: { score = 0 }, outcome }) => {
    happened(player, MissionType.DRAGON_BATTLE);
    // another dragon has come meanwhile: the score counts for nothing, and the battle as none of today's
    if (startTime < dragonInfo(player).startTime) return {};
    finishDragon(player.record);
    enterDragonScore(player, score, { ...cardOf(player.record), skillCards: outcome.skills });
    return {};
  },
);

playerCommands.handle(Dragon.method.claimDragonDailyReward, player => {
  demand(player, Feature.DRAGON);
  const { dragon } = player.record;
  if (!isToday(dragon.battleTime)) refuse(ErrInfo.ERR_REWARD_LIMITED);
  if (isToday(dragon.rewardTime)) refuse(ErrInfo.ERR_REWARD_CLAIMED);
  claimDragonGift(player.record);
  player.ledger.dragonRewards++;
  return {
    rewards: grantRewards(player, StaticDragonChampionProxy.getDataById(dragonTier(player.record)).reward_everyday),
  };
});
