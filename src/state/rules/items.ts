import { RewardType } from "../../config/economy/RewardType.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";

/** The props that aren't kept among the items, and where they are. */
const currencies: Record<number, (player: SPlayerInfo) => number | undefined> = {
  1: ({ player }) => player?.gold,
  2: ({ player }) => player?.diamond,
  3: ({ player }) => player?.ticket,
  4: ({ player }) => player?.exp,
  5: ({ player }) => player?.energy,
  6: ({ element }) => element?.elementEnergy,
  8: ({ element }) => element?.elementPoints,
};

/** The key of an item's count. The type belongs to it, as a hero and its shards have one id. */
export const itemKey = (id: number, type = RewardType.PROP) => 10 * id + type;

export const itemCount = (player: SPlayerInfo, id: number, type = RewardType.PROP) =>
  player.items.find(item => item.itemId === id && item.itemType === type)?.itemNum ?? 0;

export const isCurrency = (prop: number) => prop in currencies;

/** How much a player has of any prop, currencies too. */
export const propCount = (player: SPlayerInfo, prop: number) =>
  isCurrency(prop) ? (currencies[prop](player) ?? 0) : itemCount(player, prop);
