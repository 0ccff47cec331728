import { RewardType } from "../../src/config/economy/RewardType.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { ErrInfo } from "../../src/proto/ErrInfo.ts";
import { addItem } from "../../src/state/changes/items.ts";
import type { Ladder } from "../../src/state/rules/growth.ts";
import { priceBetween } from "../../src/state/rules/growth.ts";
import { itemCount, propCount } from "../../src/state/rules/items.ts";
import { refuse } from "../command.ts";
import type { Player } from "../Player.ts";
import { grant, line, prop, type RewardLine } from "./rewards.ts";

const lacking: { [prop: number]: ErrInfo } = {
  [Prop.GOLD]: ErrInfo.ERR_LACK_OF_GOLD,
  [Prop.DIAMOND]: ErrInfo.ERR_LACK_OF_DIAMOND,
  [Prop.TICKET]: ErrInfo.ERR_LACK_OF_TICKET,
  [Prop.ENERGY]: ErrInfo.ERR_LACK_OF_ENERGY,
  // these have codes of their own, but no text that a player could read
  [Prop.ELEMENT_ENERGY]: ErrInfo.ERR_LACK_OF_ENERGY,
  [Prop.RESONANCE_POINT]: ErrInfo.ERR_LACK_OF_PROP,
};
const lackingShards: { [type: number]: ErrInfo } = {
  [RewardType.HERO_SHARD]: ErrInfo.ERR_LACK_OF_HERO_CHIP,
};

/** Takes a prop, or refuses when there is too little of it. What is spent of the dear ones counts towards rewards. */
export function pay(player: Player, id: Prop, amount: number) {
  const { player: base, element, costBonus } = player.record;
  if (!(amount >= 0)) refuse(ErrInfo.ERR_INVALID_ARG);
  if (propCount(player.record, id) < amount) refuse(lacking[id] ?? ErrInfo.ERR_LACK_OF_PROP);
  if (id === Prop.GOLD) base.gold -= amount;
  else if (id === Prop.DIAMOND) {
    base.diamond -= amount;
    costBonus.costDiamond += amount;
  } else if (id === Prop.TICKET) {
    base.ticket -= amount;
    costBonus.costTicket += amount;
  } else if (id === Prop.ENERGY) base.energy -= amount;
  else if (id === Prop.ELEMENT_ENERGY) element.elementEnergy -= amount;
  else if (id === Prop.RESONANCE_POINT) element.elementPoints -= amount;
  else if (amount) addItem(player.record, RewardType.PROP, id, -amount);
}

/** Gives back a price that was paid for nothing: it doesn't count as spent. */
export function giveBack(player: Player, price: readonly RewardLine[]) {
  grant(player, price);
  const { costBonus } = player.record;
  const diamonds = price.filter(({ rewardId }) => rewardId === Prop.DIAMOND);
  for (const { rewardNum } of diamonds) costBonus.costDiamond = Math.max(0, costBonus.costDiamond - rewardNum);
}

/** Takes shards or chips. */
export function payShards(player: Player, type: RewardType, id: number, amount: number) {
  if (itemCount(player.record, id, type) < amount) refuse(lackingShards[type] ?? ErrInfo.ERR_LACK_OF_PROP);
  if (amount) addItem(player.record, type, id, -amount);
}

interface Levelled {
  level: number;
}

/** Takes what something's next levels cost, up to the given one. Returns how many these are. */
export function payLevels(
  player: Player,
  thing: Levelled,
  ladder: Ladder,
  level: number,
  error = ErrInfo.ERR_LEVEL_MAX,
) {
  const levels = level - thing.level;
  if (levels < 1 || level > ladder.top) refuse(error);
  const { gold, items } = priceBetween(ladder, thing.level, level);
  pay(player, Prop.GOLD, gold);
  if (ladder.itemType === RewardType.PROP) pay(player, ladder.item, items);
  else payShards(player, ladder.itemType, ladder.item, items);
  return levels;
}

/** What all levels of something have cost, when they are taken back. */
export function refund({ level }: Levelled, ladder: Ladder): RewardLine[] {
  const { gold, items } = priceBetween(ladder, 1, level);
  return [prop(Prop.GOLD, gold), line(ladder.itemType, ladder.item, items)];
}
