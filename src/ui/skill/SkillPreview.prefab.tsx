import { part, prefab, Skeleton, Sprite } from "#engine";
import { Box, colours, Icon, MagicCircle, Showcase, sizes, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Attributes } from "./Attributes.tsx";
import { SkillPreviewPanel } from "./SkillPreviewPanel.ts";

export default prefab("GameUI", "skillPanel/SkillPreview", SkillPreviewPanel, panel => (
  <Window tap="close" label={panel.title} close="btn_back" width={656} use={part(UiOpenAnim)}>
    <Showcase picture="skill/BG" low={72} height={420} layout={{ margin: { top: -24 } }}>
      <MagicCircle x={0} y={20} size={350} ref={panel.circle} />
      <node name="dais" x={0} y={-136} width={320} height={90} use={part(Sprite, { picture: "magic/dais" })} />
      <node name="hero" x={0} y={-130} scale={0.66} use={part(Skeleton, {}, panel.hero)} />
    </Showcase>
    <Box
      name="head"
      picture="ui/row"
      layout={{
        row: true,
        gap: 22,
        minHeight: 176,
        padding: { left: 22, right: 22, top: 14, bottom: 20 },
        margin: { top: -64 },
        align: "center",
      }}
    >
      <node name="skill" layout={{ width: 124, height: 136, align: "center" }}>
        <Icon name="icon" size={116} ref={panel.icon} />
        <Box
          name="lv"
          picture="ui/pill"
          layout={{
            pin: { left: 2, right: 2, bottom: -6 },
            row: true,
            height: 44,
            gap: 4,
            padding: { bottom: 4 },
            align: "center",
            justify: "center",
          }}
        >
          <Icon size={30} ref={panel.element} />
          <Text name="num" size={sizes.least} color={colours.gold} ref={panel.level} />
        </Box>
      </node>
      <Attributes ref={panel.attrs} />
    </Box>
    <Text name="desc" size={sizes.small} color={colours.cream} outline={0} align="center" wrap ref={panel.desc} />
  </Window>
));
