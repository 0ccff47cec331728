import type { ScrollView } from "#engine";
import { RewardItem } from "../../cells/RewardItem.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import { Prop } from "../../config/general/Prop.ts";
import { FEvent } from "../../core/FEvent.ts";
import { GameEvent } from "../../core/GameEvent.ts";
import { shell } from "../../core/Shell.ts";
import { Text_ch } from "../../core/Text_ch.ts";
import { UITool } from "../../core/UITool.ts";
import { ask } from "../../net/ask.ts";
import { WxManager } from "../../net/WxManager.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";
import { Stage } from "../../proto/gen/pro_stage_pb.ts";
import { CData } from "../../state/CData.ts";
import { patrolQuickly } from "../../state/changes/stages.ts";

/** What only the server knows. */
const SOME = -1;

/** Shows what so many seconds of patrol bring from the furthest stage. What month cards add comes on top. */
export function showFinds(list: ScrollView, seconds: number) {
  const { minute_gold = 0, minute_exp = 0, minute_follower_exp_reward = 0 } = CData.lastPassStage?.stageCfg ?? {};
  const finds = [
    [Prop.GOLD, Math.floor((minute_gold * seconds) / 60)],
    [Prop.EXP, Math.floor((minute_exp * seconds) / 60)],
    [Prop.RANDOM_STONE, SOME],
    [Prop.RANDOM_EQUIP, SOME],
    [Prop.FOLLOWER_POTION, minute_follower_exp_reward ? SOME : 0],
  ].filter(([, amount]) => amount) as [Prop, number][];
  UITool.RefreshScrollView(
    list.content,
    (icon, i) => icon.get(RewardItem)._setUI(RewardType.PROP, ...finds[i]),
    finds.length,
  );
}

/** Hours of patrol at once, for energy. */
export const patrolForEnergy = (patrolled: (rewards: RewardInfo[]) => void) => patrol(false, patrolled);

/** Hours of patrol at once, for an advertisement. */
export function patrolForAdvertisement(patrolled: (rewards: RewardInfo[]) => void) {
  WxManager.inst.showRewardedAd(
    () => patrol(true, patrolled),
    () => shell.showMsgLabel(Text_ch.Ad_Fail),
  );
}

function patrol(isFree: boolean, patrolled: (rewards: RewardInfo[]) => void) {
  ask(Stage.method.claimPatrolReward, { isFree }, ({ rewards }) => {
    patrolQuickly(CData.playerInfo, { isFree });
    if (!isFree) FEvent.emit(GameEvent.PASSPORT_UPDATE);
    patrolled(rewards);
    FEvent.emit(GameEvent.UPDATE_STAGE_INFO);
  });
}
