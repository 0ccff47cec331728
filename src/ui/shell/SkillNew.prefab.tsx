import { part, prefab, Sprite } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Box, colours, Icon, sizes, Text, Tip, Title } from "../blocks/index.ts";
import { GetSkillPanel } from "./GetSkillPanel.ts";

export default prefab("GameUI", "skillPanel/SkillNew", GetSkillPanel, panel => (
  <node
    layout={{ pin: { left: 0, right: 0, top: 0, bottom: 0 }, align: "center", justify: "center" }}
    touchable
    use={[part(Sprite, { picture: "ui/white", color: "#0c0820d8" }), part(UiOpenAnim)]}
  >
    <node name="bg" layout={{ width: 600, gap: 26, align: "center" }}>
      <Title text="获得新魔法" />
      <Icon name="skill" size={190} ref={panel.icon} />
      <Text name="name" size={sizes.title} color={colours.gold} ref={panel.nameLabel} />
      <Box name="lines" picture="ui/row" layout={{ width: "100%", padding: [20, 28] }}>
        <Text
          name="desc"
          size={sizes.small}
          color={colours.cream}
          outline={0}
          align="center"
          wrap
          ref={panel.descLabel}
        />
      </Box>
      <Tip text="点击任意返回" />
    </node>
  </node>
));
