import { part, prefab, Skeleton } from "#engine";
import {
  Box,
  Button,
  CellIcon,
  Cost,
  colours,
  Float,
  Icon,
  Ladder,
  Raise,
  Rising,
  Showcase,
  share,
  sizes,
  Text,
  Window,
  WorthRow,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ArtifactLvupPanel } from "./ArtifactLvupPanel.ts";

export default prefab("GameUI", "equipPanel/TreasureLvup", ArtifactLvupPanel, panel => (
  <Window title="圣物" close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase picture="chamber/alcove">
      <node name="light" x={0} y={26} scale={0.8} use={part(Skeleton, {}, panel.light)} />
      <Icon name="icon" size={190} x={0} y={30} use={part(Float, { up: 7, seconds: 3.5 })} ref={panel.picture} />
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.cell} />
      <Rising ref={panel.level} />
    </Showcase>
    <Box
      name="plate"
      picture="ui/badge"
      layout={{
        height: 56,
        margin: { top: -44 },
        padding: { left: 30, right: 30 },
        self: "center",
        align: "center",
        justify: "center",
      }}
    >
      <Text name="name" size={sizes.large} ref={panel.nameLab} />
    </Box>
    <Text text="收藏属性" size={sizes.small} layout={{ self: "center" }} color={colours.cream} />
    <WorthRow ref={panel.worth} />
    <Text text="等级效果" layout={{ self: "center" }} color={colours.cream} />
    <Ladder step="effect" ref={panel.ladder} />
    <Cost exact="needed" ref={panel.cost} />
    <Raise verb="强化" look="plain" one={panel.lvUpClick} all={panel.lvUpAllClick} ref={panel.ways}>
      <Button name="btn_wear" text="穿戴" look="quiet" layout={share} tap={panel.wearClick} label={panel.wearLabel} />
    </Raise>
  </Window>
));
