import { Cover, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  Button,
  CellIcon,
  centred,
  colours,
  Icon,
  List,
  Nothing,
  RedDot,
  Rich,
  SignButton,
  Stage,
  sizes,
  Text,
  Title,
  whole,
} from "../../blocks/index.ts";
import type { Common } from "../../blocks/parts.ts";
import { PartFilter } from "../equip/PartFilter.tsx";
import { EquipCell, EquipMergePanel } from "./EquipMergePanel.ts";
import { Growth } from "./Growth.ts";
import { MOUTH, Pot } from "./Pot.tsx";

/** Above the lower edge of the smithy. */
const FLOOR = 196;

const BagCell = () => {
  const cell = part(EquipCell);
  return (
    <node layout={centred} use={cell}>
      <CellIcon name="EquipIcon" size={94} chosenText="已选择" ref={cell.icon} />
    </node>
  );
};

/** On the wall of the smithy: a value before and after. */
const Rise = ({ side, field, ...rest }: Common & { side: object; field: Slot<Growth> }) => {
  const growth = part(Growth, {}, field);
  return (
    <Box
      picture="ui/pill"
      layout={{
        pin: side,
        row: true,
        width: 200,
        height: 88,
        gap: 6,
        padding: { top: 30, bottom: 8 },
        self: "center",
        ...centred,
      }}
      {...rest}
      use={growth}
    >
      <Text
        name="text"
        size={sizes.least}
        color={colours.soft}
        align="center"
        layout={{ pin: { left: 0, right: 0, top: 10 } }}
        ref={growth.nameLab}
      />
      <Text name="before" size={sizes.small} ref={growth.now} />
      <Icon picture="sign/right" size={22} />
      <Text name="after" size={sizes.small} color={colours.gain} ref={growth.next} />
    </Box>
  );
};

export default prefab("GameUI", "equipPanel/EquipMerge", EquipMergePanel, panel => (
  <node layout={whole} touchable use={[part(Sprite, { picture: "ui/white", color: colours.panel }), part(Cover)]}>
    <node name="merge" layout={{ grow: 2, shrink: 1, basis: 680 }}>
      <Stage picture="chamber/forge" low={FLOOR} layout={whole} />
      <Title text="合 成" layout={{ margin: { top: 10 } }} />
      <node
        name="after"
        layout={{ pin: { left: 0, right: 0, top: 96, bottom: 392 }, padding: { top: 30 }, ...centred }}
        node={panel.details[0]}
      >
        <node name="light" x={0} y={0} scale={0.9} use={part(Skeleton, {}, panel.light)} />
        <Text
          text="合成属性预览"
          size={sizes.least}
          color={colours.cream}
          layout={{ pin: { top: 0 }, self: "center" }}
        />
        <node name="equip_icon" layout={centred}>
          <CellIcon name="EquipIcon" size={136} tap={panel.canelSelClick} ref={panel.preview} />
        </node>
        <Rise name="LvLimit" side={{ left: 14, top: 60 }} field={panel.limit} />
        <Rise name="attr" side={{ right: 14, top: 60 }} field={panel.gain} />
      </node>
      <node
        name="before"
        layout={{ pin: { left: 0, right: 0, bottom: 160 }, row: true, gap: 26, ...centred }}
        node={panel.details[1]}
      >
        {[1, 0, 2].map(i => (
          <Box
            name={`cell_${i}`}
            picture="ui/slot"
            layout={{ width: i ? 104 : 124, height: i ? 104 : 124, ...centred }}
            node={panel.places[i]}
          >
            <CellIcon size={i ? 104 : 124} ref={panel.costs[i]} />
          </Box>
        ))}
      </node>
      <Box
        name="need"
        picture="ui/veil"
        layout={{ pin: { bottom: 98 }, self: "center", height: 40, padding: [0, 22], ...centred }}
        node={panel.details[2]}
      >
        <Rich name="text_need" size={sizes.small} wrap={false} align="center" ref={panel.need} />
      </Box>
      <node name="mouth" layout={{ pin: { bottom: FLOOR + MOUTH }, self: "center", height: 0 }}>
        <Pot ref={panel.cauldron} />
      </node>
      <node name="btn" layout={{ pin: { left: 16, right: 16, bottom: 14 }, row: true, gap: 12 }}>
        <Button name="btn_choose" text="自动选择" look="quiet" layout={{ width: 190 }} tap={panel.chooseClick} />
        <Button
          name="btn_lvup"
          text="合 成"
          look="go"
          layout={{ grow: 1 }}
          tap={panel.mergeOneClick}
          node={panel.mergeNode}
        />
        <SignButton
          name="btn_cancel"
          picture="ui/close"
          look="grey"
          layout={{ width: 72, height: 72 }}
          tap={panel.canelSelClick}
          node={panel.details[3]}
        />
      </node>
    </node>
    <node name="bag" layout={{ grow: 1, shrink: 1, basis: 600 }} use={part(Sprite, { picture: "ui/sheet" })}>
      <node name="bg" layout={{ grow: 1, shrink: 1, gap: 10, padding: { left: 20, right: 20, top: 18, bottom: 20 } }}>
        <PartFilter ref={panel.tabs} />
        <List row={116} columns={6} cell={<BagCell />} ref={panel.content} />
        <Nothing text="暂无装备" layout={{ padding: { top: 84, bottom: 100 } }} node={panel.nothing} />
        <Button name="btn_merge" text="一键合成" layout={{ self: "center", width: 320 }} tap={panel.mergeClick}>
          <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} ref={panel.allTag} />
        </Button>
      </node>
    </node>
    <SignButton name="btn_back" picture="sign/back" look="quiet" layout={{ pin: { left: 16, top: 16 } }} tap="close" />
  </node>
));
