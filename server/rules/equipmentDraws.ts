import type { ExtractRow } from "../../src/config/shop/st_extract.ts";
import type { EquipExtractData } from "../../src/proto/gen/pro_player_pb.ts";
import { chanceBehind, drawFrom, happens, pick, poolEntries } from "../draws.ts";
import { line, type RewardLine } from "./rewards.ts";

const tiers = [1, 2, 3, 4] as const;

const known = new Map<number, readonly [best: number, second: number]>();
/** The chances of the two best tiers in a draw in which neither is due. */
function chancesOf(row: ExtractRow) {
  const chances = known.get(row.config_id);
  if (chances) return chances;
  const { pool_base1, pool_base2, pool_show_rate1, pool_show_rate2 } = row;
  const second = chanceBehind(pool_show_rate2 / 10000, pool_base2);
  // the best has no chance where the second is due
  const isSecondDue = pool_base2 ? (pool_show_rate2 / 10000) * (1 - second) ** (pool_base2 - 1) : 0;
  const best = chanceBehind(pool_show_rate1 / 10000, pool_base1) / (1 - isSecondDue);
  known.set(row.config_id, [best, second / (1 - best)]);
  return known.get(row.config_id)!;
}

/** The two best tiers come after so many draws at the latest: if both would be due at once, the second comes one earlier. */
function drawTier(row: ExtractRow, { poolBase1, poolBase2 }: EquipExtractData) {
  const wait = [row.pool_base1 - poolBase1, row.pool_base2 ? row.pool_base2 - poolBase2 : Number.POSITIVE_INFINITY];
  if (wait[0] <= 0) return 1;
  if (wait[1] <= 0 || (wait[0] === 1 && wait[1] === 1)) return 2;
  const [best, second] = chancesOf(row);
  if (happens(best)) return 1;
  if (happens(second)) return 2;
  return pick(
    tiers.filter(tier => row[`pool${tier}`] > 0 && !row[`pool_base${tier}`]),
    tier => row[`pool_show_rate${tier}`],
  );
}

/** Draws a piece, and counts how long the two best tiers have stayed away. */
export function drawPiece(row: ExtractRow, pool: EquipExtractData): { piece: RewardLine; isBest: boolean } {
  pool.poolBase1++;
  pool.poolBase2++;
  const tier = drawTier(row, pool);
  if (tier <= 2) pool[`poolBase${tier as 1 | 2}`] = 0;
  const isBest = tier === 1;
  if (isBest && row.pool_can_choose1) {
    const wished = poolEntries(row.pool1).find(entry => entry.prop_id === pool.wishEquip)!;
    return { piece: line(wished.type, wished.prop_id, wished.arg1), isBest };
  }
  return { piece: drawFrom(row[`pool${tier}`]), isBest };
}
