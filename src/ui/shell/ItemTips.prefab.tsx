import { part, prefab } from "#engine";
import { Box, colours, Float, Shine, sizes, Text, Tip, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ItemDescTip } from "./ItemDescTip.ts";

/** The thing floats over the edge of its description, in the light of its quality. */
export default prefab("GameUI", "common/ItemTips", ItemDescTip, tip => (
  <Window anywhere width={560} use={part(UiOpenAnim)}>
    <node name="head" layout={{ align: "center", gap: 10, margin: { top: -120 } }}>
      <node name="prize" layout={{ width: 164, height: 164 }}>
        <node name="light" x={0} y={0}>
          <Shine size={440} x={0} y={0} glow={tip.glow} rays={tip.rays} />
        </node>
        <node name="thing" x={0} y={0} use={part(Float, { up: 5, seconds: 3 })}>
          <ItemIcon size={164} openTip={false} x={0} y={0} ref={tip.rewardCell} />
        </node>
      </node>
      <node name="lines" layout={{ align: "center", gap: 4 }}>
        <Text name="name" size={sizes.large} color={colours.gold} align="center" wrap ref={tip.nameLab} />
        <node name="has" layout={{ row: true, gap: 10 }} node={tip.hasNode}>
          <Text text="拥有" size={sizes.small} color={colours.soft} />
          <Text name="num" size={sizes.small} ref={tip.hasLab} />
        </node>
      </node>
    </node>
    <Box name="about" layout={{ padding: [20, 26] }} node={tip.about}>
      <Text name="desc" size={sizes.small} color={colours.cream} outline={0} align="center" wrap ref={tip.descLab} />
    </Box>
    <Tip text="点击任意返回" />
  </Window>
));
