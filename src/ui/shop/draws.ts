import { create } from "@bufbuild/protobuf";
import { StaticFollowerProxy } from "../../config/accessors/StaticFollowerProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import type { Action } from "../../core/Handler.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { type RewardInfo, RewardInfoSchema } from "../../proto/gen/common_pb.ts";
import { Equip } from "../../proto/gen/pro_equip_pb.ts";
import { CData } from "../../state/CData.ts";
import { drawEquipment } from "../../state/changes/equipment.ts";
import type { Won } from "../shell/LoopPanel.ts";
import type { Chest } from "./DrawMoment.ts";

/** Draws once more, and what that costs. */
export interface Again {
  draw: Action;
  cost: { isOne: boolean; costId: number; costNum: number };
}

const line = (rewardType: RewardType, rewardId: number, rewardNum: number) =>
  create(RewardInfoSchema, { rewardType, rewardId, rewardNum });

/** Plays the moment of a draw, then lists what has come, and whatever came beside it. */
export function showDraw(won: readonly Won[], chest: Chest, again?: Again, beside: readonly Won[] = []) {
  if (!won.length) return;
  shell.showTopPanel("shopPanel/draw", moment =>
    moment.setData(won, chest, () => shell.showLoopPanel([...won, ...beside], again?.draw, again?.cost)),
  );
}

/** A hero, or an artifact, whose pieces were given steps out. */
export function showMade(rewardType: RewardType, id: number) {
  shell.showTopPanel("shopPanel/draw", moment => {
    if (rewardType === RewardType.HERO_SHARD) moment.hero = id;
    moment.setData([line(rewardType, id, 1)], 0);
  });
}

/** Draws from a pool of equipment. `again` is asked when the reply is here, and the price is paid. */
export function drawPieces(
  asked: { configId: number; isTen: boolean; isAd: boolean; useDiamond: boolean },
  again?: () => Again,
) {
  ask(Equip.method.extractEquip, asked, reply => {
    drawEquipment(CData.playerInfo, asked, reply);
    const { equips, gold } = reply;
    const pieces = equips.map(({ configId, grade }) => line(RewardType.EQUIP, configId, grade));
    pieces.sort((a, b) => b.rewardNum - a.rewardNum);
    showDraw(pieces, asked.configId === 1 ? 1 : 2, again?.(), gold ? [line(RewardType.PROP, Prop.GOLD, gold)] : []);
    CData.splitEquipData();
    FEvent.emit(GameEvent.EQUIP_UPDATE);
    FEvent.emit(GameEvent.SHOP_EQUIP_UPDATE);
  });
}

/**
 * Followers as a draw brings them: the best first, and of equals the last drawn. Whoever is there already, `owned` before
 * the draw or earlier in it, comes as shards.
 */
export function recruits(rewards: readonly RewardInfo[], owned: ReadonlySet<number>): Won[] {
  const known = new Set(owned);
  const rowOf = ({ rewardId }: Won) => StaticFollowerProxy.getDataById(rewardId);
  const won = rewards.map((reward): Won => {
    if (known.has(reward.rewardId)) return { ...reward, rewardNum: rowOf(reward).chip, isSherd: true };
    known.add(reward.rewardId);
    return reward;
  });
  return won.reverse().sort((a, b) => rowOf(b).quality - rowOf(a).quality);
}
