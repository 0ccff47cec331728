import { part, prefab, Sprite } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import {
  Box,
  CellIcon,
  colours,
  Filter,
  Growing,
  MilestoneRow,
  Scroll,
  Showcase,
  Stars,
  sizes,
  Text,
  Window,
} from "../blocks/index.ts";
import { HeroPreviewPanel } from "./HeroPreviewPanel.ts";

const sunk = () => part(Sprite, { picture: "ui/sunk" });

export default prefab("GameUI", "stagePanel/HeroPreview", HeroPreviewPanel, panel => (
  <Window title=" " close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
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
    <node name="attrs" layout={{ row: true, gap: 12 }}>
      <Growing name="atk" picture="sign/attack" text="攻击力" now={panel.attack} nextNode={panel.nexts[0]} />
      <Growing name="hp" picture="sign/hp" text="生命值" now={panel.health} nextNode={panel.nexts[1]} />
    </node>
    <Filter name="toggles" texts={["星级", "等级"]} ref={panel.toggles} />
    <Scroll name="star" layout={{ padding: [10, 10] }} rows={{ gap: 8 }} use={sunk()} ref={panel.panels[0]}>
      <MilestoneRow name="RoleStarItem" sign="ui/star" />
    </Scroll>
    <Scroll name="level" layout={{ padding: [10, 10] }} rows={{ gap: 8 }} use={sunk()} ref={panel.panels[1]}>
      <MilestoneRow name="RoleLevelItem" />
    </Scroll>
  </Window>
));
