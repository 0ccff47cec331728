import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import type { SPlayerInfo } from "../../proto/gen/pro_player_pb.ts";
import { itemCount } from "./items.ts";

/** No more than these are opened at once. */
export const MOST_BOXES = 1000;

/** The kinds of boxes that a player has. */
export const boxesOf = (player: SPlayerInfo) => StaticPropProxy.getAllBag().filter(box => itemCount(player, box) > 0);
