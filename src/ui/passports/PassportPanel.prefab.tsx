import { part, prefab, Sprite } from "#engine";
import {
  Bar,
  Box,
  colours,
  Icon,
  List,
  Podium,
  Prize,
  Stage,
  StageScreen,
  sizes,
  Text,
  TimeLeft,
  whole,
} from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { EventHead } from "../events/EventHead.tsx";
import { PassportCell } from "./PassportCell.ts";
import { PassportPanel } from "./PassportPanel.ts";
import { type BuyProps, BuyTrack, ClaimAll } from "./parts.tsx";

const GROUND = "event/BG";
/** The levels stand at the left, each track hangs down as a banner of its own colour. */
const columns = { row: true, gap: 10, padding: { left: 16, right: 16 } } as const;
const levels = { width: 82 } as const;
const track = { grow: 1, basis: 0, align: "center" } as const;

const Level = () => {
  const cell = part(PassportCell);
  const lights = [cell.freeLight, cell.passport1Light, cell.passport2Light];
  return (
    <node layout={{ ...columns, align: "center" }} use={cell}>
      <node name="lv" layout={{ ...levels, height: "100%", align: "center", justify: "center" }}>
        <node
          name="rope"
          layout={{ pin: { left: 36, top: 0, bottom: 0 }, width: 10 }}
          use={part(Sprite, { picture: "ui/white" }, cell.rope)}
        />
        <Box
          picture="ui/level"
          layout={{ width: 72, height: 72, align: "center", justify: "center" }}
          ref={cell.lvSprite}
        >
          <Text name="num" size={sizes.body} ref={cell.lvLabe} />
        </Box>
      </node>
      {lights.map((light, i) => (
        <node name={`track${i}`} layout={track}>
          <Prize
            size={96}
            light={light}
            claim={cell.getClick}
            got={cell.getNode[i]}
            mask={cell.maskNode[i]}
            {...(i > 0 && { lock: cell.lockNode[i - 1] })}
          >
            <ItemIcon size={96} ref={cell.rewardCell[i]} />
          </Prize>
        </node>
      ))}
    </node>
  );
};

/** What a paid track is called, and its price until it is bought. */
const Head = ({ text, ...buy }: BuyProps & { text: string }) => (
  <node name="head" layout={{ ...track, gap: 6 }}>
    <Text text={text} color={colours.gold} />
    <BuyTrack {...buy} />
  </node>
);

export default prefab("GameUI", "stagePanel/PassportPanel", PassportPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={{ height: "32%" }}>
      <Icon name="treasure" picture="chest/3-open" size={108} layout={{ pin: { left: 40, bottom: 34 } }} />
      <Icon name="treasure" picture="shop/gem5" size={108} layout={{ pin: { right: 40, bottom: 34 } }} />
      <Podium tall={370} ref={panel.hero} />
    </Stage>
    <node name="level" layout={{ padding: [0, 16], gap: 4 }}>
      <node name="strip" layout={{ row: true, align: "center" }}>
        <Bar color="gold" layout={{ grow: 1, height: 44, margin: { left: 50 } }} ref={panel.lvProgress}>
          <node name="num" layout={{ ...whole, row: true, justify: "center", align: "center" }}>
            <Text name="now" size={sizes.small} ref={panel.lvNow} />
            <Text text="/" size={sizes.small} />
            <Text name="max" size={sizes.small} ref={panel.lvMax} />
          </node>
        </Bar>
        <Box
          picture="ui/level"
          layout={{ pin: { left: 0, top: -20 }, width: 84, height: 84, align: "center", justify: "center" }}
        >
          <Text name="lv" size={sizes.large} ref={panel.lvLab} />
        </Box>
      </node>
      <Text text="每消耗1点体力获得1点战令经验" size={sizes.least} color={colours.cream} align="center" />
    </node>
    <node name="board" layout={{ grow: 1, shrink: 1, basis: 0, margin: { top: 14 } }}>
      <node name="cloths" layout={{ ...columns, ...whole }}>
        <node layout={levels} />
        {["blue", "violet", "gold"].map(colour => (
          <Box picture={`ui/cloth/${colour}`} layout={track} />
        ))}
        <Box name="rod" picture="ui/rod" layout={{ pin: { left: 92, right: 4, top: -12 }, height: 30 }} />
      </node>
      <node name="heads" layout={{ ...columns, height: 120, padding: { left: 16, right: 16, top: 16 } }}>
        <node layout={levels} />
        <node name="free" layout={{ ...track, gap: 6 }}>
          <Text text="免费" color={colours.cream} />
          <Icon picture="common/icon_gift" size={60} />
        </node>
        <Head
          text="高级战令"
          buy={panel.buySmallClick}
          cost={panel.passport1Cost}
          lock={panel.passport1Lock}
          owned={panel.passport1UnLock}
        />
        <Head
          text="终极战令"
          buy={panel.buyBigClick}
          cost={panel.passport2Cost}
          lock={panel.passport2Lock}
          owned={panel.passport2UnLock}
        />
      </node>
      <List row={122} picture={null} layout={{ padding: 0 }} cell={<Level />} ref={panel.content} />
    </node>
    <Box name="foot" picture="ui/bottom" layout={{ height: 104, align: "center", justify: "center" }}>
      <ClaimAll node={panel.getNode} tap={panel.getClick} />
    </Box>
    <EventHead title="战令">
      <TimeLeft layout={{ pin: { left: 14, top: 84 } }} ref={panel.downTime} />
    </EventHead>
  </StageScreen>
));
