import { part, prefab } from "#engine";
import { Bar, Button, colours, Rich, StageWindow, share, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { together } from "./friends.tsx";
import { WxFriendInterPanel } from "./WxFriendInterPanel.ts";

export default prefab("GameUI", "stagePanel/WeGame", WxFriendInterPanel, panel => (
  <StageWindow
    ground="event/BG"
    title="分享有礼"
    figures={together(panel.heroes, [
      [0, 0, 0.8],
      [-130, 10, 0.62],
      [130, 10, 0.62],
      [-226, 22, 0.48],
      [226, 22, 0.48],
    ])}
    use={part(UiOpenAnim)}
  >
    <Text name="title" color={colours.gold} align="center" layout={{ self: "center" }} ref={panel.titleLabel} />
    <node name="rewards" layout={{ row: true, gap: 18, justify: "center" }}>
      {[0, 1, 2, 3].map(i => (
        <ItemIcon size={108} ref={panel.rewards[i]} />
      ))}
    </node>
    <Bar color="gold" layout={{ height: 42, margin: [6, 20] }} ref={panel.progressVal}>
      <Text
        name="num"
        size={sizes.small}
        align="center"
        layout={{ pin: { left: 0, right: 0, top: 6 } }}
        ref={panel.progressLabel}
      />
    </Bar>
    <Rich name="desc" align="center" layout={{ self: "center" }} ref={panel.descLabel} />
    <Text
      text="好友需成功挑战第2关"
      size={sizes.least}
      color={colours.soft}
      align="center"
      layout={{ self: "center" }}
    />
    <node name="btn" layout={{ row: true, gap: 18 }}>
      <Button
        name="btn_get"
        text="领 取"
        look="claim"
        size="large"
        layout={share}
        node={panel.getNode}
        tap={panel.getClick}
      />
      <Button name="btn_share" text="分 享" look="go" size="large" layout={share} tap={panel.shareClick} />
    </node>
  </StageWindow>
));
