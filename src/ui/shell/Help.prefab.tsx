import { part, prefab, Sprite } from "#engine";
import { Box, Scroll, Text, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HelpPanel } from "./HelpPanel.ts";

/** The mode's own picture lies over the parchment with its rules. */
export default prefab("GameUI", "common/Help", HelpPanel, help => (
  <Window title="帮助" close="btn_back" backdrop="Node" tallest={1060} use={part(UiOpenAnim)}>
    <Box
      name="banner"
      picture={null}
      layout={{ height: 210, margin: { top: -22, left: -10, right: -10, bottom: -8 } }}
      ref={help.banner}
    />
    <Scroll fits layout={{ padding: [26, 30] }} use={part(Sprite, { picture: "ui/parchment" })}>
      <Text name="text" color="#3a2a4a" outline={0} wrap ref={help.text} />
    </Scroll>
  </Window>
));
