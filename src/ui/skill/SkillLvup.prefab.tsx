import { part, prefab, Sprite } from "#engine";
import {
  Box,
  Button,
  Cost,
  colours,
  Float,
  Icon,
  MagicCircle,
  MilestoneRow,
  Scroll,
  sizes,
  Text,
  Window,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Attributes } from "./Attributes.tsx";
import { SkillLvUpPanel } from "./SkillLvUpPanel.ts";

export default prefab("GameUI", "skillPanel/SkillLvup", SkillLvUpPanel, panel => (
  <Window label={panel.title} close="Button_back" backdrop="back" height="86%" use={part(UiOpenAnim)}>
    <Box name="head" picture="magic/stage" layout={{ row: true, height: 252, align: "center" }}>
      <node name="skill" layout={{ width: 264, height: 252 }}>
        <MagicCircle x={0} y={8} size={232} ref={panel.circle} />
        <Icon name="icon" size={122} x={0} y={8} use={part(Float, { up: 6, seconds: 3.5 })} ref={panel.icon} />
        <Box
          name="lv"
          picture="ui/pill"
          layout={{
            pin: { left: 62, right: 62, bottom: 10 },
            row: true,
            height: 48,
            gap: 4,
            padding: { bottom: 4 },
            align: "center",
            justify: "center",
          }}
        >
          <Icon size={34} ref={panel.element} />
          <Text name="num" size={sizes.small} color={colours.gold} ref={panel.level} />
        </Box>
      </node>
      <Attributes ref={panel.attrs} />
    </Box>
    <Text name="desc" size={sizes.small} color={colours.cream} outline={0} wrap ref={panel.desc} />
    <Scroll
      name="books"
      layout={{ padding: [10, 12] }}
      rows={{ gap: 8 }}
      use={part(Sprite, { picture: "ui/sunk" })}
      ref={panel.milestones}
    >
      <MilestoneRow />
    </Scroll>
    <Cost ref={panel.cost} />
    <Button
      name="btn_lvup"
      tap={panel.updataClick}
      text="升 级"
      look="claim"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.lvup}
    />
  </Window>
));
