import { StaticEquipProxy } from "../../src/config/accessors/StaticEquipProxy.ts";
import { StaticExtractProxy } from "../../src/config/accessors/StaticExtractProxy.ts";
import { MissionType } from "../../src/config/economy/MissionType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import type { ExtractRow } from "../../src/config/shop/st_extract.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { Equip } from "../../src/proto/gen/pro_equip_pb.ts";
import type { EquipData } from "../../src/proto/gen/pro_player_pb.ts";
import {
  drawEquipment,
  equipmentPool,
  exchangeEquipment,
  levelEquipment,
  mergeEquipment,
  resetEquipment,
  setWishEquipment,
  takeOffEquipment,
  wearEquipment,
} from "../../src/state/changes/equipment.ts";
import { kindOf, wishFrom } from "../../src/state/rules/equipment.ts";
import { equipmentLadder } from "../../src/state/rules/growth.ts";
import { LOW_GRADE } from "../../src/state/rules/merging.ts";
import { Feature } from "../../src/state/rules/unlocks.ts";
import { known, refuse } from "../command.ts";
import { poolEntries } from "../draws.ts";
import type { Player } from "../Player.ts";
import { drawPiece } from "../rules/equipmentDraws.ts";
import { announce, Marquee } from "../rules/marquee.ts";
import { isMerge } from "../rules/merges.ts";
import { happened } from "../rules/missions.ts";
import { pay, payLevels, refund } from "../rules/payment.ts";
import { addEquipment, grant, prop } from "../rules/rewards.ts";
import { demand } from "../rules/unlocks.ts";
import { dayOf, isToday, today } from "../time.ts";
import { playerCommands } from "./tables.ts";

const pieceOf = ({ record }: Player, equipId: number) => known(record.equips[equipId], ErrInfo.ERR_EQUIP_INFO);
const ladderOf = ({ configId, grade }: EquipData) => equipmentLadder(configId, grade);

/** Refuses a list in which something stands twice. */
function demandOnce(ids: readonly number[]) {
  if (new Set(ids).size < ids.length) refuse(ErrInfo.ERR_INVALID_ARG);
}

// ---- Levels

playerCommands.handle(Equip.method.equipLevelUp, (player, asked) => {
  const { equipLevels } = asked;
  if (!equipLevels.length) refuse(ErrInfo.ERR_INVALID_ARG);
  demandOnce(equipLevels.map(({ equipId }) => equipId));
  for (const { equipId, level } of equipLevels) {
    const piece = pieceOf(player, equipId);
    happened(player, MissionType.EQUIP_LEVEL, payLevels(player, piece, ladderOf(piece), level));
  }
  levelEquipment(player.record, asked);
  return {};
});

/** What the levels of some pieces have cost. */
const refundOf = (pieces: readonly EquipData[]) => pieces.flatMap(piece => refund(piece, ladderOf(piece)));

playerCommands.handle(Equip.method.recoverEquip, (player, asked) => {
  demandOnce(asked.equipId);
  const pieces = asked.equipId.map(id => pieceOf(player, id));
  if (!pieces.length || pieces.some(piece => piece.level <= 1)) refuse(ErrInfo.ERR_EQUIP_LEVEL_NOT_ENOUGH);
  const items = grant(player, refundOf(pieces));
  resetEquipment(player.record, asked);
  return { items };
});

// ---- Merges

/** Raises a piece by a grade. Returns what the consumed pieces' levels had cost. */
function merge(player: Player, asked: { equipId: number; useEquips: readonly number[] }) {
  const { equipId, useEquips } = asked;
  const target = pieceOf(player, equipId);
  const costs = useEquips.map(id => pieceOf(player, id));
  const { part } = kindOf(target);
  if (costs.some(piece => piece.isTake)) refuse(ErrInfo.ERR_EQUIP_TAKED);
  if (useEquips.includes(equipId) || costs.some(piece => kindOf(piece).part !== part)) refuse(ErrInfo.ERR_EQUIP_INFO);
  if (!isMerge(target, costs)) refuse(ErrInfo.ERR_EQUIP_GRADE_NOT_ENOUGH);
  mergeEquipment(player.record, asked);
  return refundOf(costs);
}

/** From this grade on others hear of an S piece. */
const ANNOUNCED = 7;

playerCommands.handle(Equip.method.equipUpgrade, (player, asked) => {
  demandOnce(asked.useEquips);
  const equipUpgrades = grant(player, merge(player, asked));
  const { configId, grade } = pieceOf(player, asked.equipId);
  if (StaticEquipProxy.getEquipById(configId).s_number && grade >= ANNOUNCED)
    announce(player, Marquee.MERGE, { ITEM: configId, grade });
  return { equipUpgrades };
});

