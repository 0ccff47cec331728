import { part, prefab } from "#engine";
import { Box, Button, Icon, StageWindow, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { DouyiGiftPanel } from "./DouyiGiftPanel.ts";
import { together } from "./friends.tsx";

export default prefab("GameUI", "stagePanel/DouyinGift", DouyiGiftPanel, panel => (
  <StageWindow
    ground="event/BG"
    title="侧边栏进入领奖励"
    figures={together(panel.heroes, [[0, 0, 0.8]])}
    use={part(UiOpenAnim)}
  >
    <node
      name="steps"
      layout={{ row: true, gap: 6, justify: "between", align: "center", margin: { top: 10, bottom: 8 } }}
    >
      {["点击侧边栏图标", "点击 [Quarnel]", "领取奖励"].map((text, i) => [
        i > 0 && <Icon name="then" picture="sign/right" size={30} />,
        <Box
          name={`step${i + 1}`}
          picture="ui/card"
          layout={{ width: 166, height: 206, align: "center", padding: [26, 10], gap: 14 }}
        >
          {i === 2 ? (
            <ItemIcon size={92} ref={panel.reward} />
          ) : (
            <Icon picture={i ? "hero_icon/6001" : "sign/finger"} size={92} />
          )}
          <Text text={text} size={sizes.least} align="center" wrap layout={{ width: 144 }} />
        </Box>,
      ])}
    </node>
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
      text="前 往"
      look="go"
      size="large"
      layout={{ self: "center", width: 320 }}
      node={panel.goNode}
      tap={panel.goClick}
    />
  </StageWindow>
));
