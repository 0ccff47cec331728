import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import * as messages from "../../src/proto/gen/pro_rank_pb.ts";
import { Rank } from "../../src/proto/gen/pro_rank_pb.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import { cardOf } from "../rules/card.ts";
import { furthestStage } from "../rules/patrol.ts";
import { bestOf, enterRanking, placeOf } from "../rules/rankings.ts";
import { demand } from "../rules/unlocks.ts";
import { playerCommands } from "./tables.ts";

/** All players of this server are compared with each other. */
const ZONE = 1;

const features = new Map([
  [messages.RankType.MAIN_STAGE, Feature.RANKING],
  [messages.RankType.INFINITY, Feature.INFINITY],
  [messages.RankType.ELEMENT, Feature.ELEMENT_TOWER],
]);

playerCommands.handle(Rank.method.getRankData, (player, { rankType }) => {
  demand(player, known(features.get(rankType)));
  const { name, icon, level } = player.record.player;
  // here everybody has a place
  if (rankType === messages.RankType.MAIN_STAGE) enterRanking(player, rankType, furthestStage(player).config_id);
  const place = placeOf(player, rankType);
  return {
    rankData: bestOf(player, rankType),
    selfData: place && { playerId: player.id, name, icon, level, ...place },
    zoneId: ZONE,
  };
});

playerCommands.handle(Rank.method.getPlayerBattleData, ({ shared }, { playerId }) => {
  const record = shared.record(playerId) ?? refuse(ErrInfo.ERR_INVALID_ARG);
  const { heroStar: star, ...card } = cardOf(record);
  return { data: { ...card, star } };
});
