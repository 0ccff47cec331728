import { part, prefab, Skeleton } from "#engine";
import { Box, colours, PriceButton, Quantity, StageWindow, sizes, Text } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { ItemBuy } from "./ItemBuy.ts";

/** The thing stands on the shelf; below, the player says how many. */
export default prefab("GameUI", "common/ItemBuy", ItemBuy, buy => (
  <StageWindow
    title=""
    label={buy.nameLabel}
    stage={310}
    use={part(UiOpenAnim)}
    ground="shop/boards"
    scene={[
      <node x={0} y={6} scale={0.9} opacity={210} use={part(Skeleton, {}, buy.light)} />,
      <ItemIcon size={170} layout={{ pin: { left: 250, bottom: 56 } }} ref={buy.itemCell} />,
      <Box picture="shop-ui/shelf" layout={{ pin: { left: 0, right: 0, bottom: 18 }, height: 40 }} />,
    ]}
  >
    <Text name="desc" size={sizes.small} color={colours.cream} align="center" wrap ref={buy.descLabel} />
    <Quantity num={buy.selLabel} most={buy.allLabel} slider={buy.sliderTool} less={buy.reduceNode} more={buy.addNode} />
    <PriceButton
      name="btn_buy"
      text="购 买"
      picture="item/2"
      look="claim"
      layout={{ width: 320, self: "center" }}
      node={buy.buyNode}
      icon={buy.costIcon}
      ref={buy.costLabel}
    />
  </StageWindow>
));
