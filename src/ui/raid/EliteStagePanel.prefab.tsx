import { part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  colours,
  Icon,
  List,
  mainBars,
  Scene,
  SignButton,
  sizes,
  Text,
  Title,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { GeneralBar } from "../main/bars.tsx";
import { ElitCell } from "./ElitCell.ts";
import { ElitDifficultyCell } from "./ElitDifficultyCell.ts";
import { EliteStagePanel } from "./EliteStagePanel.ts";

const difficulties = ["普通", "困难", "炼狱"];

/** A standard with its prizes; a tap on it leads into the fight. */
const Difficulty = ({ i, ref }: { i: number; ref: Slot<ElitDifficultyCell> }) => {
  const cell = part(ElitDifficultyCell, {}, ref);
  const over = { pin: { left: 0, right: 0, top: 52, bottom: 26 }, align: "center", justify: "center" } as const;
  return (
    <node
      name={`difficulty${i + 1}`}
      layout={{ width: 148, height: 266, padding: { top: 18 }, gap: 6, align: "center" }}
      touchable
      use={[part(Sprite, { picture: `raid-ui/cloth/${i + 1}` }, cell.cloth), cell]}
    >
      <Text name="name" text={difficulties[i]} size={sizes.small} />
      <node name="lootIcon" layout={{ gap: 6 }}>
        <ItemIcon name="ItemIcon1" size={78} openTip={false} ref={cell.rewards[0]} />
        <ItemIcon name="ItemIcon2" size={78} openTip={false} ref={cell.rewards[1]} />
      </node>
      <Icon
        name="open"
        picture="tab/stage"
        size={62}
        layout={{ pin: { left: 43, bottom: -14 } }}
        node={cell.openNode}
        hidden
      />
      <node name="get" layout={over} node={cell.getNode} hidden>
        <Icon name="sign" picture="sign/check" size={76} />
        <Text name="text" text="已领取" size={sizes.small} />
      </node>
      <node name="lock" layout={{ ...over, gap: 6, padding: [0, 15] }} node={cell.lockNode} hidden>
        <Icon name="sign" picture="sign/lock" size={54} />
        <Text name="text" size={sizes.least} align="center" wrap ref={cell.lockLabel} />
      </node>
    </node>
  );
};

const Land = () => {
  const cell = part(ElitCell);
  return (
    <node name="stage" layout={{ padding: [8, 12] }} use={cell}>
      <node name="land" layout={{ height: 300 }} use={part(Sprite, {}, cell.land)}>
        <node name="ruler" x={-234} y={-92} use={part(Skeleton, {}, cell.ruler)} />
        <node
          name="title"
          layout={{
            pin: { left: 8, top: -6 },
            width: 206,
            height: 60,
            padding: { bottom: 4 },
            align: "center",
            justify: "center",
          }}
          use={part(Sprite, { picture: "ui/ribbon" })}
        >
          <Text name="text" align="center" ref={cell.title} />
        </node>
        <node name="cells" layout={{ pin: { right: 14, top: 10 }, row: true, gap: 2 }}>
          {[0, 1, 2].map(i => (
            <Difficulty i={i} ref={cell.stagesCell[i]} />
          ))}
        </node>
        <Box name="rod" picture="ui/rod" layout={{ pin: { right: 4, top: 2 }, width: 470, height: 26 }} />
      </node>
    </node>
  );
};

export default prefab("GameUI", "raidPanel/EliteStagePanel", EliteStagePanel, panel => (
  <node layout={whole} touchable>
    <Scene picture="raid/camp" />
    <Title text="精英挑战" layout={{ margin: { top: mainBars.top + 14, bottom: 14 } }} />
    <SignButton
      name="Button_back"
      picture="sign/back"
      look="quiet"
      layout={{ pin: { left: 16, top: mainBars.top + 20 } }}
      tap="close"
    />
    <GeneralBar />
    <Box name="line" picture="ui/white" color={colours.paper} layout={{ height: 4 }} />
    <List name="ScrollView" row={316} picture={null} cell={<Land />} layout={{ padding: 0 }} ref={panel.list} />
  </node>
));
