import type { ExtractRow } from "../../src/config/shop/st_extract.ts";
import type { EquipExtractData } from "../../src/proto/gen/pro_player_pb.ts";
import { drawFrom, happens, pick, poolEntries } from "../draws.ts";
import { line, type RewardLine } from "./rewards.ts";

const tiers = [1, 2, 3, 4] as const;
const PARTS = 1_000_000;

/**
 * The chance of a single draw that makes an announced one true. The announced chance counts in that the tier comes for
 * certain when it hasn't for long.
 */
function chanceBehind(announced: number, guarantee: number) {
  let [low, high] = [0, announced];
  for (let i = 0; i < 40; i++) {
    const chance = (low + high) / 2;
    if (chance / (1 - (1 - chance) ** guarantee) > announced) high = chance;
    else low = chance;
  }
  return low;
}

const chances = new Map<string, number>();
function chanceOf(row: ExtractRow, tier: (typeof tiers)[number]) {
  const name = `${row.config_id} ${tier}`;
  const known = chances.get(name) ?? chanceBehind(row[`pool_show_rate${tier}`] / 10000, row[`pool_base${tier}`]);
  chances.set(name, known);
  return known;
}

/** Draws a piece, and counts how long the two best tiers have stayed away. */
export function drawPiece(row: ExtractRow, pool: EquipExtractData): { piece: RewardLine; isBest: boolean } {
  pool.poolBase1++;
  pool.poolBase2++;
  const comes = (tier: 1 | 2) => {
    const guarantee = row[`pool_base${tier}`];
    return (
      guarantee > 0 && (pool[`poolBase${tier}`] >= guarantee || happens(Math.round(PARTS * chanceOf(row, tier)), PARTS))
    );
  };
  const open = tiers.filter(tier => row[`pool${tier}`] > 0);
  const tier = comes(1)
    ? 1
    : comes(2)
      ? 2
      : pick(
          open.filter(tier => !row[`pool_base${tier}`]),
          tier => row[`pool_weight${tier}`],
        );
  if (tier <= 2) pool[`poolBase${tier as 1 | 2}`] = 0;
  const isBest = tier === 1;
  if (isBest && row.pool_can_choose1) {
    const wished = poolEntries(row.pool1).find(entry => entry.prop_id === pool.wishEquip)!;
    return { piece: line(wished.type, wished.prop_id, wished.arg1), isBest };
  }
  return { piece: drawFrom(row[`pool${tier}`]), isBest };
}
