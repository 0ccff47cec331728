import { part, prefab } from "#engine";
import { Box, Button, colours, Float, Icon, Quantity, Shine, sizes, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { BagChoose1Panel } from "./BagChoose1Panel.ts";

export default prefab("GameUI", "stagePanel/bag_choose_1", BagChoose1Panel, panel => (
  <Window title="数量" close="Button_back" backdrop="back" width={600} use={part(UiOpenAnim)}>
    <node name="prize" layout={{ height: 250, align: "center", justify: "center" }}>
      <node name="light" x={0} y={0}>
        <Shine size={460} x={0} y={0} />
      </node>
      <Box
        name="item"
        layout={{ width: 190, height: 190, align: "center", justify: "center" }}
        use={part(Float, { up: 5, seconds: 3 })}
        ref={panel.frame}
      >
        <Icon name="icon" size={140} ref={panel.icon} />
      </Box>
    </node>
    <Text name="name" size={sizes.large} color={colours.gold} align="center" ref={panel.nameLabel} />
    <Quantity num={panel.num} most={panel.most} slider={panel.slider} less={panel.less} more={panel.more} />
    <Button
      name="btn_yes"
      tap={panel.open}
      text="确 定"
      look="go"
      size="large"
      layout={{ self: "center", width: 300 }}
    />
  </Window>
));
