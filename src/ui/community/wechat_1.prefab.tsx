import { part, prefab } from "#engine";
import { Button, StageWindow, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { together } from "./friends.tsx";
import { WxChatJoinPanel } from "./WxChatJoinPanel.ts";

export default prefab("GameUI", "stagePanel/wechat_1", WxChatJoinPanel, panel => (
  <StageWindow
    ground="event/BG"
    title="游戏圈"
    figures={together(panel.heroes, [
      [0, 0, 0.8],
      [-176, 12, 0.66],
      [176, 12, 0.66],
    ])}
    use={part(UiOpenAnim)}
  >
    <node name="rewards" layout={{ row: true, gap: 22, justify: "center", margin: { top: 12 } }}>
      {[0, 1, 2].map(i => (
        <ItemIcon size={116} ref={panel.rewards[i]} />
      ))}
    </node>
    <Text
      name="desc"
      text="点击“立即关注”进入游戏圈，点击游戏圈右上角“加圈”即可。"
      size={sizes.small}
      align="center"
      wrap
      layout={{ margin: [8, 20] }}
    />
    <Button
      name="btn_get"
      text="领 取"
      look="claim"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.getNode}
      tap={panel.getClick}
    />
    <Button
      name="btn_go"
      text="立即关注"
      look="go"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.jumpNode}
    />
  </StageWindow>
));
