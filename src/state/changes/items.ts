import { create } from "@bufbuild/protobuf";
import type { RewardType } from "../../config/economy/RewardType.ts";
import { ItemDataSchema } from "../../proto/gen/pro_player_pb.ts";
import type { PlayerRecord } from "../PlayerRecord.ts";

/** Changes the count of something that is kept among the items, a prop or the shards and chips of something. */
export function addItem({ items }: PlayerRecord, itemType: RewardType, itemId: number, amount: number) {
  const item = items.find(item => item.itemId === itemId && item.itemType === itemType);
  if (item) item.itemNum += amount;
  else items.push(create(ItemDataSchema, { itemId, itemType, itemNum: amount }));
}
