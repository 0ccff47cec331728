import { part, prefab, Sprite } from "#engine";
import {
  Bar,
  Box,
  colours,
  Icon,
  List,
  PageBar,
  Stage,
  StageScreen,
  sizes,
  Text,
  Title,
  whole,
} from "../../blocks/index.ts";
import { EventHead } from "../events/EventHead.tsx";
import { funds, PermantPassportPanel } from "./PermantPassportPanel.ts";
import { BuyTrack, twoPrizes } from "./parts.tsx";
import { SignPassportCell } from "./SignPassportCell.ts";

/** Of stages, levels, abyss, dragons and elements. */
const signs = ["sign/wave", "sign/up", "sign/kills", "raid/rank6_event", "entry/element"];
const GROUND = "event/BG";
/** Two banners, and between them the rope with the steps. */
const columns = { row: true, justify: "center" } as const;
const banner = { width: 216, align: "center" } as const;
const way = { width: 150, align: "center", justify: "center" } as const;

const Step = () => {
  const cell = part(SignPassportCell, { badge: "ui/peg" });
  return (
    <node name="passportcell_diamond" use={cell}>
      <node name="way" layout={{ ...whole, align: "center", justify: "center" }}>
        <node
          name="rope"
          layout={{ pin: { top: 0, bottom: 0 }, width: 10 }}
          use={part(Sprite, { picture: "ui/white" }, cell.rope)}
        />
        <Box
          name="lv"
          picture="ui/peg"
          layout={{ height: 50, minWidth: 120, padding: [0, 14], align: "center", justify: "center" }}
          ref={cell.lvSprite}
        >
          <Text name="text" size={sizes.small} ref={cell.lvLabe} />
        </Box>
      </node>
      {twoPrizes(
        cell,
        96,
        [-1, 1].map(side => ({ pin: { left: "50%", top: 14 }, margin: { left: 183 * side - 48 } })),
      )}
    </node>
  );
};

export default prefab("GameUI", "stagePanel/PassportPanel_2", PermantPassportPanel, panel => (
  <StageScreen ground={GROUND}>
    <Stage picture={GROUND} layout={{ height: 344 }}>
      <node
        name="title"
        layout={{ pin: { left: 16, right: 16, bottom: 0 }, height: 230 }}
        use={part(Sprite, { picture: "banner/fund1" }, panel.titleSprite)}
      />
      <node name="words" layout={{ pin: { left: 44, bottom: 24 }, gap: 6 }}>
        <Text text="购买累计返利" size={sizes.small} color={colours.cream} />
        <Text name="multi" size={64} color={colours.gold} ref={panel.multiLab} />
        <Text name="tips" size={sizes.least} ref={panel.tipLab} />
      </node>
      <Box
        name="period"
        picture="ui/tag"
        layout={{ pin: { right: 34, bottom: 178 }, height: 40, padding: [0, 18], align: "center", justify: "center" }}
        node={panel.nextNode}
      >
        <Text name="text" size={sizes.small} ref={panel.titleLab} />
      </Box>
    </Stage>
    <node name="level" layout={{ row: true, height: 62, padding: [0, 20], margin: { top: 10 }, align: "center" }}>
      <Bar color="gold" layout={{ grow: 1, height: 42, margin: { right: -12 } }} ref={panel.lvProgress}>
        <node name="num" layout={{ ...whole, row: true, justify: "center", align: "center" }}>
          <Text name="now" size={sizes.small} ref={panel.nowExpLab} />
          <Text text="/" size={sizes.small} />
          <Text name="max" size={sizes.small} ref={panel.maxExpLab} />
        </node>
      </Bar>
      <Box
        name="lv"
        picture="ui/peg"
        layout={{ height: 56, minWidth: 120, padding: [0, 18], align: "center", justify: "center" }}
      >
        <Text name="text" size={sizes.small} color={colours.gold} ref={panel.lvLabel} />
      </Box>
    </node>
    <node name="board" layout={{ grow: 1, shrink: 1, basis: 0, margin: { top: 18 } }}>
      <node name="cloths" layout={{ ...columns, ...whole }}>
        <Box picture="ui/cloth/blue" layout={banner} />
        <node layout={way} />
        <Box picture="ui/cloth/violet" layout={banner} />
        <Box name="rod" picture="ui/rod" layout={{ pin: { left: 40, right: 40, top: -12 }, height: 30 }} />
      </node>
      <node name="heads" layout={{ ...columns, height: 122, padding: { top: 18 } }}>
        <node name="free" layout={{ ...banner, gap: 6 }}>
          <Text text="免费" color={colours.cream} />
          <Icon picture="common/icon_gift" size={60} />
        </node>
        <node layout={way} />
        <node name="paid" layout={{ ...banner, gap: 6 }}>
          <Text text="高级战令" color={colours.gold} />
          <BuyTrack buy={panel.costClick} cost={panel.costLabel} lock={panel.costNode} owned={panel.noCostNode} />
        </node>
      </node>
      <List row={124} picture={null} layout={{ padding: 0 }} cell={<Step />} ref={panel.lockPar} />
    </node>
    <PageBar
      tabs={Object.fromEntries(signs.map((sign, i) => [`tab${i + 1}`, [sign, funds[i]]]))}
      red={panel.tagNodes}
      notes={panel.tabName}
      ref={panel.tabs}
    />
    <EventHead>
      <Title name="name" layout={{ margin: { top: 34 } }} ref={panel.nameLab} />
    </EventHead>
  </StageScreen>
));
