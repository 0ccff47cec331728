import type { MessageInitShape } from "@bufbuild/protobuf";
import type { RankDataSchema } from "../../src/proto/gen/pro_rank_pb.ts";
import { RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import type { Player } from "../Player.ts";
import type { SharedKey } from "../Store.ts";
import { now, today, weekOf } from "../time.ts";
import { elementSeason } from "./calendar.ts";
import { type Mail, sendMail } from "./mails.ts";
import { rewardLines } from "./rewards.ts";

/** Every entry that a ranking shows. Screens write "100+" for whoever comes later. */
const SHOWN = 100;

/** What others see of a player in a ranking, as it was when the place was won. */
interface Entry {
  name: string;
  icon: number;
  level: number;
}

interface Place {
  season: number;
  score: number;
  time: number;
}

/** The season that a ranking is in. The main stages have one for all time. */
export function seasonOf(ranking: RankType) {
  if (ranking === RankType.INFINITY) return weekOf(now());
  return ranking === RankType.ELEMENT ? elementSeason(today()).number : 0;
}

/** Keys are in the order of the ranking: high scores first, then who had it first. */
const keyOf = (ranking: RankType, { season, score, time }: Place, playerId: number): SharedKey => [
  "rank",
  ranking,
  season,
  -score,
  time,
  playerId,
];

/** Enters a player's score, when it is the best of the season. */
export function enterRanking(player: Player, ranking: RankType, score: number) {
  const season = seasonOf(ranking);
  const known = player.ledger.ranks[ranking];
  if (score <= 0 || (known?.season === season && known.score >= score)) return;
  if (known?.season === season) player.shared.set(keyOf(ranking, known, player.id), undefined);
  player.ledger.ranks[ranking] = { season, score, time: now() };
  signRanking(player, ranking);
}

function signRanking({ id, record, ledger, shared }: Player, ranking: RankType) {
  const { name, icon, level } = record.player;
  shared.set(keyOf(ranking, ledger.ranks[ranking], id), { name, icon, level } satisfies Entry);
}

/** Writes the player's new name or picture into the rankings of today. */
export function signRankings(player: Player) {
  for (const ranking of [RankType.MAIN_STAGE, RankType.INFINITY, RankType.ELEMENT]) {
    if (player.ledger.ranks[ranking]?.season === seasonOf(ranking)) signRanking(player, ranking);
  }
}

/** The best of a season, the first one first. */
export function bestOf({ shared }: Player, ranking: RankType): MessageInitShape<typeof RankDataSchema>[] {
  const places = shared.list<Entry>(["rank", ranking, seasonOf(ranking)], SHOWN);
  return Array.from(places, ({ key, value }, i) => ({
    ...value,
    playerId: Number(key[5]),
    score: -Number(key[3]),
    rank: i + 1,
  }));
}

/** A player's place in a season, from 1; nothing for whoever has none. */
export function placeOf(player: Player, ranking: RankType, season = seasonOf(ranking)) {
  const place = player.ledger.ranks[ranking];
  if (place?.season !== season) return;
  const before = player.shared.count(["rank", ranking, season], keyOf(ranking, place, player.id));
  return { score: place.score, rank: before + 1 };
}

/** Pays a place of a season that is over, by mail. Only the listed ones read which place it was. */
export function payPlace(
  player: Player,
  place: number,
  rewards: readonly { start_rank: number; end_rank: number; reward: number }[],
  listed: Mail,
  others: Mail,
) {
  const { reward } = rewards.find(row => row.start_rank <= place && place <= row.end_rank)!;
  if (place <= SHOWN) sendMail(player, listed, rewardLines(reward), [place]);
  else sendMail(player, others, rewardLines(reward));
}
