import { part, prefab } from "#engine";
import { Box, Button, colours, StageWindow, Steps, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { gameClubBar } from "../../state/rules/events.ts";
import { EventStep } from "../events/EventScore.tsx";
import { together } from "./friends.tsx";
import { WxChatRewardPanel } from "./WxChatRewardPanel.ts";

export default prefab("GameUI", "stagePanel/wechat_2", WxChatRewardPanel, panel => (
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
    <Text text="每日奖励" color={colours.cream} />
    {["每日访问游戏圈", "点赞2个帖子"].map((text, i) => (
      <Box
        name={`task${i + 1}`}
        picture="ui/row"
        layout={{ row: true, height: 106, gap: 16, padding: { left: 14, right: 14, bottom: 5 }, align: "center" }}
      >
        <ItemIcon size={80} ref={panel.rewards[i]} />
        <Text text={text} size={sizes.small} />
        <node name="count" layout={{ grow: 1 }}>
          {i > 0 && <Text name="num" size={sizes.small} color={colours.gold} ref={panel.likeLab} />}
        </node>
        <Button
          name="btn_get"
          look="claim"
          layout={{ width: 136, padding: { bottom: 8 } }}
          node={panel.getNodes[i]}
          tap={i ? panel.likeClick : panel.visitClick}
        >
          <Text name="label" text="领取" ref={panel.getLabels[i]} />
        </Button>
      </Box>
    ))}
    <Text text="累计奖励" color={colours.cream} />
    <Steps layout={{ margin: { top: 6, bottom: 10 } }} bar={panel.progressSprite}>
      {gameClubBar().map((_, i) => (
        <EventStep ref={panel.cells[i]} />
      ))}
    </Steps>
    <Button
      name="btn_go"
      text="前往游戏圈"
      look="go"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.jumpNode}
    />
  </StageWindow>
));
