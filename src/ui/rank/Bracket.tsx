import { Component, type Label, type Node, type Part, part, Sprite } from "#engine";
import { sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import type { RewardItem } from "../../cells/RewardItem.ts";
import { showRewards } from "../../cells/showRewards.ts";

const LAST = 99999;
/** So many brackets have a wreath before their words. */
const WREATHS = 3;

/** One bracket of places in a ranking: what they get at its end. */
export class BracketCell extends Component {
  titleBg!: Sprite;
  rankLab!: Label;
  nowRank!: Node;
  rewards: RewardItem[] = [];

  /** `number` counts from 1, the best bracket. */
  show(
    { start_rank, end_rank, reward }: { start_rank: number; end_rank: number; reward: number },
    number: number,
    own: number,
  ) {
    const to = end_rank === start_rank || end_rank === LAST ? "" : `~${end_rank}`;
    this.rankLab.node.layout({ margin: { left: number <= WREATHS ? 48 : 0 } });
    this.rankLab.text = `第${start_rank}${to}名${end_rank === LAST ? "以后" : ""}`;
    this.titleBg.picture = `raid/bottom_reward_${Math.min(9, Math.max(1, 10 - number))}`;
    this.nowRank.active = own >= start_rank && own <= end_rank;
    showRewards(this.rewards, reward);
  }
}

/** A bracket hangs from its ribbon. */
export const Bracket = ({ cell = part(BracketCell) }: { cell?: Part<BracketCell> }) => (
  <node name="bracket" layout={{ padding: [4, 4] }} use={cell}>
    <node
      name="reward"
      layout={{
        row: true,
        grow: 1,
        gap: 18,
        margin: { top: 20 },
        padding: { top: 34, bottom: 8 },
        align: "center",
        justify: "center",
      }}
      use={part(Sprite, { picture: "ui/row" })}
    >
      {[0, 1, 2, 3].map(i => (
        <ItemIcon name={`ItemIcon${i + 1}`} size={92} ref={cell.rewards[i]} />
      ))}
    </node>
    <node
      name="title"
      layout={{ pin: { left: 150, right: 150, top: 0 }, height: 60, align: "center", justify: "center" }}
      use={part(Sprite, {}, cell.titleBg)}
    >
      <Text name="title" size={sizes.small} align="center" ref={cell.rankLab} />
      <node
        name="mine"
        layout={{
          pin: { right: -132, top: 12 },
          height: 36,
          padding: { left: 14, right: 14, bottom: 3 },
          justify: "center",
        }}
        use={part(Sprite, { picture: "ui/tag" })}
        node={cell.nowRank}
        hidden
      >
        <Text name="text" text="当前奖励" size={sizes.least} />
      </node>
    </node>
  </node>
);
