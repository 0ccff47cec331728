import type { MessageInitShape } from "@bufbuild/protobuf";
import { StaticDragonChampionProxy } from "../../src/config/accessors/StaticDragonChampionProxy.ts";
import { st_dragon_battle } from "../../src/config/seasonal/st_dragon_battle.ts";
import { st_dragon_buff } from "../../src/config/seasonal/st_dragon_buff.ts";
import { StageType } from "../../src/proto/gen/common_pb.ts";
import type { DragonRankDataSchema } from "../../src/proto/gen/pro_dragon_pb.ts";
import {
  dragonOrder,
  dragonPlace,
  dragonPrizes,
  dragonTier,
  GROUP_SIZE,
  tierAfter,
} from "../../src/state/rules/dragon.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import type { Player } from "../Player.ts";
import type { SharedKey } from "../Store.ts";
import { today } from "../time.ts";
import { dragonSeason } from "./calendar.ts";
import { Mail, sendMail } from "./mails.ts";
import { giveBack } from "./payment.ts";
import { rewardLines } from "./rewards.ts";

type Member = MessageInitShape<typeof DragonRankDataSchema> & { playerId: number; score: number };
type Group = { [playerId: number]: Member };

const groupKey = (season: number, tier: number, group: number): SharedKey => ["dragon", season, tier, group];

/**
 * The strongest dragon that anybody meets. Their hit points grow much faster than heroes do: whoever met one that is out
 * of reach would come last in the group.
 */
const STRONGEST = 5;

/** Takes part in the season that runs now. The dragon is as strong as the player was when the season met them. */
export function enterDragonSeason(player: Player) {
  const season = dragonSeason(today()).number;
  if (!player.record.unlocks[Feature.DRAGON] || player.ledger.dragon?.season === season) return;
  endDragonSeason(player);
  giveBackBattle(player);
  const fitting = Object.values(st_dragon_battle).filter(row => row.main_chapter in player.record.stages);
  player.ledger.dragon = { season, battleId: Math.min(fitting.at(-1)?.config_id ?? 1, STRONGEST), group: 0 };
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
  const tier = dragonTier(record);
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
  const key = groupKey(season, dragonTier(player.record), group);
  player.shared.set(key, { ...player.shared.get<Group>(key), [member.playerId]: member });
}

/** Enters a battle's score, when it is the player's best. */
export function enterDragonScore(player: Player, score: number, battleInfo: Member["battleInfo"]) {
  const known = dragonGroup(player)[player.id]?.score ?? 0;
  if (score > known) setMember(player, { playerId: player.id, name: player.record.player.name, score, battleInfo });
}

/** Writes the player's new name into the group. */
export function signDragonGroup(player: Player) {
  if (!player.ledger.dragon?.group) return;
  const { name } = player.record.player;
  const member = structuredClone(dragonGroup(player)[player.id]);
  member.name = name;
  if (member.battleInfo) member.battleInfo.name = name;
  setMember(player, member);
}

/** Pays the place in the group, and moves the player up or down a tier. */
function endDragonSeason(player: Player) {
  const { ledger, record, shared, id } = player;
  if (!ledger.dragon?.group) return;
  const tier = dragonTier(record);
  const key = groupKey(ledger.dragon.season, tier, ledger.dragon.group);
  const group = shared.get<Group>(key) ?? {};
  const place = dragonPlace(Object.values(group).sort(dragonOrder), id);
  if (!place) return;
  const [column] = dragonPrizes.find(([, last]) => place <= last)!;
  sendMail(player, Mail.DRAGON, rewardLines(StaticDragonChampionProxy.getDataById(tier)[column]), [place]);
  record.dragon.dan = tierAfter(tier, place);
  // of whoever is paid only the score is kept, for the places of the others; with the last one the group goes
  const rest: Group = { ...group, [id]: { playerId: id, score: group[id].score } };
  shared.set(key, Object.values(rest).some(member => member.battleInfo) ? rest : undefined);
}

/** A battle that is still open has lost its dragon: its score will count for nothing, so it costs nothing either. */
function giveBackBattle(player: Player) {
  const { battle } = player.ledger;
  if (battle?.type !== StageType.DragonStage) return;
  giveBack(player, battle.price);
  battle.price = [];
}
