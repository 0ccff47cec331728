import { Cover, type NodeProps, part, prefab, type Slot, Sprite } from "#engine";
import {
  Box,
  Button,
  type Cell,
  CellIcon,
  colours,
  elementSigns,
  Filter,
  Icon,
  List,
  MagicCircle,
  Nothing,
  RedDot,
  Rich,
  SignButton,
  sizes,
  Text,
  whole,
} from "../../blocks/index.ts";
import { PetInList } from "./PetCell.tsx";
import { PetMergePanel } from "./PetMergePanel.ts";

/** Where a pet is put for the merge: empty, it asks for one. */
const Place = ({
  name,
  left,
  field,
  tap,
}: {
  name: string;
  left: boolean;
  field: Slot<Cell>;
  tap: NodeProps["tap"];
}) => (
  <node name={name} layout={{ width: 190, height: 170, align: "center" }}>
    <node x={0} y={-58} width={190} height={54} use={part(Sprite, { picture: "magic/dais" })} />
    <Box picture="magic/wish" layout={{ width: 132, height: 132, align: "center", justify: "center" }}>
      <Icon picture="ui/plus" size={52} color={left ? colours.gold : colours.soft} />
    </Box>
    <CellIcon name="EquipPut" size={132} layout={{ pin: { left: 29, top: 0 } }} tap={tap} ref={field} />
  </node>
);

const Result = ({ name, field, tap }: { name: string; field: Slot<Cell>; tap: NodeProps["tap"] }) => (
  <node name={name} layout={{}}>
    <CellIcon name="EquipIcon" size={124} tap={tap} ref={field} />
  </node>
);

export default prefab("GameUI", "skillPanel/PetMerge", PetMergePanel, panel => (
  <node layout={whole} touchable use={part(Cover)}>
    <node
      name="loft"
      layout={{ pin: { left: 0, right: 0, top: 0 }, height: 1600 }}
      use={part(Sprite, { picture: "pet/BG", color: "#8a7ec0" })}
    />
    <node name="merge" layout={{ basis: 640, grow: 1 }}>
      <node
        x={0}
        y={-58}
        width={500}
        height={229}
        use={part(Sprite, { picture: "magic/streams", color: "#ffd76ac0" })}
      />
      <MagicCircle x={0} y={108} size={360} ref={panel.circle} />
      <node name="after" layout={whole}>
        <node
          name="layout"
          layout={{
            pin: { left: 0, right: 0, top: "50%" },
            margin: { top: -172 },
            row: true,
            gap: 10,
            align: "center",
            justify: "center",
          }}
        >
          <Result name="pet_1" field={panel.results[0]} tap={panel.previewLeft} />
          <Text name="text" text="或" color={colours.cream} node={panel.or} />
          <Result name="pet_2" field={panel.results[1]} tap={panel.previewRight} />
        </node>
        <Box
          name="rate"
          picture="ui/pill"
          layout={{
            pin: { left: 250, right: 250, top: "50%" },
            margin: { top: -8 },
            row: true,
            height: 56,
            gap: 10,
            padding: { bottom: 4 },
            align: "center",
            justify: "center",
          }}
          node={panel.rate}
        >
          <Text text="成功率" size={sizes.small} color={colours.soft} />
          <Text name="num" color={colours.gold} ref={panel.rateLabel} />
        </Box>
        <SignButton
          name="Button_tips"
          tap={panel.help}
          picture="sign/help"
          look="quiet"
          layout={{ pin: { left: 104, top: 24 } }}
        />
      </node>
      <node name="before" layout={{ pin: { left: 0, right: 0, bottom: 92 } }}>
        <node name="layout" layout={{ row: true, justify: "between", padding: [0, 36] }}>
          <Place name="equip_icon_1" left field={panel.left} tap={panel.cancel} />
          <Place name="equip_icon_2" left={false} field={panel.right} tap={panel.cancelRight} />
        </node>
      </node>
      <Rich
        name="text_need"
        size={sizes.small}
        align="center"
        layout={{ pin: { left: 220, right: 220, bottom: 128 } }}
        ref={panel.need}
      />
      <Button
        name="btn_choose"
        tap={panel.chooseForMe}
        text="自动选择"
        layout={{ pin: { left: 36, bottom: 14 }, width: 190 }}
      />
      <Button
        name="btn_lvup"
        tap={panel.merge}
        text="合 成"
        look="claim"
        size="large"
        layout={{ pin: { left: 246, right: 246, bottom: 8 } }}
        node={panel.mergeBtn}
      />
      <SignButton
        name="btn_cancel"
        tap={panel.cancel}
        picture="sign/refresh"
        look="quiet"
        layout={{ pin: { right: 99, bottom: 18 } }}
      />
      <Button
        name="Button_change"
        tap={panel.exchange}
        text="兑换"
        look="quiet"
        size="small"
        layout={{ pin: { right: 24, top: 24 } }}
      >
        <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.changeRed} />
      </Button>
    </node>
    <node name="bag" layout={{ basis: 560, grow: 3, shrink: 1 }}>
      <Box name="bg" picture="ui/sheet" layout={{ grow: 1, shrink: 1, gap: 12, padding: [18, 20] }}>
        <Filter name="Toggle" texts={elementSigns} layout={{ margin: { right: 176 } }} ref={panel.tabs} />
        <Button
          name="btn_merge"
          tap={panel.quickMerge}
          text="一键合成"
          size="small"
          layout={{ pin: { right: 20, top: 18 }, width: 164 }}
        >
          <RedDot name="redpoint" layout={{ pin: { right: -8, top: -10 } }} node={panel.mergeRed} />
        </Button>
        <List row={116} columns={6} cell={<PetInList />} ref={panel.list} />
        <Nothing name="empty" text="暂无宠物" layout={{ padding: { top: 84 } }} hidden node={panel.empty} />
      </Box>
    </node>
    <SignButton name="btn_back" tap="close" picture="sign/back" look="quiet" layout={{ pin: { left: 24, top: 24 } }} />
  </node>
));
