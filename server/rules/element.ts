import { create } from "@bufbuild/protobuf";
import { constant } from "../../src/config/accessors/constant.ts";
import { StaticElementProxy } from "../../src/config/accessors/StaticElementProxy.ts";
import { StaticMissionProxy } from "../../src/config/accessors/StaticMissionProxy.ts";
import { StaticShopProxy } from "../../src/config/accessors/StaticShopProxy.ts";
import { ShopList } from "../../src/config/economy/ShopList.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { ElementDataSchema } from "../../src/proto/gen/pro_player_pb.ts";
import { RankType } from "../../src/proto/gen/pro_rank_pb.ts";
import type { PlayerRecord } from "../../src/state/PlayerRecord.ts";
import { Badge, badgeBonus, towerHours } from "../../src/state/rules/element.ts";
import { Period } from "../../src/state/rules/shop.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { DAY, now, today } from "../time.ts";
import { elementSeason } from "./calendar.ts";
import { Mail, sendMail } from "./mails.ts";
import { MissionClass, renewMissions } from "./missions.ts";
import { payPlace, placeOf } from "./rankings.ts";

const SHOPS = [ShopList.ELEMENT_COINS, ShopList.ELEMENT_SUPPLIES];

/** Whether another season runs now than the player's, whose end may be midnight in the zone of an earlier server. */
export const isElementSeasonOver = ({ element, unlocks }: PlayerRecord) =>
  Feature.ELEMENT_TOWER in unlocks && Math.abs(elementSeason(today()).end - element.endTime) >= DAY;

/** Begins the season that runs now, and settles the one before it. */
export function beginElementSeason(player: Player) {
  const { record } = player;
  if (!isElementSeasonOver(record)) return;
  const { end } = elementSeason(today());
  const former = record.element;
  if (former.chapter) settle(player);
  const startLevel = badgeBonus(record, Badge.START_LEVEL);
  record.element = create(ElementDataSchema, {
    endTime: end,
    maxChapter: former.maxChapter,
    badge: former.badge,
    elementEffect: 1 + startLevel,
    elementEnergy: former.endTime ? former.elementEnergy : constant("element_energy_max"),
  });
  renewMissions(player, StaticMissionProxy.getIdsByType(MissionClass.ELEMENT_TASK));
  for (const goods of SHOPS.flatMap(shop => StaticShopProxy.getShopTypeById(shop))) {
    if (StaticShopProxy.getDataById(goods).limit === Period.SEASON) delete record.shops[goods];
  }
}

/** Badges for the last floor, and the reward of the place. */
function settle(player: Player) {
  const { element } = player.record;
  const badges = StaticElementProxy.getChapter(element.chapter).badge_num;
  element.badge += badges;
  sendMail(player, Mail.ELEMENT_SEASON, [], [element.chapter, badges]);
  const place = placeOf(player, RankType.ELEMENT, player.ledger.ranks[RankType.ELEMENT]?.season);
  const rewards = Object.values(StaticElementProxy.getRankData());
  if (place) payPlace(player, place.rank, rewards, Mail.ELEMENT, Mail.ELEMENT_OTHERS);
}

export function demandElementSeason(record: PlayerRecord) {
  const { opens, closes } = towerHours(record);
  if (now() < opens || now() > closes) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
}
