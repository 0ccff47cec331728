import { constant } from "../../src/config/accessors/constant.ts";
import { StaticDiamondDungeonProxy } from "../../src/config/accessors/StaticDiamondDungeonProxy.ts";
import { StaticEpicChapterProxy } from "../../src/config/accessors/StaticEpicChapterProxy.ts";
import { StaticGoldDungeon } from "../../src/config/accessors/StaticGoldDungeon.ts";
import { StaticMainChapterProxy } from "../../src/config/accessors/StaticMainChapterProxy.ts";
import { StaticTowerDungeonProxy } from "../../src/config/accessors/StaticTowerDungeonProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { MonthCard } from "../../src/config/shop/MonthCard.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import { Stage } from "../../src/proto/gen/pro_stage_pb.ts";
import {
  diamondBattle,
  eliteBattle,
  goldBattle,
  mainBattle,
  nextTowerBattle,
  towerBattle,
} from "../../src/state/battleInput/index.ts";
import {
  finishDiamondStage,
  finishEliteStage,
  finishGoldStage,
  finishTowerFloor,
  sweepDiamondStage,
  sweepGoldStage,
  sweepTower,
  sweptFloors,
} from "../../src/state/changes/raids.ts";
import {
  claimPatrol,
  claimStar,
  doubleStageReward,
  finishStage,
  patrolQuickly,
} from "../../src/state/changes/stages.ts";
import { isCardActive } from "../../src/state/rules/monthCards.ts";
import { type Raid, triesLeft } from "../../src/state/rules/raids.ts";
import { patrolsLeft, patrolTime, SHORTEST_PATROL, stageIncome } from "../../src/state/rules/stages.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { handleFinish } from "../battles/finish.ts";
import { startBattle } from "../battles/start.ts";
import { known, refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { enterClear, latestClears } from "../rules/clears.ts";
import { thankInviter } from "../rules/invitations.ts";
import { happened } from "../rules/missions.ts";
import { patrolIncome } from "../rules/patrol.ts";
import { pay } from "../rules/payment.ts";
import { enterRanking } from "../rules/rankings.ts";
import { grant, grantClaim, grantRewards, prop } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { isToday, now } from "../time.ts";
import { playerCommands } from "./tables.ts";

// ---- Main stages

playerCommands.handle(Stage.method.startStage, (player, { stageId }) => {
  const { stages } = player.record;
  const isOpen = stageId in stages || stageId - 1 in stages || stageId === constant("first_chapter");
  if (!isOpen || !StaticMainChapterProxy.getStagesById(stageId)) refuse(ErrInfo.ERR_STAGE_NOT_UNLOCK);
  return startBattle(player, {
    type: StageType.MainStage,
    stageId,
    setup: mainBattle(player.record, stageId),
    begin: () => [Prop.ENERGY, constant("main_chapter_energy_cost")],
  });
});

/** What the page says of a battle for stars. */
const starred = ({ star, gameLevel, monsterCount }: { star: number; gameLevel: number; monsterCount: number }) => ({
  isWin: star > 0,
  stars: star,
  level: gameLevel,
  kills: monsterCount,
});

handleFinish(
  Stage.method.finishStage,
  {
    type: StageType.MainStage,
    setups: ({ record }, { stageId }) => [mainBattle(record, stageId)],
    claim: starred,
    record: finish => finish.verifyData,
    // the story plays until its stage is won
    story: ({ record }, { stageId }) => (stageId in record.stages ? undefined : stageId),
  },
  (player, { battle, claim, outcome }) => {
    const { stageId } = battle;
    const isFirst = claim.isWin && !(stageId in player.record.stages);
    happened(player, MissionType.KILL, claim.kills);
    finishStage(player.record, { stageId, star: claim.isWin ? outcome.stars : 0 });
    if (isFirst) {
      enterClear(player, stageId, outcome.skills);
      if (stageId === constant("st_wx_invite_need_chapter")) thankInviter(player);
      enterRanking(player, RankType.MAIN_STAGE, stageId);
    }
    const rewards = grant(player, stageIncome(StaticMainChapterProxy.getStagesById(stageId), claim.level));
    player.ledger.doubling = { stageId, rewards };
    return { rewards };
  },
);

/** An advertisement pays the last main battle once more. */
playerCommands.handle(Stage.method.claimAdStageReward, player => {
  const { doubling } = player.ledger;
  const { stageBase } = player.record;
  if (!doubling || doubling.stageId === constant("first_chapter")) return refuse(ErrInfo.ERR_STAGE_NOT_REWARD);
  if (stageBase.adRewardTimes >= constant("st_double_battle_reward")) refuse(ErrInfo.ERR_TIMES_EXCEED);
  doubleStageReward(player.record);
  player.ledger.doubling = null;
  return { rewards: grant(player, doubling.rewards) };
});

playerCommands.handle(Stage.method.claimStageStarReward, (player, asked) => {
  const { stageId, star } = asked;
  const stage = known(player.record.stages[stageId], ErrInfo.ERR_STAGE_NOT_FINISH);
  if (star < 1 || star > 3) refuse(ErrInfo.ERR_INVALID_ARG);
  if (stage.star < star) refuse(ErrInfo.ERR_REWARD_LIMITED);
  if (stage.rewarded[star - 1]) refuse(ErrInfo.ERR_REWARD_CLAIMED);
  return { rewards: grantClaim(player, claimStar(player.record, asked)) };
});

playerCommands.handle(Stage.method.queryStageFinishData, (player, { stageId }) => ({
  data: latestClears(player, stageId),
}));

// ---- Patrols

/** What the hero has found while nobody played. */
playerCommands.handle(Stage.method.claimIdleReward, player => {
  if (!player.record.stagePatrol.claimIdleTime) refuse(ErrInfo.ERR_STAGE_NOT_FINISH);
  const seconds = patrolTime(player.record);
  if (seconds < SHORTEST_PATROL) refuse(ErrInfo.ERR_INTERVAL_SHORT);
  const rewards = grant(player, patrolIncome(player, seconds));
  claimPatrol(player.record);
  return { rewards };
});

/** Hours of patrol at once: one for an advertisement, some for energy. */
playerCommands.handle(Stage.method.claimPatrolReward, (player, asked) => {
  const { record } = player;
  if (!record.stagePatrol.claimIdleTime) refuse(ErrInfo.ERR_STAGE_NOT_FINISH);
  if (!patrolsLeft(record)[asked.isFree ? "free" : "paid"]) refuse(ErrInfo.ERR_TIMES_EXCEED);
  if (!asked.isFree) pay(player, Prop.ENERGY, constant("fast_patrol_energy"));
  patrolQuickly(record, asked);
  happened(player, MissionType.QUICK_PATROL);
  return { rewards: grant(player, patrolIncome(player, 3600 * constant("fast_patrol_hour"))) };
});

// ---- Elite stages

playerCommands.handle(Stage.method.startEpicStage, (player, { stageId }) => {
  const { stages, stageBase } = player.record;
  const { require_main_chapter, col } = known(StaticEpicChapterProxy.getEpicById(stageId));
  const isOpen = require_main_chapter in stages && (col === 1 || stageBase.completeEpicStages.includes(stageId - 1));
  if (!isOpen) refuse(ErrInfo.ERR_STAGE_NOT_UNLOCK);
  if (stageBase.completeEpicStages.includes(stageId)) refuse(ErrInfo.ERR_STAGE_REPEAT);
  return startBattle(player, { type: StageType.EpicStage, stageId, setup: eliteBattle(player.record, stageId) });
});

handleFinish(
  Stage.method.finishEpicStage,
  {
    type: StageType.EpicStage,
    setups: ({ record }, { stageId }) => [eliteBattle(record, stageId)],
    claim: starred,
    record: finish => finish.verifyData,
  },
  (player, { battle: { stageId }, claim }) => {
    happened(player, MissionType.KILL, claim.kills);
    if (!claim.isWin) return {};
    finishEliteStage(player.record, { stageId, isWin: true });
    return { rewards: grantRewards(player, StaticEpicChapterProxy.getEpicById(stageId).reward) };
  },
);

function demandTry({ record }: Player, raid: Raid): undefined {
  if (!triesLeft(record, raid)) refuse(ErrInfo.ERR_TIMES_EXCEED);
}

// ---- The gold mine

/** The small month card makes the mine richer. */
function minedGold({ record }: Player, gold: number) {
  const bonus = isCardActive(record, MonthCard.SMALL) ? constant("small_mooncard_gold") : 0;
  return prop(Prop.GOLD, Math.floor((gold * (100 + bonus)) / 100));
}

playerCommands.handle(Stage.method.startGoldStage, (player, { stageId }) => {
  const { stages, stageBase } = player.record;
  const { need_main_chapter } = known(StaticGoldDungeon.getDataById(stageId));
  if (!(need_main_chapter in stages) || stageId > stageBase.completeGoldStage + 1) refuse(ErrInfo.ERR_STAGE_NOT_UNLOCK);
  return startBattle(player, {
    type: StageType.GoldStage,
    stageId,
    setup: goldBattle(player.record, stageId),
    begin: () => demandTry(player, "gold"),
  });
});

handleFinish(
  Stage.method.finishGoldStage,
  {
    type: StageType.GoldStage,
    setups: ({ record }, { stageId }) => [goldBattle(record, stageId)],
    claim: ({ isFinish, gameLevel, monsterCount, bossHpPercent }) => ({
      isWin: isFinish,
      level: gameLevel,
      kills: monsterCount,
      bossHpPercent,
    }),
    record: finish => finish.verifyData,
  },
  (player, { battle: { stageId }, claim: { isWin, kills = 0, bossHpPercent = 0 } }) => {
    const { gold_small, gold_boss } = StaticGoldDungeon.getDataById(stageId);
    happened(player, MissionType.KILL, kills);
    happened(player, MissionType.GOLD_MINE);
    demandTry(player, "gold");
    finishGoldStage(player.record, { stageId, isWin });
    // the boss is one of the killed; one that got away leaves what it was hurt
    const gold = isWin ? gold_small * (kills - 1) + gold_boss : gold_small * kills + (gold_boss * bossHpPercent) / 100;
    return { rewards: grant(player, [minedGold(player, gold)]) };
  },
);

playerCommands.handle(Stage.method.sweepOutGoldStage, (player, { stageId }) => {
  const { gold_small, gold_small_num, gold_boss } = known(StaticGoldDungeon.getDataById(stageId));
  if (stageId > player.record.stageBase.completeGoldStage) refuse(ErrInfo.ERR_STAGE_CANT_SWEEP);
  happened(player, MissionType.GOLD_MINE);
  demandTry(player, "gold");
  sweepGoldStage(player.record);
  return { rewards: grant(player, [minedGold(player, gold_small * gold_small_num + gold_boss)]) };
});

// ---- The diamond mine

playerCommands.handle(Stage.method.startDiamondStage, (player, { stageId }) => {
  const { stageBase } = player.record;
  demand(player, Feature.DIAMOND_MINE);
  known(StaticDiamondDungeonProxy.getDataById(stageId));
  if (stageId > stageBase.completeDiamondStage + 1) refuse(ErrInfo.ERR_STAGE_NOT_UNLOCK);
  demandTry(player, "diamond");
  return startBattle(player, { type: StageType.DiamondStage, stageId, setup: diamondBattle(player.record, stageId) });
});

handleFinish(
  Stage.method.finishDiamondStage,
  {
    type: StageType.DiamondStage,
    setups: ({ record }, { stageId }) => [diamondBattle(record, stageId)],
    claim: ({ isFinish, gameLevel, monsterCount }) => ({ isWin: isFinish, level: gameLevel, kills: monsterCount }),
    record: finish => finish.verifyData,
  },
  (player, { battle: { stageId }, claim }) => {
    happened(player, MissionType.KILL, claim.kills);
    if (!claim.isWin) return {};
    demandTry(player, "diamond");
    const isFirst = stageId > player.record.stageBase.completeDiamondStage;
    finishDiamondStage(player.record, { stageId, isWin: true });
    // at the bottom of the mine the last level is fought again: the try brings what a patrol would have brought
    const { first_diamond, normal_diamond } = StaticDiamondDungeonProxy.getDataById(stageId);
    return { rewards: grant(player, [prop(Prop.DIAMOND, isFirst ? first_diamond : normal_diamond)]) };
  },
);

playerCommands.handle(Stage.method.sweepOutDiamondStage, (player, { stageId }) => {
  const { normal_diamond } = known(StaticDiamondDungeonProxy.getDataById(stageId));
  if (stageId > player.record.stageBase.completeDiamondStage) refuse(ErrInfo.ERR_STAGE_CANT_SWEEP);
  demandTry(player, "diamond");
  sweepDiamondStage(player.record);
  return { rewards: grant(player, [prop(Prop.DIAMOND, normal_diamond)]) };
});

// ---- The tower

/** The hero on the next floor: as the last one left them while the run goes on, else fresh. */
function towerSetup({ record, ledger: { tower } }: Player, floor: number) {
  return tower?.floor === floor - 1
    ? nextTowerBattle(record, floor, tower.hp, tower.cards)
    : towerBattle(record, floor);
}

/** The next floor follows a victory within seconds, also when a new day begins between them. */
const PAUSE = 60;
const goesOn = ({ ledger: { tower } }: Player, floor: number) =>
  tower?.floor === floor - 1 && now() - tower.time < PAUSE;

playerCommands.handle(Stage.method.startTowerStage, (player, { towerLayer }) => {
  const { stageBase } = player.record;
  demand(player, Feature.TOWER);
  known(StaticTowerDungeonProxy.getDataByConfigId(towerLayer), ErrInfo.ERR_STAGE_NOT_UNLOCK);
  if (towerLayer !== stageBase.towerLayer + 1 && !goesOn(player, towerLayer)) refuse(ErrInfo.ERR_STAGE_NOT_UNLOCK);
  return startBattle(player, {
    type: StageType.TowerStage,
    stageId: towerLayer,
    setup: towerSetup(player, towerLayer),
    begin: () => demandTry(player, "tower"),
  });
});

handleFinish(
  Stage.method.finishTowerStage,
  {
    type: StageType.TowerStage,
    // whoever left after a victory and came back begins a new run
    setups: (player, { stageId }) => [towerSetup(player, stageId), towerBattle(player.record, stageId)],
    refreshes: ({ ledger }, { input }) => (input.player.inheritCards.length ? ledger.tower?.refreshes : undefined),
    claim: ({ isWin, gameLevel, monsterCount, cards }) => ({ isWin, level: gameLevel, kills: monsterCount, cards }),
    record: finish => finish.verifyData,
  },
  (player, { battle: { stageId, startTime }, claim, outcome, refreshes }) => {
    const { record, ledger } = player;
    happened(player, MissionType.KILL, claim.kills);
    if (!claim.isWin) {
      if (isToday(startTime)) finishTowerFloor(record, { stageId, isWin: false });
      ledger.tower = null;
      return {};
    }
    // it was swept meanwhile
    if (stageId <= record.stageBase.towerLayer) refuse(ErrInfo.ERR_STAGE_REPEAT);
    const { first_reward, normal_reward } = StaticTowerDungeonProxy.getDataByConfigId(stageId);
    const isFirst = stageId > record.stageBase.completeTowerLayer;
    finishTowerFloor(record, { stageId, isWin: true });
    ledger.tower = { floor: stageId, time: now(), hp: outcome.hp, cards: outcome.cards, refreshes };
    return { rewards: grantRewards(player, isFirst ? first_reward : normal_reward) };
  },
);

playerCommands.handle(Stage.method.sweepOutTowerStage, player => {
  const { record } = player;
  demand(player, Feature.TOWER);
  const floors = sweptFloors(record);
  if (floors < 1 || record.stageBase.towerLayer) refuse(ErrInfo.ERR_STAGE_CANT_SWEEP);
  demandTry(player, "tower");
  sweepTower(record);
  player.ledger.tower = null;
  const swept = Array.from({ length: floors }, (_, i) => StaticTowerDungeonProxy.getDataByConfigId(i + 1));
  return { rewards: grantRewards(player, ...swept.map(row => row.normal_reward)) };
});
