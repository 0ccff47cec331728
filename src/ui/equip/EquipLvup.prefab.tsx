import { type Children, part, prefab, Skeleton, Sprite } from "#engine";
import {
  Box,
  Button,
  CellIcon,
  Cost,
  centred,
  colours,
  Icon,
  Raise,
  Scroll,
  Showcase,
  share,
  sizes,
  Text,
  Window,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { EquipCellPanel } from "./EquipCellPanel.ts";
import { QualityLine } from "./QualityLine.tsx";

/** A value with its name at the left. */
const Value = ({ name, children }: { name: string; children: Children }) => (
  <Box
    name={name}
    picture="ui/pill"
    layout={{ row: true, grow: 1, height: 64, gap: 10, padding: { left: 20, right: 20, bottom: 4 }, align: "center" }}
  >
    {children}
  </Box>
);

/** A word in the middle over what it names. */
const Caption = ({ text }: { text: string }) => (
  <Text text={text} size={sizes.small} color={colours.gold} layout={{ self: "center" }} />
);

export default prefab("GameUI", "equipPanel/EquipLvup", EquipCellPanel, panel => (
  <Window title="装备" close="Button_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/hall">
      <node name="light" x={0} y={24} scale={0.75} use={part(Skeleton, {}, panel.light)} />
      <CellIcon name="EquipIcon" size={160} layout={{ pin: { top: 50 }, self: "center" }} ref={panel.icon} />
      <Button
        name="btn_merge"
        text="重 置"
        look="quiet"
        size="small"
        layout={{ pin: { right: 20, top: 20 } }}
        tap={panel.mergeClick}
        node={panel.resetNode}
      />
    </Showcase>
    <Box
      name="name"
      layout={{ width: 340, height: 60, margin: { top: -58 }, padding: { bottom: 4 }, self: "center", ...centred }}
      ref={panel.plate}
    >
      <Text name="text" size={sizes.large} ref={panel.nameLab} />
    </Box>
    <node name="worth" layout={{ row: true, gap: 12 }}>
      <Value name="lv">
        <Text name="text" text="强化等级" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} />
        <Text name="num" size={sizes.small} ref={panel.levelLab} />
      </Value>
      <Value name="atk">
        <Text name="text" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} ref={panel.attrName} />
        <Text name="num" size={sizes.small} ref={panel.nowLab} />
        <Icon name="arrow" picture="sign/right" size={22} node={panel.nextNodes[0]} />
        <Text name="numadd" size={sizes.small} color={colours.gain} ref={panel.nextLab} node={panel.nextNodes[1]} />
      </Value>
    </node>
    <Caption text="装备描述" />
    <node name="desc" layout={{ padding: [0, 10], margin: { top: -10 } }}>
      <Text name="text" size={sizes.least} color={colours.cream} outline={0} align="center" wrap ref={panel.descLab} />
    </node>
    <node name="attr" layout={{ grow: 1, shrink: 1, gap: 16 }}>
      <Caption text="品质效果" />
      <Scroll
        layout={{ padding: [10, 12], margin: { top: -10 } }}
        rows={{ gap: 8 }}
        use={part(Sprite, { picture: "ui/sunk" })}
        ref={panel.lines}
      >
        <QualityLine />
      </Scroll>
      <Cost label="text" exact="both" ref={panel.cost} />
      <Raise verb="强化" look="plain" one={panel.lvUpClick} all={panel.lvupMaxClick} node={panel.foot} ref={panel.ways}>
        <Button name="btn_equip" look="quiet" layout={share} tap={panel.equipClick}>
          <Text name="text" text="穿 戴" align="center" ref={panel.wearLab} />
        </Button>
      </Raise>
    </node>
  </Window>
));
