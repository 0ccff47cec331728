import { part, prefab, Skeleton } from "#engine";
import { Box, Button, Icon, Input, StageWindow } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { GiftCodePanel } from "./GiftCodePanel.ts";

export default prefab("GameUI", "common/gift_code", GiftCodePanel, panel => (
  <StageWindow
    title="礼包码"
    stage={330}
    use={part(UiOpenAnim)}
    ground="shop/boards"
    scene={[
      <node x={0} y={10} opacity={200} use={part(Skeleton, {}, panel.light)} />,
      <Icon picture="common/icon_gift" size={110} layout={{ pin: { left: 92, bottom: 54 } }} />,
      <Icon picture="common/icon_gift" size={130} layout={{ pin: { right: 84, bottom: 54 } }} />,
      <Icon picture="shop/present" size={210} layout={{ pin: { left: 230, bottom: 50 } }} />,
      <Icon picture="shop/code" size={130} layout={{ pin: { left: 380, bottom: 40 } }} />,
      <Box picture="shop-ui/shelf" layout={{ pin: { left: 0, right: 0, bottom: 18 }, height: 40 }} />,
    ]}
  >
    <Input name="code" hint="请输入礼包码" layout={{ height: 84 }} ref={panel.nameInput} />
    <Button
      name="btn_send"
      text="兑 换"
      look="claim"
      size="large"
      layout={{ width: 300, self: "center" }}
      tap={panel.sendClick}
    />
  </StageWindow>
));
