import { part, prefab, Skeleton, Sprite } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Box, Button, CellIcon, Cost, colours, Icon, Scroll, Showcase, sizes, Text, Window } from "../blocks/index.ts";
import { EquipCellPanel } from "./EquipCellPanel.ts";
import { QualityLine } from "./QualityLine.tsx";

const line = { row: true, height: 64, gap: 10, padding: { left: 20, right: 20, bottom: 4 }, align: "center" } as const;

/** Its nodes hang as the component looks for them: what stands on the scene or beside each other is moved there. */
export default prefab("GameUI", "equipPanel/EquipLvup", EquipCellPanel, panel => (
  <Window title="装备" close="Button_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/hall">
      <node name="light" x={0} y={24} scale={0.75} use={part(Skeleton, {}, panel.light)} />
    </Showcase>
    <CellIcon name="EquipIcon" size={160} layout={{ pin: { top: 134 }, self: "center" }} ref={panel.icon} />
    <Box name="plate" layout={{ width: 340, height: 60, margin: { top: -58 }, self: "center" }} ref={panel.plate} />
    <Text
      name="name"
      size={sizes.large}
      align="center"
      layout={{ margin: { top: -66, bottom: 10 }, self: "center" }}
      ref={panel.nameLab}
    />
    <Box name="lv" picture="ui/pill" layout={{ ...line, width: "42%" }}>
      <Text name="text" text="强化等级" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} />
      <node name="layout" layout={{ row: true }}>
        <Text name="num" size={sizes.small} />
      </node>
    </Box>
    <Box name="atk" picture="ui/pill" layout={{ ...line, width: "56%", margin: { top: -80 }, self: "end" }}>
      <Text name="text" size={sizes.least} color={colours.soft} layout={{ grow: 1 }} />
      <node name="layout" layout={{ row: true, gap: 8, align: "center" }}>
        <Text name="num" size={sizes.small} />
        <Icon name="arrow" picture="sign/right" size={22} />
        <Text name="numadd" size={sizes.small} color={colours.gain} />
      </node>
    </Box>
    <Button
      name="btn_merge"
      tap={panel.mergeClick}
      text="重 置"
      look="quiet"
      size="small"
      layout={{ pin: { right: 56, top: 106 } }}
    />
    <node name="desc" layout={{ padding: [0, 10] }}>
      <Text name="text" size={sizes.least} color={colours.cream} outline={0} align="center" wrap />
    </node>
    <node name="attr" layout={{ grow: 1, shrink: 1, gap: 16, padding: { bottom: 88 } }}>
      <Scroll layout={{ padding: [10, 12] }} rows={{ gap: 8 }} use={part(Sprite, { picture: "ui/sunk" })}>
        <QualityLine />
      </Scroll>
      <Cost label="text" ref={panel.cost} />
      <Button
        name="btn_equip"
        tap={panel.equipClick}
        look="quiet"
        layout={{ pin: { left: 0, bottom: 0 }, width: "32%" }}
      >
        <Text name="text" text="穿 戴" align="center" />
      </Button>
      <Button name="btn_lvupOnetouch" text="一键强化" layout={{ pin: { left: "34%", bottom: 0 }, width: "32%" }} />
      <Button name="btn_lvup" text="强 化" look="go" layout={{ pin: { right: 0, bottom: 0 }, width: "32%" }} />
    </node>
  </Window>
));
