import { part, prefab, Skeleton } from "#engine";
import { Box, colours, Rich, Showcase, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { MonsterDescPanel } from "./MonsterDescPanel.ts";

export default prefab("GameUI", "common/MonsterDesc", MonsterDescPanel, panel => (
  <Window anywhere label={panel.title} close="btn_back" width={640} use={part(UiOpenAnim)}>
    <Showcase picture="battle/meadow" height={400} layout={{ margin: { top: -24 } }} ground={panel.ground}>
      <node name="sp" x={0} y={-148} use={part(Skeleton, {}, panel.sp)} />
    </Showcase>
    <Box
      name="words"
      picture="ui/row"
      layout={{ padding: { left: 26, right: 26, top: 18, bottom: 24 }, margin: { top: -40 } }}
    >
      <Rich name="desc" color={colours.cream} outline={0} align="center" ref={panel.desc} />
    </Box>
  </Window>
));