playerCommands.handle(Equip.method.equipUpgradeQuick, (player, { equipUpgrades }) => {
  demandOnce(equipUpgrades.flatMap(({ equipId, useEquips }) => [equipId, ...useEquips]));
  if (!equipUpgrades.length) refuse(ErrInfo.ERR_INVALID_ARG);
  const items = equipUpgrades.flatMap(upgrade => {
    if (pieceOf(player, upgrade.equipId).grade > LOW_GRADE) refuse(ErrInfo.ERR_EQUIP_INFO);
    return merge(player, upgrade);
  });
  return { items: grant(player, items) };
});

// ---- What is worn

playerCommands.handle(Equip.method.putonEquip, (player, asked) => {
  demandOnce(asked.equipIds.map(id => kindOf(pieceOf(player, id)).part));
  wearEquipment(player.record, asked);
  return {};
});

playerCommands.handle(Equip.method.takeoffEquip, (player, asked) => {
  if (!pieceOf(player, asked.equipId).isTake) refuse(ErrInfo.ERR_EQUIP_INFO);
  takeOffEquipment(player.record, asked);
  return {};
});

// ---- Draws

/** Whether a pool is open on this day of the player's life. */
function isPoolOpen({ record }: Player, { open_type, open_arg1, open_arg2 }: ExtractRow) {
  const day = today() - dayOf(record.player.createTime) + 1;
  return day >= open_arg1 && (open_type === 1 || day < open_arg1 + open_arg2);
}

playerCommands.handle(Equip.method.extractEquip, (player, asked) => {
  const { configId, isTen, isAd, useDiamond } = asked;
  demand(player, Feature.SHOP);
  const row = known(StaticExtractProxy.getDataById(configId));
  if (!isPoolOpen(player, row)) refuse(ErrInfo.ERR_SYSTEM_NOT_OPEN);
  const pool = equipmentPool(player.record, configId);
  if (row.pool_can_choose1 && !wishFrom(player.record, configId)) refuse(ErrInfo.ERR_CANT_CHOOSE_WISH);
  const count = isTen ? 10 : 1;
  if (isAd) {
    if (!row.can_watch_ad || isTen) refuse(ErrInfo.ERR_EXTACT_NO_AD);
    if (isToday(pool.adExtractTime)) refuse(ErrInfo.ERR_TIMES_EXCEED);
  } else {
    if (pool.extractTimes + count > row.times_oneday) refuse(ErrInfo.ERR_TIMES_EXCEED);
    if (useDiamond && !row.can_use_diamond) refuse(ErrInfo.ERR_INVALID_ARG);
    if (useDiamond) pay(player, Prop.DIAMOND, isTen ? row.diamond_10_num : row.diamond_num);
    else pay(player, row.price_type, isTen ? row.price_10_num : row.price_num);
  }
  happened(player, MissionType.EQUIP_DRAW, count);
  const drawn = { ...pool };
  const equips = Array.from({ length: count }, () => {
    const { piece, isBest } = drawPiece(row, drawn);
    const { rewardId: ITEM, rewardNum: grade } = piece;
    if (isBest && StaticEquipProxy.getEquipById(ITEM).s_number) announce(player, Marquee.SUPPLY_BOX, { ITEM, grade });
    return addEquipment(player, ITEM, grade);
  });
  const gold = row.buy_gold * count;
  grant(player, [prop(Prop.GOLD, gold)]);
  const bases = { base1: drawn.poolBase1, base2: drawn.poolBase2 };
  drawEquipment(player.record, asked, bases);
  return { ...bases, equips, gold };
});

playerCommands.handle(Equip.method.setWishEquip, (player, asked) => {
  const row = known(StaticExtractProxy.getDataById(asked.configId));
  if (!row.pool_can_choose1) refuse(ErrInfo.ERR_CANT_CHOOSE_WISH);
  if (!poolEntries(row.pool1).some(entry => entry.prop_id === asked.wishEquip)) refuse(ErrInfo.ERR_WISH_EQUIP_ERROR);
  setWishEquipment(player.record, asked);
  return {};
});

const STAFF = 1;
const SS = 2;

/** Turns an SS staff into another SS piece of its grade and level. */
playerCommands.handle(Equip.method.equipExchange, (player, asked) => {
  const { equipId, configId, useDiamond } = asked;
  demand(player, Feature.EXCHANGE);
  const piece = pieceOf(player, equipId);
  const from = kindOf(piece);
  const to = known(StaticEquipProxy.getEquipById(configId));
  if (piece.isTake) refuse(ErrInfo.ERR_EQUIP_TAKED);
  if (from.part !== STAFF || from.s_number !== SS || to.s_number !== SS || configId === piece.configId)
    refuse(ErrInfo.ERR_EQUIP_INFO);
  const price = known(StaticEquipProxy.getEquipExchangeById(piece.grade), ErrInfo.ERR_EQUIP_GRADE_NOT_ENOUGH);
  const isStaff = to.part === STAFF;
  if (useDiamond) pay(player, Prop.DIAMOND, isStaff ? price.exchange_diamond : price.exchange_other_diamond);
  else pay(player, Prop.TICKET, isStaff ? price.exchange_color_diamond : price.exchange_other_color_diamond);
  exchangeEquipment(player.record, asked);
  return {};
});
