import { constant } from "../../src/config/accessors/constant.ts";
import { StaticMainChapterProxy } from "../../src/config/accessors/StaticMainChapterProxy.ts";
import { Prop } from "../../src/config/general/Prop.ts";
import { MonthCard } from "../../src/config/shop/MonthCard.ts";
import { isCardActive } from "../../src/state/rules/monthCards.ts";
import type { Player } from "../Player.ts";
import { prop, type RewardLine, rewardLines } from "./rewards.ts";

/** The furthest main stage that the player has cleared; the first one before that. */
export function furthestStage({ record }: Player) {
  // numbers as keys are always in order
  return StaticMainChapterProxy.getStagesById(Number(Object.keys(record.stages).at(-1) ?? constant("first_chapter")));
}

export const hourlyGold = (player: Player) => 60 * furthestStage(player).minute_gold;

/** What a patrol of some seconds brings home. */
export function patrolIncome(player: Player, seconds: number): RewardLine[] {
  const stage = furthestStage(player);
  const minutes = Math.floor(seconds / 60);
  const bonus =
    100 +
    (isCardActive(player.record, MonthCard.SMALL) ? constant("small_mooncard_patrol_add") : 0) +
    (isCardActive(player.record, MonthCard.BIG) ? constant("big_mooncard_patrol_add") : 0);
  const income = (perMinute: number) => Math.floor((perMinute * seconds * bonus) / 6000);
  return [
    prop(Prop.GOLD, income(stage.minute_gold)),
    prop(Prop.EXP, income(stage.minute_exp)),
    ...[stage.minute_map_reward, stage.minute_equip_reward, stage.minute_follower_exp_reward].flatMap(reward =>
      reward ? rewardLines(reward, minutes) : [],
    ),
  ];
}
