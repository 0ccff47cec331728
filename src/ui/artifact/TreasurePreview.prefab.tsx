import { part, prefab, Skeleton } from "#engine";
import {
  Box,
  CellIcon,
  colours,
  Float,
  Icon,
  Ladder,
  Showcase,
  sizes,
  Text,
  Window,
  WorthRow,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ArtifactPreviewPanel } from "./ArtifactPreviewPanel.ts";

export default prefab("GameUI", "stagePanel/fire/TreasurePreview", ArtifactPreviewPanel, panel => (
  <Window label={panel.title} close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/alcove">
      <node name="light" x={0} y={26} scale={0.9} use={part(Skeleton, {}, panel.light)} />
      <Icon name="icon" size={210} x={0} y={34} use={part(Float, { up: 7, seconds: 3.5 })} ref={panel.picture} />
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.cell} />
      <Box name="lv" picture="ui/veil" layout={{ pin: { right: 26, bottom: 28 }, padding: [6, 18], align: "center" }}>
        <Text text="等级" size={sizes.least} color={colours.soft} />
        <Text name="num" size={sizes.large} color={colours.gold} ref={panel.nowLvLab} />
      </Box>
    </Showcase>
    <Text text="收藏属性" layout={{ self: "center" }} color={colours.cream} />
    <WorthRow ref={panel.worth} />
    <Text text="等级效果" layout={{ self: "center" }} color={colours.cream} />
    <Ladder step="effect" ref={panel.ladder} />
  </Window>
));
