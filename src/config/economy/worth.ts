import type { Prop } from "../general/Prop.ts";
import { st_prop } from "../general/st_prop.ts";
import { RewardType } from "./RewardType.ts";
import { type Line, tidy } from "./reward.ts";

const { EQUIP, HERO_SHARD, FOLLOWER, FOLLOWER_SHARD, ARTIFACT, ARTIFACT_CHIP, PET } = RewardType;

const equipByGrade = [5, 15, 45, 1000, 2000, 4000, 8000, 12000, 16000, 20000, 24000];
const byPetColour = [60, 120, 400, 1000, 5000, 24000, 72000];
const byFollowerQuality = [50, 200, 1000, 5000, 20000];

/** What a line is worth in diamonds. The value badges of packs are computed with it. */
export function worthOf(line: Line) {
  if (line.length === 2) return st_prop[line[0]].price * line[1];
  const [type, id, amount] = line;
  switch (type) {
    case EQUIP:
      return equipByGrade[amount - 1];
    case HERO_SHARD:
      return amount * (id >= 6004 ? 120 : 40);
    case FOLLOWER:
      return amount * byFollowerQuality[Math.floor((id - 7001) / 10)];
    case FOLLOWER_SHARD:
      return (amount * byFollowerQuality[Math.floor((id - 7001) / 10)]) / 10;
    case ARTIFACT:
      return amount * (id >= 8009 ? 15000 : 2500);
    case ARTIFACT_CHIP:
      return amount * (id >= 8009 ? 375 : 60);
    case PET:
      return amount * byPetColour[(id % 10) - 1];
    default:
      return 0;
  }
}

/** As much of an item as some diamonds are worth. */
export const worth = (item: Prop, diamonds: number): Line => [item, tidy(diamonds / st_prop[item].price)];
