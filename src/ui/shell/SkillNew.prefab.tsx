import { part, prefab, Sparks, Sprite } from "#engine";
import { Box, colours, MagicCircle, night, shade, sizes, Text, Tip, Title, Turn, whole } from "../../blocks/index.ts";
import { SkillBook } from "../../cells/SkillBook.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { GetSkillPanel } from "./GetSkillPanel.ts";

export default prefab("GameUI", "skillPanel/SkillNew", GetSkillPanel, panel => (
  <node
    tap="close"
    layout={{ ...whole, align: "center", justify: "center" }}
    touchable
    use={[...shade(night), part(UiOpenAnim)]}
  >
    <node name="bg" layout={{ width: 640, gap: 20, align: "center" }}>
      <node name="light" layout={{ width: 640, height: 560, margin: { top: 90 } }}>
        <node
          x={0}
          y={0}
          width={1100}
          height={1100}
          use={[part(Sprite, { picture: "ui/rays" }, panel.rays), part(Turn, { speed: -8 })]}
        />
        <MagicCircle x={0} y={0} size={520} ref={panel.circle} />
        <node x={0} y={0} scale={1.5} node={panel.book}>
          <node x={0} y={0} width={212} height={200} layout={{ row: true }}>
            <SkillBook tap="close" ref={panel.skillCell} />
          </node>
        </node>
        <node x={0} y={0} use={part(Sparks, {}, panel.sparks)} />
      </node>
      <Box
        name="lines"
        tap="close"
        touchable
        picture="ui/row"
        layout={{ width: "100%", padding: { left: 28, right: 28, top: 22, bottom: 28 } }}
      >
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
      <Title text="获得新魔法" layout={{ pin: { left: 140, right: 140, top: 0 } }} />
      <Tip text="点击任意返回" />
    </node>
  </node>
));
