import { part, prefab, Skeleton } from "#engine";
import { Box, Button, centred, colours, Dialog, Icon, Stage, shade, sizes, Text, whole } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Burst } from "./Shelf.tsx";
import { ShopChapterGiftPanel } from "./ShopChapterGiftPanel.ts";

/** The gift of one stage, offered as soon as it has been cleared. */
export default prefab("GameUI", "stagePanel/chapter_gift", ShopChapterGiftPanel, gift => (
  <node layout={whole} touchable use={[...shade(), part(UiOpenAnim)]}>
    <node name="back" layout={whole} touchable tap="close" />
    <node name="item" layout={{ ...whole, ...centred }}>
      <Dialog name="ChaptergiftItem" title="章节礼包" close="Button_back" layout={{ width: 708, padding: 0, gap: 0 }}>
        <node name="scene" layout={{ height: 500, margin: { left: 19, right: 19, top: 17 } }} clips>
          <Stage picture="shop/treasury" layout={{ pin: { left: -25, right: -25, top: 0, bottom: 0 } }} />
          <node x={0} y={-6} use={part(Skeleton, {}, gift.light)} />
          <Icon
            name="present"
            picture="shop/present"
            size={280}
            layout={{ pin: { left: 195, bottom: 98 } }}
            node={gift.present}
          />
        </node>
        <Box
          name="sheet"
          picture="ui/sheet"
          layout={{ margin: { left: 19, right: 19, top: -8, bottom: 27 }, padding: [22, 20], gap: 16, align: "center" }}
        >
          <Text name="name" size={sizes.large} color={colours.gold} ref={gift.nameLab} />
          <node name="loot" layout={{}}>
            <node name="view" layout={{}}>
              <node name="loot" layout={{ row: true, gap: 12 }} node={gift.loot}>
                {[0, 1, 2, 3, 4].map(() => (
                  <ItemIcon size={112} />
                ))}
              </node>
            </node>
          </node>
          <Button name="Button_buy" tap={gift.buyClick} look="claim" size="large" layout={{ width: 300 }}>
            <node name="layout" layout={{ row: true, gap: 8, align: "center" }}>
              <Icon picture="item/3" size={52} />
              <Text name="num" size={sizes.large} ref={gift.price} />
            </node>
          </Button>
          <Text text="永久限购 1次" size={sizes.least} color="#cfc6f4" />
        </Box>
        <Box name="rim" picture="ui/rim" layout={whole} />
        <Burst node={gift.badge} field={gift.percent} left={160} top={150} />
      </Dialog>
    </node>
  </node>
));
