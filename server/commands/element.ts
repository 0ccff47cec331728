import { constant } from "../../src/config/accessors/constant.ts";
import { StaticElementProxy } from "../../src/config/accessors/StaticElementProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import { ElementTower } from "../../src/proto/gen/pro_element_pb.ts";
import { RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import { elementBattle } from "../../src/state/battleInput/index.ts";
import { finishElementFloor, raiseResonance, refillElementEnergy } from "../../src/state/changes/raids.ts";
import {
  elementRefill,
  elementRefills,
  elementSeason,
  floorsAhead,
  resonancePoints,
} from "../../src/state/rules/element.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { handleFinish } from "../battles/finish.ts";
import { startBattle } from "../battles/start.ts";
import { refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { demandElementSeason, isElementSeasonOver } from "../rules/element.ts";
import { happened } from "../rules/missions.ts";
import { pay } from "../rules/payment.ts";
import { enterRanking } from "../rules/rankings.ts";
import { grant, prop, rewardLines } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { playerCommands } from "./tables.ts";

playerCommands.handle(ElementTower.method.startElementStage, (player, { chapterId }) => {
  demand(player, Feature.ELEMENT_TOWER);
  demandElementSeason(player.record);
  if (!floorsAhead(player.record).includes(chapterId)) refuse(ErrInfo.ERR_STAGE_NOT_UNLOCK);
  return startBattle(player, {
    type: StageType.ElementStage,
    stageId: chapterId,
    setup: elementBattle(player.record, chapterId),
    begin: () => [Prop.ELEMENT_ENERGY, constant("element_cost")],
  });
});

handleFinish(
  ElementTower.method.finishElementStage,
  {
    type: StageType.ElementStage,
    setups: ({ record }, { stageId }) => [elementBattle(record, stageId)],
    claim: ({ isFinish, gameLevel, monsterCount }) => ({ isWin: isFinish, level: gameLevel, kills: monsterCount }),
    record: finish => finish.verifyData,
  },
  (player, { battle: { stageId: floor, startTime }, claim }) => {
    const { record } = player;
    happened(player, MissionType.KILL, claim.kills);
    if (!claim.isWin) return {};
    happened(player, MissionType.ELEMENT_BATTLE);
    // a floor of the last season still pays, but is no step up in this one
    if (startTime >= elementSeason(record).begin && floorsAhead(record).includes(floor)) {
      // whoever is at the bottom has only a place of a season that was paid
      if (!record.element.chapter) delete player.ledger.ranks[RankType.ELEMENT];
      finishElementFloor(record, { stageId: floor });
      // on the day on which seasons get another length, the ranking is the next one's already
      if (!isElementSeasonOver(record)) enterRanking(player, RankType.ELEMENT, floor);
    }
    const points = prop(Prop.RESONANCE_POINT, resonancePoints(record, floor));
    return { rewards: grant(player, [...rewardLines(StaticElementProxy.getChapter(floor).reward), points]) };
  },
);

/** Goes over the last cleared floor again, as often as the battles that it stands for. */
playerCommands.handle(ElementTower.method.sweepOutElementStage, player => {
  const { record } = player;
  demand(player, Feature.ELEMENT_TOWER);
  demandElementSeason(record);
  const { chapter } = record.element;
  if (!chapter) refuse(ErrInfo.ERR_STAGE_CANT_SWEEP);
  const times = constant("element_sweep_bonus");
  pay(player, Prop.ELEMENT_ENERGY, times * constant("element_cost"));
  happened(player, MissionType.ELEMENT_BATTLE, times);
  const points = prop(Prop.RESONANCE_POINT, resonancePoints(record, chapter, times));
  return { rewards: grant(player, [...rewardLines(StaticElementProxy.getChapter(chapter).reward, times), points]) };
});

/** Energy for an advertisement, or for diamonds. */
function refill(player: Player, isFree: boolean) {
  const { record } = player;
  demand(player, Feature.ELEMENT_TOWER);
  const most = constant(isFree ? "element_free_times" : "element_buy_times");
  if (elementRefills(record, isFree) >= most) refuse(ErrInfo.ERR_TIMES_EXCEED);
  if (!isFree) pay(player, Prop.DIAMOND, constant("element_buy_price"));
  record.element.elementEnergy += elementRefill(record, isFree);
  refillElementEnergy(record, isFree);
  return {};
}
playerCommands.handle(ElementTower.method.adElementEnergy, player => refill(player, true));
playerCommands.handle(ElementTower.method.buyElementEnergy, player => refill(player, false));

playerCommands.handle(ElementTower.method.upgradeElementEffect, (player, asked) => {
  const { configId: level } = asked;
  const { element } = player.record;
  demand(player, Feature.ELEMENT_TOWER);
  const from = element.elementEffect || 1;
  if (level <= from || level > StaticElementProxy.maxLv) refuse(ErrInfo.ERR_LEVEL_MAX);
  let points = 0;
  for (let step = from; step < level; step++) points += StaticElementProxy.getEff(step).need_point;
  pay(player, Prop.RESONANCE_POINT, points);
  raiseResonance(player.record, asked);
  return {};
});
