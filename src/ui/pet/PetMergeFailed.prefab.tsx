import { part, prefab, Sprite } from "#engine";
import { Box, colours, MagicCircle, night, Scroll, shade, sizes, Text, Tip, whole } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { PetMergeFailed } from "./PetMergeFailed.ts";

export default prefab("GameUI", "skillPanel/PetMergeFailed", PetMergeFailed, panel => (
  <node layout={{ ...whole, align: "center", justify: "center", gap: 20 }}>
    <node name="back" tap="close" layout={whole} touchable use={shade(night)} />
    <node name="light" layout={{ width: 640, height: 520 }}>
      <MagicCircle x={0} y={0} size={470} color="#8f88ac" ref={panel.circle} />
      <node x={0} y={-170} width={360} height={100} use={part(Sprite, { picture: "magic/dais", grey: true })} />
      <node
        name="title"
        layout={{ pin: { left: 150, right: 150, top: -30 }, height: 76, align: "center", justify: "center" }}
        use={part(Sprite, { picture: "ui/ribbon", grey: true })}
      >
        <Text text="合成失败" size={sizes.title} align="center" layout={{ margin: { bottom: 4 } }} />
      </node>
    </node>
    <node name="icon" layout={{ width: 640, height: 230, margin: { top: -388, bottom: 120 } }}>
      <Scroll
        tap="close"
        rows={{ row: true, gap: 14, justify: "center", align: "center", padding: [30, 0], minHeight: 230 }}
        ref={panel.list}
      />
      <ItemIcon size={150} hidden node={panel.pattern} />
    </node>
    <Box
      name="hint"
      picture="ui/row"
      layout={{ padding: { left: 32, right: 32, top: 18, bottom: 24 }, align: "center" }}
    >
      <Text name="text" size={sizes.small} color={colours.cream} align="center" ref={panel.hint} />
    </Box>
    <Tip text="点击任意返回" />
  </node>
));
