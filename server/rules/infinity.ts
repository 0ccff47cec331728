import { StaticInfinityProxy } from "../../src/config/accessors/StaticInfinityProxy.ts";
import { RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import type { Player } from "../Player.ts";
import { Mail } from "./mails.ts";
import { payPlace, placeOf, seasonOf } from "./rankings.ts";

/** Pays the place of a week that is over. */
export function settleInfinityWeek(player: Player) {
  const entered = player.ledger.ranks[RankType.INFINITY];
  if (!entered || entered.season === seasonOf(RankType.INFINITY)) return;
  const { rank } = placeOf(player, RankType.INFINITY, entered.season)!;
  payPlace(player, rank, StaticInfinityProxy.getRankData(), Mail.INFINITY, Mail.INFINITY_OTHERS);
  delete player.ledger.ranks[RankType.INFINITY];
}
