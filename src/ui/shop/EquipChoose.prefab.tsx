import { part, prefab, Skeleton } from "#engine";
import { Box, Button, CellIcon, centred, Icon, Scroll, sizes, Text, Tip, Window, whole } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ChoiceCell, EquipChoosePanel } from "./EquipChoosePanel.ts";

const Choice = () => {
  const cell = part(ChoiceCell);
  return (
    <node name="cell" layout={{ width: 155, height: 152, ...centred }} touchable use={cell}>
      <Box
        name="mark"
        picture="ui/chosen"
        layout={{ pin: { left: 6, right: 6, top: 4, bottom: 4 } }}
        node={cell.mark}
      />
      <CellIcon name="EquipIcon" size={116} ref={cell.icon} />
    </node>
  );
};

/** What has been chosen lies in a velvet window, as in the shop. */
export default prefab("GameUI", "shopPanel/equip_choose_window", EquipChoosePanel, panel => (
  <Window
    title="自选"
    close="btn_back"
    backdrop="back"
    width={708}
    tallest="80%"
    page={{ gap: 24 }}
    use={part(UiOpenAnim)}
  >
    <Box name="window" picture="shop/window6" layout={{ height: 310 }} ref={panel.window}>
      <node layout={{ pin: { left: 10, right: 10, top: 10, bottom: 10 } }} clips>
        <node x={0} y={16} opacity={190} use={part(Skeleton, {}, panel.light)} />
      </node>
      <node layout={{ ...whole, ...centred, padding: { bottom: 40 } }}>
        <CellIcon name="chosen" size={180} touchable tap={panel.openEquipDesc} ref={panel.chosen} />
      </node>
      <node name="tips" layout={{ ...whole, ...centred }} node={panel.tip}>
        <Icon picture="common/temp" size={130} />
        <Text text="请选择" size={sizes.large} />
      </node>
      <Box
        name="name"
        picture="ui/ribbon"
        layout={{ pin: { left: 130, right: 130, bottom: -18 }, height: 68, padding: { bottom: 4 }, ...centred }}
        node={panel.ribbon}
      >
        <Text name="text" text="名称" size={sizes.large} ref={panel.nameLab} />
      </Box>
    </Box>
    <Box name="grid" picture="ui/sunk" layout={{ grow: 1, shrink: 1, padding: [8, 8], margin: { top: 8 } }}>
      <Scroll fits rows={{ row: true, wrap: true, padding: [6, 0] }} ref={panel.grid}>
        <Choice />
      </Scroll>
      <Tip name="nothing" text="暂无SS级法杖" layout={{ margin: [40, 0] }} node={panel.nothing} />
    </Box>
    <Button
      name="btn_send"
      text="确 定"
      look="claim"
      size="large"
      layout={{ width: 300, self: "center" }}
      tap={panel.sendClick}
    />
  </Window>
));
