import { Component, type Label, type Node, type ScrollView } from "#engine";
import type { Circle } from "../../blocks/index.ts";
import { RewardItem } from "../../cells/RewardItem.ts";
import { StaticPropProxy } from "../../config/accessors/StaticPropProxy.ts";
import { RewardType } from "../../config/economy/RewardType.ts";
import type { RewardInfo } from "../../proto/gen/common_pb.ts";

/** For so long the two that are merged fly into the circle: nothing may darken them, or tell how it ends. */
const FLIGHT = 0.6;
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
    const { children } = this.node;
    for (const part of children) part.active = false;
    this.node.opacity = 0;
    this.circle.speed = 0;
    this.after(FLIGHT, () => {
      for (const part of children) part.active = true;
      this.tween(this.node).to(0.12, { opacity: 255 });
      this.circle.flare(30);
      rewards.forEach((reward, i) => {
        this.reveal(content, reward, i);
      });
    });
  }

  private reveal(content: Node, reward: RewardInfo, i: number) {
    const cell = content.add(this.pattern.clone());
    cell.active = true;
    cell.opacity = 0;
    cell.get(RewardItem).setData(reward, true);
    this.tween(cell)
      .wait(0.1 * i)
      .call(() => {
        cell.opacity = 255;
        cell.scale = 1.2;
      })
      .to(0.2, { scale: 1 }, "quartOut");
  }
}
