import { part, prefab } from "#engine";
import {
  Box,
  CellIcon,
  colours,
  Filter,
  Ladder,
  Showcase,
  Stars,
  sizes,
  Text,
  Window,
  WorthRow,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HeroPreviewPanel } from "./HeroPreviewPanel.ts";

export default prefab("GameUI", "stagePanel/HeroPreview", HeroPreviewPanel, panel => (
  <Window label={panel.title} close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase figure={panel.figure} ground={panel.ground}>
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.icon} />
      <Box name="lv" picture="ui/veil" layout={{ pin: { right: 26, bottom: 60 }, padding: [6, 16] }}>
        <Text name="num" size={sizes.large} color={colours.gold} ref={panel.level} />
      </Box>
    </Showcase>
    <Box
      name="stars"
      picture="ui/pill"
      layout={{ margin: { top: -50 }, padding: { left: 26, right: 26, top: 6, bottom: 12 }, self: "center" }}
    >
      <Stars size={44} ref={panel.stars} />
    </Box>
    <WorthRow ref={panel.worth} />
    <Filter name="toggles" texts={["星级", "等级"]} ref={panel.toggles} />
    <Text text="星级效果" layout={{ self: "center" }} color={colours.cream} ref={panel.caption} />
    <Ladder name="star" step="RoleStarItem" sign="ui/star" ref={panel.panels[0]} />
    <Ladder name="level" step="RoleLevelItem" ref={panel.panels[1]} />
  </Window>
));
