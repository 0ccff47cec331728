import { part, prefab, Skeleton } from "#engine";
import {
  Box,
  Button,
  CellIcon,
  colours,
  Float,
  Icon,
  Showcase,
  share,
  sizes,
  Text,
  Window,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HeroUnLockPanel } from "./HeroUnLockPanel.ts";

export default prefab("GameUI", "equipPanel/HeroMerge", HeroUnLockPanel, panel => (
  <Window title="解 锁" close="btn_back" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase
      height={440}
      low={70}
      scale={0.95}
      ground={panel.ground}
      floor={[
        <node name="light" x={0} y={150} scale={1.5} use={part(Skeleton, {}, panel.light)} />,
        <node name="hero" x={0} y={0} use={part(Skeleton, {}, panel.figure)} />,
        <Icon name="artifact" size={240} x={0} y={170} use={part(Float, { seconds: 3.5 })} ref={panel.picture} />,
      ]}
    >
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.icon} />
    </Showcase>
    <Text name="question" size={sizes.large} align="center" wrap layout={{ self: "center" }} ref={panel.question} />
    <Box name="consume" layout={{ row: true, height: 76, gap: 14, padding: [0, 34], self: "center", align: "center" }}>
      <Text text="消耗：" size={sizes.small} color={colours.soft} />
      <Icon name="icon" size={60} ref={panel.costIcon} />
      <Text name="num" size={sizes.body} color={colours.gold} ref={panel.cost} />
    </Box>
    <node name="btn" layout={{ row: true, gap: 16, margin: { top: 4 } }}>
      <Button name="btn_cancel" text="取 消" look="quiet" layout={share} tap="close" />
      <Button name="btn_confirm" text="确 认" look="go" layout={share} tap={panel.confirmClick} />
    </node>
  </Window>
));
