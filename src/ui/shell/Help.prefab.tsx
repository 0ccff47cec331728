import { part, prefab, Sprite } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { colours, Scroll, sizes, Text, Window } from "../blocks/index.ts";
import { HelpPanel } from "./HelpPanel.ts";

export default prefab("GameUI", "common/Help", HelpPanel, help => (
  <Window name="Help" title="帮助" close="btn_back" height={860} use={part(UiOpenAnim)}>
    <Scroll layout={{ padding: [20, 24] }} use={part(Sprite, { picture: "ui/sunk" })}>
      <Text name="text" size={sizes.small} color={colours.cream} outline={0} wrap ref={help.text} />
    </Scroll>
  </Window>
));
