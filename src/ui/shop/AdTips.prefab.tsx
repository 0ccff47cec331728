import { part, prefab, Skeleton } from "#engine";
import { Box, Button, colours, hall, Icon, StageWindow, share, sizes, Text } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { AdTipUI } from "./AdTipUI.ts";

export default prefab("GameUI", "shopPanel/ad_tips", AdTipUI, tip => (
  <StageWindow
    title="激活初级月卡"
    stage={470}
    use={part(UiOpenAnim)}
    ground={hall}
    scene={[
      <node layout={{ pin: { left: 335, bottom: 120 }, width: 0, height: 0 }}>
        <node x={0} y={0} scale={0.84} use={part(Skeleton, {}, tip.holder)} />
      </node>,
      <Box
        name="card"
        picture="shop/card1"
        layout={{
          pin: { left: 60, right: 60, bottom: 22 },
          height: 130,
          row: true,
          gap: 16,
          align: "center",
          justify: "center",
        }}
      >
        <Icon picture="sign/ad" size={84} />
        <Icon picture="sign/no" size={60} layout={{ margin: { left: -64, top: 40 } }} />
        <Text text="永久免除广告" size={sizes.title} color={colours.gold} />
      </Box>,
    ]}
  >
    {["巡逻收益+5%（包含快速巡逻）", "黄金矿洞收益+50%"].map(text => (
      <node layout={{ row: true, gap: 12, align: "center", self: "center", width: 430 }}>
        <Icon picture="sign/check" size={36} />
        <Text text={text} size={sizes.small} />
      </node>
    ))}
    <node name="btn" layout={{ row: true, gap: 16 }}>
      <Button name="btn_ad" look="quiet" size="large" layout={share} tap={tip.watchClick}>
        <Icon picture="sign/ad" size={48} />
        <Text name="label" text="看广告" size={sizes.large} />
      </Button>
      <Button name="btn_jump" text="前往购买" look="claim" size="large" layout={share} tap={tip.jumpClick} />
    </node>
  </StageWindow>
));
