import type { MessageInitShape } from "@bufbuild/protobuf";
import { StaticDragonChampionProxy } from "../../src/config/accessors/StaticDragonChampionProxy.ts";
import { st_dragon_battle } from "../../src/config/seasonal/st_dragon_battle.ts";
import { st_dragon_buff } from "../../src/config/seasonal/st_dragon_buff.ts";
import type { DragonRankDataSchema } from "../../src/proto/gen/pro_dragon_pb.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import type { SharedKey } from "../Store.ts";
import { today } from "../time.ts";
import { dragonSeason } from "./calendar.ts";
import { Mail, sendMail } from "./mails.ts";
import { rewardLines } from "./rewards.ts";

/** Players of one tier who are compared with each other. */
const GROUP_SIZE = 15;

type Member = MessageInitShape<typeof DragonRankDataSchema> & { playerId: number; score: number };
type Group = { [playerId: number]: Member };

const groupKey = (season: number, tier: number, group: number): SharedKey => ["dragon", season, tier, group];
const tierOf = ({ record }: Player) => record.dragon.dan || 1;
const tierRow = (player: Player) => StaticDragonChampionProxy.getDataById(tierOf(player));

/** Takes part in the season that runs now. The dragon is as strong as the player was when the season met them. */
export function enterDragonSeason(player: Player) {
  const season = dragonSeason(today()).number;
  if (!player.record.unlocks[Feature.DRAGON] || player.ledger.dragon?.season === season) return;
  endDragonSeason(player);
  const fitting = Object.values(st_dragon_battle).filter(row => row.main_chapter in player.record.stages);
  player.ledger.dragon = { season, battleId: fitting.at(-1)?.config_id ?? 1, group: 0 };
}

export function dragonInfo({ ledger }: Player) {
  const { begin, number } = dragonSeason(today());
  const buffs = Object.keys(st_dragon_buff).length;
  return { startTime: begin, buffConfigId: (number % buffs) + 1, battleId: ledger.dragon!.battleId };
}

/** The player's group. Whoever looks for the first time in a season is put into the newest one of their tier. */
export function dragonGroup(player: Player): Group {
  const { shared, ledger, id, record } = player;
  const dragon = ledger.dragon!;
  const tier = tierOf(player);
  if (!dragon.group) {
    const newest: SharedKey = ["dragonGroups", dragon.season, tier];
    dragon.group = shared.get<number>(newest) ?? 1;
    if (Object.keys(shared.get<Group>(groupKey(dragon.season, tier, dragon.group)) ?? {}).length >= GROUP_SIZE)
      dragon.group++;
    shared.set(newest, dragon.group);
    setMember(player, { playerId: id, name: record.player.name, score: 0 });
  }
  return shared.get<Group>(groupKey(dragon.season, tier, dragon.group)) ?? {};
}

function setMember(player: Player, member: Member) {
  const { season, group } = player.ledger.dragon!;
  const key = groupKey(season, tierOf(player), group);
  player.shared.set(key, { ...player.shared.get<Group>(key), [member.playerId]: member });
}

/** Enters a battle's score, when it is the player's best. */
export function enterDragonScore(player: Player, score: number, battleInfo: Member["battleInfo"]) {
  const known = dragonGroup(player)[player.id]?.score ?? 0;
  if (score > known) setMember(player, { playerId: player.id, name: player.record.player.name, score, battleInfo });
}

/** Pays the place in the group, and moves the player up or down a tier. */
function endDragonSeason(player: Player) {
  const { ledger, record, shared, id } = player;
  if (!ledger.dragon?.group) return;
  const group = shared.get<Group>(groupKey(ledger.dragon.season, tierOf(player), ledger.dragon.group)) ?? {};
  const ranked = Object.values(group)
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score);
  const place = ranked.findIndex(({ playerId }) => playerId === id) + 1;
  if (!place) return;
  const row = tierRow(player);
  const reward =
    place === 1
      ? row.reward1
      : place <= 3
        ? row.reward2_3
        : place <= 7
          ? row.reward4_7
          : place <= 11
            ? row.reward8_11
            : row.reward12_15;
  sendMail(player, Mail.DRAGON, rewardLines(reward), [place]);
  if (place <= row.player_up) record.dragon.dan = tierOf(player) + 1;
  else if (row.player_down && place > GROUP_SIZE - row.player_down) record.dragon.dan = tierOf(player) - 1;
}
