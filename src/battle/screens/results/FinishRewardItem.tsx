import { Component, prefab } from "#engine";
import { ItemIcon } from "../../../cells/ItemIcon.tsx";
import type { RewardItem } from "../../../cells/RewardItem.ts";
import { RewardType } from "../../../config/economy/RewardType.ts";
import type { RewardInfo } from "../../../proto/gen/common_pb.ts";

/** One line of what a battle brings. */
export class FinishRewardItem extends Component {
  item!: RewardItem;
  reward!: RewardInfo;

  setData(reward: RewardInfo) {
    this.reward = reward;
    this.item.setData(reward);
    if (reward.rewardType === RewardType.PROP) this.item.num.text = String(reward.rewardNum);
  }
}

export const finishRewardItem = prefab("Battle", "Prefab/ui/finishRewardItem", FinishRewardItem, line => (
  <node layout={{ width: 108, height: 108 }}>
    <ItemIcon size={108} ref={line.item} />
  </node>
));
