import { Component, type Label, type Node, type ScrollView } from "#engine";
import { appearInTurn, type Circle } from "../../blocks/index.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";

const IN_A_ROW = 5;

/** The circle went out. What it left behind comes out of the smoke. */
export class PetMergeFailed extends Component {
  circle!: Circle;
  list!: ScrollView;
  pattern!: Node;
  hint!: Label;

  refresh(rewards: readonly RewardInfo[]) {
    const [first] = rewards;
    this.hint.text = first?.rewardType === RewardType.PROP ? StaticPropProxy.getPropById(first.rewardId).desc : "";
    const { content } = this.list;
    content.empty();
    content.layout({ wrap: rewards.length > IN_A_ROW });
    this.circle.speed = 0;
    this.circle.flare(30);
    rewards.forEach((reward, i) => {
      const cell = content.add(this.pattern.clone());
      cell.active = true;
      cell.get(RewardItem).setData(reward, true);
      appearInTurn(cell, i);
    });
  }
}
