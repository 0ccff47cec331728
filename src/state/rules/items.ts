import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";

/** Where a player's record has props 1 to 5. */
export const currencyFields = ["gold", "diamond", "ticket", "exp", "energy"] as const;
/** The props that aren't kept among the items: those, and the energy and the points of the element tower. */
export const currencies = [1, 2, 3, 4, 5, 6, 8];

/** The key of an item's count. The type belongs to it, as a hero and its shards have one id. */
export const itemKey = (id: number, type = RewardType.PROP) => 10 * id + type;

export const itemCount = (player: SPlayerInfo, id: number, type = RewardType.PROP) =>
  player.items.find(item => item.itemId === id && item.itemType === type)?.itemNum ?? 0;

/** How much a player has of any prop, currencies too. */
export function propCount(player: SPlayerInfo, prop: number) {
  if (prop === Prop.ELEMENT_ENERGY) return player.element?.elementEnergy ?? 0;
  if (prop === Prop.RESONANCE_POINT) return player.element?.elementPoints ?? 0;
  return currencies.includes(prop) ? (player.player?.[currencyFields[prop - 1]] ?? 0) : itemCount(player, prop);
}
